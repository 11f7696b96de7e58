import { digit, people, toy } from './named.mjs';
import {
  arrow,
  at,
  ball,
  block,
  box,
  bust,
  circle,
  colours,
  darker,
  emoji,
  figure,
  glass,
  head,
  heart,
  line,
  oval,
  path,
  plate,
  ring,
} from './parts.mjs';

const { blue, green, orange, red, grey, light, white, skin, shade, pink, purple, ink } = colours;
const wood = '#b5764a';
const put = (name, x, y, size, options) => emoji(name, x, y, size, options);

const bowl = (colour, filling) =>
  oval(16, 15, 13, 4.6, darker(colour, 0.2)) +
  filling +
  path('M3 15.4Q8 19.6 16 19.6T29 15.4Q28 28 16 28T3 15.4Z', colour);
const steam = line(
  'M11 8.6Q9 6.4 11 4.4T11 0.9M16 7.6Q14 5.4 16 3.4T16 0.9M21 8.6Q19 6.4 21 4.4T21 0.9',
  '#a9b8cc',
  1.5,
);
const drink = (colour, fruit) => () =>
  glass(11, 8.4, 21, colour, { straw: red }) + (fruit ? put(fruit, 17, 16, 15) : '');

export const food = {
  apple: 'red-apple',
  banana: 'banana',
  bread: 'bread',
  cheese: 'cheese-wedge',
  egg: () =>
    path('M3 19Q1 10 9 7Q17 1 23 7Q32 10 29 19Q27 28 17 26Q6 30 3 19Z', white, {
      stroke: '#c9d2e0',
      'stroke-width': 1,
    }) +
    circle(16, 16, 6, '#ffb800') +
    circle(14, 14, 1.6, '#ffe08a'),
  simit: () =>
    circle(16, 16, 10, 'none', { stroke: '#b5651d', 'stroke-width': 7.6 }) +
    circle(16, 16, 10, 'none', { stroke: '#d68a3c', 'stroke-width': 5 }) +
    [0, 40, 80, 120, 160, 200, 240, 280, 320]
      .map((a, i) => at(16, 16, 1, oval(0, i % 2 ? -8.8 : -11, 1.1, 0.7, '#fff1cf'), a))
      .join(''),
  biscuit: 'cookie',
  pasta: 'spaghetti',
  rice: 'cooked-rice',
  chicken: 'poultry-leg',
  soup: () =>
    bowl(
      red,
      oval(16, 15, 11, 3.4, '#ff9f43') + circle(12, 14.6, 1, green) + circle(19, 15.6, 1, green),
    ) + steam,
  meatball: () =>
    plate(16, 23, 15) +
    [
      [9, 19],
      [16, 20.4],
      [23, 19],
      [12.6, 14],
      [19.6, 14],
    ]
      .map(([x, y]) => circle(x, y, 4.3, '#7a4426') + circle(x - 1.2, y - 1.4, 1, '#a86a45'))
      .join(''),
  pizza: 'pizza',
  chips: 'french-fries',
  sandwich: 'sandwich',
  toast: () =>
    path('M5 13Q2 4 11 4.4L21 4.4Q30 4 27 13L27 26Q27 28 25 28L7 28Q5 28 5 26Z', '#a5622f') +
    path('M7.4 12Q5 6.6 11 6.8L21 6.8Q27 6.6 24.6 12L24.6 25.6L7.4 25.6Z', '#f0b76c') +
    box(12, 12, 8, 8, 1.6, '#ffe25c'),
  yoghurt: () =>
    line('M19 14L26 2.6', '#9aa3b2', 2.2) +
    path('M6 11L26 11L23 29L9 29Z', '#4fa8ef') +
    oval(16, 11, 10.6, 3.4, white, { stroke: '#9fb4cf', 'stroke-width': 1 }) +
    circle(16, 20.4, 4.6, white) +
    put('strawberry', 12.4, 16.8, 7.2),
  cereal: () =>
    bowl(
      blue,
      oval(16, 15, 11.4, 3.6, white) +
        [
          [9, 14],
          [13, 15.8],
          [16, 13.4],
          [20, 15.6],
          [23, 13.8],
        ]
          .map(([x, y]) => circle(x, y, 1.5, 'none', { stroke: '#e08a2c', 'stroke-width': 1.2 }))
          .join(''),
    ),
  // The emoji's pale orange would hardly stand out from the card of a noun. The same goes for `coat` below.
  'ice-cream': () =>
    put('soft-ice-cream').replaceAll('#ffdea7', '#ff6fa8').replaceAll('#f3ad61', '#d9447f'),
  chocolate: 'chocolate-bar',
  sweet: 'candy',
  cake: 'shortcake',
  orange: 'tangerine',
  strawberry: 'strawberry',
  grape: 'grapes',
  pear: 'pear',
  watermelon: 'watermelon',
  carrot: 'carrot',
  tomato: 'tomato',
  cucumber: 'cucumber',
  potato: 'potato',
  peas: 'pea-pod',
  olives: () =>
    plate(16, 24, 14) +
    [
      [9, 19, '#5b8c1e'],
      [22, 20, '#5b8c1e'],
      [15.6, 14, '#7aa52c'],
      [16, 22.4, '#7aa52c'],
    ]
      .map(
        ([x, y, c]) =>
          oval(x, y, 5.4, 4.4, c) +
          circle(x + 1.8, y - 0.6, 1.5, red) +
          oval(x - 2, y - 1.6, 1.2, 0.7, '#c9d98f'),
      )
      .join(''),
  meat: 'cut-of-meat',
  'fish-food': () =>
    plate(16, 20, 15.4) +
    at(
      16,
      18,
      1,
      path('M-11 0Q-4 -6.4 5 -1.6L11 -5L10 0.6L11 6L5 2.6Q-4 7 -11 0Z', '#e0913f') +
        circle(-7, -0.6, 0.9, ink) +
        line('M-2 -2L-1 2M2 -1.6L3 1.8', '#a85f20', 1),
    ) +
    put('lemon', 20, 20, 8),
  sausage: () =>
    at(
      16,
      16,
      1,
      line('M-9 0Q0 5 9 0', '#a8431f', 10) +
        line('M-9 -0.6Q0 4.2 9 -0.6', '#d9653a', 7) +
        line('M-5 -0.6L-3.4 3M0 0.8L1.4 4.2M5 -0.2L6.2 3', '#a8431f', 1.3),
      -25,
    ),
  honey: 'honey-pot',
  jam: () =>
    box(6, 10, 20, 19, 4, '#d81e4a') +
    box(6, 10, 20, 4, 1, '#f47a95') +
    box(5, 4, 22, 6.4, 2, '#f5c542') +
    box(9, 15, 14, 11, 2, white) +
    put('strawberry', 11, 15.6, 10),
  butter: 'butter',
  salt: 'salt',
  breakfast: () =>
    put('sunrise', 0, 0, 17) +
    plate(17, 25, 13) +
    path('M6 23.4Q7 19.6 12 20.4Q18 18 20 22.4Q19 26.4 12 25.8Q7 26.6 6 23.4Z', white) +
    circle(13, 22.6, 2.6, '#ffb800') +
    put('bread', 18, 14, 12),
  lunch: () => put('sun', 9, -1, 13) + put('fork-and-knife-with-plate', 3, 8, 25),
  dinner: () =>
    box(0, 0, 15, 13, 2, '#37407a') +
    put('crescent-moon', 2.6, 1.6, 10) +
    put('fork-and-knife-with-plate', 7, 8, 25),
  snack: () =>
    box(2, 11, 28, 17, 4, '#4fa8ef') +
    box(4.4, 13.4, 23.2, 12.2, 2.4, white) +
    put('red-apple', 5, 13, 11) +
    put('cookie', 16, 13.6, 10.6) +
    line('M11 11L11 7L21 7L21 11', '#2f6fb5', 2.4),
  yummy: 'face-savoring-food',
  yucky: () =>
    bust({
      ...people.i,
      x: 13,
      y: 11.5,
      size: 1.7,
      eyes: 'none',
      mouth: 'none',
      extra:
        line('M-3.2 -1.4L-1.2 -0.4L-3.2 0.6M3.2 -1.4L1.2 -0.4L3.2 0.6', ink, 0.8) +
        path('M-2.2 1.8L2.2 1.8L1.4 4.6Q0 6 -1.4 4.6Z', '#e5265e'),
    }) +
    oval(26, 26, 6, 2.4, light) +
    path('M21.6 25Q22 20.6 26 20.4T30.4 25Z', '#8fae2c'),
};

