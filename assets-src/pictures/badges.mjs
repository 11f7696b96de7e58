/*
 * Makes 100 medal pictures and a grey set under the same keys, level1 to level100. The tens of a
 * level choose colour, outline and world, and the units choose the emblem, so `medals` and
 * `worlds` must keep the same order. Outlines are computed once at load; a badge is put together
 * only when its `draw` runs.
 */
import { worlds } from './badges/emblems.mjs';
import { circle, darker, gradient, lighter, path, svg } from './draw.mjs';

export const folder = 'src/assets/badges';
export const format = 'webp';

const CENTRE = 60;

/** `radiusAt` gives the distance from the centre for each angle. */
const outline = (radiusAt) => {
  const steps = 180;
  const points = Array.from({ length: steps }, (_, i) => {
    const angle = (2 * Math.PI * i) / steps;
    const r = radiusAt(angle);
    return `${(CENTRE + r * Math.sin(angle)).toFixed(1)} ${(CENTRE - r * Math.cos(angle)).toFixed(1)}`;
  });
  return `M${points.join('L')}Z`;
};

/**
 * Half the angle with the absolute value gives exactly `count` round lobes with sharp notches
 * between them.
 */
const petals = (count, depth) =>
  outline((angle) => 57 - depth + depth * Math.abs(Math.cos((count * angle) / 2)));
const waves = (count, depth) =>
  outline((angle) => 57 - depth / 2 + (depth / 2) * Math.cos(count * angle));
const corners = (count, roundness = 0) =>
  outline((angle) => {
    const sector = (2 * Math.PI) / count;
    // The angle from the nearest corner: with six corners, 350 degrees gives -10.
    const offset = ((angle + sector / 2) % sector) - sector / 2;
    // This is 1 at a corner and cos(30°), about 0.87, halfway along a side of a hexagon, which
    // makes the side straight.
    const straight = Math.cos(sector / 2) / Math.cos(Math.abs(offset) - sector / 2);
    return 57 * Math.min(1, straight * (1 - roundness) + roundness);
  });

/**
 * The radius is 47.5 along the axes and about 56.5 on the diagonals.
 */
const cushion = outline((angle) => 47.5 / (Math.cos(angle) ** 4 + Math.sin(angle) ** 4) ** 0.25);

/** One medal for every ten levels. */
const medals = [
  ['#7fd08a', outline(() => 56)],
  ['#ffb057', petals(8, 9)],
  ['#4db9ef', waves(10, 7)],
  ['#ff8fb4', cushion],
  ['#ffcb47', petals(6, 10)],
  ['#8fb6f5', corners(6, 0.2)],
  ['#3fc2b0', waves(14, 6)],
  ['#ff8d74', corners(8)],
  ['#a98bf2', petals(12, 7)],
  ['#f2b632', waves(20, 8)],
];

const badge = (level) => {
  // Levels start at 1, so level 10 still belongs to world 0 and level 11 opens world 1.
  const world = Math.floor((level - 1) / 10);
  const [color, shape] = medals[world];
  return (
    path(shape, gradient(lighter(color, 0.18), darker(color, 0.06))) +
    circle(CENTRE, CENTRE, 45.5, '#ffffff', { opacity: 0.45 }) +
    circle(CENTRE, CENTRE, 43, gradient(lighter(color, 0.86), lighter(color, 0.6))) +
    `<g transform="translate(${CENTRE} ${CENTRE}) scale(1.02)">${worlds[world][(level - 1) % 10]}</g>`
  );
};

const picture = (draw) => ({
  width: 120,
  height: 120,
  scale: 2,
  draw: () => svg(120, 120, draw()),
});
const levels = Array.from({ length: 100 }, (_, i) => i + 1);
const desaturate = (body) =>
  `<filter id="grey" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values="0"/></filter><g filter="url(#grey)">${body}</g>`;

export const pictures = Object.fromEntries(
  levels.map((level) => [`level${level}`, picture(() => badge(level))]),
);
export const greyPictures = Object.fromEntries(
  levels.map((level) => [`level${level}`, picture(() => desaturate(badge(level)))]),
);
