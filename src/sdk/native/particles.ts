import { requireNativeComponent, type ViewProps } from 'react-native';
import { IS_IOS } from './platform.ts';

export interface ParticleProps extends ViewProps {
  particle: 'snow' | 'smoke';
}

export const NativeParticles = IS_IOS
  ? requireNativeComponent<ParticleProps>('KavuniParticleEmitter')
  : undefined;