const carton = (colour, badge) =>
  path('M3 11L15 11L15 29L3 29ZM3 11L6 5L12 5L15 11Z', white, {
    stroke: '#86b4da',
    'stroke-width': 1.2,
    'stroke-linejoin': 'round',
  }) +
  box(3, 17, 12, 7, 0, colour) +
  badge;
export const drinks = {
  water: () => glass(16, 3, 26, '#5cc3ff'),
  milk: () => carton(blue, '') + glass(23, 12, 17, '#fffdf5'),
  juice: () => glass(15, 8.4, 21, '#ff9a2e', { straw: red }),
  'apple-juice': drink('#e8c840', 'red-apple'),
  'orange-juice': drink('#ff9a2e', 'tangerine'),
  ayran: () =>
    glass(16, 6, 24, '#fbfbf5', { level: 0.9 }) +
    [
      [10.6, 6.4],
      [14, 5],
      [18, 5],
      [21.4, 6.4],
    ]
      .map(([x, y]) => circle(x, y, 3, white, { stroke: '#b9c8da', 'stroke-width': 0.9 }))
      .join('') +
    box(8.5, 6.6, 15, 3.4, 1.4, white),
  tea: () =>
    oval(16, 27.6, 11, 2.8, '#d2dbe8') +
    path(
      'M10 6L22 6Q21.4 10.6 19.8 13.4Q20 18 22 21.6Q21 26.8 16 26.8T10 21.6Q12 18 12.2 13.4Q10.6 10.6 10 6Z',
      '#e3f1fc',
      { stroke: '#86b4da', 'stroke-width': 1.2 },
    ) +
    path(
      'M11 9L21 9Q20.6 11.6 19 13.6Q19.2 18.4 21 21.6Q20 26 16 26T11 21.6Q12.8 18.4 13 13.6Q11.4 11.6 11 9Z',
      '#b7391c',
    ) +
    line('M13.6 4.4Q12 3 13.6 1M18.4 4.4Q16.8 3 18.4 1', '#a9b8cc', 1.4),
  'hot-chocolate': 'hot-beverage',
  lemonade: () => glass(13, 8.4, 21, '#ffe65c', { straw: green }) + put('lemon', 18, 4, 13),
  cup: () =>
    circle(23, 18, 5, 'none', { stroke: '#d6324a', 'stroke-width': 3 }) +
    box(5, 8, 18, 20, 4, red) +
    oval(14, 9, 9, 2.6, darker(red, 0.35)),
  straw: () =>
    glass(14, 10, 19, '#bfe6ff', { level: 0.6 }) +
    line('M14 24L18 4L26 2.6', white, 4.6) +
    line('M14 24L18 4L26 2.6', red, 3),
  bottle: () =>
    box(12, 1.6, 8, 5, 1.6, red) +
    path(
      'M12.6 6.4L19.4 6.4L19.4 9Q23 11 23 15L23 28Q23 30 21 30L11 30Q9 30 9 28L9 15Q9 11 12.6 9Z',
      '#5cc3ff',
    ) +
    box(9, 17, 14, 7, 0, white) +
    put('droplet', 12.8, 17.2, 6.4),
  ice: 'ice',
};

