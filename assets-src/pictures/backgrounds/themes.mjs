/*
 * Builds wide background scenes as strings: each exported function returns one string, made by
 * joining the strings of the drawing helpers with plus signs. The order of the pieces is their
 * depth, as later pieces are painted over earlier ones, so moving a term can hide it or uncover a
 * rough edge. Coordinates start at the top left and y grows downwards. Apart from the wider and
 * taller `christmas`, scenes use the 1024 by 384 panel. Nothing is random: scattered details get
 * their places from tables or from the index in a loop, so a scene has the same layout each time.
 */
import {
  at,
  box,
  circle,
  faded,
  gradient,
  lighter,
  line,
  oval,
  path,
  soft,
  words,
} from '../draw.mjs';
import {
  bush,
  cloud,
  fir,
  flower,
  heart,
  hill,
  panel,
  roundTree,
  snowflake,
  star,
  sun,
} from '../scenery.mjs';
import * as thing from '../things.mjs';

/**
 * Many paths and boxes below repeat 1024, or go a little past it, as plain numbers. A new value
 * here resizes the panels and a few floors but leaves the hills as they are.
 */
const W = 1024;
/**
 * The hill paths close at a literal 384, so this height and those paths have to change together.
 */
const H = 384;
/**
 * Spreads each row into the arguments of `draw` and adds the row's index after them. The row
 * length therefore decides where the index lands: a row [330, 226] calls draw(330, 226, 0), while
 * a row with a colour as its third value passes the index fourth. An empty table gives an empty
 * string.
 */
const drawAll = (parameters, draw) => parameters.map((values, i) => draw(...values, i)).join('');
/**
 * Calls `draw` with 0 up to count - 1. The join with an empty string matters, because adding the
 * bare array to a string would put commas into the markup.
 */
const repeat = (count, draw) => Array.from({ length: count }, (_, i) => draw(i)).join('');

/**
 * `x` is the middle and `width` the thickness at the top edge; the foot is twice as wide.
 * trunk(70, 50) runs from 45 to 95 at y 0 and from 20 to 120 at y 340. The flat foot at 340 is
 * meant to be covered by a hill painted later.
 */
const trunk = (x, width, color) =>
  path(
    `M${x - width / 2} 0C${x - width * 0.4} 140 ${x - width * 0.5} 240 ${x - width} 340H${x + width}C${x + width * 0.5} 240 ${x + width * 0.4} 140 ${x + width / 2} 0Z`,
    color,
  );

/**
 * Drawn around a point in the body, whose lowest edge is 32 units below it. To seat an owl on a
 * branch, add 32 times the scale to y: for the first one in `wood` that is 116 + 32 * 0.82, about
 * 142, which falls on the branch line there. The pupils sit one unit lower and nearer the beak
 * than the whites.
 */
const owl = (x, y, scale, color = '#a98bff') =>
  at(
    x,
    y,
    scale,
    path(
      'M-24 -22C-30 -38 -26 -44 -20 -40Q0 -48 20 -40C26 -44 30 -38 24 -22C34 4 22 32 0 32S-34 4 -24 -22Z',
      soft(color),
    ) +
      oval(0, 12, 15, 15, lighter(color, 0.6)) +
      circle(-11, -16, 11, '#fff') +
      circle(11, -16, 11, '#fff') +
      circle(-10, -15, 5.4, '#37304a') +
      circle(10, -15, 5.4, '#37304a') +
      path('M-4 -8L4 -8L0 0Z', '#ffb347'),
  );

/**
 * The origin is the foot of the stem, so `y` is the ground level. The stem reaches up to -26, past
 * the lower edge of the cap, and the cap comes second to hide that end. The cap is 56 units wide
 * before scaling, or about 50 at scale 0.9.
 */
const mushroom = (x, y, scale, color) =>
  at(
    x,
    y,
    scale,
    path('M-8 0C-6 -12 -6 -20 -7 -26H7C6 -20 6 -12 8 0Z', '#fff3e6') +
      path('M-28 -22C-26 -46 26 -46 28 -22Q0 -14 -28 -22Z', soft(color)) +
      circle(-12, -30, 4, '#ffffff', { opacity: 0.9 }) +
      circle(4, -35, 5, '#ffffff', { opacity: 0.9 }) +
      circle(16, -28, 3.4, '#ffffff', { opacity: 0.9 }),
  );

/**
 * Depth comes from three groups of trunks: 22 wide and half faded, then 32 wide and less faded,
 * then about 50 wide in full colour. The leaves follow the trunks to cover their tops, the owls
 * follow the branches they sit on, and the hills cover the trunk feet. Each light dot is a faint
 * circle of radius 9 under a small one, whose radius alternates between 2.6 and 3.6 through i % 2.
 */
