/*
 * Draws people as SVG markup from a set of looks. person() makes a whole figure and head() a head
 * alone; both take the hair from hairStyles, painting its back part first and letting faceOf lay
 * the front part over the face. The shapes share one coordinate frame with its origin in the
 * middle of the head, so they fit together without being moved. Options such as style, eyes, mouth
 * and legs are keys into lookup tables, and an unknown key throws.
 */
import { at, circle, darker, gradient, lighter, line, oval, path, soft } from './draw.mjs';

export const skins = {
  light: '#ffdcc4',
  peach: '#f9c8a4',
  honey: '#e5a97c',
  brown: '#b87a52',
  deep: '#8a5a3f',
};
export const hairs = {
  black: '#3b3346',
  dark: '#5a4038',
  brown: '#8a5b3f',
  ginger: '#d9803f',
  blond: '#f0c16a',
  grey: '#b9b6c6',
};
const INK = '#37304a';

const FACE = 'M-46 0C-46 -30 -27 -46 0 -46S46 -30 46 0C46 28 25 44 0 44S-46 28 -46 0Z';
/**
 * Starts and ends at x = 47, one unit outside the face outline at 46, so the hair covers the edge
 * of the skin.
 */
const CAP =
  'M-47 6C-56 -32 -34 -56 2 -56S56 -32 47 6C45 -8 41 -17 34 -24C14 -14 -10 -16 -20 -29C-28 -20 -42 -14 -47 6Z';
const PARTING =
  'M-47 8C-56 -32 -34 -56 2 -56S56 -32 47 8C46 -8 40 -20 30 -27C8 -30 -2 -38 -6 -44C-10 -26 -36 -22 -47 8Z';

const curls = (color, points) => points.map(([x, y, r]) => circle(x, y, r, color)).join('');
const CURLS = [
  [-46, -12, 15],
  [-40, -34, 17],
  [-20, -49, 18],
  [4, -53, 18],
  [27, -46, 18],
  [43, -29, 16],
  [47, -9, 14],
];

// Each style has a part behind the head and a part in front of it.
const hairStyles = {
  // A style returns a pair of strings: hairBehind reads the first and faceOf the second. Use an
  // empty string for a missing part, since head() would join undefined into the markup as text.
  none: () => ['', ''],
  short: (c) => ['', path(CAP, soft(c))],
  parted: (c) => ['', path(PARTING, soft(c))],
  tuft: (c) => [
    line('M2 -52C-2 -64 8 -70 16 -66', c, 9) + line('M0 -52C-8 -62 -14 -64 -18 -60', c, 7),
    path(CAP, soft(c)),
  ],
  bob: (c) => [
    path(
      'M-55 -4C-57 -42 -32 -60 0 -60S57 -42 55 -4C58 18 57 34 48 44C30 54 -30 54 -48 44C-57 34 -58 18 -55 -4Z',
      darker(c, 0.12),
    ),
    path(CAP, soft(c)),
  ],
  long: (c) => [
    path(
      'M-54 -4C-57 -42 -32 -60 0 -60S57 -42 54 -4C58 30 62 62 52 86C40 94 -40 94 -52 86C-62 62 -58 30 -54 -4Z',
      darker(c, 0.12),
    ),
    path(PARTING, soft(c)),
  ],
  buns: (c) => [circle(-39, -47, 18, soft(c)) + circle(39, -47, 18, soft(c)), path(CAP, soft(c))],
  bun: (c) => [circle(4, -64, 18, soft(c)), path(PARTING, soft(c))],
  tails: (c) => [
    path(
      'M-44 -14C-72 -22 -78 10 -68 36C-58 34 -46 16 -44 -4ZM44 -14C72 -22 78 10 68 36C58 34 46 16 44 -4Z',
      darker(c, 0.08),
    ) +
      circle(-50, -12, 6, '#ff9cc1') +
      circle(50, -12, 6, '#ff9cc1'),
    path(PARTING, soft(c)),
  ],
  curly: (c) => [
    curls(darker(c, 0.1), CURLS),
    curls(c, [
      [-34, -30, 13],
      [-16, -38, 14],
      [5, -40, 14],
      [25, -36, 14],
      [38, -24, 11],
    ]),
  ],
  afro: (c) => [
    circle(0, -18, 60, soft(c)) +
      curls(soft(c), [
        [-47, 12, 13],
        [47, 12, 13],
      ]),
    path('M-46 2C-50 -30 -30 -50 0 -50S50 -30 46 2C40 -18 24 -28 0 -28S-40 -18 -46 2Z', c),
  ],
  // Here the hair colour is the colour of the cloth. The front path holds an outer and an inner
  // outline, and the evenodd rule leaves the inner one open so that the face shows through.
  scarf: (c) => [
    path(
      'M-54 0C-56 -40 -34 -60 0 -60S56 -40 54 0C56 30 62 48 56 68C30 86 -30 86 -56 68C-62 48 -56 30 -54 0Z',
      soft(c),
    ),
    `<path fill-rule="evenodd" fill="${soft(c)}" d="M-54 0C-56 -40 -34 -60 0 -60S56 -40 54 0C54 30 34 52 0 54S-54 30 -54 0ZM-39 4C-39 28 -22 41 0 41S39 28 39 4C39 -20 24 -33 0 -33S-39 -20 -39 4Z"/>` +
      line('M-30 46C-12 60 24 58 44 34', darker(c, 0.12), 3),
  ],
};

