import { digit, pale, people, pointing, toy } from './named.mjs';
import {
  arrow,
  at,
  ball,
  box,
  bubble,
  bust,
  circle,
  colours,
  cross,
  darker,
  emoji,
  figure,
  line,
  oval,
  path,
  poses,
  question,
  thought,
} from './parts.mjs';

const { blue, green, orange, red, white, skin, pink, purple, ink } = colours;
const { i: me, he, she, other } = people;
const put = emoji;
const wood = '#b5764a';
const upperBody = (person, options) =>
  figure({ ...person, ...poses.half, y: 10, size: 1.45, ...options });
const notes = (x, y, size) => put('musical-notes', x, y, size).replaceAll('#402a32', purple);
const floor = line('M1 30.6L31 30.6', '#a9b8cc', 1.6);
const speedLines = (x, y) =>
  line(`M${x} ${y}l5 0M${x - 1.4} ${y + 4}l5 0M${x} ${y + 8}l5 0`, '#7fa6d6', 1.5);

export const play = {
  'my-turn': () =>
    bust({ ...me, x: 11, y: 10.5, size: 1.5 }) +
    line('M21.4 22L19.8 28L15 25.4', darker(blue, 0.18), 4) +
    circle(13, 25, 2.5, skin) +
    put('game-die', 19, 0, 13),
  'your-turn': () =>
    bust({ ...other, x: 21, y: 11, size: 1.4 }) +
    pointing(-1, 15, 16) +
    put('game-die', -0.6, 0, 13),
  dance: () =>
    figure({
      ...she,
      x: 13,
      y: 8.6,
      size: 0.94,
      eyes: 'happy',
      arms: [
        [
          [-6.4, 6],
          [-6.6, 1],
        ],
        [
          [6.4, 8],
          [8, 3.6],
        ],
      ],
      legs: [
        [
          [-2.4, 18.6],
          [-1.6, 22.5],
        ],
        [
          [5.4, 16.4],
          [8.6, 19.6],
        ],
      ],
    }) + notes(20, 0, 12),
  sing: () =>
    bust({ ...me, x: 12, y: 12, size: 1.6, mouth: 'open', eyes: 'happy' }) +
    put('microphone', 13.4, 17, 13, { flip: true }) +
    notes(19, 0, 13),
  jump: () =>
    figure({
      ...me,
      y: 6,
      size: 0.86,
      eyes: 'happy',
      arms: [
        [
          [-6, 6],
          [-7.4, 1],
        ],
        [
          [6, 6],
          [7.4, 1],
        ],
      ],
      legs: [
        [
          [-5.4, 16],
          [-3.6, 20.4],
        ],
        [
          [5.4, 16],
          [3.6, 20.4],
        ],
      ],
    }) +
    oval(16, 29, 7, 1.4, '#a9b8cc') +
    arrow([28.6, 27], [28.6, 14], { colour: green, width: 2.6 }),
  run: () =>
    figure({ ...me, ...poses.run, x: 18, y: 7.2, size: 0.98, turn: 8 }) + speedLines(1.6, 8),
  throw: () =>
    figure({
      ...me,
      x: 9,
      y: 8.6,
      size: 0.92,
      arms: [
        [-5.4, 13],
        [
          [6.4, 5],
          [9, 1],
        ],
      ],
    }) +
    ball(27, 6, 4) +
    arrow([19, 14], [28.6, 14], { colour: green, width: 2.4, bend: -3 }),
  catch: () =>
    figure({
      ...me,
      x: 9,
      y: 8.6,
      size: 0.92,
      arms: [
        [
          [3, 10],
          [9, 9.6],
        ],
        [
          [5, 7],
          [9, 4.4],
        ],
      ],
    }) +
    ball(21.6, 14.6, 4) +
    arrow([31, 3.6], [25.4, 10], { colour: green, width: 2.2 }),
  kick: () =>
    figure({
      ...me,
      x: 10,
      y: 7.6,
      size: 0.96,
      arms: [
        [-6.4, 11],
        [6, 10.6],
      ],
      legs: [
        [-2.2, 22.5],
        [
          [5, 17.4],
          [9.4, 18.6],
        ],
      ],
    }) +
    ball(26.6, 26, 4.4) +
    line('M28 17.4L30 15M30.6 20L32 19', '#7fa6d6', 1.4),
  swim: 'person-swimming',
  hide: () =>
    figure({ ...me, x: 22, y: 10, size: 0.86 }) +
    box(9, 15, 8, 16, 2, '#8a5a3c') +
    circle(13, 10.4, 9.4, '#3a9a47') +
    circle(5.6, 13.6, 5, '#3a9a47') +
    circle(18.4, 15, 5, '#3a9a47') +
    floor,
  win: () =>
    figure({
      ...me,
      ...poses.half,
      y: 15.6,
      size: 1.16,
      eyes: 'happy',
      arms: [
        [
          [-6.6, 5],
          [-3.4, -5],
        ],
        [
          [6.6, 5],
          [3.4, -5],
        ],
      ],
    }) + put('trophy', 9, -1, 14),
};

