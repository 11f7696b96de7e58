import { NativeParticles, type ParticleProps } from '#sdk/native/particles.ts';

/** Draws moving particles over its area; nothing where the phone has none. */
export const ParticleEmitter = (props: ParticleProps) =>
  NativeParticles ? <NativeParticles {...props} /> : null;
