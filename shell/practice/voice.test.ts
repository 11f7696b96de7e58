import { expect, test } from 'vitest';
import { createListener, powerOf } from './voice.ts';

const RATE = 48_000;
const sound = (volume: number, wave: (at: number) => number) =>
  Float32Array.from({ length: 2048 }, (_, i) => volume * wave(i / RATE));
const voice = (at: number) =>
  0.6 * Math.sin(2 * Math.PI * 260 * at) + 0.4 * Math.sin(2 * Math.PI * 780 * at);
let seed = 1;
const noise = () => {
  seed = (seed * 48_271) % 2_147_483_647;
  return (2 * seed) / 2_147_483_647 - 1;
};

test('measures in dB below the loudest', () => {
  expect(powerOf(sound(1, (at) => Math.sin(2 * Math.PI * 300 * at)))).toBeCloseTo(0, 0);
  expect(powerOf(sound(0.1, (at) => Math.sin(2 * Math.PI * 300 * at)))).toBeCloseTo(-20, 0);
  expect(powerOf(new Float32Array(2048))).toBe(-100);
});

test('a syllable is scored once, and only a voice well', () => {
  const listen = createListener(RATE);
  expect(listen(sound(0.3, voice)).prediction).toBeGreaterThan(0.8);
  expect(listen(sound(0.3, voice)).prediction).toBeUndefined();
  listen(new Float32Array(2048));
  expect(listen(sound(0.3, noise)).prediction).toBeLessThan(0.6);
});