const eye = (x, y, size) =>
  oval(x, y, 6.6 * size, 8.6 * size, INK) +
  circle(x - 2 * size, y - 3.2 * size, 2.7 * size, '#fff') +
  circle(x + 2 * size, y + 3.4 * size, 1.3 * size, '#fff', { opacity: 0.7 });
/**
 * The eyes sit around y = 4, gap units to either side of the middle. Only open uses size; the
 * other styles ignore eyeSize.
 */
const eyeStyles = {
  none: () => '',
  open: (gap, size) => eye(-gap, 4, size) + eye(gap, 4, size),
  // The curve sags to y = 7.5 in the middle, while happy arches up to y = 2.
  closed: (gap) =>
    [-gap, gap].map((x) => line(`M${x - 7} 4Q${x} 11 ${x + 7} 4`, INK, 3.4)).join(''),
  happy: (gap) => [-gap, gap].map((x) => line(`M${x - 7} 7Q${x} -3 ${x + 7} 7`, INK, 3.4)).join(''),
};

const mouths = {
  smile: () => line('M-10 21Q0 31 10 21', '#a8485a', 3.6),
  open: () =>
    path('M-12 19C-6 21 6 21 12 19C12 31 6 36 0 36S-12 31 -12 19Z', '#a8485a') +
    path('M-7 32C-4 28 4 28 7 32C4 37 -4 37 -7 32Z', '#ff8fa0'),
  small: () => line('M-5 23Q0 27 5 23', '#a8485a', 3.4),
  oh: () => oval(0, 26, 6, 7.5, '#a8485a'),
  sad: () => line('M-8 28Q0 20 8 28', '#a8485a', 3.4),
  flat: () => line('M-8 25L8 25', '#a8485a', 3.4),
  none: () => '',
};

const beard = (c) =>
  path(
    'M-45 6C-44 32 -24 50 0 50S44 32 45 6C38 16 28 15 18 14C8 11 -8 11 -18 14C-28 15 -38 16 -45 6Z',
    soft(c),
  );

/**
 * bearded and glasses take a colour, which also switches them on. brows is a number: 4 with gap 18
 * draws each brow from y = -5 at the inner end to -11 at the outer one, a negative number tilts
 * them the other way, and 0 draws none.
 */
const faceOf = ({
  skin = skins.peach,
  hair = hairs.brown,
  style = 'short',
  eyes = 'open',
  mouth = 'smile',
  gap = 18,
  eyeSize = 1,
  glasses,
  bearded,
  brows,
  ears = true,
  extra = '',
}) => {
  const [, front] = hairStyles[style](hair);
  // The back part of these styles hangs beside the face, and ears would be painted on top of it.
  const coversEars = ['scarf', 'bob', 'long'].includes(style);
  const shade = darker(skin, 0.1);
  const blush = '#ff7d7d';
  // List order is paint order. The ears go first so that the face covers their inner part, the
  // beard comes before the nose and mouth so that those stay visible, and extra comes last to lie
  // over hair and glasses.
  return [
    ears && !coversEars
      ? [-1, 1]
          .map((side) => circle(45 * side, 5, 9.5, skin) + circle(45 * side, 5, 4.5, shade))
          .join('')
      : '',
    path(FACE, gradient(lighter(skin, 0.14), skin)),
    bearded ? beard(bearded) : '',
    [-1, 1].map((side) => oval((gap + 11) * side, 18, 8, 5.6, blush, { opacity: 0.28 })).join(''),
    line('M-2.5 12Q0 14.5 2.5 12', shade, 3),
    eyeStyles[eyes](gap, eyeSize),
    brows
      ? [-1, 1]
          .map((side) =>
            line(
              `M${(gap - 6) * side} ${-9 + brows}Q${gap * side} -13 ${(gap + 6) * side} ${-9 - brows / 2}`,
              darker(hair, 0.1),
              3,
            ),
          )
          .join('')
      : '',
    bearded && mouth === 'smile' ? line('M-10 21Q0 31 10 21', '#ffd9d3', 3.6) : mouths[mouth](),
    front,
    glasses
      ? [-1, 1]
          .map((side) => circle(gap * side, 5, 13, 'none', { stroke: glasses, 'stroke-width': 3 }))
          .join('') + line(`M${13 - gap} 4Q0 1 ${gap - 13} 4`, glasses, 3)
      : '',
    extra,
  ].join('');
};