export const wood = () =>
  panel(W, H, '#8a7be0', '#e3c9f7') +
  circle(520, 110, 130, '#fff6d8', { opacity: 0.16 }) +
  circle(520, 110, 84, '#fff6d8', { opacity: 0.2 }) +
  circle(520, 110, 46, '#fff6d8') +
  faded(0.5, [300, 394, 640, 742].map((x) => trunk(x, 22, '#a695ec')).join('')) +
  faded(0.8, [214, 834].map((x) => trunk(x, 32, '#8d79dd')).join('')) +
  trunk(70, 50, '#7461c9') +
  trunk(966, 54, '#7461c9') +
  line('M86 150Q130 140 168 148M948 176Q900 168 864 178', '#7461c9', 12) +
  path('M-20 0H330C300 46 250 26 220 54C180 30 130 74 92 56C50 84 0 60 -20 70Z', '#6a57bd') +
  path('M1044 0H700C730 44 780 26 812 52C850 32 900 74 938 54C980 84 1020 62 1044 74Z', '#6a57bd') +
  owl(136, 116, 0.82) +
  owl(892, 146, 0.7, '#ff9cc1') +
  hill('M0 312Q220 268 470 304T1024 288V384H0Z', '#9bd0b9') +
  hill('M0 344Q260 316 540 346T1024 330V384H0Z', '#7bbda6') +
  mushroom(226, 334, 0.9, '#ff8fa8') +
  mushroom(262, 344, 0.6, '#ffb86b') +
  mushroom(772, 332, 0.8, '#ffb86b') +
  mushroom(560, 356, 0.62, '#ff8fa8') +
  drawAll(
    [
      [330, 226],
      [420, 262],
      [468, 198],
      [604, 244],
      [690, 208],
      [372, 156],
      [650, 150],
      [250, 250],
      [790, 256],
    ],
    (x, y, i) =>
      circle(x, y, 9, '#fff3a8', { opacity: 0.25 }) + circle(x, y, 2.6 + (i % 2), '#fffbe0'),
  );

/**
 * `x` and `y` are the top left corner, so a cube stands on the floor when y + size is 330, as in
 * 252 + 78. The pale square leaves 14% free on each side, since 0.14 + 0.72 + 0.14 is 1. Marks are
 * drawn for a cube of 60, hence the scale size / 60: a cube of 78 enlarges its mark 1.3 times.
 */
const cube = (x, y, size, color, mark = '') =>
  box(x, y, size, size, size * 0.18, soft(color)) +
  box(x + size * 0.14, y + size * 0.14, size * 0.72, size * 0.72, size * 0.13, '#ffffff', {
    opacity: 0.3,
  }) +
  at(x + size / 2, y + size / 2, size / 60, mark);

/**
 * Finished strings, built once when the module loads and used again by several cubes. Each mark
 * has to be centred on 0, 0 and stay within about 21 units of it, because the pale square of a 60
 * unit cube is 43.2 wide.
 */
const MARKS = {
  disc: circle(0, 0, 15, '#ffffff'),
  square: box(-13, -13, 26, 26, 5, '#ffffff'),
  triangle: path('M0 -14L15 12H-15Z', '#ffffff', {
    stroke: '#ffffff',
    'stroke-width': 5,
    'stroke-linejoin': 'round',
  }),
  heart: heart(0, 0, 0.9, '#ffffff'),
  star: star(0, 0, 16, '#ffffff'),
};

/**
 * The two arches share the centre 400, 330 and the radius 112: the outer one spans 160 to 112 and
 * the inner one 112 to 64, so they nest without a gap. Most standing toys end at y 330, and the
 * floor, painted afterwards from 328, hides their lowest two units. The ball and the duck come
 * after the floor because they lie in front of it.
 */
export const blocks = () =>
  panel(W, H, '#bfe8ff', '#eefaff') +
  repeat(6, (i) =>
    circle(70 + i * 180, 60 + (i % 2) * 46, 16 + (i % 3) * 5, '#ffffff', { opacity: 0.55 }),
  ) +
  path('M240 330A160 160 0 0 1 560 330H512A112 112 0 0 0 288 330Z', soft('#ffc94d')) +
  path('M288 330A112 112 0 0 1 512 330H464A64 64 0 0 0 336 330Z', soft('#ff9c6b')) +
  path('M720 330V206H784V330Z', soft('#80d8a6')) +
  path('M704 208L752 138L800 208Z', soft('#ff8fb4'), {
    stroke: '#ff8fb4',
    'stroke-width': 9,
    'stroke-linejoin': 'round',
  }) +
  box(800, 250, 84, 80, 8, soft('#a98bff')) +
  path('M820 330V300A22 22 0 0 1 864 300V330Z', '#ffffff', { opacity: 0.7 }) +
  cube(30, 252, 78, '#ff8fb4', MARKS.heart) +
  cube(114, 262, 68, '#5cc6fa', MARKS.disc) +
  cube(66, 178, 72, '#ffc94d', MARKS.star) +
  cube(900, 258, 72, '#5cc6fa', MARKS.triangle) +
  cube(918, 190, 66, '#ff9c6b', MARKS.square) +
  cube(596, 270, 60, '#a98bff', MARKS.disc) +
  cube(586, 212, 56, '#80d8a6', MARKS.triangle) +
  box(0, 328, W, 60, 0, gradient('#ffe9c9', '#ffd9a3')) +
  repeat(9, (i) =>
    line(`M${i * 128 - 30} 384L${i * 128 + 14} 330`, '#f6c98a', 3, { opacity: 0.6 }),
  ) +
  circle(404, 352, 17, soft('#ff8fb4')) +
  path('M388 347Q404 338 420 347M388 357Q404 366 420 357', 'none', {
    stroke: '#ffffff',
    'stroke-width': 3,
  }) +
  thing.duck(690, 350, 0.36);