const sitting = (person, options) =>
  box(1.6, 17, 11, 2.6, 0.8, wood) +
  line('M2.6 4.6L2.6 29M11.6 19L11.6 29', wood, 2.2) +
  figure({
    ...person,
    ...poses.sit,
    x: 7.6,
    y: 7.4,
    size: 0.92,
    arms: [null, [5, 13.6]],
    ...options,
  });
const wheel = (x, y, r) => circle(x, y, r, 'none', { stroke: '#4a5266', 'stroke-width': 2.4 });
export const actions = {
  sleep: () => put('person-in-bed', 0, 5, 28) + put('zzz', 19, -1, 13),
  read: () =>
    upperBody(me, { y: 9, size: 1.3, look: [0, 0.6], arms: [null, null] }) +
    put('open-book', 4.6, 13, 23) +
    circle(5.6, 25, 2.4, skin) +
    circle(26.4, 25, 2.4, skin),
  listen: () =>
    bust({ ...me, x: 12.6, y: 11.5, size: 1.6 }) +
    line('M24.4 27L24.6 16.6', darker(blue, 0.18), 4.4) +
    circle(22, 14, 3, skin) +
    line('M26 8.6Q28 11.6 26 14.6M28.8 6Q32.2 11.6 28.8 17.2', '#5aa9e6', 1.8),
  watch: () =>
    put('television', 13, 2, 20) + bust({ ...me, x: 8, y: 16, size: 1.16, look: [1.4, -0.6] }),
  wait: () => sitting(me, { mouth: 'flat' }) + put('hourglass-not-done', 15.6, 2, 17),
  tell: () =>
    bust({ ...me, x: 7.6, y: 14, size: 1.04, mouth: 'open', look: [1, 0] }) +
    bust({ ...other, x: 24.4, y: 14, size: 1.04, look: [-1, 0] }) +
    bubble(line('M9 4.6L19 4.6M9 7.6L15 7.6', blue, 1.5), {
      x: 14,
      y: 5.4,
      rx: 9,
      ry: 4.4,
      tail: [11.6, 12.6],
    }),
  talk: () =>
    bust({ ...me, x: 8, y: 16, size: 1.04, mouth: 'open' }) +
    bust({ ...she, x: 24, y: 16, size: 1.04, mouth: 'open' }) +
    bubble('', { x: 8, y: 4.8, rx: 6, ry: 3.6, tail: [8, 10.6], colour: '#bcd9ff' }) +
    bubble('', { x: 24, y: 4.8, rx: 6, ry: 3.6, tail: [24, 10.6], colour: '#ffd0ea' }),
  think: () =>
    bust({ ...me, x: 10, y: 14, size: 1.35, look: [0.6, -0.8], mouth: 'flat' }) +
    thought([18.4, 22.4, 26.4].map((x) => circle(x, 6.4, 1.3, '#8aa4c8')).join(''), {
      x: 22.4,
      y: 6.8,
      scale: 0.68,
    }),
  know: () =>
    bust({ ...me, x: 11, y: 13, size: 1.45, eyes: 'happy' }) + put('light-bulb', 17, -1, 15),
  walk: () => figure({ ...me, ...poses.walk, y: 7, size: 1 }) + floor,
  sit: () => at(5, 0.6, 1.06, sitting(me, {})),
  stand: () =>
    at(
      16,
      0,
      1,
      box(1.6, 17, 11, 2.6, 0.8, '#c9b29f') + line('M12 4.6L12 29M2.6 19L2.6 29', '#c9b29f', 2.2),
    ) +
    figure({ ...me, x: 12, y: 7, size: 1 }) +
    arrow([3, 27], [3, 8], { colour: green, width: 2.8 }),
  wash: () =>
    put('open-hands', 3, 10, 26) +
    put('soap', 10.4, 9, 11) +
    put('sweat-droplets', 1, -1, 13) +
    circle(23, 8, 2.6, '#bfe6ff') +
    circle(27.4, 12, 1.7, '#bfe6ff'),
  draw: () =>
    box(2, 3, 25, 26, 1.6, white, { stroke: '#8fa9c9', 'stroke-width': 1.3 }) +
    path('M6 17L12 11.6L18 17Z', red) +
    box(7.6, 17, 8.8, 7.4, 0, '#ffc21a') +
    circle(19.4, 8.6, 2.6, '#ffb800') +
    put('crayon', 14, 11, 18),
  write: 'writing-hand',
  take: () =>
    put('red-apple', 12, 4, 17) +
    put('rightwards-hand', -1, 6, 17) +
    arrow([23, 27.4], [8, 27.4], { colour: green, width: 2.8 }),
  bring: () =>
    bust({ ...pale(me), x: 5.6, y: 16, size: 0.76 }) +
    figure({
      ...other,
      ...poses.walk,
      x: 25,
      y: 7.6,
      size: 0.94,
      arms: [
        [
          [-5, 11.4],
          [-7, 11],
        ],
        [
          [0, 11.4],
          [-5, 12.4],
        ],
      ],
    }) +
    put('wrapped-gift', 12, 10.6, 9) +
    arrow([18.6, 5], [8.6, 5], { colour: green, width: 2.6 }),
  find: () =>
    ball(13.6, 13.6, 5) +
    circle(13.4, 13.4, 10.4, '#8fd3ff', { opacity: 0.3 }) +
    circle(13.4, 13.4, 10.4, 'none', { stroke: '#4a5a8a', 'stroke-width': 3 }) +
    line('M21.4 21.4L28.6 28.6', '#4a5a8a', 4.6),
  try: () =>
    box(14, 6.6, 18, 2.4, 0.8, wood) +
    ball(26, 3.4, 3.2) +
    figure({
      ...me,
      x: 12,
      y: 13,
      size: 0.78,
      look: [0.6, -0.6],
      arms: [
        [-5.4, 12],
        [
          [8, 4],
          [12, -3],
        ],
      ],
      legs: [
        [-1.8, 21.5],
        [1.8, 21.5],
      ],
    }),
  work: () =>
    bust({ ...he, x: 12, y: 9.6, size: 1.3 }) +
    put('laptop', 10, 8, 18) +
    box(0, 24, 32, 3, 1, wood) +
    line('M3.6 27L3.6 31M28.4 27L28.4 31', wood, 2.4),
  buy: () =>
    put('coin', -0.6, 1, 14) +
    put('palm-up-hand', -1, 13, 17) +
    arrow([14, 8], [21, 8], { colour: green, width: 2.6 }) +
    put('red-apple', 17.6, 15, 14),
  wear: () =>
    figure({
      ...me,
      ...poses.half,
      y: 15,
      size: 1.2,
      eyes: 'happy',
      arms: [
        [
          [-7, 4],
          [-5.4, -4.6],
        ],
        [
          [7, 4],
          [5.4, -4.6],
        ],
      ],
    })
      .replaceAll(blue, '#a9cdfa')
      .replaceAll(darker(blue, 0.18), skin) +
    put('t-shirt', 4.6, -3, 23) +
    arrow([29, 3], [29, 15], { colour: green, width: 2.4 }),
  cook: () =>
    put('cooking', 2, -1, 26) +
    path(
      'M9 31Q6 27 10 23.6Q10 26 12 26Q12 23 14.6 21.6Q14.6 25 18 26Q19.6 24.6 19 23Q24 27 21 31Z',
      orange,
    ) +
    path('M12 31Q11 28.6 13 27Q14.6 28.6 17 27.4Q19 29 17.6 31Z', '#ffd21a'),
  cut: () =>
    box(9, 4, 22, 24, 1, white, { stroke: '#8fa9c9', 'stroke-width': 1.3 }) +
    line('M30 16L24 16M22 16L20 16', '#8fa9c9', 1.6) +
    put('scissors', -2, 5, 22, { turn: -90 }),
  push: () =>
    figure({
      ...me,
      x: 7.4,
      y: 8.6,
      size: 0.92,
      turn: 6,
      arms: [
        [
          [2, 10],
          [9.6, 9],
        ],
        [
          [5, 8],
          [9.6, 6],
        ],
      ],
      legs: [
        [
          [-2, 18],
          [-6, 22],
        ],
        [
          [3, 18],
          [2, 22.5],
        ],
      ],
    }) +
    put('package', 15, 13, 17) +
    arrow([18.6, 8], [30, 8], { colour: green, width: 2.8 }),
  pull: () =>
    line('M8 17L24 22', '#8a5a3c', 1.6) +
    figure({
      ...me,
      x: 8.4,
      y: 8.6,
      size: 0.92,
      turn: -8,
      arms: [
        [
          [2, 11],
          [7, 11.4],
        ],
        [
          [5, 9.6],
          [8.6, 10],
        ],
      ],
      legs: [
        [
          [-2, 18],
          [-3, 22.5],
        ],
        [
          [3, 18],
          [5, 22.5],
        ],
      ],
    }) +
    put('package', 17, 14, 16) +
    arrow([29, 8], [17.6, 8], { colour: green, width: 2.8 }),
  drive: () =>
    wheel(16, 14, 11).replaceAll('2.4', '3.6') +
    line('M5 14L27 14M16 14L16 25', '#4a5266', 3) +
    circle(16, 14, 3.4, '#4a5266') +
    line('M2 32L5 20M30 32L27 20', darker(blue, 0.18), 5) +
    circle(5.4, 16, 3.4, skin) +
    circle(26.6, 16, 3.4, skin),
  ride: 'person-biking',
  climb: () =>
    line('M12 1L12 31M25 1L25 31M12 6L25 6M12 12L25 12M12 18L25 18M12 24L25 24', wood, 2.2) +
    figure({
      ...me,
      x: 17,
      y: 8.4,
      size: 0.88,
      look: [0, -0.6],
      arms: [
        [
          [-5.6, 7],
          [-5, 2.4],
        ],
        [
          [6, 9],
          [7.4, 6],
        ],
      ],
      legs: [
        [
          [-4.4, 16],
          [-3.6, 19],
        ],
        [
          [2.6, 18],
          [3, 22.5],
        ],
      ],
    }) +
    arrow([4.4, 26], [4.4, 9], { colour: green, width: 2.6 }),
  fall: () =>
    figure({
      ...me,
      x: 21.6,
      y: 21,
      size: 0.8,
      turn: 64,
      mouth: 'oh',
      eyes: 'wide',
      arms: [
        [-8, 5],
        [8, 5],
      ],
      legs: [
        [-4.6, 21],
        [4, 22],
      ],
    }) +
    arrow([27, 2], [27, 13], { width: 2.8 }) +
    floor,
  break: () =>
    at(
      9.6,
      20,
      1,
      circle(-7, 0, 3.6, 'none', { stroke: '#2468b8', 'stroke-width': 2.4 }) +
        path('M-7 -8L3 -8L0 -4L4 0L0 4L3 9L-5 9Q-7 9 -7 7Z', '#3d8fe8'),
      -10,
    ) +
    at(23, 20, 1, path('M-1 -8L7 -8L7 7Q7 9 5 9L-1 9L-4 4L0 0L-4 -4Z', '#3d8fe8'), 12) +
    line('M16 2L16 8.6M9.6 3.4L12 9M22.4 3.4L20 9', red, 2.2),
  fix: () => put('automobile', 0, 10, 23) + put('wrench', 12, 1, 19),
  clean: () =>
    box(1, 20, 30, 4, 1, wood) +
    line('M5 24L5 31M27 24L27 31', wood, 2.4) +
    put('sponge', 3, 8, 14) +
    put('rightwards-hand', 1, 1, 14, { turn: 40 }) +
    put('sparkles', 18, 4, 14),
  carry: () =>
    figure({ ...me, ...poses.walk, x: 15, y: 7.6, size: 0.96, arms: [null, null] }) +
    put('package', 8.6, 13, 13) +
    circle(8.6, 20, 2, skin) +
    circle(22, 20, 2, skin),
  helping: () =>
    figure({ ...me, x: 6, y: 8, size: 0.92, arms: [null, [6, 12]] }) +
    figure({ ...other, x: 26, y: 8, size: 0.92, arms: [[-6, 12], null] }) +
    put('package', 9, 11, 14) +
    circle(10.6, 19, 1.7, skin) +
    circle(21.4, 19, 1.7, skin),
  'standing-still': () => figure({ ...me, x: 9, y: 7 }) + put('vertical-traffic-light', 13, 1, 20),
  show: () =>
    upperBody(me, {
      x: 10.6,
      y: 11,
      size: 1.3,
      eyes: 'happy',
      arms: [
        [-5.4, 14],
        [
          [7, 11],
          [9.6, 7.4],
        ],
      ],
    }) + put('framed-picture', 17, 3, 15),
  say: () =>
    bust({ ...me, x: 10.6, y: 14, size: 1.4, mouth: 'open' }) +
    bubble(line('M17.6 5.4L27 5.4M17.6 8.6L24 8.6', blue, 1.7), {
      x: 22.4,
      y: 7,
      rx: 8.4,
      ry: 6,
      tail: [16.6, 16.6],
    }),
  ask: () =>
    bust({ ...me, x: 10.6, y: 14, size: 1.4, mouth: 'open' }) +
    bubble(question(17, 1.6, 11), { x: 22.4, y: 7.2, rx: 8.4, ry: 6.6, tail: [16.6, 17] }),
  learn: () =>
    upperBody(me, { y: 11.4, x: 13, size: 1.15, arms: [null, null] }) +
    put('open-book', 3, 15, 20) +
    put('light-bulb', 20, -1, 13),
  count: () =>
    put('victory-hand', -1, 8, 22) +
    [1, 2, 3]
      .map((n, i) => at(12.4 + i * 6, 0.4, 0.3, line(digit[n], [red, green, blue][i], 4.6)))
      .join(''),
  'wake-up': () =>
    put('sun', 17, -1, 15) +
    box(0, 22, 32, 7, 1.4, '#5b4a8a') +
    figure({
      ...me,
      ...poses.half,
      x: 10,
      y: 9.6,
      size: 0.96,
      mouth: 'open',
      eyes: 'happy',
      arms: [
        [
          [-7, 5],
          [-6, -1],
        ],
        [
          [7, 5],
          [6, -1],
        ],
      ],
    }) +
    path('M2 25Q4 19 12 20L28 21Q31 22 31 26L2 26Z', '#5f87e0'),
  'brush-teeth': () =>
    bust({
      ...me,
      x: 12.4,
      y: 12,
      size: 1.7,
      mouth: 'none',
      extra: box(-2.2, 1.2, 4.4, 2.2, 1, white, { stroke: ink, 'stroke-width': 0.6 }),
    }) +
    line('M14 15.8L29 18.6', red, 2.2) +
    box(12.4, 12.8, 5, 2.2, 0.6, '#8fd3ff') +
    circle(27.6, 18.6, 2.6, skin) +
    line('M28 21L26.4 29', darker(blue, 0.18), 4.4) +
    circle(9.6, 18.6, 1.5, white) +
    circle(11.6, 20.4, 1.1, white),
  'get-dressed': () =>
    figure({ ...me, x: 10, y: 7.4, size: 0.96 }) +
    put('t-shirt', 18, 1, 14) +
    put('jeans', 18, 15, 15),
  bath: 'person-taking-bath',
  leave: () =>
    box(1, 3, 14, 27, 1, '#6b4a33') +
    path('M1 3L9 6.6L9 30L1 30Z', '#c98a4f') +
    circle(7, 18, 1, '#ffd21a') +
    figure({ ...me, ...poses.walk, x: 17.6, y: 9, size: 0.86 }) +
    arrow([24, 6], [31, 6], { colour: green, width: 2.6 }),
  start: () =>
    circle(16, 16, 14.6, green) +
    path('M12 8.6L24 16L12 23.4Z', white, {
      stroke: white,
      'stroke-width': 2,
      'stroke-linejoin': 'round',
    }),
  forget: () =>
    upperBody(me, {
      x: 9.6,
      y: 11.6,
      size: 1.3,
      mouth: 'oh',
      arms: [
        [-5.4, 14],
        [
          [7.6, 6],
          [3.8, -2],
        ],
      ],
    }) +
    thought(put('backpack', 18, 2.4, 9.6), { x: 22.8, y: 7.2, scale: 0.66 }) +
    cross(28, 12, 8),
  share: () =>
    bust({ ...me, x: 7.4, y: 9.6, size: 1, eyes: 'happy' }) +
    bust({ ...other, x: 24.6, y: 9.6, size: 1, eyes: 'happy' }) +
    path('M15.4 17.6A6.6 6.6 0 0 0 15.4 30.6L13.6 27L15.6 24L13.8 21Z', '#e0a05a') +
    path('M17.4 17.6A6.6 6.6 0 0 1 17.4 30.6L15.6 27L17.6 24L15.8 21Z', '#e0a05a') +
    [
      [12, 22],
      [13, 27],
      [20.6, 22.4],
      [19.4, 27],
    ]
      .map(([x, y]) => circle(x, y, 1.1, '#6b3f22'))
      .join(''),
  smell: () =>
    put('nose', -2, 0, 21) + put('rose', 13, 9, 21) + line('M14 7Q16 5.4 18 7T22 7', pink, 1.7),
  touch: () => pointing(-1, 12, 18) + toy(23.4, 17, 18),
  blow: () =>
    bust({ ...me, x: 9.6, y: 12, size: 1.45, mouth: 'oh', look: [1, 0] }) +
    line('M16.6 13.4L21 12.4M16.8 16L21.4 16.4', '#5aa9e6', 1.7) +
    put('candle', 17, 8, 22),
};