/**
 * The defaults repeat those of faceOf and must stay equal to them, or the back and front of the
 * hair would no longer match.
 */
const hairBehind = ({ hair = hairs.brown, style = 'short' }) => hairStyles[style](hair)[0];

export const head = (looks) => hairBehind(looks) + faceOf(looks);

const TORSO =
  'M-15 42C-29 44 -35 54 -37 68L-41 106C-42 119 -30 122 0 122S42 119 41 106L37 68C35 54 29 44 15 42C8 50 -8 50 -15 42Z';
const hand = ([x, y], skin) => circle(x, y, 9, skin);
/**
 * Draws a curved sleeve from the shoulder to just short of the hand. For side 1, hand 44, 104 and
 * bend 10, the control point is 47, 89 and the cuff lands near 45.8, 95.2. That is 9 units, the
 * radius of the hand, back along the end of the curve. Multiplying by side makes a positive bend
 * push both elbows outwards.
 */
const arm = (side, to, color, skin, bend = 16) => {
  const [x, y] = to;
  const from = [30 * side, 62];
  const middle = [(from[0] + x) / 2 + bend * side, (from[1] + y) / 2 + 6];
  // Falls back to 1 when the hand lies on the control point, which would otherwise divide by zero.
  const length = Math.hypot(x - middle[0], y - middle[1]) || 1;
  const cuff = [x - ((x - middle[0]) * 9) / length, y - ((y - middle[1]) * 9) / length];
  return hand(to, skin) + line(`M${from}Q${middle} ${cuff}`, color, 17);
};

// The origin is the middle of the head. The feet of a standing person are at about y = 172.
export const person = ({
  top = '#48c5ff',
  bottom = '#5b6bb5',
  shoes = '#fff4e3',
  arms = [
    [-44, 104],
    [44, 104],
  ],
  behindArms = false,
  bends = [10, 10],
  legs = 'stand',
  pattern = '',
  dress = undefined,
  tilt = 0,
  ...face
}) => {
  // The neck and hands need the skin too, so the default of faceOf is repeated here.
  const skin = face.skin ?? skins.peach;
  // The first entry is the arm at negative x. An empty entry such as null leaves that arm out, and
  // the other keeps its side.
  const sleeves = arms
    .map((to, i) => (to ? arm(i ? 1 : -1, to, darker(top, 0.07), skin, bends[i]) : ''))
    .join('');
  // The table holds functions, so only the chosen pose is built.
  const feet = {
    none: () => '',
    stand: () =>
      [-17, 17]
        .map(
          (x) =>
            line(`M${x} 112L${x} 154`, bottom, 23) +
            path(
              `M${x - 12} 171C${x - 18} 171 ${x - 16} 155 ${x} 155S${x + 18} 171 ${x + 12} 171Z`,
              shoes,
            ),
        )
        .join(''),
    // Each leg goes out and comes back, and its shoe lies 4 units past the middle, so the legs
    // cross.
    sit: () =>
      [-1, 1]
        .map(
          (side) =>
            line(
              `M${14 * side} 112Q${52 * side} 106 ${44 * side} 126Q${28 * side} 134 ${6 * side} 128`,
              bottom,
              22,
            ) + oval(-4 * side, 130, 13, 9, shoes),
        )
        .join(''),
    front: () =>
      [-1, 1]
        .map(
          (side) =>
            line(`M${18 * side} 112L${26 * side} 128`, bottom, 25) +
            oval(28 * side, 136, 14, 17, shoes),
        )
        .join(''),
  }[legs]();
  const neck = line('M0 36L0 48', darker(skin, 0.1), 25);
  // The dress takes its colour from top too; bottom still colours the legs below the hem.
  const body = dress
    ? path(
        'M-15 42C-29 44 -34 54 -36 68L-52 124C-50 134 50 134 52 124L36 68C34 54 29 44 15 42C8 50 -8 50 -15 42Z',
        soft(top),
      )
    : path(TORSO, soft(top));
  // Arms behind the back are painted first so that the body hides them. Otherwise they come last
  // and pass over the pattern.
  const order = behindArms
    ? [sleeves, feet, neck, body, pattern]
    : [feet, neck, body, pattern, sleeves];
  // The back hair goes under the whole body so that long hair falls behind the shoulders, and the
  // face goes over everything. Both need the same tilt to stay together.
  return at(0, 0, 1, hairBehind(face), tilt) + order.join('') + at(0, 0, 1, faceOf(face), tilt);
};