/**
 * Stands upright with the tip at about -120 and the blunt end just below the origin, which is the
 * point given by `x` and `y`. The pale wrapper, its two lines and the oval are all centred on -45,
 * so they need to move together. A `turn` of 78 lays the crayon almost flat.
 */
const crayon = (x, y, scale, color, turn = 0) =>
  at(
    x,
    y,
    scale,
    path('M-11 -92L-4 -116Q0 -121 4 -116L11 -92Z', soft(color)) +
      box(-15, -94, 30, 98, 5, soft(color)) +
      box(-15, -74, 30, 58, 0, lighter(color, 0.55)) +
      line('M-15 -66H15M-15 -24H15', color, 3) +
      path('M0 -54C9 -54 9 -36 0 -36S-9 -54 0 -54Z', color),
    turn,
  );

/**
 * The blob and its three drops share one flat colour and one outline. Callers vary the scale and
 * `turn` so that the repeated shape is less easy to notice.
 */
const splash = (x, y, scale, color, turn = 0) =>
  at(
    x,
    y,
    scale,
    path(
      'M-44 4C-62 -8 -42 -30 -26 -22C-28 -48 6 -52 10 -30C26 -46 50 -30 38 -12C62 -8 56 20 34 16C32 40 2 42 -4 24C-20 40 -46 28 -44 4Z',
      color,
    ) +
      circle(60, 22, 7, color) +
      circle(-62, -28, 5, color) +
      circle(24, -54, 6, color),
    turn,
  );

/**
 * Each of the six coloured waves is filled right down to y 420, and the next one covers all but a
 * band of it, so the array order is the order from top to bottom. On the left edge they start at
 * 212, 238 and so on to 342. The control heights grow at different rates, which calms the waves:
 * the first two controls differ by 140 in the first wave and by 70 in the last.
 */
export const paints = () =>
  panel(W, H, '#fffdf6', '#fff4e4') +
  splash(130, 80, 0.84, '#ffd2df') +
  splash(404, 62, 0.62, '#cfeeff', 40) +
  splash(690, 78, 0.8, '#e1d6ff', 80) +
  splash(940, 64, 0.7, '#fff0b3', 20) +
  ['#ff9fb8', '#ffc08a', '#ffe48c', '#a9e6b5', '#9fd8fb', '#c6b2f7']
    .map((color, i) =>
      path(
        `M-20 ${212 + i * 26}C150 ${130 + i * 30} 300 ${270 + i * 16} 500 ${214 + i * 27}S840 ${134 + i * 32} 1044 ${224 + i * 25}V420H-20Z`,
        gradient(lighter(color, 0.18), color),
      ),
    )
    .join('') +
  crayon(76, 330, 0.98, '#ff6f8f', -8) +
  crayon(122, 340, 0.84, '#ff9f4d', 5) +
  crayon(918, 336, 0.94, '#8f7cf5', -5) +
  crayon(964, 330, 1.06, '#38b6f2', 7) +
  crayon(588, 372, 0.6, '#49c779', 78) +
  at(
    340,
    352,
    0.9,
    path('M-46 0C-46 -30 46 -34 48 -4C48 16 26 8 18 18C8 32 -46 26 -46 0Z', soft('#f1c79b')) +
      circle(-24, -8, 7, '#ff8fb4') +
      circle(-4, -16, 7, '#5cc6fa') +
      circle(18, -12, 7, '#ffc94d') +
      circle(-18, 9, 7, '#7fd6a4'),
  );

/**
 * The origin is the middle of the foot, with the faint shadow first so that the stone covers most
 * of it. The middle text anchor centres the number on x 0 whatever its width, while -17 is chosen
 * by hand for the text size of 44.
 */
const stone = (x, y, scale, color, text) =>
  at(
    x,
    y,
    scale,
    oval(0, 2, 42, 6, '#2b2350', { opacity: 0.1 }) +
      path('M-38 0C-44 -34 -26 -66 2 -66S46 -34 38 0Z', soft(color)) +
      words(text, 0, -17, 44, '#ffffff', { 'text-anchor': 'middle' }),
  );

/**
 * The flat-topped shapes end between y 270 and 276, and the first hill is painted after them to
 * hide those straight bases. Going inwards, the stones shrink from 1 to 0.84 and sit lower, from
 * 330 to 344, which makes the row look curved. The three dots fill the gap between stones 3 and 4,
 * at x 522, 548 and 574.
 */
