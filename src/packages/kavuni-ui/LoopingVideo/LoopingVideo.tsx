import Video from 'react-native-video';
import type { LoopingVideoProps } from './types.ts';

/** A silent moving picture that fills its place. */
export const LoopingVideo = ({ source, style }: LoopingVideoProps) => (
  <Video
    // The types know of addresses only; the player takes a bundled file too.
    source={{ uri: source as string }}
    style={style}
    resizeMode="cover"
    repeat
    muted
    playWhenInactive
    disableFocus
    mixWithOthers="mix"
  />
);
