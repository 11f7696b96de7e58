import { createRequire } from 'node:module';
import { at, box, circle, darker, line, oval, path } from '../pictures/draw.mjs';

/** The emoji are 32 by 32, like all symbols. */
const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json');

/** Replaces each `<use>` element with the path that it refers to. */
const inlineReferences = (body) => {
  const outlines = new Map(
    [...body.matchAll(/<path id="([^"]+)"([^>]*)\/>/g)].map(([, id, rest]) => [id, rest]),
  );
  return body
    .replace(/<defs>.*?<\/defs>/g, '')
    .replace(
      /<use ([^>]*?)href="#([^"]+)"([^>]*?)\/>/g,
      (_, attributesBefore, id, attributesAfter) =>
        `<path ${attributesBefore}${attributesAfter}${outlines.get(id)}/>`,
    );
};

export const emoji = (name, x = 0, y = 0, size = 32, { turn = 0, flip = false } = {}) => {
  if (!icons[name]) throw new Error(`There is no emoji "${name}".`);
  const scale = size / 32;
  const body = at(-16, -16, 1, inlineReferences(icons[name].body));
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
  grey: '#9b9b9b',
  light: '#d3d3d3',
  white: '#ffffff',
  hair: '#7d4533',
  trousers: '#5b6fb8',
  shoe: '#9a5b3c',
  dark: '#5f4438',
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
  bald: (c) => [
    '',
    path(
      'M-5.1 0.6C-5.7 -1.6 -5 -3.2 -4 -3.4C-3.8 -2 -4.2 -0.6 -5.1 0.6ZM5.1 0.6C5.7 -1.6 5 -3.2 4 -3.4C3.8 -2 4.2 -0.6 5.1 0.6Z',
      c,
    ),
  ],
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

export const worn = {
  glasses:
    circle(-2, -0.3, 1.6, 'none', { stroke: '#4a5a8a', 'stroke-width': 0.6 }) +
    circle(2, -0.3, 1.6, 'none', { stroke: '#4a5a8a', 'stroke-width': 0.6 }),
  moustache: (c) => path('M0 1.2Q1.6 0.4 3.2 1.8Q1.6 2.6 0 2Q-1.6 2.6 -3.2 1.8Q-1.6 0.4 0 1.2Z', c),
  beard: (c) =>
    path('M-4.9 1.2Q-4.6 5.6 0 5.7T4.9 1.2Q3.9 2.6 2.6 2.1Q0 1.1 -2.6 2.1Q-3.9 2.6 -4.9 1.2Z', c) +
    line('M-1.4 3.1Q0 4.1 1.4 3.1', white, 0.8),
};

const NECK = 'M-1.7 3L1.7 3L1.7 7L-1.7 7Z';

/** A head with a radius of 5 around the origin. `look` moves its eyes and mouth. */
export const head = ({
  mouth = 'smile',
  eyes = 'open',
  hair = 'short',
  tint = colours.hair,
  look = [0, 0],
  neck = false,
  extra = '',
} = {}) => {
  const [behind, front] = hairs[hair](tint);
  const drawnEyes = {
    open: () => circle(-1.9, -0.3, 0.8, ink) + circle(1.9, -0.3, 0.8, ink),
    closed: () => line('M-2.7 -0.3Q-1.9 0.5 -1.1 -0.3M1.1 -0.3Q1.9 0.5 2.7 -0.3', ink, 0.7),
    none: () => '',
    wide: () =>
      circle(-2, -0.4, 1.5, white) +
      circle(2, -0.4, 1.5, white) +
      circle(-2, -0.4, 0.7, ink) +
      circle(2, -0.4, 0.7, ink),
    happy: () => line('M-2.7 0.1Q-1.9 -1 -1.1 0.1M1.1 0.1Q1.9 -1 2.7 0.1', ink, 0.7),
  }[eyes]();
  return (
    behind +
    path(`M-5 0A5 5 0 1 1 5 0A5 5 0 1 1 -5 0Z${neck ? NECK : ''}`, skin) +
    at(...look, 1, drawnEyes + mouths[mouth]()) +
    front +
    extra
  );
};

const limb = ([from, bend, to], colour, width) =>
  line(`M${from}L${bend ?? from}L${to}`, colour, width);

/**
 * A whole person, 28 high. The origin is the middle of the head; the shoulders are at y = 7.5, the
 * hips at 15 and the feet at 23. Give an arm as the position of the hand, or of elbow and hand; a
 * leg as that of the foot, or of knee and foot. `null` omits it.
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
  const jointAndEnd = (points) => (Array.isArray(points?.[0]) ? points : [undefined, points]);
  const arm = (points, side) => {
    if (!points) return '';
    const [elbow, hand] = jointAndEnd(points);
    return (
      limb([[3 * side, 7.6], elbow, hand], darker(shirt, 0.18), 2.8) + circle(...hand, 1.75, skin)
    );
  };
  const leg = (points, side) => {
    if (!points) return '';
    const [knee, foot] = jointAndEnd(points);
    return (
      limb([[1.7 * side + lean, 15], knee, foot], trousers, 3.2) +
      line(`M${foot}l${side * 1.2} 0`, colours.shoe, 2.8)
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
      head({ neck: true, ...face }) +
      arm(arms[0], -1) +
      arm(arms[1], 1) +
      held,
    turn,
  );
};

/** Head and shoulders, for symbols about a person and not about an action; 16 wide, 15 high. */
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
    path('M-7 13L-7 10.4Q-7 6 -2.6 6L2.6 6Q7 6 7 10.4L7 13Z', shirt) +
      head({ neck: true, ...face }) +
      held,
  );

