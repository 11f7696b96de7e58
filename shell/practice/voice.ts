import type { SoundFrame } from '#sdk/native/exercise.ts';

const LOWEST_VOICE = 80;
const HIGHEST_VOICE = 600;
/** Above what the quietest rooms have. */
const SPOKEN = -45;

/** The level of a stretch of sound in dB: a full wave has 0. */
export function powerOf(samples: Float32Array): number {
  let sum = 0;
  for (const sample of samples) sum += sample * sample;
  return Math.max(-100, 10 * Math.log10((2 * sum) / samples.length || 1e-10));
}

/** From 0 to 1: how much the sound repeats itself, as a voice does and noise does not. */
export function clarityOf(samples: Float32Array, sampleRate: number): number {
  const length = samples.length / 2;
  let best = 0;
  for (
    let shift = Math.floor(sampleRate / HIGHEST_VOICE);
    shift <= Math.min(length, sampleRate / LOWEST_VOICE);
    shift++
  ) {
    let alike = 0;
    let energy = 0;
    for (let i = 0; i < length; i += 2) {
      const [here, there] = [samples[i], samples[i + shift]];
      alike += here * there;
      energy += here * here + there * there;
    }
    best = Math.max(best, energy ? (2 * alike) / energy : 0);
  }
  return best;
}

/**
 * The phone's own module knows the sounds of each category. This one has no such models: every
 * syllable that it hears counts as an attempt, and a clear voice as a good one.
 */
export function createListener(sampleRate: number) {
  let wasQuiet = true;
  return (samples: Float32Array): SoundFrame => {
    const power = powerOf(samples);
    const begins = power > SPOKEN && wasQuiet;
    wasQuiet = power <= SPOKEN;
    return begins ? { power, prediction: clarityOf(samples, sampleRate) } : { power };
  };
}