export const numbers = () =>
  panel(W, H, '#ffb9c9', '#ffe9d6') +
  circle(610, 236, 112, '#fff3d0', { opacity: 0.4 }) +
  circle(610, 236, 78, '#fff3d0', { opacity: 0.7 }) +
  path(
    'M0 270L120 172H232L350 270ZM690 276L800 166H930L1050 276Z',
    gradient('#f5a0ad', '#f7b6ae'),
  ) +
  path('M370 270L452 214H520L600 270Z', '#f9bfb6') +
  hill('M0 250Q260 224 520 258T1024 236V384H0Z', '#fbc59c') +
  hill('M0 294Q260 262 560 304T1024 284V384H0Z', '#f8b07f') +
  at(52, 300, 1, line('M0 0V-74M0 -24H-22V-48M0 -34H22V-60', '#6fc598', 17)) +
  at(984, 288, 0.9, line('M0 0V-84M0 -30H22V-56M0 -22H-22V-40', '#6fc598', 17)) +
  stone(176, 330, 1, '#a98bff', '1') +
  stone(292, 336, 0.92, '#5cc6fa', '2') +
  stone(404, 344, 0.84, '#67c892', '3') +
  stone(694, 338, 0.9, '#ff9c5a', '4') +
  stone(808, 330, 1, '#ff7fa5', '5') +
  cloud(150, 66, 0.7, '#fff4f4', 0.9) +
  cloud(450, 46, 0.54, '#fff4f4', 0.85) +
  cloud(850, 68, 0.8, '#fff4f4', 0.9) +
  repeat(3, (i) => circle(522 + i * 26, 348 + (i % 2) * 6, 8, '#ffdf8a'));

/**
 * The side wall starts at -46, and the rim oval, centred on the same height, comes later to hide
 * its straight top edge. In the wall path, T mirrors the control point of the Q before it, so a
 * change to the left curve also changes the right one.
 */
const drum = (x, y, scale, color) =>
  at(
    x,
    y,
    scale,
    path('M-52 -46V0Q-52 22 0 22T52 0V-46Z', soft(color)) +
      line('M-50 -32L-32 8L-12 -26L8 16L28 -26L50 2', '#ffffff', 4, { opacity: 0.8 }) +
      oval(0, -46, 53, 17, '#fff3da') +
      oval(0, -47, 45, 12, '#ffffff'),
  );

/**
 * White key lines stand 52 apart, from -6. A black key starts at i * 52 + 31 and is 28 wide, so
 * its middle is within one unit of the next line. Leaving out the remainders 2 and 6 of i % 7
 * gives the piano pattern of two black keys, a gap, three black keys, a gap. The coloured bars
 * lose 14 in height while starting 7 lower, which keeps all of them centred on y 281, between the
 * two rails.
 */
export const concert = () =>
  panel(W, H, '#11a79a', '#b8f1de') +
  [0, 1, 2, 3, 4]
    .map((i) =>
      line(
        `M-20 ${118 + i * 17}C180 ${30 + i * 20} 330 ${190 + i * 12} 540 ${112 + i * 17}S880 ${40 + i * 20} 1044 ${128 + i * 16}`,
        '#ffffff',
        3,
        { opacity: 0.55 },
      ),
    )
    .join('') +
  thing.notes(106, 92, 1.5, '#ffffff', -8) +
  thing.note(248, 138, 1.4, '#ffe79a', 8) +
  thing.notes(420, 158, 1.3, '#ffffff', 6) +
  thing.note(610, 104, 1.5, '#ffffff', -6) +
  thing.notes(768, 84, 1.4, '#ffe79a', -8) +
  thing.note(934, 112, 1.5, '#ffffff', 8) +
  hill('M0 300Q260 250 520 292T1024 276V384H0Z', '#4fc4ac') +
  box(-10, 332, 1044, 60, 10, '#ffffff') +
  repeat(21, (i) => line(`M${i * 52 - 6} 336V390`, '#cfe9e4', 3)) +
  repeat(20, (i) => ([2, 6].includes(i % 7) ? '' : box(i * 52 + 31, 330, 28, 32, 5, '#37506a'))) +
  drum(96, 306, 0.94, '#ff8f9f') +
  drum(190, 314, 0.66, '#ffc861') +
  ['#ff8fa5', '#ffb86b', '#ffe27a', '#8fe0a4', '#7cc9f8']
    .map((color, i) => box(770 + i * 34, 238 + i * 7, 27, 86 - i * 14, 7, soft(color)))
    .join('') +
  line('M762 262H944M762 302H944', '#8a6a52', 6);

/**
 * `x` and `y` are the top left corner of the square body. Only the top and right sides have knobs,
 * which reach outside the square; the left and bottom sides are straight. The fit between pieces
 * is therefore an effect of painting order, not of matching holes.
 */
