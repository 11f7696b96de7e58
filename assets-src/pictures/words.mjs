import {
  at,
  box,
  circle,
  clipped,
  darker,
  faded,
  gradient,
  lighter,
  line,
  oval,
  path,
  soft,
  svg,
} from './draw.mjs';

const INK = '#37304a';
const SHINE = '#ffffff';

export const folder = 'backend/seed/words';

/** The object's middle is at 0, 0. */
const card = (color, thing) => ({
  width: 256,
  height: 256,
  scale: 2,
  draw: () =>
    svg(
      256,
      256,
      clipped(
        'card',
        box(0, 0, 256, 256, 56, '#fff'),
        box(0, 0, 256, 256, 0, gradient(lighter(color, 0.4), color)) +
          faded(0.35, circle(196, 52, 74, lighter(color, 0.6))),
      ) + at(128, 128, 1, thing),
    ),
});

const shadow = (width, y = 78) => faded(0.14, oval(0, y, width, 9, INK));
const eyes = (x, y, r = 6) => circle(-x, y, r, INK) + circle(x, y, r, INK);
const cheeks = (x, y) => faded(0.55, circle(-x, y, 9, '#ff8fa8') + circle(x, y, 9, '#ff8fa8'));
const smile = (y, width = 10) => line(`M${-width} ${y}Q0 ${y + width} ${width} ${y}`, INK, 5);

const apple =
  shadow(52) +
  path(
    'M0 -30C-18 -48 -66 -44 -66 6C-66 48 -36 76 -16 76C-8 76 -6 72 0 72S8 76 16 76C36 76 66 48 66 6C66 -44 18 -48 0 -30Z',
    soft('#f2545b'),
  ) +
  line('M0 -32C0 -50 6 -62 16 -70', '#7a5238', 9) +
  path('M8 -54C22 -82 50 -80 60 -74C52 -54 30 -44 8 -54Z', soft('#5cc26b')) +
  faded(0.45, line('M-46 -4C-44 -18 -36 -24 -28 -26', SHINE, 10));

const ball =
  shadow(50) +
  clipped(
    'ball',
    circle(0, 6, 70, '#fff'),
    circle(0, 6, 70, '#fff6e4') +
      path('M0 6L-90 -50L-40 -90L0 -90Z', '#ff6b81') +
      path('M0 6L40 -100L100 -60L96 -10Z', '#ffc247') +
      path('M0 6L100 30L70 100L20 100Z', '#3db8f5') +
      path('M0 6L-20 100L-90 90L-100 20Z', '#66cf80') +
      faded(0.1, path('M-80 30C-40 70 50 66 80 10V100H-80Z', INK)),
  ) +
  circle(0, 6, 14, '#fffdf6') +
  faded(0.5, line('M-48 -18C-44 -32 -34 -42 -22 -48', SHINE, 9));

const book =
  shadow(76, 66) +
  path(
    'M-82 -42C-56 -56 -20 -54 0 -36C20 -54 56 -56 82 -42V54C56 42 20 44 0 62C-20 44 -56 42 -82 54Z',
    soft('#7b5be0'),
  ) +
  path('M-72 -46C-50 -58 -18 -54 0 -38V52C-18 36 -50 34 -72 42Z', '#fffaf0') +
  path('M72 -46C50 -58 18 -54 0 -38V52C18 36 50 34 72 42Z', '#fff1dc') +
  line('M0 -36V50', '#e2cfb4', 4) +
  [0, 1, 2]
    .map((row) =>
      line(
        `M18 ${-18 + row * 17}C32 ${-27 + row * 17} 46 ${-29 + row * 17} 58 ${-27 + row * 17}`,
        '#d8c3a6',
        5,
      ),
    )
    .join('') +
  path(
    'M-36 22C-60 4 -58 -24 -44 -24C-38 -24 -36 -18 -36 -16C-36 -18 -34 -24 -28 -24C-14 -24 -12 4 -36 22Z',
    '#ff7d95',
  );

