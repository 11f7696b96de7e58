import Video from 'react-native-video';
import { IS_IOS } from '#sdk/native/platform.ts';
import type { ModelVideoProps } from './types.ts';
import { usePaused } from './usePaused.ts';

/** A video with sound, which is repeated until it is paused. */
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
    // Doesn't take over the phone's audio, since the app listens to the child meanwhile
    disableFocus
    mixWithOthers="mix"
    onLoad={onLoad && (() => onLoad())}
    onReadyForDisplay={onReadyForDisplay}
    style={style}
  />
);

/**
 * Keeps the audio session of iOS usable for the microphone and for songs. Each video would change
 * the session, and it would be deactivated when the last video unmounts. This empty player prevents
 * both for all videos, so keep it mounted as long as the app is open.
 */
export const SteadySound = () => (IS_IOS ? <Video disableAudioSessionManagement /> : null);