const piece = (x, y, size, color) => {
  const s = size;
  // The control points of a knob lie 1.7 * n outside the edge, and such a curve rises to three
  // quarters of that. For a size of 100, n is 16, the controls are 27.2 out and the knob sticks
  // out by 20.4.
  const n = s * 0.16;
  // The path runs along the top, down the right side and back along the bottom. Each knob leaves
  // its edge at 38% and returns at 62%. The white stroke is the visible seam between pieces,
  // including neighbours of the same colour.
  return path(
    `M${x} ${y}H${x + s * 0.38}C${x + s * 0.3} ${y - n * 1.7} ${x + s * 0.7} ${y - n * 1.7} ${x + s * 0.62} ${y}H${x + s}V${y + s * 0.38}C${x + s + n * 1.7} ${y + s * 0.3} ${x + s + n * 1.7} ${y + s * 0.7} ${x + s} ${y + s * 0.62}V${y + s}H${x}Z`,
    color,
    { stroke: '#ffffff', 'stroke-width': 3, 'stroke-linejoin': 'round' },
  );
};

/**
 * `greens` and `row` are used only here, so they are rebuilt on each call.
 */
export const jigsaw = () => {
  const greens = ['#7ed3a4', '#94ddb0', '#6cc997', '#a8e5bd'];
  // Places pieces from right to left, so that each right knob lies on top of the neighbour painted
  // before it; from left to right the neighbours would cover the knobs. For size 74 there are 14 +
  // 2 pieces, with x going from 14 * 74 - 20 = 1016 down to -94. A `shift` between 0 and `size`
  // keeps both ends of the panel covered. With four colours the index starts 0, 3, 3, 2, 2, 1, 1,
  // 0, so neighbours may match.
  const row = (y, size, shift, palette) =>
    repeat(Math.ceil(W / size) + 2, (i) =>
      piece(
        (Math.ceil(W / size) - i) * size - shift,
        y,
        size,
        palette[(i * 3 + (i >> 1)) % palette.length],
      ),
    );
  // The loose pieces start at minus half their size, as in -30 for 60, which puts their middle on
  // the point where `at` places and turns them. The elephant and trees come before the rows, so
  // the rows cover what reaches below 250. The lower row must come last: its knobs lie over the
  // upper row, which ends at 324 while the lower one begins at 318.
  return (
    panel(W, H, '#fff1bd', '#fffbe9') +
    sun(520, 70, 34, '#ffcf5a') +
    at(122, 62, 1, piece(-30, -30, 60, '#a9dcfb'), -12) +
    at(322, 104, 1, piece(-22, -22, 44, '#ffc3d4'), 22) +
    at(720, 88, 1, piece(-24, -24, 48, '#d2c2fb'), -18) +
    at(920, 70, 1, piece(-31, -31, 62, '#ffcfa0'), 14) +
    thing.elephant(196, 226, 0.8, '#9fb4e6') +
    roundTree(836, 258, 0.9, '#5fc890') +
    roundTree(894, 254, 0.66, '#7fd8a6') +
    row(250, 74, 20, ['#bfeccb', '#cdf2d6', '#b2e6c1']) +
    row(318, 88, 50, greens)
  );
};

/**
 * All details are fractions of the size, so books of different shapes keep the same look. For a
 * height of 100 the bands lie at 16 to 21 and 74 to 79, with the label from 36 to 58. The label
 * leaves 24% of the width free on both sides.
 */
const book = (x, y, width, height, color) =>
  box(x, y, width, height, 6, soft(color)) +
  box(x, y + height * 0.16, width, height * 0.05, 0, '#ffffff', { opacity: 0.7 }) +
  box(x, y + height * 0.74, width, height * 0.05, 0, '#ffffff', { opacity: 0.7 }) +
  box(x + width * 0.24, y + height * 0.36, width * 0.52, height * 0.22, 4, '#ffffff', {
    opacity: 0.85,
  });

/**
 * `y` is the top of the board, and books of different heights all stand on it. Rows are [width,
 * height, colour]. Nothing checks the length, so the caller has to see that a row ends before its
 * board, the cat or the next group.
 */
const shelf = (x, y, books) => {
  // The left edge of the next book. Inside this function the name hides the imported `at`, so the
  // drawing helper can't be called here.
  let at = x;
  // The callback changes `at`, so the books must be handled from left to right, as map does. The
  // widths 28, 22, 34 and 24 from x 10 put the books at 10, 41, 66 and 103.
  return books
    .map(([width, height, color]) => {
      // Built before `at` moves on; after the step below, the book would stand one place too far
      // to the right. Subtracting the height turns the board line into the book's top edge.
      const one = book(at, y - height, width, height, color);
      // Leaves 3 units between books, and also after the last one.
      at += width + 3;
      return one;
    })
    .join('');
};

/**
 * The window is layered from the back: frame, glass, clouds, green land, then the bars across all
 * of them. The three pencils grow by 8 each but share a lower end at -6, and lean by -9, 0 and 9
 * degrees. The cup has to follow them, because it hides those lower ends.
 */