const car =
  shadow(84, 62) +
  path('M-48 -14C-42 -46 -36 -54 -16 -54H16C36 -54 46 -38 56 -14Z', soft('#f25f5c')) +
  path('M-34 -16C-30 -36 -26 -42 -14 -42H-4V-16Z', '#d9f3ff') +
  path('M8 -42H16C28 -42 34 -32 40 -16H8Z', '#d9f3ff') +
  box(-86, -20, 172, 62, 24, soft('#f25f5c')) +
  box(-86, 14, 172, 12, 4, darker('#f25f5c', 0.14)) +
  circle(78, 0, 8, '#ffe28a') +
  box(-88, -6, 10, 14, 4, '#ffb0a8') +
  [-46, 46].map((x) => circle(x, 42, 24, INK) + circle(x, 42, 11, '#e9e6f2')).join('');

const cat =
  path(
    'M-58 -66C-62 -74 -52 -78 -46 -72L-14 -46H14L46 -72C52 -78 62 -74 58 -66L66 2C66 46 34 70 0 70S-66 46 -66 2Z',
    soft('#f6a04d'),
  ) +
  path('M-48 -56L-28 -40C-36 -36 -42 -30 -46 -24Z', '#ffc9a8') +
  path('M48 -56L28 -40C36 -36 42 -30 46 -24Z', '#ffc9a8') +
  line('M0 -44V-26M-16 -42V-30M16 -42V-30', darker('#f6a04d', 0.22), 7) +
  oval(0, 36, 34, 24, '#fff3e4') +
  eyes(28, 0, 8) +
  circle(-25, -3, 3, SHINE) +
  circle(31, -3, 3, SHINE) +
  path('M-8 18H8L0 27Z', '#f0708a') +
  line('M0 27C0 38 -14 40 -18 33M0 27C0 38 14 40 18 33', INK, 4) +
  line('M-44 22L-78 14M-44 32L-78 36M44 22L78 14M44 32L78 36', '#fff3e4', 4);

const cup =
  shadow(62, 68) +
  line('M46 -14C86 -18 86 38 40 34', darker('#3db8f5', 0.06), 14) +
  path('M-58 -32H54C54 26 44 66 -2 66S-58 26 -58 -32Z', soft('#3db8f5')) +
  oval(-2, -32, 56, 14, '#e6f7ff') +
  oval(-2, -30, 46, 9, '#a96b45') +
  circle(-20, 14, 7, SHINE) +
  circle(2, 28, 7, SHINE) +
  circle(22, 10, 7, SHINE) +
  faded(0.75, line('M-18 -54C-28 -64 -10 -72 -18 -84M12 -54C2 -64 20 -72 12 -84', SHINE, 7));

const house =
  shadow(74, 70) +
  box(34, -66, 18, 36, 4, '#c9655c') +
  box(-56, -20, 112, 90, 8, soft('#ffe0a8')) +
  path(
    'M-76 -8C-82 -12 -80 -20 -74 -24L-8 -74C-3 -78 3 -78 8 -74L74 -24C80 -20 82 -12 76 -8C74 -6 70 -6 68 -6H-68C-70 -6 -74 -6 -76 -8Z',
    soft('#f2665e'),
  ) +
  path('M-14 70V32C-14 14 14 14 14 32V70Z', '#8d5f43') +
  circle(7, 46, 3, '#ffd98a') +
  [-36, 36]
    .map(
      (x) =>
        box(x - 12, 14, 24, 24, 6, '#bfeaff') +
        line(`M${x} 15V37M${x - 11} 26H${x + 11}`, SHINE, 3),
    )
    .join('');

