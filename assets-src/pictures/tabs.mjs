/*
 * Builds small icons in one colour, each with its size, scale and a `draw` function that returns
 * the SVG string.
 */
import { box, circle, line, path, svg } from './draw.mjs';

const INK = '#3e3e3e';
/**
 * Bodies are drawn on a 24 by 24 grid with the middle at 12, 12. The gear turns one tooth in steps
 * of 45 degrees about that point, and the teeth reach into the ring so that no gap shows.
 */
const icon = (body, size = 24) => ({
  width: size,
  height: size,
  scale: 4,
  draw: () => svg(size, size, body),
});

// The icons have a single colour, since the screens tint them.
export const pictures = {
  tabGames: icon(
    `<path fill-rule="evenodd" fill="${INK}" d="M7.5 5.5H16.5C20.5 5.5 22 10 22.5 15C22.8 18.5 19.5 20 17.3 17.5L15.5 15.5H8.5L6.7 17.5C4.5 20 1.2 18.5 1.5 15C2 10 3.5 5.5 7.5 5.5ZM7.2 8.3V9.8H5.7V11.5H7.2V13H8.9V11.5H10.4V9.8H8.9V8.3ZM14.9 12.9A1.25 1.25 0 1 0 14.9 10.4A1.25 1.25 0 1 0 14.9 12.9ZM17.6 10.6A1.25 1.25 0 1 0 17.6 8.1A1.25 1.25 0 1 0 17.6 10.6Z"/>`,
  ),
  tabSettings: icon(
    Array.from(
      { length: 8 },
      (_, i) => `<g transform="rotate(${i * 45} 12 12)">${box(10.1, 1.6, 3.8, 5, 1.7, INK)}</g>`,
    ).join('') + circle(12, 12, 5.7, 'none', { stroke: INK, 'stroke-width': 4.2 }),
  ),
  close: icon(line('M5.5 5.5L18.5 18.5M18.5 5.5L5.5 18.5', INK, 3)),
  keypadDelete: {
    width: 36,
    height: 28,
    scale: 4,
    // This icon isn't square, so it can't use `icon`, which takes one size for both sides.
    draw: () =>
      svg(
        36,
        28,
        path(
          'M12.5 3H29Q34 3 34 8V20Q34 25 29 25H12.5Q10 25 8.4 23.2L2.6 16.4Q.6 14 2.6 11.6L8.4 4.8Q10 3 12.5 3Z',
          'none',
          { stroke: INK, 'stroke-width': 2.8 },
        ) + line('M16.5 9.5L25.5 18.5M25.5 9.5L16.5 18.5', INK, 2.8),
      ),
  },
};
