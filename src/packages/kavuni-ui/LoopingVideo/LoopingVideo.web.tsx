import { View } from 'react-native';
import type { LoopingVideoProps } from './types.ts';

export const LoopingVideo = ({ source, style }: LoopingVideoProps) => (
  <View style={style}>
    <video
      src={String(source)}
      autoPlay
      loop
      muted
      playsInline
      tabIndex={-1}
      aria-hidden
      style={{ width: '100%', height: '100%', objectFit: 'cover' }}
    />
  </View>
);
