import { NativeParticles, type ParticleProps } from '#sdk/native/particles.ts';

/** Phones without the native view show no particles. */
export const ParticleEmitter = (props: ParticleProps) =>
  NativeParticles ? <NativeParticles {...props} /> : null;