export const library = () =>
  panel(W, H, '#f3dfc4', '#fff3df') +
  box(352, 26, 320, 222, 110, '#ffffff') +
  box(362, 36, 300, 204, 100, gradient('#a9dcfb', '#e6f6ff')) +
  cloud(450, 120, 0.6) +
  cloud(590, 94, 0.5) +
  path('M362 190Q440 150 520 186T662 174V200Q662 240 622 240H402Q362 240 362 200Z', '#9bd8a8') +
  line('M512 36V240M362 142H662', '#ffffff', 8) +
  box(-10, 116, 330, 10, 3, '#c9986b') +
  box(704, 116, 330, 10, 3, '#c9986b') +
  box(-10, 258, 330, 10, 3, '#c9986b') +
  box(704, 258, 330, 10, 3, '#c9986b') +
  shelf(10, 116, [
    [28, 76, '#ff8f9f'],
    [22, 90, '#5cb8e6'],
    [34, 68, '#ffc15a'],
    [24, 84, '#7fcf9b'],
  ]) +
  shelf(210, 116, [
    [26, 80, '#a98bef'],
    [32, 66, '#ff9f7a'],
  ]) +
  thing.cat(168, 92, 0.44, '#ffb068', 'closed') +
  shelf(40, 258, [
    [34, 92, '#7fcf9b'],
    [26, 76, '#ffc15a'],
    [30, 98, '#a98bef'],
    [24, 80, '#ff8f9f'],
    [34, 88, '#5cb8e6'],
  ]) +
  shelf(730, 116, [
    [32, 82, '#5cb8e6'],
    [24, 68, '#ff8f9f'],
    [30, 90, '#ffc15a'],
  ]) +
  shelf(900, 116, [
    [30, 78, '#7fcf9b'],
    [26, 92, '#ff9f7a'],
    [30, 70, '#a98bef'],
  ]) +
  shelf(790, 258, [
    [30, 94, '#ff9f7a'],
    [34, 78, '#7fcf9b'],
    [26, 90, '#ff8f9f'],
    [28, 84, '#5cb8e6'],
    [32, 96, '#ffc15a'],
  ]) +
  box(0, 320, W, 70, 0, gradient('#dba877', '#cf9866')) +
  oval(512, 354, 330, 30, '#ff9f9f', { opacity: 0.75 }) +
  oval(512, 353, 288, 23, '#ffd1c4', { opacity: 0.9 }) +
  at(
    512,
    336,
    0.9,
    path(
      'M0 0C-24 -18 -66 -18 -88 -8V26C-64 16 -24 18 0 34C24 18 64 16 88 26V-8C66 -18 24 -18 0 0Z',
      gradient('#ffffff', '#fff2df'),
    ) +
      line(
        'M0 2V32M-70 2Q-40 -4 -16 8M-70 14Q-40 8 -16 20M70 2Q40 -4 16 8M70 14Q40 8 16 20',
        '#e4cbb0',
        3,
      ),
  ) +
  [0, 1, 2]
    .map((i) =>
      at(
        120 + i * 16,
        350,
        0.8,
        box(-5, -62 - i * 8, 10, 56 + i * 8, 2, ['#ffc94d', '#5cc6fa', '#ff8fb4'][i]) +
          path(`M-5 ${-62 - i * 8}L0 ${-76 - i * 8}L5 ${-62 - i * 8}Z`, '#f3d6b3'),
        (i - 1) * 9,
      ),
    )
    .join('') +
  path('M96 318H176L168 366Q136 374 104 366Z', soft('#7a97fe'));

export const theatre = () => {
  // Draws the left curtain, or its mirror image when `flip` is -1. The pair [flip, 1] scales only
  // x, and starting from W brings the mirrored shape back into view: the inner top corner at 236
  // lands on 1024 - 236 = 788. One path thus serves both sides.
  const curtain = (flip) =>
    at(
      flip < 0 ? W : 0,
      0,
      [flip, 1],
      path('M0 0H236C232 120 176 208 92 240Q120 300 112 384H0Z', soft('#f0707f')) +
        line(
          'M46 0Q52 150 30 384M98 0Q96 140 62 250M150 0Q142 120 100 232M198 0Q184 120 126 218',
          '#d9596b',
          7,
          { opacity: 0.55 },
        ) +
        path('M58 228Q98 252 128 214L136 226Q102 272 54 244Z', '#ffd34d'),
    );
  // Painted from the back of the stage to the front: scenery, animals, floor, curtains, then the
  // scalloped strip. The floor covers whatever reaches below y 308. Scallops are 100 wide but
  // start 94 apart, so each overlaps the last by 6 and no gap shows. The 12 beads sit on the
  // starts of the 11 scallops and on the end of the row, and come last to cover the joins.
  return (
    panel(W, H, '#fbe3f0', '#fff6ee') +
    path('M512 -60L190 330H834Z', '#ffffff', { opacity: 0.55 }) +
    hill('M180 270Q340 220 512 262T860 250V340H180Z', '#bfe6c6') +
    sun(512, 118, 30, '#ffd95a') +
    cloud(390, 128, 0.56, '#d9efff') +
    cloud(640, 108, 0.64, '#d9efff') +
    roundTree(316, 268, 0.72, '#8ed8aa') +
    roundTree(716, 262, 0.84, '#8ed8aa') +
    thing.dog(420, 276, 0.84) +
    thing.cat(604, 276, 0.8, '#ffc27d', 'happy') +
    box(0, 308, W, 80, 0, gradient('#e9b27c', '#d99a63')) +
    [342, 364].map((y) => line(`M0 ${y}H1024`, '#c98a55', 3, { opacity: 0.5 })).join('') +
    curtain(1) +
    curtain(-1) +
    repeat(11, (i) =>
      path(
        `M${i * 94 - 6} 0H${i * 94 + 94}V24A50 36 0 0 1 ${i * 94 - 6} 24Z`,
        i % 2 ? '#f58592' : '#ee6d7d',
      ),
    ) +
    repeat(12, (i) => circle(i * 94 - 6, 27, 7, '#ffd34d'))
  );
};

