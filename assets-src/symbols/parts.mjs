import { createRequire } from 'node:module';
import { at, box, circle, darker, line, oval, path } from '../pictures/draw.mjs';

/** Every symbol is drawn on a square of 32 by 32, the grid of the emoji that we build on. */
const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json');

export const emoji = (name, x = 0, y = 0, size = 32, { turn = 0, flip = false } = {}) => {
  if (!icons[name]) throw new Error(`There is no emoji "${name}".`);
  const scale = size / 32;
  const body = at(-16, -16, 1, icons[name].body);
  return at(x + size / 2, y + size / 2, flip ? [-scale, scale] : scale, body, turn);
};

export const colours = {
  skin: '#ffc83d',
  shade: '#f1a11e',
  ink: '#402a32',
  blue: '#2f7fea',
  green: '#1fae5b',
  red: '#f8312f',
  orange: '#ff822d',
  purple: '#8d65c5',
  pink: '#ff6dc6',
  teal: '#12a8b0',
  grey: '#9b9b9b',
  light: '#d3d3d3',
  white: '#ffffff',
  hair: '#7d4533',
  trousers: '#5b6fb8',
};
const { skin, ink, red, white } = colours;

const mouths = {
  smile: () => line('M-1.9 1.6Q0 3.4 1.9 1.6', ink, 0.8),
  open: () => path('M-1.9 1.3L1.9 1.3Q1.8 3.8 0 3.8T-1.9 1.3Z', ink),
  oh: () => oval(0, 2.4, 0.95, 1.2, ink),
  flat: () => line('M-1.5 2.2L1.5 2.2', ink, 0.8),
  sad: () => line('M-1.7 2.9Q0 1.2 1.7 2.9', ink, 0.8),
  none: () => '',
};
const hairs = {
  none: () => ['', ''],
  short: (c) => [
    '',
    path(
      'M-5.2 -0.6C-5.6 -4 -3.2 -5.9 0 -5.9S5.6 -4 5.2 -0.6C4.6 -2.4 3.6 -3 2.4 -3.1C0 -2.9 -2 -3.3 -2.6 -3.7C-3 -2.6 -4.6 -2.2 -5.2 -0.6Z',
      c,
    ),
  ],
  long: (c) => [
    path(
      'M-5.6 -0.5C-5.9 -4.2 -3.2 -6.1 0 -6.1S5.9 -4.2 5.6 -0.5C5.6 2 6.4 4.6 6.2 6.4C4.6 7.4 -4.6 7.4 -6.2 6.4C-6.4 4.6 -5.6 2 -5.6 -0.5Z',
      c,
    ),
    path(
      'M-5.1 0C-5.4 -3.6 -3.2 -5.8 0 -5.8S5.4 -3.6 5.1 0C4.6 -1.8 2.6 -2.8 0.4 -3.8C-1.6 -2.8 -4.2 -2 -5.1 0Z',
      c,
    ),
  ],
  bun: (c) => [
    circle(0, -6.2, 2.2, c),
    path(
      'M-5.2 -0.6C-5.6 -4 -3.2 -5.9 0 -5.9S5.6 -4 5.2 -0.6C4.2 -2.6 2 -3.6 0 -3.6S-4.2 -2.6 -5.2 -0.6Z',
      c,
    ),
  ],
};

/** A head of radius 5 around the origin; `look` moves its features. */
export const head = ({
  mouth = 'smile',
  eyes = 'open',
  hair = 'short',
  tint = colours.hair,
  look = [0, 0],
  extra = '',
} = {}) => {
  const [behind, over] = hairs[hair](tint);
  const drawnEyes = {
    open: () => circle(-1.9, -0.3, 0.8, ink) + circle(1.9, -0.3, 0.8, ink),
    closed: () => line('M-2.7 -0.3Q-1.9 0.5 -1.1 -0.3M1.1 -0.3Q1.9 0.5 2.7 -0.3', ink, 0.7),
    happy: () => line('M-2.7 0.1Q-1.9 -1 -1.1 0.1M1.1 0.1Q1.9 -1 2.7 0.1', ink, 0.7),
  }[eyes]();
  return (
    behind + circle(0, 0, 5, skin) + at(...look, 1, drawnEyes + mouths[mouth]()) + over + extra
  );
};

const limb = ([from, bend, to], colour, width) =>
  line(`M${from}L${bend ?? from}L${to}`, colour, width);

/**
 * A whole person around the middle of the head, 28 high: shoulders at 7.5, hips at 15, feet at 23.
 * An arm is a hand or an elbow and a hand, a leg a foot or a knee and a foot; `null` leaves it out.
 */
