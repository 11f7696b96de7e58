import Video from 'react-native-video';
import type { SilentVideoProps } from './types.ts';

/** A silent moving picture that fills its place. */
export const SilentVideo = ({ source, fit = 'cover', onEnd, style, testID }: SilentVideoProps) => (
  <Video
    // The types know of addresses only; the player takes a bundled file too.
    source={{ uri: source as string }}
    testID={testID}
    style={style}
    resizeMode={fit}
    repeat={!onEnd}
    onEnd={onEnd}
    onError={onEnd}
    muted
    playWhenInactive
    disableFocus
    mixWithOthers="mix"
  />
);
