import { group, named, people, pointing } from './named.mjs';
import {
  arrow,
  at,
  ball,
  block,
  box,
  bust,
  circle,
  colours,
  crate,
  cross,
  darker,
  emoji,
  equals,
  figure,
  line,
  oval,
  path,
  pin,
  plate,
  plus,
  poses,
  ring,
  tick,
} from './parts.mjs';

const { blue, green, red, grey, white, skin } = colours;
const { i: me, he, she, other } = people;

const octagon = path(
  'M10.5 2.5L21.5 2.5L29.5 10.5L29.5 21.5L21.5 29.5L10.5 29.5L2.5 21.5L2.5 10.5Z',
  red,
  {
    stroke: white,
    'stroke-width': 1.6,
    'stroke-linejoin': 'round',
  },
);
const ban = (x = 16, y = 16, r = 13) => {
  const ring = `M${x - r} ${y}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0M${x - r * 0.7} ${y - r * 0.7}L${x + r * 0.7} ${y + r * 0.7}`;
  return line(ring, white, r * 0.34) + line(ring, red, r * 0.22);
};
const pile = (x, y, size) =>
  block(x, y - size, size) + block(x - size * 0.54, y, size) + block(x + size * 0.54, y, size);
/** Two hands with room for an object between them. */
const hands = (y = 14) =>
  emoji('palm-up-hand', -2, y, 15) + emoji('palm-up-hand', 19, y, 15, { flip: true });

