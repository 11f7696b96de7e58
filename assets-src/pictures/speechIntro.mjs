/*
 * Draws one frame of a scene in which two children take turns to say the same words. The keyframes
 * are built once, when the module loads, and `frame` works out the rest from `progress` without
 * keeping state between calls. Bobbing, clouds and flowers follow `progress`, while mouths, blinks
 * and rising objects follow `time` in seconds.
 */
import { at, box, gradient, path, svg } from './draw.mjs';
import { bush, cloud, flower, heart, hill, star, sun } from './scenery.mjs';
import { drawSpeaker, mouthAt, posesOf, restingPose, speakers } from './speaker.mjs';
import { note } from './things.mjs';

export const SIZE = 1280;
export const SECONDS = 8;

/**
 * Swings between -1 and 1. With whole `turns` it has the same value at progress 0 and 1, so the
 * motion doesn't jump when the scene repeats.
 */
const wave = (progress, turns = 1, phase = 0) => Math.sin((progress * turns + phase) * 2 * Math.PI);

/** Keyframes of the mouth for a word like "mama", slow enough to be read from the lips. */
const wordKeyframes = (start, [first, second]) => [
  [start - 0.3, restingPose],
  [start, posesOf(first)[0]],
  [start + 0.16, posesOf(first)[0]],
  [start + 0.36, posesOf(second)[0]],
  [start + 0.62, posesOf(second)[0]],
  [start + 0.8, posesOf(first)[0]],
  [start + 0.92, posesOf(first)[0]],
  [start + 1.12, posesOf(second)[0]],
  [start + 1.4, posesOf(second)[0]],
  [start + 1.75, restingPose],
];

const words = [
  ['m', 'aa'],
  ['b', 'uw'],
];
/**
 * Two words at 4 seconds each fill `SECONDS`. A third would start at 8.4, after the last frame,
 * unless `SECONDS` grows too.
 */
const WORD_INTERVAL = 4;
const BOY_DELAY = 1.9;
/**
 * One word spans start - 0.3 to start + 1.75, about 2 seconds, so with 4 seconds between words the
 * flat list stays in ascending order.
 */
const createKeyframes = (delay) =>
  words.flatMap((sounds, i) => wordKeyframes(0.4 + i * WORD_INTERVAL + delay, sounds));
const girlKeyframes = createKeyframes(0);
const boyKeyframes = createKeyframes(BOY_DELAY);

const arms = [
  [-46, 108],
  [46, 108],
];

/** Two objects that rise from a mouth one after the other, grow and fade out. */
const risingThings = (time, start, from, side, thing) =>
  [0.3, 1.05]
    .map((delay, i) => {
      // Runs from 0 to 1 in 1.5 seconds. Outside that range nothing is drawn, since the sine below
      // would give a negative opacity.
      const age = (time - start - delay) / 1.5;
      if (age <= 0 || age >= 1) return '';
      const x = from[0] + side * (40 + 60 * age) + 10 * Math.sin(age * 5 + i);
      const size = (0.5 + 0.7 * age) * 1.5;
      return `<g opacity="${Math.sin(age * Math.PI).toFixed(3)}">${at(x, from[1] - 190 * age, size, thing)}</g>`;
    })
    .join('');

/**
 * Matched to `words` by index: hearts rise for the first word, notes for the second.
 */
const things = [heart(0, 0, 1.1, '#ff7fa5'), note(0, 0, 1.1, '#ffffff')];

// Keep both children in the middle, which every screen shows. White text covers the lower half.
export const frame = (progress) => {
  const time = progress * SECONDS;
  // Shut for 0.16 seconds around the given moment. The parameter hides the imported `at` in here.
  const blink = (at) => Math.abs(time - at) < 0.08;
  const [left, right] = [
    [486, 548 + 4 * wave(progress, 4)],
    [800, 566 + 4 * wave(progress, 4, 0.4)],
  ];
  const sky =
    box(0, 0, SIZE, SIZE, 0, gradient('#a98bff', '#ffe3f1')) +
    sun(640, 214, 58, '#ffe07a') +
    cloud(236 + 16 * wave(progress), 236, 1.5, '#ffffff', 0.75) +
    cloud(424 - 12 * wave(progress), 150, 1, '#ffffff', 0.6) +
    cloud(886 + 14 * wave(progress, 1, 0.3), 176, 1.2, '#ffffff', 0.7) +
    cloud(1120 - 14 * wave(progress), 330, 1, '#ffffff', 0.6) +
    cloud(108 + 12 * wave(progress, 1, 0.6), 420, 0.84, '#ffffff', 0.5);
  const land =
    hill('M0 610Q240 500 520 590T1280 570V1280H0Z', '#c9b3ff') +
    hill('M0 690Q300 600 640 650T1280 660V1280H0Z', '#a987f0');
  const children =
    at(
      ...left,
      2.2,
      drawSpeaker({
        ...speakers.lips,
        arms,
        name: 'girl',
        shape: mouthAt(girlKeyframes, time),
        shut: blink(3.3) || blink(7.4),
        tilt: 4 + 2 * wave(progress, 2),
      }),
    ) +
    at(
      ...right,
      2,
      drawSpeaker({
        ...speakers.air,
        arms,
        name: 'boy',
        shape: mouthAt(boyKeyframes, time),
        shut: blink(1.2) || blink(5.6),
        tilt: -5 + 2 * wave(progress, 2, 0.3),
      }),
    );
  const sounds = words
    .map((_, i) => {
      // Must match the start in `createKeyframes`, or the objects no longer rise with the word.
      // Sides 1 and -1 send them towards the middle, between the children.
      const start = 0.4 + i * WORD_INTERVAL;
      return (
        risingThings(time, start, [left[0] + 70, left[1] + 20], 1, things[i]) +
        risingThings(time, start + BOY_DELAY, [right[0] - 60, right[1] + 10], -1, things[i])
      );
    })
    .join('');
  const front =
    path('M0 820Q320 736 640 748T1280 812V1280H0Z', gradient('#8a55dd', '#34135f')) +
    bush(250, 796, 1.2, '#7a49cf') +
    bush(1046, 792, 1.1, '#7a49cf') +
    [
      [372, 792, '#ffffff'],
      [438, 812, '#ffb3cf'],
      [612, 786, '#ffe07a'],
      [690, 808, '#ffffff'],
      [872, 800, '#ffb3cf'],
      [930, 824, '#ffe07a'],
      [150, 850, '#ffe07a'],
      [1146, 852, '#ffffff'],
    ]
      .map(([x, y, color], i) =>
        at(x, y, 1, flower(0, 0, 1.1, color), 5 * wave(progress, 2, i / 8)),
      )
      .join('') +
    Array.from({ length: 14 }, (_, i) => {
      // Fixed multipliers scatter the stars without randomness, so each one keeps its place from
      // frame to frame: star 5 is at 345, 1225.
      const [x, y] = [60 + ((i * 293) % 1180), 900 + ((i * 131) % 330)];
      return star(x, y, 6 + (i % 3) * 2, '#ffffff').replace(
        '<path',
        `<path opacity="${(0.12 + 0.1 * wave(progress, 2, i / 7)).toFixed(3)}"`,
      );
    }).join('');
  // Later parts paint over earlier ones, so the front hill hides whatever reaches below its edge.
  return svg(SIZE, SIZE, sky + land + children + sounds + front);
};
