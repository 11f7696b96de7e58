import { StyleSheet } from 'react-native';
import { ParticleEmitter } from '#common/ParticleEmitter.tsx';

export const Snow = () => (
  <ParticleEmitter particle="snow" pointerEvents="none" style={StyleSheet.absoluteFill} />
);
