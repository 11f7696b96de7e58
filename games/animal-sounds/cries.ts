import { playTone } from '../engine/sound.ts';

/** Animal sounds, made of a few tones. In most, a filter opens and closes like a mouth. */
export const cries = {
  cow: (volume: number) =>
    playTone({
      startHz: 135,
      endHz: 98,
      seconds: 1.5,
      volume: 0.5 * volume,
      wave: 'sawtooth',
      attack: 0.18,
      filterHz: [240, 620],
    }),
  dog: (volume: number) => {
    for (const delay of [0, 0.34])
      playTone({
        startHz: 330,
        endHz: 170,
        seconds: 0.2,
        volume: 0.5 * volume,
        delay,
        wave: 'sawtooth',
        attack: 0.02,
        filterHz: [500, 1100],
      });
  },
  cat: (volume: number) =>
    playTone({
      startHz: 540,
      endHz: 400,
      seconds: 0.9,
      volume: 0.34 * volume,
      wave: 'sawtooth',
      attack: 0.14,
      filterHz: [700, 1900],
    }),
  duck: (volume: number) => {
    for (const delay of [0, 0.3, 0.6])
      playTone({
        startHz: 290,
        endHz: 210,
        seconds: 0.2,
        volume: 0.3 * volume,
        delay,
        wave: 'sawtooth',
        attack: 0.02,
        filterHz: [1000, 1500],
      });
  },
  pig: (volume: number) => {
    for (const delay of [0, 0.36])
      playTone({
        startHz: 130,
        endHz: 190,
        seconds: 0.26,
        volume: 0.5 * volume,
        delay,
        wave: 'sawtooth',
        attack: 0.04,
        filterHz: [400, 900],
        tremoloHz: 34,
      });
  },
  sheep: (volume: number) =>
    playTone({
      startHz: 310,
      endHz: 270,
      seconds: 1.1,
      volume: 0.4 * volume,
      wave: 'sawtooth',
      attack: 0.08,
      filterHz: [700, 1200],
      tremoloHz: 8,
    }),
  frog: (volume: number) => {
    for (const delay of [0, 0.4])
      playTone({
        startHz: 150,
        endHz: 240,
        seconds: 0.3,
        volume: 0.4 * volume,
        delay,
        wave: 'sawtooth',
        attack: 0.04,
        filterHz: [600, 1100],
        tremoloHz: 26,
      });
  },
  chick: (volume: number) => {
    for (const delay of [0, 0.22, 0.44])
      playTone({
        startHz: 1500,
        endHz: 1100,
        seconds: 0.14,
        volume: 0.12 * volume,
        delay,
        attack: 0.03,
      });
  },
};
