import { StyleSheet } from 'react-native';
import { ParticleEmitter } from '#shared/ParticleEmitter.tsx';

export const Snow = () => (
  <ParticleEmitter particle="snow" pointerEvents="none" style={StyleSheet.absoluteFill} />
);