export const toys = {
  ball: () => ball(16, 16, 13),
  'toy-car': 'automobile',
  doll: () =>
    figure({
      ...people.she,
      y: 7.4,
      size: 1.02,
      tint: '#f0a63a',
      trousers: skin,
      arms: [
        [-7, 11.6],
        [7, 11.6],
      ],
      behind: path('M-3.6 9L3.6 9L8 18.6L-8 18.6Z', pink),
    }),
  blocks: () =>
    block(9.4, 24, 11.6, red) + block(22.6, 24, 11.6, blue) + block(16, 11.4, 11.6, '#ffc21a'),
  puzzle: 'puzzle-piece',
  bubbles: () =>
    put('bubbles', 8, -2, 25) +
    line('M10.6 21.4L4 30', purple, 2.6) +
    circle(13, 17.6, 4.2, 'none', { stroke: purple, 'stroke-width': 2.2 }),
  swing: () =>
    line('M3 30L8 3L24 3L29 30', wood, 2.6) +
    line('M11 3L11 22M21 3L21 22', grey, 1.4) +
    box(9, 21, 14, 3, 1, red) +
    figure({
      ...people.i,
      x: 16,
      y: 10.4,
      size: 0.74,
      arms: [
        [
          [-6, 8],
          [-6.4, 4],
        ],
        [
          [6, 8],
          [6.4, 4],
        ],
      ],
      legs: [
        [
          [-2, 18],
          [-2, 21],
        ],
        [
          [2, 18],
          [2, 21],
        ],
      ],
    }),
  slide: 'playground-slide',
  book: 'blue-book',
  music: () => put('musical-notes', 1, 1, 30).replaceAll('#402a32', purple),
  tablet: () =>
    box(5, 1.6, 22, 29, 3.4, '#566074') +
    box(7.2, 4.6, 17.6, 21.4, 1, '#8fd3ff') +
    circle(16, 28.2, 1.2, light) +
    [
      [11, 9, red],
      [21, 9, '#ffc21a'],
      [11, 16, green],
      [21, 16, purple],
      [11, 22.4, orange],
      [21, 22.4, pink],
    ]
      .map(([x, y, c]) => box(x - 2.4, y - 2.4, 4.8, 4.8, 1.2, c))
      .join(''),
  television: 'television',
  cartoon: () => put('television', 0, 0, 32) + put('rabbit-face', 7.4, 9.6, 14),
  game: () =>
    box(2, 9, 22, 20, 2.4, '#2fae6b') +
    [
      [6, 13, red],
      [12, 13, white],
      [18, 13, white],
      [18, 19, '#ffc21a'],
      [18, 25, white],
      [12, 25, white],
      [6, 25, blue],
      [6, 19, white],
    ]
      .map(([x, y, c]) => box(x - 2, y - 2, 5, 5, 0.8, c))
      .join('') +
    put('game-die', 17, 0, 15),
  toy: () => put('robot', -1, 0, 17) + toy(23, 11, 17) + put('racing-car', 2, 14, 17),
  bike: 'bicycle',
  train: 'locomotive',
  teddy: 'teddy-bear',
  balloon: 'balloon',
  'play-dough': () =>
    path('M3 24Q2 15 9 15T16 23Q16 28 9.6 28T3 24Z', red) +
    path('M15 25Q14 17 20 17T29 24Q29 29 22 29T15 25Z', blue) +
    path('M9 17Q9 8 16 8T23 16Q23 21 16 21T9 17Z', '#ffd21a') +
    path(
      'M16 10.6L17.4 13.2L20 13.6L18 15.6L18.6 18.2L16 17L13.4 18.2L14 15.6L12 13.6L14.6 13.2Z',
      '#e0a800',
    ),
  sand: () =>
    path('M1 29Q6 21 16 22T31 29Z', '#e6b861') +
    box(4, 12, 5, 12, 0, '#d9a449') +
    box(13, 12, 5, 12, 0, '#d9a449') +
    box(4, 16, 14, 8, 0, '#e6b861') +
    path('M3 12L10 12L6.5 7ZM12 12L19 12L15.5 7Z', red) +
    put('bucket', 18, 14, 14),
  trampoline: () =>
    line('M5 23L5 30M27 23L27 30', grey, 2.4) +
    oval(16, 23, 14, 3.8, blue) +
    oval(16, 22.6, 10.6, 2.4, '#3d4963') +
    figure({
      ...people.i,
      x: 16,
      y: 4.8,
      size: 0.62,
      eyes: 'happy',
      arms: [
        [-7, 3],
        [7, 3],
      ],
      legs: [
        [
          [-4, 18],
          [-3, 22],
        ],
        [
          [4, 18],
          [3, 22],
        ],
      ],
    }),
  kite: 'kite',
  drum: 'drum',
  robot: 'robot',
  dinosaur: 'sauropod',
  'card-game': () =>
    at(
      11,
      17,
      1,
      box(-7, -11, 14, 21, 2, white, { stroke: '#9fb4cf', 'stroke-width': 1.2 }) +
        put('spade-suit', -5, -6, 10),
      -14,
    ) +
    at(
      21,
      17,
      1,
      box(-7, -11, 14, 21, 2, white, { stroke: '#9fb4cf', 'stroke-width': 1.2 }) + heart(0, -1, 10),
      14,
    ),
  song: () =>
    bust({ ...people.she, x: 11.5, y: 11.5, size: 1.5, mouth: 'open', eyes: 'happy' }) +
    put('musical-notes', 17, 1, 15).replaceAll('#402a32', purple),
  party: 'party-popper',
};

const highlight = (body, x, y, r) => () => body() + ring(x, y, r);
const upperBody = () => bust({ ...people.i, y: 11, size: 1.6 });
/** A child in a T-shirt and trunks, with a ring around the trunks. */
const trunks = (options) =>
  figure({
    ...people.i,
    y: 6.6,
    arms: [
      [-7, 12.6],
      [7, 12.6],
    ],
    trousers: skin,
    held: path('M-3.9 14.6L3.9 14.6L5 19.6L0.8 19.6L0 17.6L-0.8 19.6L-5 19.6Z', red),
    ...options,
  }).replaceAll(colours.shoe, skin) + ring(16, 23.6, 7);
