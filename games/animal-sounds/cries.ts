import { tone } from '../engine/sound.ts';

/** Voices out of a few tones each: a throat that hums, and a mouth that opens and closes. */
export const cries = {
  cow: (loud: number) =>
    tone({
      from: 135,
      to: 98,
      length: 1.5,
      loud: 0.5 * loud,
      wave: 'sawtooth',
      attack: 0.18,
      mouth: [240, 620],
    }),
  dog: (loud: number) => {
    for (const after of [0, 0.34])
      tone({
        from: 330,
        to: 170,
        length: 0.2,
        loud: 0.5 * loud,
        after,
        wave: 'sawtooth',
        attack: 0.02,
        mouth: [500, 1100],
      });
  },
  cat: (loud: number) =>
    tone({
      from: 540,
      to: 400,
      length: 0.9,
      loud: 0.34 * loud,
      wave: 'sawtooth',
      attack: 0.14,
      mouth: [700, 1900],
    }),
  duck: (loud: number) => {
    for (const after of [0, 0.3, 0.6])
      tone({
        from: 290,
        to: 210,
        length: 0.2,
        loud: 0.3 * loud,
        after,
        wave: 'sawtooth',
        attack: 0.02,
        mouth: [1000, 1500],
      });
  },
  pig: (loud: number) => {
    for (const after of [0, 0.36])
      tone({
        from: 130,
        to: 190,
        length: 0.26,
        loud: 0.5 * loud,
        after,
        wave: 'sawtooth',
        attack: 0.04,
        mouth: [400, 900],
        tremble: 34,
      });
  },
  sheep: (loud: number) =>
    tone({
      from: 310,
      to: 270,
      length: 1.1,
      loud: 0.4 * loud,
      wave: 'sawtooth',
      attack: 0.08,
      mouth: [700, 1200],
      tremble: 8,
    }),
  frog: (loud: number) => {
    for (const after of [0, 0.4])
      tone({
        from: 150,
        to: 240,
        length: 0.3,
        loud: 0.4 * loud,
        after,
        wave: 'sawtooth',
        attack: 0.04,
        mouth: [600, 1100],
        tremble: 26,
      });
  },
  chick: (loud: number) => {
    for (const after of [0, 0.22, 0.44])
      tone({ from: 1500, to: 1100, length: 0.14, loud: 0.12 * loud, after, attack: 0.03 });
  },
};
