import { at, box, gradient, path, svg } from './draw.mjs';
import { bush, cloud, flower, heart, hill, star, sun } from './scenery.mjs';
import { mouthAt, posesOf, rest, speakers, speaking } from './speaker.mjs';
import { note } from './things.mjs';

export const SIZE = 1280;
export const SECONDS = 8;

const wave = (share, turns = 1, phase = 0) => Math.sin((share * turns + phase) * 2 * Math.PI);

/** A word of two syllables, slowly enough to be read from the lips. */
const word = (start, [first, second]) => [
  [start - 0.3, rest],
  [start, posesOf(first)[0]],
  [start + 0.16, posesOf(first)[0]],
  [start + 0.36, posesOf(second)[0]],
  [start + 0.62, posesOf(second)[0]],
  [start + 0.8, posesOf(first)[0]],
  [start + 0.92, posesOf(first)[0]],
  [start + 1.12, posesOf(second)[0]],
  [start + 1.4, posesOf(second)[0]],
  [start + 1.75, rest],
];

const words = [
  ['m', 'aa'],
  ['b', 'uw'],
];
const PAUSE = 4;
const LATER = 1.9;
const spoken = (later) => words.flatMap((sounds, i) => word(0.4 + i * PAUSE + later, sounds));
const girl = spoken(0);
const boy = spoken(LATER);

const arms = [
  [-46, 108],
  [46, 108],
];

/** What a mouth sends out: it grows and fades on its way. */
const said = (time, start, from, side, thing) =>
  [0.3, 1.05]
    .map((later, i) => {
      const age = (time - start - later) / 1.5;
      if (age <= 0 || age >= 1) return '';
      const x = from[0] + side * (40 + 60 * age) + 10 * Math.sin(age * 5 + i);
      const size = (0.5 + 0.7 * age) * 1.5;
      return `<g opacity="${Math.sin(age * Math.PI).toFixed(3)}">${at(x, from[1] - 190 * age, size, thing)}</g>`;
    })
    .join('');

const things = [heart(0, 0, 1.1, '#ff7fa5'), note(0, 0, 1.1, '#ffffff')];

// The two stay in the middle, where every screen sees them, and the lower half carries white text.
export const frame = (share) => {
  const time = share * SECONDS;
  const blink = (at) => Math.abs(time - at) < 0.08;
  const [left, right] = [
    [486, 548 + 4 * wave(share, 4)],
    [800, 566 + 4 * wave(share, 4, 0.4)],
  ];
  const sky =
    box(0, 0, SIZE, SIZE, 0, gradient('#a98bff', '#ffe3f1')) +
    sun(640, 214, 58, '#ffe07a') +
    cloud(236 + 16 * wave(share), 236, 1.5, '#ffffff', 0.75) +
    cloud(424 - 12 * wave(share), 150, 1, '#ffffff', 0.6) +
    cloud(886 + 14 * wave(share, 1, 0.3), 176, 1.2, '#ffffff', 0.7) +
    cloud(1120 - 14 * wave(share), 330, 1, '#ffffff', 0.6) +
    cloud(108 + 12 * wave(share, 1, 0.6), 420, 0.84, '#ffffff', 0.5);
  const land =
    hill('M0 610Q240 500 520 590T1280 570V1280H0Z', '#c9b3ff') +
    hill('M0 690Q300 600 640 650T1280 660V1280H0Z', '#a987f0');
  const children =
    at(
      ...left,
      2.2,
      speaking({
        ...speakers.lips,
        arms,
        name: 'girl',
        shape: mouthAt(girl, time),
        shut: blink(3.3) || blink(7.4),
        tilt: 4 + 2 * wave(share, 2),
      }),
    ) +
    at(
      ...right,
      2,
      speaking({
        ...speakers.air,
        arms,
        name: 'boy',
        shape: mouthAt(boy, time),
        shut: blink(1.2) || blink(5.6),
        tilt: -5 + 2 * wave(share, 2, 0.3),
      }),
    );
  const sounds = words
    .map((_, i) => {
      const start = 0.4 + i * PAUSE;
      return (
        said(time, start, [left[0] + 70, left[1] + 20], 1, things[i]) +
        said(time, start + LATER, [right[0] - 60, right[1] + 10], -1, things[i])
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
      .map(([x, y, color], i) => at(x, y, 1, flower(0, 0, 1.1, color), 5 * wave(share, 2, i / 8)))
      .join('') +
    Array.from({ length: 14 }, (_, i) => {
      const [x, y] = [60 + ((i * 293) % 1180), 900 + ((i * 131) % 330)];
      return star(x, y, 6 + (i % 3) * 2, '#ffffff').replace(
        '<path',
        `<path opacity="${(0.12 + 0.1 * wave(share, 2, i / 7)).toFixed(3)}"`,
      );
    }).join('');
  return svg(SIZE, SIZE, sky + land + children + sounds + front);
};