export const body = {
  bottom: () => trunks({ extra: circle(0, -0.6, 5.3, colours.hair) }),
  'private-parts': () => trunks({}),
  head: () => at(16, 17, 2.6, head({ hair: 'short' })),
  tummy: highlight(
    () =>
      figure({
        ...people.i,
        ...{ legs: [null, null] },
        y: 8,
        size: 1.4,
        arms: [
          [-7, 14],
          [7, 14],
        ],
      }) +
      oval(16, 24, 4.6, 4, skin) +
      circle(16, 24.4, 0.8, shade),
    16,
    24,
    6,
  ),
  tooth: 'tooth',
  hand: 'hand-with-fingers-splayed',
  foot: 'foot',
  ear: 'ear',
  eye: 'eye',
  nose: 'nose',
  mouth: 'mouth',
  leg: 'leg',
  arm: () =>
    line('M5 6L14 20L27 17', skin, 7) +
    circle(27.4, 16.6, 4, skin) +
    line('M4.4 4.4L8 10', blue, 10),
  finger: 'index-pointing-up',
  hair: () => at(16, 16, 2.3, head({ hair: 'long', eyes: 'none', mouth: 'none' })),
  back: () =>
    at(
      16,
      10,
      1.6,
      path('M-7 13L-7 10.4Q-7 6 -2.6 6L2.6 6Q7 6 7 10.4L7 13Z', skin) +
        line('M0 7L0 13', shade, 0.9) +
        circle(0, 0, 5, skin) +
        path('M-5.2 1.6C-6 -4 -3.2 -5.9 0 -5.9S6 -4 5.2 1.6Q4 4.4 0 4.4T-5.2 1.6Z', colours.hair),
    ) + ring(16, 24.6, 5.4),
  throat: highlight(
    () =>
      at(
        16,
        9,
        1.5,
        line('M0 4L0 8', skin, 4) +
          path('M-7.6 14.4L-7.6 12Q-7.6 8.4 -3 8.4L3 8.4Q7.6 8.4 7.6 12L7.6 14.4Z', blue) +
          line('M0 5.4L0 8.6', red, 1.8) +
          head({ mouth: 'open' }),
      ),
    16,
    19.4,
    4.6,
  ),
  knee: () =>
    line('M6 6L18 12L15 25', skin, 7.4) +
    line('M4 5.2L10 8', blue, 10) +
    line('M15 27L22 27', colours.shoe, 5) +
    ring(18, 12, 6),
  face: 'slightly-smiling-face',
  tongue: () => put('face-with-tongue', 1, 0, 30) + ring(16, 24, 6.4),
  neck: highlight(
    () =>
      at(
        16,
        9,
        1.5,
        line('M0 4L0 9', shade, 4) +
          path('M-7.6 14.4L-7.6 12Q-7.6 8.8 -3 8.8L3 8.8Q7.6 8.8 7.6 12L7.6 14.4Z', blue) +
          head({ hair: 'short' }),
      ),
    16,
    19.6,
    4.6,
  ),
  toe: () => put('foot', 0, 0, 31) + ring(26.4, 25, 5),
  shoulder: () => upperBody() + arrow([30.6, 9.6], [26, 20], { width: 2.8 }),
  heart: () => upperBody() + heart(18.5, 25.4, 10),
  skin: () =>
    line('M3 22L24 14', skin, 9) +
    circle(26, 13, 5, skin) +
    put('leftwards-hand', 6, 1, 17, { turn: -20 }),
  blood: 'drop-of-blood',
};

const pair = (name) => () => put(name, -1, 1, 19) + put(name, 12, 11, 20);
export const clothes = {
  shoes: pair('running-shoe'),
  coat: () => put('coat').replaceAll('#ffdea7', blue).replaceAll('#f3ad61', darker(blue, 0.25)),
  trousers: 'jeans',
  't-shirt': 't-shirt',
  socks: 'socks',
  hat: 'billed-cap',
  jumper: () =>
    path('M10 4L22 4L30 12L28 22L24 21L24 28L8 28L8 21L4 22L2 12Z', '#c9473f', {
      stroke: '#c9473f',
      'stroke-width': 1.6,
      'stroke-linejoin': 'round',
    }) +
    path('M11 3.6Q16 9 21 3.6L19.4 3Q16 5.6 12.6 3Z', '#8f2d27') +
    line('M9 13L12 16L16 13L20 16L23 13', white, 1.8) +
    line('M9 19L12 22L16 19L20 22L23 19', '#ffc9c4', 1.8) +
    line('M9 27L23 27M5 20.4L7.4 21M27 20.4L24.6 21', '#8f2d27', 2),
  pyjamas: () =>
    path('M11 2L21 2L28 7L25.6 13L22 11.4L22 17L10 17L10 11.4L6.4 13L4 7Z', '#6f7fe0', {
      stroke: '#6f7fe0',
      'stroke-width': 1,
      'stroke-linejoin': 'round',
    }) +
    path('M10 18.4L22 18.4L23.4 30.4L17.6 30.4L16 22.4L14.4 30.4L8.6 30.4Z', '#6f7fe0') +
    line('M16 3.4L16 16.4', '#4b59b5', 1) +
    [
      [12, 7],
      [20, 8],
      [12.6, 13.6],
      [19.8, 14],
      [12, 22.6],
      [20, 22.6],
      [11.4, 27.4],
      [20.8, 27.4],
    ]
      .map(([x, y]) => put('star', x - 2, y - 2, 4))
      .join(''),
  dress: 'dress',
  glasses: 'glasses',
  skirt: () =>
    path('M9 7L23 7L29 26Q16 31 3 26Z', pink) +
    box(8.4, 4, 15.2, 4.6, 1.4, darker(pink, 0.3)) +
    line('M13 10L10 26.4M19 10L22 26.4M16 10L16 27.4', darker(pink, 0.2), 1.2),
  shorts: 'shorts',
  pants: 'briefs',
  nappy: () =>
    path('M2 8L30 8L29 15Q22 16 20.6 25Q16 27.6 11.4 25Q10 16 3 15Z', white, {
      stroke: '#8fa9c9',
      'stroke-width': 1.4,
      'stroke-linejoin': 'round',
    }) +
    box(2.4, 8.6, 6, 5, 1, '#7cc4ff') +
    box(23.6, 8.6, 6, 5, 1, '#7cc4ff') +
    heart(16, 16, 6),
  boots: pair('hiking-boot'),
  gloves: 'gloves',
  scarf: 'scarf',
  slippers: () =>
    [
      [9, 13],
      [22, 17],
    ]
      .map(
        ([x, y]) =>
          oval(x, y + 1, 5.6, 11, '#5f7fd0') +
          oval(x, y + 2.4, 3.8, 8.4, '#a9c0f5') +
          path(
            `M${x - 5.6} ${y - 1}Q${x - 6} ${y - 10.4} ${x} ${y - 10.4}T${x + 5.6} ${y - 1}Q${x} ${y + 3} ${x - 5.6} ${y - 1}Z`,
            '#3f5fb5',
          ) +
          circle(x, y - 5.4, 2, white),
      )
      .join(''),
  swimsuit: 'one-piece-swimsuit',
  belt: () =>
    box(0, 12, 32, 8, 2, '#9a5b33') +
    box(9, 9.4, 13, 13.2, 2, 'none', { stroke: '#f2b632', 'stroke-width': 2.6 }) +
    line('M12 16L21 16', '#f2b632', 2) +
    [25, 29].map((x) => circle(x, 16, 0.9, '#5f3417')).join(''),
  button: () =>
    circle(16, 16, 13, blue) +
    circle(16, 16, 10, '#5f9ff2') +
    [
      [12.6, 12.6],
      [19.4, 12.6],
      [12.6, 19.4],
      [19.4, 19.4],
    ]
      .map(([x, y]) => circle(x, y, 1.9, white))
      .join(''),
  zip: () =>
    path('M2 2L13 2L15.4 18L15.4 30L2 30Z', blue) +
    path('M30 2L19 2L16.6 18L16.6 30L30 30Z', blue) +
    line('M13.4 3L15.6 17M18.6 3L16.4 17M16 18L16 30', '#f2c14e', 1.8) +
    box(13, 15, 6, 5, 1.4, '#c9d2e0') +
    box(14.4, 19, 3.2, 8, 1.4, '#c9d2e0'),
  pocket: () =>
    path('M2 0L30 0L30 32L2 32Z', '#4d7fd0') +
    path('M7 8L25 8L25 22L16 27L7 22Z', '#6c9ae4', {
      stroke: '#ffd27a',
      'stroke-width': 1.2,
      'stroke-linejoin': 'round',
    }) +
    line('M7 11.4L25 11.4', '#ffd27a', 1.2) +
    put('leftwards-hand', 13, -3, 13, { turn: -75 }),
  bag: 'handbag',
};