/**
 * The origin is the middle of the foot, and the wall goes 2 units below it to sink into what it
 * stands on. Roof, flag and window are measured from the wall's top, so a new `height` moves them
 * along. The flagpole ends 86 above the wall: for height 132 at scale 0.94 and y 248, that is 248
 * - 218 * 0.94, about 43. The roof sticks out 9 on each side, before its stroke.
 */
const tower = (x, y, scale, wall, roof, width = 46, height = 120) =>
  at(
    x,
    y,
    scale,
    box(-width / 2, -height, width, height + 2, 3, gradient(lighter(wall, 0.45), wall)) +
      path(`M0 ${-height - 62}L${width / 2 + 9} ${-height + 2}H${-width / 2 - 9}Z`, soft(roof), {
        stroke: roof,
        'stroke-width': 6,
        'stroke-linejoin': 'round',
      }) +
      line(`M0 ${-height - 62}V${-height - 86}`, '#b98b66', 3) +
      path(`M1 ${-height - 86}L24 ${-height - 78}L1 ${-height - 70}Z`, '#ffc94d') +
      path(
        `M-8 ${-height + 46}V${-height + 30}A8 8 0 0 1 8 ${-height + 30}V${-height + 46}Z`,
        '#7d6bb8',
      ),
  );

/**
 * The front wall follows the three towers so that it hides their feet. Its six battlements start
 * 26 apart and are 16 wide, so the last ends at 398 + 130 + 16 = 544, exactly the wall's right
 * edge. The road comes after the middle hill, and the two near hills stop at 470 and 650, which
 * leaves its lower end, 510 to 610, in view.
 */
export const castle = () =>
  panel(W, H, '#b5a7f4', '#ffe3ee') +
  star(90, 70, 8, '#ffffff') +
  star(330, 46, 6, '#ffffff', 20) +
  star(700, 58, 7, '#ffffff', 10) +
  star(960, 92, 8, '#ffffff', 30) +
  cloud(212, 104, 0.72, '#fff4fb', 0.9) +
  cloud(880, 72, 0.62, '#fff4fb', 0.9) +
  cloud(590, 120, 0.5, '#fff4fb', 0.75) +
  hill('M0 246Q220 150 460 236T1024 202V384H0Z', '#c9c6f2') +
  tower(470, 248, 0.94, '#e6d9f7', '#ff8fb4', 42, 132) +
  tower(418, 250, 0.94, '#e6d9f7', '#8f7cf5', 44, 82) +
  tower(522, 250, 0.94, '#e6d9f7', '#8f7cf5', 44, 92) +
  box(398, 196, 146, 56, 3, gradient('#fdf7ff', '#e0d2f4')) +
  repeat(6, (i) => box(398 + i * 26, 187, 16, 14, 2, '#f8effe')) +
  path('M452 252V226A19 19 0 0 1 490 226V252Z', soft('#a9785a')) +
  hill('M0 278Q240 232 500 262T1024 244V384H0Z', '#a9dfb9') +
  path(
    'M462 258C440 300 620 296 566 340C540 366 520 374 510 384H610C640 352 676 326 604 304C560 290 500 286 486 258Z',
    '#fff0d2',
  ) +
  hill('M0 330Q200 296 400 340T470 384H0Z', '#84ce9c') +
  hill('M1024 312Q840 296 720 348T650 384H1024Z', '#84ce9c') +
  at(
    828,
    300,
    0.92,
    path('M70 26C104 30 112 6 104 -10C126 10 112 50 66 44Z', soft('#6fcfae')) +
      path(
        'M-16 -38C-4 -70 30 -66 34 -40C70 -36 84 20 60 44H-12C-34 20 -26 -14 -16 -38Z',
        soft('#6fcfae'),
      ) +
      path('M26 -34L40 -50L44 -30L58 -38L56 -18L70 -20L64 0Z', '#ffb86b') +
      oval(12, 18, 22, 25, '#e6f9e4') +
      path('M34 -10C60 -52 92 -44 84 -18C74 -22 70 -12 62 -14C56 -4 46 -4 34 4Z', '#ffcf8a') +
      path('M-42 -48C-46 -78 18 -82 20 -48C20 -26 -38 -22 -42 -48Z', soft('#6fcfae')) +
      thing.face(-10, -56, 0.82, { mouth: 'smile', gap: 13 }) +
      line('M-18 -74L-22 -86M2 -75L6 -87', '#ffb86b', 6),
  ) +
  roundTree(60, 322, 0.9, '#74c994') +
  roundTree(116, 330, 0.66, '#8ed8aa') +
  bush(978, 326, 0.8, '#6cc08c') +
  drawAll(
    [
      [200, 352, '#ff9cc1'],
      [262, 362, '#ffffff'],
      [340, 368, '#ffd95a'],
      [700, 370, '#ffffff'],
      [930, 362, '#ff9cc1'],
    ],
    (x, y, color) => flower(x, y, 0.95, color),
  );

