import { at, box, gradient, path, soft, svg, words } from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { cloud, flower, star, sun } from './scenery.mjs';
import * as thing from './things.mjs';

export const folder = 'backend/seed/pictures';

const block = (x, y, letter, color, turn) =>
  at(
    x,
    y,
    1,
    box(-26, -26, 52, 52, 12, soft(color)) +
      box(-18, -18, 36, 36, 8, '#ffffff') +
      words(letter, 0, 10, 28, color, { 'text-anchor': 'middle' }),
    turn,
  );

export const pictures = {
  /** Has no rectangular background, since tablets show white space beside it. */
  wordsAndNumbers: {
    width: 480,
    height: 236,
    scale: 2,
    draw: () =>
      svg(
        480,
        236,
        path(
          'M24 168C-6 96 66 22 152 34C214 42 246 6 318 14C414 24 486 92 460 164C442 214 60 222 24 168Z',
          gradient('#d9f3ff', '#bfe8ff'),
        ) +
          sun(392, 62, 20) +
          cloud(104, 74, 0.6) +
          path('M14 176C120 140 360 140 466 176C440 226 40 226 14 176Z', soft('#8ddb9c')) +
          thing.apple(352, 160, 1.1) +
          thing.apple(396, 170, 0.9) +
          block(74, 166, 'A', '#ff8f3a', -8) +
          block(132, 176, 'B', '#a550f0', 5) +
          block(102, 118, '1', '#ff638e', 6) +
          block(304, 178, '2', '#00adfe', -6) +
          at(
            222,
            104,
            0.92,
            person({
              skin: skins.peach,
              hair: hairs.brown,
              top: '#ffcf4d',
              mouth: 'open',
              legs: 'none',
            }),
          ) +
          flower(436, 184, 0.7) +
          star(300, 60, 10, '#ffffff') +
          star(176, 62, 8, '#ffffff'),
      ),
  },
};