/** A child reaches for an object of the action. The card of the verb itself shows the action. */
export const wish = (thing) => () =>
  upperBody(me, {
    x: 4.8,
    y: 13,
    size: 1.06,
    arms: [
      [8.4, 12.6],
      [8.4, 8],
    ],
  }) + (typeof thing === 'string' ? put(thing, 12.4, 6, 19.6) : at(12.4, 6, 0.61, thing()));
const refusal = (thing) => () =>
  bust({ ...me, x: 9.5, y: 11, size: 1.4, mouth: 'sad', look: [-1, 0] }) +
  put(thing, 15.6, 13, 16.4) +
  cross(26, 7, 12);
const tower = () =>
  box(9, 21, 11, 11, 1.6, red) +
  box(9, 10, 11, 11, 1.6, green) +
  box(9, -1, 11, 11, 1.6, '#ffc21a');

export const wishes = {
  'to-eat': wish('fork-and-knife-with-plate'),
  'to-drink': wish('cup-with-straw'),
  'to-play': wish('teddy-bear'),
  'to-go': wish('footprints'),
  'to-sleep': wish('bed'),
  'to-watch': wish('television'),
  'to-get': wish(() => box(0, 20, 32, 4, 1.6, wood) + ball(16, 11, 9)),
  'to-go-out': wish(() => put('sun', 10, -6, 22) + put('deciduous-tree', 0, 6, 26)),
  'to-read': wish('open-book'),
  'to-listen': wish('headphone'),
  'to-draw': wish('crayon'),
  'to-swim': wish('water-wave'),
  'to-do': wish(tower),
  'to-come': wish(() => figure({ ...other, ...poses.walk, x: 16, y: 7, size: 1.1 })),
  'to-see': wish('eye'),
  'to-sit': wish('chair'),
  'to-rest': wish('couch-and-lamp'),
  'to-wear': wish('t-shirt'),
  'to-talk': wish('speech-balloon'),
  'to-bath': wish('bathtub'),
  'to-hug': wish('hugging-face'),
  'to-ride': wish('kick-scooter'),
  'dont-go': refusal('footprints'),
  'dont-eat': refusal('fork-and-knife-with-plate'),
  'dont-sleep': refusal('bed'),
};

/** An arrow points to the object that somebody is asked to use. */
export const requests = {
  'play-it': () =>
    put('teddy-bear', 9, 9, 22) + arrow([4, 4], [15, 9], { colour: green, width: 3, bend: -3 }),
  'read-it': () =>
    put('open-book', 3, 9, 26) + arrow([16, 1], [16, 10], { colour: green, width: 3.2 }),
};