/**
 * The origin is the middle of the doorstep. The wavy white shape is the whole roof, and the `roof`
 * colour only tints it at 0.32; it shows in full on the door. In the same way `wall` also colours
 * the window bars, so a change to either colour reaches more than one part.
 */
const cottage = (x, y, scale, wall, roof) =>
  at(
    x,
    y,
    scale,
    box(-58, -72, 116, 74, 5, gradient(lighter(wall, 0.2), wall)) +
      path(
        'M-76 -66L-50 -122Q-46 -130 -38 -130H38Q46 -130 50 -122L76 -66Q76 -56 62 -62Q50 -54 36 -62Q20 -52 4 -62Q-14 -52 -30 -62Q-46 -54 -58 -60Q-76 -54 -76 -66Z',
        '#ffffff',
      ) +
      path('M-60 -80L-44 -112H44L60 -80Z', roof, { opacity: 0.32 }) +
      box(-44, -46, 30, 28, 5, '#ffe38f') +
      box(14, -46, 30, 28, 5, '#ffe38f') +
      line('M-29 -46V-18M-44 -32H-14M29 -46V-18M14 -32H44', wall, 3) +
      path('M-9 2V-22A9 9 0 0 1 9 -22V2Z', roof),
  );

/** Low screens show only the lower part. The app adds smoke to the chimney in the middle. */
export const christmas = () => {
  // Both chimney boxes are placed from this point, but the cottage isn't, so moving one means
  // moving the other. The boxes come before the cottage, whose roof starts at 744 - 130 * 0.96,
  // about 619, and hides the rest of the shaft down to 659.
  const chimney = [495, 591];
  // This scene is 1100 by 768 and doesn't use W or H. The remainders scatter 46 sky dots in the
  // same places each time: index 1 gives 449, 128 and index 2 gives 838, 330, with all of them
  // above y 470. The near snow covers the foot of the far cottage, while the baubles and star must
  // follow the fir they hang on.
  return (
    box(0, 0, 1100, 768, 0, gradient('#31408f', '#a9b7ee')) +
    repeat(46, (i) =>
      circle((i * 389 + 60) % 1100, (i * i * 37 + i * 91) % 470, 1.4 + (i % 4) * 0.7, '#ffffff', {
        opacity: 0.8,
      }),
    ) +
    circle(876, 300, 74, '#fff6d8', { opacity: 0.14 }) +
    circle(876, 300, 44, '#fff3cf') +
    path('M0 560Q180 440 400 540T820 520T1100 500V768H0Z', '#c6d2f6') +
    path('M0 600Q260 520 560 600T1100 560V768H0Z', '#dbe4fb') +
    drawAll(
      [
        [58, 600, 1.2],
        [140, 588, 0.9],
        [250, 596, 1.3],
        [720, 606, 1],
        [950, 580, 1.4],
        [1046, 584, 1.05],
      ],
      (x, y, s) => fir(x, y, s, '#5f8fa6', true),
    ) +
    cottage(816, 700, 0.78, '#a9788f', '#7a62b8') +
    path('M0 690Q260 640 520 704T1100 672V768H0Z', gradient('#ffffff', '#e6edfd')) +
    box(chimney[0] - 15, chimney[1] + 2, 30, 66, 3, '#b9626d') +
    box(chimney[0] - 20, chimney[1] - 4, 40, 13, 6, '#ffffff') +
    cottage(520, 744, 0.96, '#c98a6a', '#d9596b') +
    fir(330, 722, 1.15, '#4f9a86', true) +
    drawAll(
      [
        [306, 690],
        [340, 668],
        [352, 698],
        [322, 640],
        [338, 616],
      ],
      (x, y, i) => circle(x, y, 5, ['#ff8fa5', '#ffd95a', '#8fd3ff'][i % 3]),
    ) +
    star(330, 562, 13, '#ffe07a') +
    at(
      694,
      716,
      1,
      circle(0, -2, 27, gradient('#ffffff', '#dfe7fb')) +
        circle(0, -42, 19, gradient('#ffffff', '#e6edfd')) +
        thing.face(0, -45, 0.62, { mouth: 'smile', gap: 11 }) +
        path('M0 -38L13 -35L0 -33Z', '#ff9a4d') +
        path('M-18 -29Q0 -18 18 -29L17 -21Q0 -11 -17 -21Z', '#ff7d8f') +
        box(-15, -72, 30, 16, 3, '#5a5a86') +
        box(-22, -59, 44, 5, 2, '#5a5a86'),
    ) +
    snowflake(120, 420, 16, '#ffffff', 0.7) +
    snowflake(660, 400, 12, '#ffffff', 0.6) +
    snowflake(1010, 430, 14, '#ffffff', 0.6)
  );
};
