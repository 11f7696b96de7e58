import Video from 'react-native-video';
import type { ModelVideoProps } from './types.ts';
import { usePaused } from './usePaused.ts';

/** A film that is watched again and again, with its sound. It fills its place. */
export const ModelVideo = ({
  source,
  poster,
  paused,
  rate = 1,
  onLoad,
  onReadyForDisplay,
  style,
}: ModelVideoProps) => (
  <Video
    source={{ uri: source }}
    poster={poster ? { source: { uri: poster }, resizeMode: 'cover' } : undefined}
    paused={usePaused(paused)}
    repeat={!paused}
    rate={rate}
    resizeMode="cover"
    // The phone listens to the child meanwhile.
    disableFocus
    mixWithOthers="mix"
    onLoad={onLoad && (() => onLoad())}
    onReadyForDisplay={onReadyForDisplay}
    style={style}
  />
);
