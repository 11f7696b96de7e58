import { expect, test } from 'vitest';
import { createVoiceAnalyser, powerOf } from './voice.ts';

const RATE = 48_000;
const samplesOf = (volume: number, wave: (time: number) => number) =>
  Float32Array.from({ length: 2048 }, (_, i) => volume * wave(i / RATE));
const voiceAt = (time: number) =>
  0.6 * Math.sin(2 * Math.PI * 260 * time) + 0.4 * Math.sin(2 * Math.PI * 780 * time);
let seed = 1;
const randomNoise = () => {
  seed = (seed * 48_271) % 2_147_483_647;
  return (2 * seed) / 2_147_483_647 - 1;
};

test('returns 0 dB for the loudest sine wave, -20 dB for a tenth of it, and -100 dB for silence', () => {
  expect(powerOf(samplesOf(1, (time) => Math.sin(2 * Math.PI * 300 * time)))).toBeCloseTo(0, 0);
  expect(powerOf(samplesOf(0.1, (time) => Math.sin(2 * Math.PI * 300 * time)))).toBeCloseTo(-20, 0);
  expect(powerOf(new Float32Array(2048))).toBe(-100);
});

test('scores each syllable once, and a voice higher than noise', () => {
  const analyse = createVoiceAnalyser(RATE);
  expect(analyse(samplesOf(0.3, voiceAt)).prediction).toBeGreaterThan(0.8);
  expect(analyse(samplesOf(0.3, voiceAt)).prediction).toBeUndefined();
  analyse(new Float32Array(2048));
  expect(analyse(samplesOf(0.3, randomNoise)).prediction).toBeLessThan(0.6);
});
