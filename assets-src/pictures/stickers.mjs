/*
 * Builds the sticker pictures from bodies drawn around 0, 0, which `sticker` moves into a square
 * SVG. Paired features such as ears, whiskers, stripes and wings come from functions that take a
 * side, -1 for left or 1 for right, and `bothSides` joins the two results. The bodies are made
 * while the module loads; `draw` wraps them when it is called.
 */
import {
  at,
  box,
  circle,
  darker,
  gradient,
  lighter,
  line,
  oval,
  path,
  soft,
  svg,
} from './draw.mjs';
import { star as spark } from './scenery.mjs';

/** Stickers that the camera puts on a child's face. Each is a square with its middle at 0, 0. */
export const folder = 'backend/seed/stickers';

/**
 * The same colour as `INK` in things.mjs, but set separately, so a change there doesn't reach the
 * stickers.
 */
const INK = '#37304a';
const SIDE = 200;

/**
 * With a side of 200, body coordinates run from -100 to 100, and whatever lies beyond falls
 * outside the picture. The shift by half the side puts 0, 0 in the middle.
 */
const sticker = (body) => ({
  width: SIDE,
  height: SIDE,
  scale: 1.5,
  draw: () => svg(SIDE, SIDE, at(SIDE / 2, SIDE / 2, 1, body)),
});

/**
 * `draw` gets the side as its only argument. Functions that need more, such as `ear`, are wrapped
 * in an arrow, while `longEar` and `wing` are passed as they are.
 */
const bothSides = (draw) => draw(-1) + draw(1);

/**
 * Only x is multiplied by `side`, so the ear is mirrored without a flip: its tip is at 78, -58 on
 * the right and at -78, -58 on the left.
 */
const ear = (side, color, inner) =>
  path(
    `M${30 * side} 40C${36 * side} -10 ${60 * side} -52 ${78 * side} -58C${92 * side} -40 ${96 * side} 10 ${88 * side} 50Z`,
    soft(color),
  ) +
  path(
    `M${48 * side} 32C${52 * side} 2 ${64 * side} -24 ${75 * side} -32C${82 * side} -18 ${82 * side} 14 ${78 * side} 38Z`,
    inner,
  );

/**
 * The ear is drawn upright and then tilted by 10 degrees, with opposite signs for the two sides.
 * Before the tilt it reaches from -74 to 74.
 */
const longEar = (side) =>
  at(
    38 * side,
    20,
    1,
    oval(0, -20, 22, 74, soft('#f7f1fb')) + oval(0, -12, 11, 54, '#ffb3c7'),
    10 * side,
  );

/**
 * Three whiskers on each side fan out: they start 9 units apart, at heights -5, 4 and 13, and end
 * 20 apart, at -14, 6 and 26.
 */
const whiskers = (color) =>
  bothSides((side) =>
    [-1, 0, 1]
      .map((turn) =>
        line(
          `M${34 * side} ${4 + turn * 9}Q${62 * side} ${turn * 12} ${90 * side} ${6 + turn * 20}`,
          color,
          4,
        ),
      )
      .join(''),
  );

/**
 * The blunt end is at the outer edge and the point reaches inwards by `reach`: 40 takes it from 92
 * to 52. The left stripe is flipped and its turn changes sign. `reach` must be positive, because
 * the path writes a minus sign in front of it.
 */
const stripe = (side, y, reach, turn) =>
  at(
    92 * side,
    y,
    [side, 1],
    path(`M4 -8C-${reach * 0.5} -8 -${reach} -2 -${reach} 2C-${reach * 0.6} 8 -10 9 4 8Z`, INK, {
      opacity: 0.82,
    }),
    turn * side,
  );

/**
 * The upper wing comes first, then the lower one, with the dots on top. The slight transparency
 * lets what is beneath show through. The upper wing's control points go as far as 100, the edge of
 * the square.
 */
const wing = (side) =>
  path(
    `M${6 * side} -10C${20 * side} -66 ${84 * side} -80 ${94 * side} -46C${100 * side} -16 ${64 * side} -4 ${40 * side} -4Z`,
    gradient('#ff9cd2', '#a78bfa'),
    { opacity: 0.88 },
  ) +
  path(
    `M${8 * side} 2C${40 * side} -2 ${80 * side} 8 ${78 * side} 34C${74 * side} 62 ${30 * side} 56 ${8 * side} 10Z`,
    gradient('#7fd4ff', '#8f9bff'),
    { opacity: 0.88 },
  ) +
  circle(74 * side, -48, 8, '#fff3a8') +
  circle(60 * side, 34, 7, '#ffffff');

/**
 * These bodies call the helpers at once, so the helpers have to be defined above. In `glasses`,
 * the shine is offset the same way on both lenses instead of being mirrored. In `paintPanda`, the
 * even-odd rule cuts an opening of 15 by 17 radii out of each patch; both arcs start at the left
 * edge, hence the plain minus on both sides.
 */