const tree =
  shadow(48, 76) +
  path('M-12 76C-8 48 -10 30 -12 10H12C10 30 8 48 14 76Z', soft('#9a6b4a')) +
  [
    [-36, 0, 34],
    [36, 0, 34],
    [-24, -34, 34],
    [26, -34, 32],
    [0, -48, 32],
    [0, -8, 40],
  ]
    .map(([x, y, r]) => circle(x, y, r, '#4fbf68'))
    .join('') +
  faded(0.5, circle(-16, -44, 16, '#8be09a') + circle(24, -26, 10, '#8be09a')) +
  [
    [-34, 4],
    [8, -8],
    [36, 8],
    [-6, -48],
  ]
    .map(([x, y]) => circle(x, y, 7, '#ff5f6d'))
    .join('');

const sun =
  Array.from({ length: 12 }, (_, ray) =>
    at(0, 0, 1, box(-6, -86, 12, 24, 6, '#ffb52e'), ray * 30),
  ).join('') +
  circle(0, 0, 52, soft('#ffcf3f')) +
  eyes(17, -6) +
  cheeks(30, 10) +
  smile(12);

const moon =
  path('M24 -70A72 72 0 1 0 70 34A58 58 0 0 1 24 -70Z', soft('#ffdf7a')) +
  line('M-52 2Q-44 10 -36 2M-18 10Q-10 18 -2 10', INK, 5) +
  line('M-36 28Q-28 36 -18 32', INK, 5) +
  [
    [50, -44, 1],
    [76, -8, 0.6],
    [18, -18, 0.55],
  ]
    .map(([x, y, size]) =>
      at(x, y, size, path('M0 -18L5 -5L18 0L5 5L0 18L-5 5L-18 0L-5 -5Z', '#fff4c9')),
    )
    .join('');

const shirt =
  shadow(54, 74) +
  path(
    'M-26 -62C-16 -46 16 -46 26 -62L50 -54C56 -52 60 -48 64 -42L84 -8L56 10L48 0V62C48 68 44 70 40 70H-40C-44 70 -48 68 -48 62V0L-56 10L-84 -8L-64 -42C-60 -48 -56 -52 -50 -54Z',
    soft('#49c6b8'),
  ) +
  line('M-26 -62C-16 -42 16 -42 26 -62', '#2ba294', 7) +
  box(-48, 6, 96, 13, 0, '#fff6e4') +
  box(-48, 32, 96, 13, 0, '#fff6e4');

const duck =
  faded(0.7, oval(0, 62, 88, 14, '#d9f3ff')) +
  path(
    'M-78 2C-70 14 -50 10 -38 2C-20 -8 0 -8 18 2L58 6C74 30 52 64 2 64C-46 64 -78 42 -78 2Z',
    soft('#ffd23f'),
  ) +
  circle(30, -28, 38, soft('#ffd23f')) +
  path('M60 -34C76 -40 92 -32 92 -24C92 -14 74 -10 60 -14Z', soft('#ff8f3a')) +
  circle(42, -36, 6, INK) +
  circle(44, -38, 2, SHINE) +
  path('M-40 22C-24 8 8 12 16 26C8 46 -28 48 -40 22Z', darker('#ffd23f', 0.1)) +
  [
    [-74, -44, 10],
    [-50, -66, 7],
    [-34, -44, 5],
  ]
    .map(([x, y, r]) => faded(0.75, circle(x, y, r, '#ffffff')))
    .join('');

/** The objects without their cards. */
export const things = { apple, ball, book, car, cat, cup, duck, house, moon, shirt, sun, tree };

export const pictures = {
  apple: card('#c9f0cf', apple),
  ball: card('#cfe9ff', ball),
  book: card('#ffe3c2', book),
  car: card('#cdeef2', car),
  cat: card('#d6e4ff', cat),
  cup: card('#ffe0cf', cup),
  duck: card('#8ed3f7', duck),
  house: card('#c8ecff', house),
  moon: card('#5b57a6', moon),
  shirt: card('#ffe7b8', shirt),
  sun: card('#9fdcff', sun),
  tree: card('#ffeec2', tree),
};