export const figure = ({
  x = 16,
  y = 6.5,
  size = 1,
  turn = 0,
  shirt = colours.blue,
  trousers = colours.trousers,
  arms = [
    [-5.6, 14],
    [5.6, 14],
  ],
  legs = [
    [-2.2, 22.5],
    [2.2, 22.5],
  ],
  lean = 0,
  behind = '',
  held = '',
  ...face
} = {}) => {
  const ends = (points) => (Array.isArray(points?.[0]) ? points : [undefined, points]);
  const arm = (points, side) => {
    if (!points) return '';
    const [elbow, hand] = ends(points);
    return (
      limb([[3 * side, 7.6], elbow, hand], darker(shirt, 0.18), 2.8) + circle(...hand, 1.75, skin)
    );
  };
  const leg = (points, side) => {
    if (!points) return '';
    const [knee, foot] = ends(points);
    return (
      limb([[1.7 * side + lean, 15], knee, foot], trousers, 3.2) +
      line(`M${foot}l${side * 1.2} 0`, ink, 2.8)
    );
  };
  const body = path(
    `M-4.4 8.2Q-4.4 6 -2 6L2 6Q4.4 6 4.4 8.2L${3.6 + lean} 16L${-3.6 + lean} 16Z`,
    shirt,
  );
  return at(
    x,
    y,
    size,
    behind +
      leg(legs[0], -1) +
      leg(legs[1], 1) +
      body +
      head(face) +
      arm(arms[0], -1) +
      arm(arms[1], 1) +
      held,
    turn,
  );
};

/** Head and shoulders, for what is about the person and not what she does; 16 wide, 15 high. */
export const bust = ({
  x = 16,
  y = 11,
  size = 1.6,
  shirt = colours.blue,
  held = '',
  ...face
} = {}) =>
  at(
    x,
    y,
    size,
    path('M-7 13L-7 10.4Q-7 6 -2.6 6L2.6 6Q7 6 7 10.4L7 13Z', shirt) + head(face) + held,
  );

/** An arrow with a white rim, so that it stands out on any card. */
export const arrow = (from, to, { colour = colours.red, width = 3, bend = 0 } = {}) => {
  const [[x1, y1], [x2, y2]] = [from, to];
  const length = Math.hypot(x2 - x1, y2 - y1);
  const [nx, ny] = [-(y2 - y1) / length, (x2 - x1) / length];
  const middle = [(x1 + x2) / 2 + nx * bend, (y1 + y2) / 2 + ny * bend];
  const way = Math.atan2(y2 - middle[1], x2 - middle[0]);
  const tip = width * 1.25;
  const wing = (turn) => [
    x2 - Math.cos(way + turn) * tip * 1.3,
    y2 - Math.sin(way + turn) * tip * 1.3,
  ];
  const d = `M${from}Q${middle} ${to}M${wing(0.72)}L${to}L${wing(-0.72)}`;
  return line(d, white, width + 1.6) + line(d, colour, width);
};

export const cross = (x = 16, y = 16, size = 32, colour = red) => {
  const r = size * 0.34;
  const d = `M${x - r} ${y - r}L${x + r} ${y + r}M${x + r} ${y - r}L${x - r} ${y + r}`;
  return line(d, white, size * 0.2) + line(d, colour, size * 0.14);
};

export const tick = (x, y, size, colour = colours.green) => {
  const d = `M${x - size * 0.32} ${y}L${x - size * 0.08} ${y + size * 0.26}L${x + size * 0.36} ${y - size * 0.26}`;
  return line(d, white, size * 0.3) + line(d, colour, size * 0.18);
};

/** A thing that stands for whatever is meant. */
export const block = (x, y, size, colour = colours.orange) =>
  box(x - size / 2, y - size / 2, size, size, size * 0.16, colour) +
  box(x - size / 2, y - size / 2, size, size * 0.3, size * 0.16, '#ffffff', { opacity: 0.28 });

export const bubble = (
  body,
  { x = 16, y = 12, rx = 14, ry = 10, tail = [7, 27], colour = white } = {},
) => {
  const d = `M${x - 5} ${y + ry - 3}L${tail}L${x + 3} ${y + ry - 1}Z`;
  return (
    line(d, '#8aa4c8', 1.6) +
    oval(x, y, rx + 0.8, ry + 0.8, '#8aa4c8') +
    path(d, colour) +
    oval(x, y, rx, ry, colour) +
    body
  );
};

export const thought = (body, { x = 17, y = 12, scale = 1 } = {}) => {
  const puffs = [
    [-8, 1, 5.5],
    [-4, -4.5, 5.5],
    [3, -5, 6],
    [8.5, -1, 5.5],
    [6, 4, 5.5],
    [-1, 4.5, 6],
    [-11, 13, 2.2],
    [-13.5, 17, 1.3],
  ];
  const cloud = (grow, c) =>
    puffs
      .map(([px, py, r]) => circle(x + px * scale, y + py * scale, r * scale + grow, c))
      .join('');
  return cloud(0.8, '#8aa4c8') + cloud(0, white) + oval(x, y, 8 * scale, 5 * scale, white) + body;
};
export { at, box, circle, darker, line, oval, path };
