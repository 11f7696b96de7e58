import { box, circle, gradient, line, path, svg } from './draw.mjs';
import { star } from './scenery.mjs';

const picture = (width, height, scale, body) => ({
  width,
  height,
  scale,
  draw: () => svg(width, height, body),
});
const INK = '#ffffff';

/** The screens tint `childFamily`, `modePath` and `modeCategories`. */
export const pictures = {
  childPlay: picture(
    48,
    48,
    3,
    circle(24, 24, 23, '#ffffff') +
      circle(24, 24, 19.5, gradient('#ffd84d', '#ffb52e')) +
      path('M19 15.5L34 24L19 32.5Z', '#ffffff', {
        stroke: '#ffffff',
        'stroke-width': 4,
        'stroke-linejoin': 'round',
      }),
  ),
  childBack: picture(64, 64, 3, line('M37 18L22 32L37 46', INK, 8)),
  yellowStar: picture(32, 32, 3, star(16, 17, 12.4, '#ffc93c')),
  greyStar: picture(32, 32, 3, star(16, 17, 12.4, '#cacbce')),
  childFamily: picture(
    32,
    32,
    3,
    circle(11, 8.5, 4.7, INK) +
      circle(22, 10, 4, INK) +
      path('M2.5 27C2.5 11 19.5 11 19.5 27Q19.5 28.5 18 28.500H4Q2.5 28.5 2.5 27Z', INK) +
      path('M21.5 28.500Q22.4 22 18.8 17.700C26 13.5 30 20 29.5 27Q29.4 28.5 28 28.500Z', INK),
  ),
  modePath: picture(
    48,
    30,
    3,
    line('M7 24C22 28 20 14 28 14S36 8 41 7', INK, 4, { 'stroke-dasharray': '0.1 7' }) +
      circle(7, 23, 5.5, INK) +
      path(
        'M40 1C45 1 47.5 4.5 47 8C46.5 12 42 15 40 17C38 15 33.5 12 33 8C32.5 4.5 35 1 40 1Z',
        INK,
      ),
  ),
  modeCategories: picture(
    48,
    30,
    3,
    box(1, 5, 13, 20, 4, INK, { opacity: 0.7 }) +
      box(34, 5, 13, 20, 4, INK, { opacity: 0.7 }) +
      box(12.5, 1, 23, 28, 5.5, INK),
  ),
};