export const pictures = {
  crown: sticker(
    path('M-84 44L-94 -34L-50 2L0 -56L50 2L94 -34L84 44Z', soft('#ffc83d', 0.3)) +
      box(-86, 30, 172, 26, 10, soft('#ffb020', 0.2)) +
      circle(0, -58, 12, '#ff7fa5') +
      bothSides(
        (side) => circle(92 * side, -36, 9, '#7fd4ff') + circle(46 * side, 43, 7, '#7fd4ff'),
      ) +
      circle(0, 43, 8, '#ff7fa5'),
  ),
  partyHat: sticker(
    path('M0 -72L56 70Q0 90 -56 70Z', soft('#a78bfa', 0.24)) +
      [
        [-6, -24, '#ffd95a'],
        [14, 8, '#ff9cc1'],
        [-20, 22, '#7fe0c4'],
        [28, 52, '#ffd95a'],
        [-8, 58, '#ffffff'],
      ]
        .map(([x, y, color]) => circle(x, y, 8, color))
        .join('') +
      circle(0, -74, 17, soft('#ff9cc1', 0.3)),
  ),
  glasses: sticker(
    bothSides(
      (side) =>
        circle(42 * side, 0, 34, '#8fdcff', { opacity: 0.28 }) +
        circle(42 * side, 0, 34, 'none', { stroke: '#ff5f8f', 'stroke-width': 10 }) +
        line(`M${76 * side} -6L${94 * side} -12`, '#ff5f8f', 9) +
        line(`M${42 * side - 14} -14Q${42 * side - 6} -22 ${42 * side + 4} -22`, '#ffffff', 5),
    ) + line('M-10 -4Q0 -14 10 -4', '#ff5f8f', 9),
  ),
  catEars: sticker(bothSides((side) => ear(side, '#ffb068', '#ffd6c2'))),
  catNose: sticker(
    whiskers('#ffffff') + path('M-17 -10Q0 -20 17 -10Q12 10 0 12Q-12 10 -17 -10Z', soft('#ff7d9a')),
  ),
  bunnyEars: sticker(bothSides(longEar)),
  bunnyNose: sticker(
    whiskers(lighter('#b9a8c9', 0.2)) +
      oval(0, -8, 24, 18, soft('#ff9cb8', 0.3)) +
      circle(-8, -14, 5, '#ffffff', { opacity: 0.7 }),
  ),
  redNose: sticker(circle(0, 0, 78, soft('#ff4d4d', 0.34)) + oval(-26, -30, 18, 13, '#ffffff')),
  moustache: sticker(
    path(
      'M0 -8C20 -34 56 -26 66 -6C74 8 88 6 94 -6C96 26 66 42 36 34C18 30 6 20 0 10C-6 20 -18 30 -36 34C-66 42 -96 26 -94 -6C-88 6 -74 8 -66 -6C-56 -26 -20 -34 0 -8Z',
      soft('#5a4038', 0.2),
    ),
  ),
  star: sticker(spark(0, 4, 84, '#ffd23f')),
  flower: sticker(
    [0, 72, 144, 216, 288]
      .map((turn) => at(0, 0, 1, oval(0, -50, 34, 42, soft('#ff9cc1', 0.3)), turn))
      .join('') + circle(0, 0, 27, soft('#ffdf66', 0.3)),
  ),
  beard: sticker(
    [
      [-66, -34, 26],
      [66, -34, 26],
      [-54, 0, 32],
      [54, 0, 32],
      [-28, 30, 34],
      [28, 30, 34],
      [0, 46, 36],
      [0, 16, 26],
    ]
      .map(([x, y, r]) => circle(x, y, r, gradient('#ffffff', darker('#ffffff', 0.07))))
      .join(''),
  ),
  paintTiger: sticker(
    bothSides(
      (side) => stripe(side, -26, 40, 12) + stripe(side, 2, 46, 0) + stripe(side, 30, 38, -14),
    ) +
      [-1, 0, 1]
        .map((place) => at(place * 24, -72, 1, path('M-6 -14Q0 -18 6 -14L0 18Z', INK), place * -14))
        .join('') +
      bothSides((side) => oval(30 * side, 34, 24, 15, '#ffffff', { opacity: 0.7 })) +
      path('M-13 8Q0 0 13 8Q8 24 0 24Q-8 24 -13 8Z', '#ff7d9a'),
  ),
  paintButterfly: sticker(bothSides(wing) + box(-4, -30, 8, 50, 4, '#6d4fc4')),
  paintPanda: sticker(
    bothSides(
      (side) =>
        `<path fill-rule="evenodd" fill="${INK}" fill-opacity="0.85" d="M${43 * side - 30} -14a30 34 0 1 0 60 0a30 34 0 1 0 -60 0M${43 * side - 15} -14a15 17 0 1 0 30 0a15 17 0 1 0 -30 0"/>`,
    ) + path('M-15 22Q0 14 15 22Q10 38 0 38Q-10 38 -15 22Z', INK),
  ),
};