export const animals = {
  dog: 'dog',
  cat: 'cat',
  bird: 'bird',
  fish: 'tropical-fish',
  horse: 'horse',
  cow: 'cow',
  rabbit: 'rabbit-face',
  duck: 'duck',
  elephant: 'elephant',
  lion: 'lion',
  monkey: 'monkey',
  sheep: 'ewe',
  hen: 'chicken',
  bear: 'bear',
  mouse: 'mouse',
  frog: 'frog',
  butterfly: 'butterfly',
  bee: 'honeybee',
  spider: 'spider',
  snake: 'snake',
  turtle: 'turtle',
  giraffe: 'giraffe',
  tiger: 'tiger',
  penguin: 'penguin',
  dolphin: 'dolphin',
  pig: 'pig',
  goat: 'goat',
  ant: 'ant',
};

const board = (x, y, width, height, body) =>
  box(x, y, width, height, 1.4, wood) +
  box(x + 1.4, y + 1.4, width - 2.8, height - 2.8, 0.6, '#2e7d5b') +
  body;
const sheet = (body) =>
  box(5, 1.6, 22, 29, 2, white, { stroke: '#8fa9c9', 'stroke-width': 1.4 }) + body;
export const school = {
  pencil: 'pencil',
  paper: () =>
    box(9, 5, 20, 25, 2, '#dfe8f3', { stroke: '#8fa9c9', 'stroke-width': 1.4 }) +
    path('M5 1.6L19 1.6L25 7.6L25 25Q25 27 23 27L5 27Q3 27 3 25L3 3.6Q3 1.6 5 1.6Z', white, {
      stroke: '#8fa9c9',
      'stroke-width': 1.4,
    }) +
    path('M19 1.6L19 7.6L25 7.6Z', '#c4d4e8'),
  crayon: () => line('M3 27Q7 22 9 26T15 26T21 27', green, 2.2) + put('crayon', 4, -1, 27),
  scissors: 'scissors',
  glue: () =>
    box(10, 12, 12, 18, 2, '#ffc21a') +
    box(10, 17, 12, 7, 0, white) +
    box(11, 6, 10, 6, 1, '#f2f5fa', { stroke: '#b9c8da', 'stroke-width': 1 }) +
    box(10, 10.6, 12, 3, 1, red) +
    path('M2 29Q4 26.6 7 28L7 30L2 30Z', '#dfe8f3'),
  paint: () => put('artist-palette', 0, 4, 27) + put('paintbrush', 14, -1, 18),
  'school-bag': 'backpack',
  'lunch-box': () =>
    line('M11 10L11 5.6L21 5.6L21 10', '#9c2f6b', 2.6) +
    box(2, 9.6, 28, 19, 4, '#e5579d') +
    box(2, 17, 28, 2.4, 0, '#9c2f6b') +
    box(13.4, 15, 5.2, 6, 1.2, '#ffd21a') +
    put('red-apple', 20, 19, 8),
  picture: () =>
    sheet(
      put('sun', 17, 3, 9) +
        path('M9 16L15 11L21 16Z', red) +
        box(10.6, 16, 8.8, 7, 0, '#ffc21a') +
        line('M8 27L24 27', green, 2.4),
    ),
  story: () => put('castle', 6, -1, 20) + put('open-book', 2, 11, 27),
  desk: () =>
    box(2, 12, 28, 4, 1.2, wood) +
    line('M5 16L5 30M27 16L27 30', '#7d8796', 2.4) +
    box(17, 16, 8, 5, 0.6, '#8f5a35') +
    put('blue-book', 4, 3.4, 10) +
    put('pencil', 15, 3, 9),
  rubber: () =>
    at(
      16,
      16,
      1,
      box(-13, -6.4, 26, 12.8, 2.4, pink) +
        box(-3, -6.4, 16, 12.8, 1, blue) +
        box(2, -6.4, 3, 12.8, 0, white),
      -25,
    ) + line('M4 28L10 28M13 30L16 30', pink, 1.8),
  computer: 'desktop-computer',
  homework: () => put('house', 0, -1, 17) + put('memo', 8, 8, 24),
  lesson: () =>
    board(1, 1, 30, 17, line('M5 6.4L12 6.4M5 10.4L9 10.4', white, 1.6)) +
    bust({ ...people.mum, x: 21, y: 9.4, size: 0.8 }) +
    [
      [6, blue],
      [16, orange],
      [26, green],
    ]
      .map(([x, c]) =>
        at(
          x,
          25.6,
          0.74,
          path('M-6 9L-6 8Q-6 5.4 -2.6 5.4L2.6 5.4Q6 5.4 6 8L6 9Z', c) +
            circle(0, 0, 5, c === orange ? colours.hair : colours.dark),
        ),
      )
      .join(''),
  'break-time': () =>
    put('bell', 0, 0, 15) +
    ball(25, 6.4, 4.6) +
    figure({
      ...people.she,
      x: 9,
      y: 17,
      size: 0.56,
      arms: [
        [-7, 3],
        [7, 3],
      ],
    }) +
    figure({
      ...people.i,
      x: 23,
      y: 17,
      size: 0.56,
      arms: [
        [-7, 3],
        [7, 3],
      ],
    }),
  bus: 'bus',
  sticker: () =>
    path('M6 2L26 2Q30 2 30 6L30 20L20 30L6 30Q2 30 2 26L2 6Q2 2 6 2Z', '#8fd3ff') +
    put('star', 3, 2.4, 24) +
    path('M30 20L20 30L20 23Q20 20 23 20Z', white, {
      stroke: '#86b4da',
      'stroke-width': 1,
      'stroke-linejoin': 'round',
    }),
  letter: () =>
    box(1, 1, 14, 14, 2.4, red) +
    box(17, 1, 14, 14, 2.4, blue) +
    box(9, 17, 14, 14, 2.4, green) +
    line(
      'M4.6 12L8 4L11.4 12M5.8 9.4L10.2 9.4M21.4 4.2L21.4 11.8L24.4 11.8Q26.6 11.8 26.6 9.8T24.4 7.8L21.4 7.8M24 7.8Q26 7.8 26 6T24 4.2L21.4 4.2M19 21.4Q17.6 20 16 20Q12.8 20 12.8 24T16 28Q17.6 28 19 26.6',
      white,
      1.9,
    ),
  number: () =>
    box(1, 1, 14, 14, 2.4, purple) +
    box(17, 1, 14, 14, 2.4, orange) +
    box(9, 17, 14, 14, 2.4, '#0f9aa3') +
    [
      [1, 0.6, 0.6, 1],
      [17, 0.2, 0.4, 2],
      [9, 16.2, 0.4, 3],
    ]
      .map(([x, y, , n]) => at(x - 0.4, y, 0.46, line(digit[n], white, 4.2)))
      .join(''),
  test: () =>
    sheet(
      [7, 13, 19]
        .map(
          (y) =>
            line(`M8.6 ${y}l1.4 1.6l2.4 -3.2`, green, 1.7) + line(`M15.4 ${y}l8 0`, '#8fa9c9', 1.6),
        )
        .join(''),
    ) + put('pencil', 15, 15, 16),
};

