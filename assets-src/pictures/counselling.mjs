import { box, circle, gradient, line, path, svg } from './draw.mjs';
import { heart } from './scenery.mjs';

const bubble = (x, y, width, height, fill) =>
  box(x, y, width, height, height / 2.4, fill) +
  path(
    `M${x + width * 0.2} ${y + height - 6}L${x + width * 0.14} ${y + height + 14}L${x + width * 0.46} ${y + height - 2}Z`,
    fill,
  );

export const pictures = {
  counselling: {
    width: 128,
    height: 128,
    scale: 3,
    draw: () =>
      svg(
        128,
        128,
        circle(64, 64, 64, gradient('#7fd0f7', '#3eafe4')) +
          bubble(46, 26, 56, 42, '#ffd34d') +
          bubble(24, 46, 66, 46, '#ffffff') +
          heart(57, 69, 1),
      ),
  },
  messenger: {
    width: 28,
    height: 28,
    scale: 4,
    draw: () =>
      svg(
        28,
        28,
        box(0, 0, 28, 28, 8, gradient('#5cc6fa', '#2f8fd8')) +
          bubble(5, 6, 18, 12, '#ffffff').replace(/<path[^>]*>/, '') +
          path('M8 16L7 22L14 17Z', '#ffffff') +
          line('M10 12H18', '#3eafe4', 2),
      ),
  },
};