export const core = {
  'he-or-she': () =>
    bust({ ...he, x: 7.5, y: 9, size: 0.98 }) +
    bust({ ...she, x: 24, y: 9, size: 0.98 }) +
    emoji('backhand-index-pointing-up', 9, 17, 15),
  'you-all': () =>
    group([other, she, he], { y: 7.5, size: 0.95 }) +
    emoji('index-pointing-at-the-viewer', 9, 17, 15),
  'to-me': () =>
    bust({ ...me, x: 21, y: 11.5, size: 1.45 }) +
    ball(5, 22, 4.2) +
    arrow([4, 13], [12, 13], { width: 2.8 }),
  want: () =>
    figure({
      ...me,
      ...poses.half,
      y: 10.4,
      size: 1.45,
      x: 8,
      arms: [
        [9.6, 11.6],
        [9.6, 6.8],
      ],
    }) + ball(28, 22.6, 3.7),
  'dont-want': () =>
    bust({ ...me, x: 9.5, y: 11, size: 1.4, mouth: 'sad', look: [-1, 0] }) +
    plate(23.6, 25, 8) +
    emoji('broccoli', 16.6, 10.4, 14.4) +
    cross(26, 6, 12),
  like: () => bust({ ...me, y: 10.5, size: 1.55, eyes: 'happy' }) + emoji('red-heart', 8, 16, 16),
  help: () =>
    figure({
      ...other,
      ...poses.floor,
      x: 6.4,
      y: 13.4,
      size: 0.95,
      mouth: 'sad',
      arms: [
        [-4.4, 13.6],
        [
          [5, 6.6],
          [8.4, 3.6],
        ],
      ],
    }) +
    figure({
      ...me,
      x: 23,
      y: 6.2,
      size: 1.02,
      arms: [
        [
          [-6, 8.4],
          [-8.4, 10.4],
        ],
        [5, 13.5],
      ],
    }),
  go: () =>
    figure({ ...me, ...poses.walk, x: 9, y: 6.8 }) +
    arrow([17.5, 16], [29, 16], { colour: green, width: 3.6 }),
  stop: () => octagon + emoji('raised-hand', 6.5, 5.5, 20),
  more: () => block(5.5, 26, 7) + plus(12.6, 14, 8) + pile(22.4, 25, 8.6),
  dont: () => emoji('raised-hand', 5, 4, 22) + ban(),
  this: () => emoji('backhand-index-pointing-down', 7, 0, 18) + block(16, 24.5, 13),
  'this-one': () =>
    emoji('backhand-index-pointing-down', 12, -2, 15) +
    block(19.6, 17, 9) +
    emoji('palm-up-hand', 0, 15, 20),
  yes: () => bust({ ...me, x: 13, y: 11, size: 1.65, eyes: 'happy' }) + tick(23.5, 23, 19),
  no: () => bust({ ...me, x: 13, y: 11, size: 1.65, mouth: 'sad' }) + cross(24, 23.6, 19),
  finished: () =>
    bust({ ...me, y: 8.6, size: 1.28 }) +
    oval(16, 27, 9.4, 3.8, '#8aa4c8') +
    oval(16, 26.4, 9.4, 3.6, white) +
    oval(16, 26.4, 6, 2.1, '#dbe6f5') +
    emoji('hand-with-fingers-splayed', -1, 9, 11) +
    emoji('hand-with-fingers-splayed', 22, 9, 11, { flip: true }),
  toilet: 'toilet',
  eat: () =>
    bust({ ...me, x: 12, y: 11.5, size: 1.7, mouth: 'open' }) +
    line('M17 15.4L27.6 20.4', '#9aa3b2', 1.8) +
    oval(15.6, 14.8, 2.8, 1.8, '#9aa3b2') +
    oval(15.4, 13.9, 2.2, 1.6, green) +
    circle(27, 20.6, 2.6, skin) +
    line('M27.4 23L25.4 29.4', darker(blue, 0.18), 4.4),
  drink: () =>
    bust({ ...me, x: 13, y: 11.5, size: 1.7, mouth: 'oh' }) +
    emoji('cup-with-straw', 7.2, 14.2, 18, { flip: true }) +
    circle(11, 25.4, 2.4, skin) +
    circle(21.4, 25.4, 2.4, skin),
  play: () =>
    figure({
      ...me,
      ...poses.half,
      y: 9,
      size: 1.35,
      eyes: 'happy',
      arms: [
        [
          [-6, 12],
          [-4.4, 13.6],
        ],
        [
          [6, 12],
          [4.4, 13.6],
        ],
      ],
    }) +
    block(9, 27, 7.5, red) +
    block(17, 27, 7.5, green) +
    block(13, 19.6, 7.5, '#ffc21a') +
    ball(26.6, 26.2, 4.4),
  to: () => arrow([3, 16], [18, 16], { width: 4 }) + circle(26, 16, 4.6, blue),
  is: () => ball(5.4, 16, 4.6) + equals(16, 16, 7) + ball(26.6, 16, 4.6),
  am: () => bust({ ...me, x: 10.6, y: 10.5, size: 1.4 }) + equals(26, 16, 8),
  are: () => group([he, she, other], { x: 10.4, y: 10.5, size: 0.74 }) + equals(26.6, 16, 8),
  do: () =>
    block(16, 26, 9, red) +
    block(16, 17, 9, green) +
    block(16, 8, 9, '#ffc21a') +
    emoji('rightwards-hand', -2, 10, 15) +
    emoji('leftwards-hand', 19, 1, 15),
  a: () => block(16, 17, 15),
  the: () =>
    block(3.4, 17, 5.6, grey) + block(28.6, 17, 5.6, grey) + ring(16, 17, 8) + block(16, 17, 8.4),
  and: () => block(5.6, 16, 9) + plus(16, 16, 7) + ball(26.6, 16, 4.8),
  get: () =>
    box(10, 17, 21, 2.8, 1.2, '#b5764a') +
    ball(22, 11.4, 5.6) +
    emoji('rightwards-hand', 0, 2, 17) +
    arrow([20, 25.6], [6, 25.6], { colour: green, width: 2.8 }),
  put: () =>
    emoji('palm-down-hand', 9, -2, 15) +
    ball(16, 13.4, 4.4) +
    arrow([27.6, 5], [27.6, 14.5], { width: 2.4 }) +
    crate(5, 19, 22, 11.5),
  look: 'eyes',
  'look-here': () => emoji('eyes', 0, 0, 16) + emoji('butterfly', 16, 5, 15) + pointing(0, 15, 17),
  come: () =>
    bust({ ...me, x: 7, y: 13, size: 0.95 }) +
    figure({ ...other, ...poses.walk, x: 24.6, y: 6.8, size: 0.98 }) +
    arrow([18.5, 8], [11.6, 8], { colour: green, width: 2.8 }),
  'come-here': () =>
    emoji('palm-up-hand', 2, 8, 24) + arrow([28, 5], [13, 7], { colour: green, width: 3, bend: 4 }),
  give: () =>
    emoji('palm-up-hand', -1, 11, 17) +
    ball(9, 9.4, 5) +
    arrow([15.5, 8], [24, 12], { colour: green, width: 2.8, bend: -2.4 }) +
    emoji('palm-up-hand', 17, 15, 16, { flip: true }),
  'give-me': () =>
    emoji('palm-up-hand', 1, 9, 24) + arrow([16, 2], [16, 11], { colour: green, width: 3.2 }),
  have: () =>
    figure({ ...he, ...poses.half, y: 9.6, size: 1.5, arms: [null, null] }) +
    ball(16, 23, 6) +
    line('M7 21L10.4 25.6M25 21L21.6 25.6', darker(green, 0.18), 4.2) +
    circle(11, 25.6, 2.5, skin) +
    circle(21, 25.6, 2.5, skin),
  need: () =>
    emoji('cloud-with-rain', -1, -2, 18) +
    figure({
      ...me,
      x: 8.4,
      y: 15,
      size: 0.72,
      mouth: 'sad',
      arms: [
        [-5, 13],
        [
          [5.4, 9.4],
          [9, 7],
        ],
      ],
    }) +
    emoji('umbrella', 16, 10, 16),
  needed: () => emoji('umbrella', 0, 4, 24) + emoji('red-exclamation-mark', 18, 4, 18),
  see: () => emoji('eye', -1, 2, 19) + line('M13 15L18 19', blue, 2) + emoji('tulip', 16, 14, 17),
  make: () => emoji('amphora', 7, 0, 18) + hands(15),
  open: () =>
    crate(5, 17, 21, 13) +
    at(6, 15, 1, box(0, -3, 20, 3.6, 1.2, '#2f6fb5'), -36) +
    arrow([28, 14.6], [25, 5], { colour: green, width: 2.6, bend: 2 }),
  'open-it': () =>
    emoji('jar', 3, 8, 24) + arrow([8, 7], [24, 7], { colour: green, width: 2.8, bend: -5 }),
  'close-it': () => emoji('jar', 3, 9, 23) + arrow([28, 3], [28, 15], { colour: red, width: 3 }),
  close: () =>
    crate(5, 17, 21, 13) +
    at(6, 15, 1, box(0, -3, 20, 3.6, 1.2, '#2f6fb5'), -30) +
    arrow([26, 3], [27.4, 13], { colour: red, width: 2.6, bend: -1.6 }),
  feel: () =>
    bust({ ...me, y: 10.5, size: 1.55, eyes: 'closed' }) +
    emoji('red-heart', 14, 17.5, 13) +
    emoji('leftwards-hand', 17, 18, 14),
  'there-is': () => ball(16, 14, 6.4) + crate(5, 17, 22, 13) + tick(26, 7, 11),
  'there-is-not': () =>
    crate(5, 17, 22, 13) +
    circle(16, 9, 5, 'none', { stroke: grey, 'stroke-width': 1.6 }) +
    cross(26, 7, 11),
  in: () => ball(16, 13.6, 6.4) + crate(5, 16, 22, 14) + arrow([16, 1], [16, 9.4], { width: 2.8 }),
  on: () => ball(16, 9.4, 7) + crate(5, 17, 22, 13),
  with: () =>
    figure({
      ...me,
      x: 9,
      y: 7,
      arms: [
        [-5, 13.5],
        [7, 12.4],
      ],
    }) +
    figure({
      ...other,
      x: 23,
      y: 7,
      arms: [
        [-7, 12.4],
        [5, 13.5],
      ],
    }),
  'with-me': () =>
    bust({ ...me, x: 9.6, y: 12, size: 1.45, eyes: 'happy' }) +
    bust({ ...other, x: 26, y: 14.4, size: 0.9 }) +
    arrow([26, 5], [17, 5], { colour: green, width: 2.8, bend: 2 }),
  for: () =>
    emoji('wrapped-gift', -1, 12, 17) +
    arrow([10, 9], [17, 9], { width: 2.8 }) +
    bust({ ...other, x: 24.4, y: 13, size: 1.05 }),
  here: () =>
    oval(23, 28.6, 7.4, 2.4, '#ffb3ad') + figure({ ...me, x: 8, y: 6.8 }) + pin(23, 28.6, 19),
  there: () => pointing(-1, 14, 19) + pin(24.6, 19, 17),
  now: named.now,
  again: () =>
    line('M6 12.5A11 11 0 0 1 25.4 11M26 19.5A11 11 0 0 1 6.6 21', white, 5.4) +
    path('M29 4.4L28.6 15.4L18.6 11.4ZM3 27.6L3.4 16.6L13.4 20.6Z', blue, {
      stroke: white,
      'stroke-width': 1,
    }) +
    line('M6 12.5A11 11 0 0 1 25.4 11M26 19.5A11 11 0 0 1 6.6 21', blue, 3.8),
  turn: () =>
    circle(16, 19, 8, grey) +
    box(14.4, 10.6, 3.2, 9, 1.4, white) +
    arrow([4, 14], [27, 12], { colour: green, width: 2.8, bend: -10 }),
  'come-on': () =>
    bust({ ...me, x: 11, y: 11, size: 1.5, mouth: 'open', eyes: 'happy' }) +
    emoji('leftwards-hand', 16, 13, 15) +
    line('M21 4L27 4M22.4 8L30 8M21 12L27 12', '#5aa9e6', 1.8),
  'lets-go': () =>
    figure({
      ...me,
      ...poses.walk,
      x: 7,
      y: 7.8,
      size: 0.9,
      arms: [
        [-5, 13],
        [7, 12],
      ],
    }) +
    figure({
      ...she,
      ...poses.walk,
      x: 19,
      y: 7.8,
      size: 0.9,
      arms: [
        [-6.4, 12],
        [5, 13],
      ],
    }) +
    arrow([25, 26], [30, 26], { colour: green, width: 2.6 }),
};