export const house = {
  bed: 'bed',
  phone: 'mobile-phone',
  blanket: () =>
    box(3, 8, 26, 6.6, 3, '#7fa6f5') +
    box(3, 14.6, 26, 6.6, 3, '#5f87e0') +
    box(3, 21.2, 26, 6.6, 3, '#466bc4') +
    line(
      'M8 8.6L8 14M12 8.6L12 14M8 15.2L8 20.6M12 15.2L12 20.6M8 21.8L8 27.2M12 21.8L12 27.2',
      white,
      1.2,
    ),
  light: () =>
    [-60, -30, 0, 30, 60, 90, -90]
      .map((a) => at(16, 13, 1, line('M0 -12.6L0 -10.4', '#ffb800', 1.8), a))
      .join('') + put('light-bulb', 5.4, 4.4, 22),
  door: 'door',
  spoon: 'spoon',
  fork: () =>
    at(
      16,
      16,
      1,
      line('M0 -2L0 13', '#8d97a8', 3.6) +
        line('M-4.4 -12L-4.4 -5Q-4.4 -2 0 -2T4.4 -5L4.4 -12M0 -12L0 -2', '#8d97a8', 2.2),
      30,
    ),
  plate: () =>
    circle(16, 16, 14, '#b9c8da') +
    circle(16, 16, 13, white) +
    circle(16, 16, 8.4, '#dfe8f3') +
    circle(16, 16, 7.4, white),
  chair: 'chair',
  table: () =>
    oval(16, 11, 15, 4.4, '#c98a58') +
    path('M1 11Q1 16.4 16 16.4T31 11L31 12.6Q31 18 16 18T1 12.6Z', wood) +
    line('M6 16.4L4.6 29M26 16.4L27.4 29M12.6 18L12 25M19.4 18L20 25', wood, 2.6),
  toothbrush: 'toothbrush',
  soap: 'soap',
  towel: () =>
    line('M2 4L30 4', grey, 2.4) +
    path('M6 4L26 4L26 28L6 28Z', '#4fb6c9') +
    box(6, 20, 20, 2, 0, white) +
    box(6, 23.4, 20, 1.4, 0, white) +
    line('M8 28L8 30M12 28L12 30M16 28L16 30M20 28L20 30M24 28L24 30', '#4fb6c9', 1.2),
  tissue: () =>
    path('M10 15Q8 8 12 3Q15 7 18 2Q19 8 23 7Q20 11 21.6 15Z', white, {
      stroke: '#a9bdd6',
      'stroke-width': 1.2,
      'stroke-linejoin': 'round',
    }) +
    box(3, 14, 26, 14, 2, '#5aa9e6') +
    oval(16, 15.6, 8, 1.8, '#2f6fb5') +
    heart(16, 22, 7),
  pillow: () =>
    path(
      'M4 8Q16 11 28 8Q30 7 29 10Q27 16 29 23Q30 26 27 25Q16 22 5 25Q2 26 3 23Q5 16 3 10Q2 7 4 8Z',
      '#dfeafc',
      { stroke: '#7fa0d6', 'stroke-width': 1.6 },
    ) + line('M8 12Q16 14 24 12', '#a9c0e6', 1.2),
  'bath-tub': 'bathtub',
  shower: 'shower',
  sofa: () =>
    box(5, 6, 22, 14, 4, '#3f78e0') +
    box(1, 13, 7, 13, 3, '#2c5cb8') +
    box(24, 13, 7, 13, 3, '#2c5cb8') +
    box(7, 17, 18, 8, 2, '#6b9bf2') +
    line('M16 17.6L16 24.4', '#3f78e0', 1.2) +
    line('M5 26L5 29M27 26L27 29', wood, 2.4),
  window: 'window',
  fridge: () =>
    box(6, 1, 20, 29, 3, '#c6d6ea', { stroke: '#86a0c0', 'stroke-width': 1.2 }) +
    line('M6 11L26 11', '#86a0c0', 1.4) +
    line('M10 5L10 8M10 14L10 20', '#5f7796', 2) +
    put('snowflake', 16, 2.6, 7),
  knife: () =>
    at(
      16,
      16,
      1,
      box(-1.8, 1, 3.8, 13, 1.6, '#4a5a78') + path('M-2 1L-2 -12Q2.6 -13 2.6 -6L2 1Z', '#aeb8c8'),
      30,
    ),
  bowl: () => bowl('#4fa8ef', oval(16, 15, 11, 3.2, '#8fcbff')),
  box: 'package',
  key: 'key',
  clock: () =>
    circle(16, 16, 14, red) +
    circle(16, 16, 11.4, white) +
    [0, 90, 180, 270].map((a) => at(16, 16, 1, line('M0 -9.6L0 -8.2', ink, 1.6), a)).join('') +
    line('M16 9.4L16 16L20.6 18.4', ink, 2),
  bin: () =>
    path('M6 10L26 10L24 30L8 30Z', '#5d8f6a') +
    box(4, 6.4, 24, 4.4, 1.6, '#44704f') +
    box(13, 3.4, 6, 3.4, 1, '#44704f') +
    line('M11.6 14L12.4 26M16 14L16 26M20.4 14L19.6 26', '#8fbf9b', 1.8),
  headphones: 'headphone',
  wheelchair: 'manual-wheelchair',
  money: () =>
    put('euro-banknote', 1, -3, 27) +
    [
      [8, 25],
      [17, 26],
      [25, 23],
    ]
      .map(([x, y]) => circle(x, y, 5.4, '#d99a16') + circle(x, y, 4, '#ffcf4a'))
      .join(''),
  present: 'wrapped-gift',
};

