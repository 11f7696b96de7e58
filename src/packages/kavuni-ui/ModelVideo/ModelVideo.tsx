import Video from 'react-native-video';
import { IS_IOS } from '#sdk/native/platform.ts';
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

/**
 * Stands in an app that listens to the child, for as long as it is open. An iPhone's player takes the
 * sound from the microphone with each film, and switches off all sound, songs too, when the last one
 * goes. This one has no film, forbids the first for all of them, and stays.
 */
export const SteadySound = () => (IS_IOS ? <Video disableAudioSessionManagement /> : null);
