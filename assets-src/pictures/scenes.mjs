/*
 * Builds one wide landscape as an SVG string. The helpers return pieces of markup that are joined
 * with `+`, and later pieces are painted over earlier ones, so the order of the expression is the
 * depth, from sky to foreground. Nothing is drawn until a caller runs `draw`.
 */
import { at, box, circle, darker, gradient, line, oval, path, svg } from './draw.mjs';
import { bush, cloud, flower, hill, roundTree, sun, tree } from './scenery.mjs';

/**
 * Drawn around its own origin, from x -34 to 28, so a scale of 0.62 makes it about 38 wide. Tail
 * and beak come first because the body has to cover their inner ends.
 */
const bird = (x, y, scale, color) =>
  at(
    x,
    y,
    scale,
    path('M-16 2L-34 -4L-30 8Z', darker(color, 0.1)) +
      path('M18 -7L28 -3L18 1Z', '#ffc94d') +
      path('M-22 2C-14 -14 10 -18 18 -6C22 4 10 14 -4 12C-12 11 -18 8 -22 2Z', color) +
      path('M-10 0C-24 -14 -20 -28 -12 -30C0 -26 8 -12 4 0Z', darker(color, 0.12)) +
      circle(11, -5, 2.4, '#37304a'),
  );

export const pictures = {
  natureScene: {
    width: 1024,
    height: 384,
    scale: 2,
    // The stream is painted after the pale hills and before the front ones, which form its banks.
    // At the bottom edge it spans x 590 to 770, and the right front hill, starting at 700, covers
    // the last 70.
    draw: () =>
      svg(
        1024,
        384,
        box(0, 0, 1024, 384, 0, gradient('#a5e2ff', '#eefaff')) +
          sun(842, 74, 34) +
          cloud(120, 74, 0.86) +
          cloud(362, 50, 0.6, '#ffffff', 0.85) +
          cloud(640, 92, 0.94, '#ffffff', 0.95) +
          cloud(952, 128, 0.54, '#ffffff', 0.8) +
          hill('M0 236Q120 150 280 206T560 190T830 196T1024 176V384H0Z', '#b4ead0') +
          hill('M0 262Q180 190 372 246T760 236T1024 226V384H0Z', '#8cdcae') +
          roundTree(226, 236, 0.66, '#6fcf9b') +
          roundTree(264, 240, 0.5, '#7fd8a6') +
          roundTree(700, 246, 0.62, '#6fcf9b') +
          tree(616, 246, 0.56, '#67c892') +
          roundTree(936, 238, 0.6, '#7fd8a6') +
          path(
            'M470 250C520 262 410 286 470 308S640 340 590 384H770C770 340 560 318 556 296S610 262 490 248Z',
            gradient('#c6efff', '#7fd0f7'),
          ) +
          hill('M0 300Q130 246 300 282T470 318Q520 342 560 384H0Z', '#62cc8c') +
          hill('M1024 276Q860 250 740 302T700 384H1024Z', '#62cc8c') +
          tree(92, 306, 1.1, '#4fbf83') +
          tree(906, 300, 1.24, '#4fbf83') +
          bush(178, 312, 0.8, '#49b87b') +
          bush(812, 318, 0.72, '#49b87b') +
          bush(1010, 330, 1, '#49b87b') +
          [
            [40, 348, '#ff9cc1'],
            [244, 346, '#ffd95a'],
            [284, 362, '#ffffff'],
            [382, 356, '#ff9cc1'],
            [840, 356, '#ffffff'],
            [880, 346, '#ff9cc1'],
            [962, 366, '#ffd95a'],
            [132, 364, '#ffffff'],
          ]
            .map(([x, y, color]) => flower(x, y, 0.82, color))
            .join('') +
          bird(470, 120, 0.62, '#ff9f7a') +
          bird(520, 96, 0.46, '#7aa7ff') +
          oval(620, 352, 16, 4, '#ffffff', { opacity: 0.5 }) +
          line('M540 322Q552 318 562 322M660 366Q676 361 688 366', '#ffffff', 3, { opacity: 0.6 }),
      ),
  },
};