export const world = {
  car: 'automobile',
  sun: 'sun',
  rain: 'cloud-with-rain',
  snow: 'snowman',
  tree: 'deciduous-tree',
  flower: 'tulip',
  plane: 'airplane',
  boat: 'sailboat',
  moon: 'crescent-moon',
  star: 'star',
  wind: () =>
    line('M2 9L20 9Q25 9 25 5.4T20.6 2.4Q17.6 2.4 17.6 5', '#5aa9e6', 2.6) +
    line('M2 15.4L26 15.4Q31 15.4 30.4 19.4T24.6 21.4', '#5aa9e6', 2.6) +
    line('M2 21.6L16 21.6Q20.6 21.6 20.6 25.4T16 29Q13 29 13 26.4', '#5aa9e6', 2.6),
  cloud: 'cloud',
  sky: () =>
    box(0, 0, 32, 32, 5, '#6cc1ff') +
    put('cloud', 2, 3, 15) +
    put('cloud', 16, 14, 14) +
    line('M19 7Q21 4.6 23 7Q25 4.6 27 7', white, 1.6),
  rainbow: 'rainbow',
  truck: 'articulated-lorry',
  'fire-engine': 'fire-engine',
  ambulance: 'ambulance',
  taxi: 'taxi',
  tractor: 'tractor',
  stone: 'rock',
  grass: () =>
    box(1, 25, 30, 5, 1.4, '#8a5a3c') +
    [3, 7, 11, 15, 19, 23, 27]
      .map((x, i) =>
        path(
          `M${x - 1.4} 26Q${x + (i % 2 ? 2 : -2)} 15 ${x + (i % 2 ? 4.4 : -2.6)} ${i % 3 ? 9 : 13}Q${x + 3} 16 ${x + 3} 26Z`,
          i % 2 ? '#3fb24f' : '#2a8f3c',
        ),
      )
      .join(''),
  leaf: () =>
    path('M28 4Q8 2 5 14Q3 23 9 26Q24 26 28 4Z', '#3fb24f') +
    line('M4 30Q10 18 22 10M12 20L12 14M15.4 16.6L21 17', '#217a31', 1.6),
  fire: 'fire',
  umbrella: 'umbrella',
};

const inwards = arrow([2, 8], [11, 17], { colour: green, width: 3.6 });

