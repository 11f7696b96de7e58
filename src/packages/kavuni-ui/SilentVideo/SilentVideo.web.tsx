import { View } from 'react-native';
import type { SilentVideoProps } from './types.ts';

export const SilentVideo = ({ source, fit = 'cover', onEnd, style, testID }: SilentVideoProps) => (
  <View style={style} testID={testID}>
    <video
      src={String(source)}
      autoPlay
      loop={!onEnd}
      onEnded={onEnd}
      onError={onEnd}
      muted
      playsInline
      tabIndex={-1}
      aria-hidden
      style={{ width: '100%', height: '100%', objectFit: fit }}
    />
  </View>
);
