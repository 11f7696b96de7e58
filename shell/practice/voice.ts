import type { SoundFrame } from '#sdk/native/exercise.ts';

const MIN_VOICE_HZ = 80;
const MAX_VOICE_HZ = 600;
/** Louder than a quiet room. */
const MIN_SPEECH_DB = -45;

/** Returns the loudness in dB. The loudest sine wave has 0 dB. */
export function powerOf(samples: Float32Array): number {
  let sum = 0;
  for (const sample of samples) sum += sample * sample;
  return Math.max(-100, 10 * Math.log10((2 * sum) / samples.length || 1e-10));
}

/** Returns from 0 to 1 how periodic the sound is: a voice is, noise is not. */
function clarityOf(samples: Float32Array, sampleRate: number): number {
  const length = samples.length / 2;
  let maxCorrelation = 0;
  for (
    let shift = Math.floor(sampleRate / MAX_VOICE_HZ);
    shift <= Math.min(length, sampleRate / MIN_VOICE_HZ);
    shift++
  ) {
    let correlation = 0;
    let energy = 0;
    for (let i = 0; i < length; i += 2) {
      const [sample, shiftedSample] = [samples[i], samples[i + shift]];
      correlation += sample * shiftedSample;
      energy += sample * sample + shiftedSample * shiftedSample;
    }
    maxCorrelation = Math.max(maxCorrelation, energy ? (2 * correlation) / energy : 0);
  }
  return maxCorrelation;
}

/**
 * Returns a function that measures how loud the samples are. At the start of each syllable, it also rates how
 * clear the voice is, as `prediction`. Real phones rate with models for the sounds of each category instead.
 */
export function createVoiceAnalyser(sampleRate: number) {
  let wasQuiet = true;
  return (samples: Float32Array): SoundFrame => {
    const power = powerOf(samples);
    const isSyllableStart = power > MIN_SPEECH_DB && wasQuiet;
    wasQuiet = power <= MIN_SPEECH_DB;
    return isSyllableStart ? { power, prediction: clarityOf(samples, sampleRate) } : { power };
  };
}
