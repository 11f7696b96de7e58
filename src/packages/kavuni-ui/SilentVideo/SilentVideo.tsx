import Video from 'react-native-video';
import type { SilentVideoProps } from './types.ts';

export const SilentVideo = ({ source, fit = 'cover', onEnd, style, testID }: SilentVideoProps) => (
  <Video
    // The type allows only URLs, but the player also accepts the number of a bundled file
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
