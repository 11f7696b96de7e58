import { box, circle, line, path, svg } from '../../assets-src/pictures/draw.mjs';
import { cloud, star as drawStar } from '../../assets-src/pictures/scenery.mjs';

const centredIcon = (body: string) =>
  svg(100, 100, body).replace('viewBox="0 0 100 100"', 'viewBox="-50 -50 100 100"');

const white = '#ffffff';

/** The game runner's buttons have icons because many children can't read yet. */
export const icons = {
  pause: centredIcon(box(-20, -24, 14, 48, 6, white) + box(6, -24, 14, 48, 6, white)),
  play: centredIcon(path('M-16 -27Q-16 -34 -9 -31L27 -6Q34 0 27 6L-9 31Q-16 34 -16 27Z', white)),
  home: centredIcon(
    path(
      'M0 -36L38 -4Q40 2 33 2H28V26Q28 32 22 32H8V12H-8V32H-22Q-28 32 -28 26V2H-33Q-40 2 -38 -4Z',
      white,
    ),
  ),
  again: centredIcon(line('M24 -14A28 28 0 1 0 28 6', white, 11) + path('M36 -34V-4H8Z', white)),
  settings: centredIcon(
    Array.from(
      { length: 8 },
      (_, i) => `<g transform="rotate(${i * 45})">${box(-7, -36, 14, 20, 5, white)}</g>`,
    ).join('') +
      circle(0, 0, 25, white) +
      circle(0, 0, 10, '#8f7cf5'),
  ),
  star: centredIcon(drawStar(0, 0, 42)),
  cloud: centredIcon(cloud(0, 0, 0.5)),
};
