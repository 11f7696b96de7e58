import { NativeParticles, type ParticleProps } from '#sdk/native/particles.ts';

/** Draws moving particles over its area; nothing on phones without the native view. */
export const ParticleEmitter = (props: ParticleProps) =>
  NativeParticles ? <NativeParticles {...props} /> : null;