export const places = {
  home: () => put('house', 1, 1, 30) + heart(13.4, 8, 6.6),
  school: 'school',
  park: () =>
    put('deciduous-tree', -2, 0, 24) +
    box(15, 19, 16, 2.4, 0.8, wood) +
    box(15, 23, 16, 2.4, 0.8, wood) +
    line('M17.4 19L17.4 30M28.6 19L28.6 30', '#6b7280', 1.8) +
    line('M1 30L31 30', green, 2),
  'to-home': () => put('house', 9, 6, 23) + inwards,
  'to-school': () => put('school', 9, 6, 23) + inwards,
  'to-park': () =>
    put('deciduous-tree', 10, 2, 19) +
    box(20, 21, 12, 2.2, 0.8, wood) +
    line('M22 22L22 28.4M30 22L30 28.4M9 29L32 29', green, 1.6) +
    inwards,
  playground: () =>
    put('playground-slide', 10, 2, 22) +
    line('M1 30L4 8L12 8L15 30M6 8L6 22M10 8L10 22', '#e0912c', 1.8) +
    box(4.4, 21.4, 7, 2, 0.6, red),
  outside: () =>
    box(1, 2, 30, 28, 3, '#8fd3ff') +
    put('sun', 17, 2.4, 12) +
    path('M1 22Q16 18 31 22L31 27Q31 30 28 30L4 30Q1 30 1 27Z', '#4bbb5a') +
    path('M2 3L12 7L12 29.4L2 30Z', '#c07c46') +
    circle(10, 18, 1.1, '#ffd21a') +
    put('evergreen-tree', 17, 12, 13),
  shop: () =>
    box(3, 12, 26, 17, 1, '#ffe3b8') +
    box(1, 4, 30, 5, 1, red) +
    [1, 7, 13, 19, 25]
      .map((x, i) => path(`M${x} 9L${x + 6} 9L${x + 6} 12A3 3 0 0 1 ${x} 12Z`, i % 2 ? white : red))
      .join('') +
    box(6, 17, 8, 12, 0.6, '#8f5a35') +
    put('shopping-cart', 13, 14, 17),
  restaurant: () =>
    put('fork-and-knife', -1, 1, 14) +
    path('M9 18A9 9 0 0 1 27 18Z', '#b9c2d0') +
    circle(18, 8.4, 1.4, '#8d97a8') +
    box(7, 18, 22, 2, 1, '#8d97a8') +
    box(3, 21, 29, 3, 1, wood) +
    line('M8 24L8 31M27 24L27 31', wood, 2.4),
  hospital: 'hospital',
  'swimming-pool': () =>
    box(0, 10, 32, 21, 4, '#cfdcec') +
    box(2.6, 12.6, 26.8, 16, 2.4, '#3db5f5') +
    line(
      'M6 18Q8 16.4 10 18T14 18T18 18T22 18T26 18M6 24Q8 22.4 10 24T14 24T18 24T22 24T26 24',
      white,
      1.5,
    ) +
    line('M21 17L21 4Q21 2 23 2T25 4M27 17L27 4Q27 2 29 2', '#7d8796', 1.6) +
    line('M21 8L27 8M21 12L27 12', '#7d8796', 1.4),
  beach: 'beach-with-umbrella',
  bathroom: () => put('bathtub', 6, 5, 26) + put('toilet', -2, 0, 13),
  bedroom: () =>
    box(1, 1, 11, 10, 1, '#37407a') + put('crescent-moon', 2.4, 2, 8) + put('bed', 2, 4, 30),
  kitchen: () =>
    box(4, 14, 24, 16, 2, '#dfe6ef', { stroke: '#8d9cb0', 'stroke-width': 1.4 }) +
    box(8, 20, 16, 7.6, 1.4, '#3f4a60') +
    [9, 14, 19, 24].map((x) => circle(x - 0.6, 17, 1, '#6b7280')).join('') +
    put('pot-of-food', 7, 0, 18),
  'living-room': 'couch-and-lamp',
  garden: () =>
    put('sunflower', 0, 0, 17) +
    put('tulip', 11, 2, 16) +
    put('rose', 19, 1, 15) +
    [2, 8, 14, 20, 26]
      .map((x) =>
        path(`M${x} 30L${x} 19L${x + 2.2} 16.6L${x + 4.4} 19L${x + 4.4} 30Z`, white, {
          stroke: '#a9b8cc',
          'stroke-width': 1,
        }),
      )
      .join('') +
    line('M0.8 22L31 22M0.8 27L31 27', '#c9d5e4', 1.6),
  'grandmas-house': () =>
    put('house', 0, 0, 27) + bust({ ...people.grandma, x: 23.4, y: 18.4, size: 1 }),
  library: () =>
    box(1, 1, 30, 30, 2, wood) +
    [3, 17]
      .map(
        (y, row) =>
          box(3, y, 26, 12, 0.6, '#6f4326') +
          [red, blue, green, '#ffc21a', purple, orange]
            .map((c, i) =>
              box(4.2 + i * 4.1, y + 2 + ((i + row) % 3), 3.4, 10 - ((i + row) % 3), 0.5, c),
            )
            .join(''),
      )
      .join(''),
  cinema: () =>
    box(1, 2, 30, 17, 1.6, '#4a3b66') +
    box(3, 4, 26, 13, 0.8, '#cfeaff') +
    path('M13 7L20 10.5L13 14Z', red) +
    put('popcorn', 8.6, 14, 17),
  zoo: () =>
    line('M3 30L3 9Q16 -3 29 9L29 30', '#3f8f4b', 3.4) +
    put('giraffe', 8, 5, 20) +
    put('elephant', 3, 18, 13) +
    put('lion', 18, 19, 11),
  farm: () =>
    path('M3 14L16 3L29 14L29 30L3 30Z', '#d63a35') +
    path('M1.6 14.6L16 2.4L30.4 14.6', 'none', {
      stroke: white,
      'stroke-width': 2.4,
      'stroke-linejoin': 'round',
    }) +
    box(10, 18, 12, 12, 0, '#a12521', { stroke: white, 'stroke-width': 1.4 }) +
    line('M10.6 18.6L21.4 29.4M21.4 18.6L10.6 29.4', white, 1.4) +
    put('cow', 18, 17, 14),
  forest: () =>
    put('evergreen-tree', -3, 3, 20) +
    put('evergreen-tree', 15, 3, 20) +
    put('deciduous-tree', 5, 7, 23),
  sea: 'water-wave',
  mountain: 'snow-capped-mountain',
  mosque: 'mosque',
  hairdresser: 'person-getting-haircut',
  street: () =>
    box(0, 9, 32, 14, 0, '#66707f') +
    line('M2 16L7 16M25 16L30 16', white, 1.6) +
    [11, 15, 19].map((x) => box(x, 9.6, 2.4, 12.8, 0, white)).join('') +
    put('house', 0, -2, 12) +
    put('house', 20, -2, 12) +
    put('automobile', 1, 19, 13),
  station: 'station',
  airport: 'airplane-departure',
};
