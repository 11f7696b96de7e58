/*
 * Builds a set of still pictures, each an object with its size, a scale and a `draw` function that
 * returns the SVG string. The bodies are put together from shared pieces while the module loads,
 * and `draw` only wraps the finished body.
 */
import { at, box, circle, clipped, gradient, line, path, svg } from './draw.mjs';
import { cloud, star } from './scenery.mjs';

/**
 * `width` and `height` are also the units in which the body is drawn. `scale` is only passed on
 * and doesn't change the SVG.
 */
const picture = (width, height, scale, body) => ({
  width,
  height,
  scale,
  draw: () => svg(width, height, body),
});

/**
 * Made for a 96 by 96 picture: the disc has its middle at 48, 48 and leaves 6 units free on each
 * side. `body` is painted over it.
 */
const face = (from, to, body) => circle(48, 48, 42, gradient(from, to)) + body;

/**
 * Each box runs from -4, -2.5 to 4, 2.5, so it turns about its own middle.
 */
const confetti = [
  [10, 20, '#ff7fa5', 30],
  [86, 18, '#00adfe', -30],
  [6, 58, '#a58bef', -10],
  [90, 60, '#56d1b4', 20],
  [66, 5, '#ff7fa5', 70],
]
  .map(([x, y, color, turn]) => at(x, y, 1, box(-4, -2.5, 8, 5, 2, color), turn))
  .join('');

/**
 * The window leaves a border of 8 at the top and sides and 24 at the bottom. The name given to
 * `clipped` is made from `turn`, so photos in one picture need different turns; here they are
 * `photo-10` and `photo9`.
 */
const photo = (x, y, turn, from, to, body) =>
  at(
    x,
    y,
    1,
    box(-44, -50, 88, 100, 10, '#ffffff', { stroke: '#e4e4ee', 'stroke-width': 2 }) +
      clipped(
        `photo${turn}`,
        box(-36, -42, 72, 68, 6, '#fff'),
        box(-36, -42, 72, 68, 0, gradient(from, to)) + body,
      ),
    turn,
  );

/**
 * In `party`, the inner shift by -48 brings the middle of the face to 0, 0, so that it shrinks
 * about that point before moving to 48, 52. Its radius drops from 42 to about 35, which makes room
 * for the hat.
 */
export const pictures = {
  /** For a day on which the goal was reached. */
  party: picture(
    96,
    96,
    3,
    at(
      48,
      52,
      0.84,
      at(
        -48,
        -48,
        1,
        face(
          '#ffe680',
          '#ffc933',
          line('M27 45C29 38 37 38 39 45M57 45C59 38 67 38 69 45', '#5a3a1e', 4.5) +
            path('M28 54C32 74 64 74 68 54Z', '#5a3a1e') +
            path('M37 66C42 71 54 71 59 66C54 61 42 61 37 66Z', '#ff7fa5'),
        ),
      ),
    ) +
      at(
        46,
        21,
        0.9,
        path('M-17 12L3 -17L17 12C7 17 -7 17 -17 12Z', gradient('#b18cff', '#8b5cf0')) +
          line('M-9 4C-1 9 7 9 12 4', '#ffe28a', 4) +
          circle(3, -16, 5, '#ff7fa5'),
        8,
      ) +
      confetti,
  ),
  /** For a day without practice. */
  unhappy: picture(
    96,
    96,
    3,
    face(
      '#d6e6f5',
      '#adc8e2',
      circle(34, 44, 5, '#47607c') +
        circle(62, 44, 5, '#47607c') +
        line('M34 67C40 58 56 58 62 67', '#47607c', 5) +
        line('M25 33C29 29 34 28 38 30M71 33C67 29 62 28 58 30', '#47607c', 4),
    ),
  ),
  /** For a sound whose exercises are all done. */
  allDone: picture(
    48,
    48,
    3,
    circle(24, 24, 22, gradient('#5fe07a', '#18bd38')) + line('M14 25L21 32L35 17', '#ffffff', 5),
  ),
  noConnection: picture(
    128,
    96,
    3,
    cloud(64, 48, 0.72, '#bfeaff') +
      circle(96, 70, 18, '#ffffff') +
      circle(96, 70, 15, gradient('#ff9ab5', '#ff638e')) +
      line('M90 64L102 76M102 64L90 76', '#ffffff', 4),
  ),
  noPhotos: picture(
    240,
    160,
    2,
    photo(82, 82, -10, '#d9f3ff', '#a9e0ff', star(0, -8, 20, '#ffd95a')) +
      photo(
        158,
        80,
        9,
        '#ffe9f0',
        '#ffc7d9',
        at(
          0,
          4,
          0.9,
          circle(0, -8, 20, '#ffd9b8') +
            circle(-7, -10, 2.6, '#5a3a1e') +
            circle(7, -10, 2.6, '#5a3a1e') +
            line('M-7 -2C-3 3 3 3 7 -2', '#5a3a1e', 2.6) +
            path('M-26 34C-22 14 22 14 26 34Z', '#a58bef'),
        ),
      ),
  ),
};
