import { NativeParticles, type ParticleProps } from '#sdk/native/particles.ts';

/** Draws moving particles over its area. Phones without the native view show nothing. */
export const ParticleEmitter = (props: ParticleProps) =>
  NativeParticles ? <NativeParticles {...props} /> : null;