/** An arrow with a white rim, so that it stands out on any card. */
export const arrow = (from, to, { colour = colours.red, width = 3, bend = 0 } = {}) => {
  const [[x1, y1], [x2, y2]] = [from, to];
  const length = Math.hypot(x2 - x1, y2 - y1);
  const [nx, ny] = [-(y2 - y1) / length, (x2 - x1) / length];
  const middle = [(x1 + x2) / 2 + nx * bend, (y1 + y2) / 2 + ny * bend];
  const angle = Math.atan2(y2 - middle[1], x2 - middle[0]);
  const tip = width * 1.25;
  const wing = (turn) => [
    x2 - Math.cos(angle + turn) * tip * 1.3,
    y2 - Math.sin(angle + turn) * tip * 1.3,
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

/** Poses of a `figure`. */
export const poses = {
  half: { legs: [null, null] },
  walk: {
    arms: [
      [-5.6, 13],
      [5.8, 12.4],
    ],
    legs: [
      [
        [-2.8, 18.6],
        [-5.6, 22.2],
      ],
      [
        [4.2, 18.2],
        [4.6, 22.5],
      ],
    ],
  },
  run: {
    arms: [
      [
        [-6.4, 10.6],
        [-7.8, 6.6],
      ],
      [
        [5.4, 12],
        [9, 9.6],
      ],
    ],
    legs: [
      [
        [-3.4, 18.6],
        [-8.6, 18.2],
      ],
      [
        [6, 16.8],
        [6.6, 22],
      ],
    ],
  },
  /** Sits on a chair and faces to the right. */
  sit: {
    legs: [
      [
        [6, 15.4],
        [6.2, 22],
      ],
      [
        [7, 16],
        [7.4, 22.5],
      ],
    ],
  },
  /** Sits on the ground and faces to the right. */
  floor: {
    legs: [
      [
        [5, 14],
        [9.5, 16.2],
      ],
      [
        [6, 15.4],
        [11, 16.6],
      ],
    ],
  },
};

export const ball = (x, y, r) =>
  circle(x, y, r, red) +
  path(
    `M${x - r * 0.94} ${y - r * 0.34}Q${x} ${y - r * 0.05} ${x + r * 0.94} ${y - r * 0.34}A${r} ${r} 0 0 1 ${x + r * 0.94} ${y + r * 0.34}Q${x} ${y + r * 0.62} ${x - r * 0.94} ${y + r * 0.34}A${r} ${r} 0 0 1 ${x - r * 0.94} ${y - r * 0.34}Z`,
    '#ffe14d',
  ) +
  circle(x - r * 0.35, y - r * 0.6, r * 0.16, white);

/** An open box, seen from the front. Draw objects inside it or behind it first. */
export const crate = (x, y, width, height, colour = '#4f9be8') =>
  box(x, y, width, height, 1.6, colour) +
  box(x - 1, y, width + 2, height * 0.26, 1.2, darker(colour, 0.25));

export const question = (x = 20, y = 0, size = 14) => emoji('red-question-mark', x, y, size);

export const plus = (x, y, size, colour = colours.green) => {
  const d = `M${x - size / 2} ${y}L${x + size / 2} ${y}M${x} ${y - size / 2}L${x} ${y + size / 2}`;
  return line(d, white, size * 0.5) + line(d, colour, size * 0.32);
};
export const equals = (x, y, size, colour = colours.blue) => {
  const d = `M${x - size / 2} ${y - size * 0.22}l${size} 0M${x - size / 2} ${y + size * 0.22}l${size} 0`;
  return line(d, white, size * 0.42) + line(d, colour, size * 0.26);
};

export const heart = (x, y, size) => emoji('red-heart', x - size / 2, y - size / 2, size);
export const exclamation = (x = 20, y = 0, size = 14) => emoji('red-exclamation-mark', x, y, size);

/** A map pin whose tip is at x and y. */
export const pin = (x, y, size, colour = red) =>
  at(
    x,
    y,
    size / 20,
    path('M0 0Q-7.4 -8.6 -7.4 -13.2A7.4 7.4 0 0 1 7.4 -13.2Q7.4 -8.6 0 0Z', colour, {
      stroke: white,
      'stroke-width': 1,
    }) + circle(0, -13, 3, white),
  );

/** Highlights one object among others. */
export const ring = (x, y, r, colour = red) =>
  circle(x, y, r, 'none', { stroke: white, 'stroke-width': 3.4 }) +
  circle(x, y, r, 'none', { stroke: colour, 'stroke-width': 2 });

export const glass = (x, y, height, colour, { level = 0.78, straw } = {}) => {
  const w = height * 0.36;
  const side = (share) => w * (0.74 + 0.26 * share);
  const top = y + height * (1 - level);
  return (
    (straw
      ? line(
          `M${x} ${y + height * 0.8}L${x + w * 0.5} ${y - height * 0.2}L${x + w * 1.1} ${y - height * 0.28}`,
          straw,
          height * 0.07,
        )
      : '') +
    path(
      `M${x - w} ${y}L${x + w} ${y}L${x + w * 0.74} ${y + height}L${x - w * 0.74} ${y + height}Z`,
      '#e3f1fc',
      { stroke: '#86b4da', 'stroke-width': 1.3, 'stroke-linejoin': 'round' },
    ) +
    (colour
      ? path(
          `M${x - side(level)} ${top}L${x + side(level)} ${top}L${x + w * 0.74} ${y + height}L${x - w * 0.74} ${y + height}Z`,
          colour,
        )
      : '')
  );
};

export const plate = (x, y, r, body = '') =>
  oval(x, y, r, r * 0.42, '#9fb4cf') +
  oval(x, y - 0.8, r, r * 0.42, white) +
  oval(x, y - 0.8, r * 0.66, r * 0.26, '#dfe8f3') +
  body;

/** Rays around a spot that hurts. */
export const pain = (x, y, r = 5, colour = red) =>
  [0, 45, 90, 135, 180, 225, 270, 315]
    .map((turn) => at(x, y, 1, line(`M0 ${-r * 0.62}L0 ${-r}`, colour, r * 0.26), turn))
    .join('');

/** A block, which stands for any object. */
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
