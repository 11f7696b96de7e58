import { at, box, circle, gradient, lighter, line, oval, path, soft, svg, words } from './draw.mjs';
import { cloud, heart, hill, roundTree, star, sun } from './scenery.mjs';
import * as thing from './things.mjs';

export const folder = 'backend/seed/pictures';

const category = (color, scene) => ({
  width: 256,
  height: 256,
  scale: 2,
  draw: () =>
    svg(
      256,
      256,
      box(0, 0, 256, 256, 0, gradient(lighter(color, 0.42), lighter(color, 0.12))) +
        circle(128, 132, 108, '#ffffff', { opacity: 0.2 }) +
        scene(),
    ),
});

const triangle = (color) =>
  path('M0 -30L36 30H-36Z', soft(color), {
    stroke: color,
    'stroke-width': 14,
    'stroke-linejoin': 'round',
  });

export const pictures = {
  categoryBasicSkills: category(
    '#00adfe',
    () =>
      box(70, 156, 116, 62, 16, soft('#ff8fb4')) +
      thing.face(128, 182, 1.1) +
      circle(128, 118, 36, soft('#ffd34d')) +
      thing.face(128, 114, 0.96, { mouth: 'open' }) +
      at(128, 56, 0.72, triangle('#86dfa5')) +
      star(48, 74, 12, '#ffffff') +
      star(210, 96, 15, '#ffffff', 12),
  ),
  categoryVocabulary: category(
    '#ff9700',
    () =>
      path(
        'M128 116C104 96 66 92 34 100V206C66 198 104 202 128 220C152 202 190 198 222 206V100C190 92 152 96 128 116Z',
        '#ff6f7d',
      ) +
      path(
        'M128 112C106 94 72 90 44 96V194C72 190 106 194 128 210C150 194 184 190 212 196V96C184 90 150 94 128 112Z',
        gradient('#ffffff', '#fdf1e2'),
      ) +
      line('M128 114V208', '#ecd9c2', 4) +
      thing.apple(86, 142, 0.86) +
      words('Aa', 170, 160, 42, '#ff9700', { 'text-anchor': 'middle' }) +
      thing.speech(128, 52, 0.74, heart(0, 2, 0.92)),
  ),
  categoryDailyLife: category(
    '#49d769',
    () =>
      sun(206, 58, 20) +
      cloud(56, 62, 0.5) +
      hill('M0 206Q128 174 256 206V256H0Z', '#7fd694') +
      roundTree(216, 208, 0.8) +
      box(66, 116, 118, 98, 12, gradient('#ffffff', '#fff1df')) +
      path('M125 58L196 120H54Z', soft('#ff8f7a'), {
        stroke: '#ff8f7a',
        'stroke-width': 13,
        'stroke-linejoin': 'round',
      }) +
      thing.face(125, 138, 1.1, { mouth: 'none', gap: 24 }) +
      path('M108 214V184Q108 166 125 166T142 184V214Z', soft('#7a97fe')) +
      circle(136, 192, 3, '#ffe07a'),
  ),
  categoryAttentionMemory: category(
    '#a550f0',
    () =>
      path(
        'M128 44C184 44 200 84 198 138C196 190 172 216 128 216S60 190 58 138C56 84 72 44 128 44Z',
        soft('#a98bff'),
      ) +
      path(
        'M64 74C56 54 58 36 66 32C78 42 92 48 108 48ZM192 74C200 54 198 36 190 32C178 42 164 48 148 48Z',
        soft('#9173ee'),
      ) +
      oval(128, 172, 42, 36, '#efe6ff') +
      [
        [110, 160],
        [128, 160],
        [146, 160],
        [119, 174],
        [137, 174],
        [128, 188],
      ]
        .map(([x, y]) => line(`M${x - 6} ${y}Q${x} ${y + 7} ${x + 6} ${y}`, '#b9a2f2', 3))
        .join('') +
      [-1, 1]
        .map(
          (side) =>
            circle(128 + side * 30, 104, 31, '#ffffff') +
            circle(128 + side * 28, 105, 15, '#37304a') +
            circle(128 + side * 28 - 5, 99, 5.5, '#ffffff') +
            circle(128 + side * 28 + 4, 111, 2.5, '#ffffff'),
        )
        .join('') +
      path('M118 120Q128 112 138 120Q136 136 128 140Q120 136 118 120Z', soft('#ffb347')) +
      path(
        'M60 132C42 146 44 182 62 194C72 178 72 152 66 134ZM196 132C214 146 212 182 194 194C184 178 184 152 190 134Z',
        soft('#8563e6'),
      ) +
      oval(108, 217, 13, 7, '#ffb347') +
      oval(148, 217, 13, 7, '#ffb347') +
      star(222, 62, 12, '#ffe07a') +
      star(34, 92, 9, '#ffe07a'),
  ),
  categoryNumbersLetters: category(
    '#ff638e',
    () =>
      thing.block(84, 164, 96, '#5cc6fa', '1', -6) +
      thing.block(178, 168, 84, '#ffab52', 'B', 6) +
      thing.block(134, 78, 76, '#8f7cf5', 'A', 3) +
      star(212, 90, 12) +
      star(52, 74, 10, '#ffffff'),
  ),
  categoryMusic: category(
    '#14b8a6',
    () =>
      thing.notes(62, 64, 1.2, '#ffffff', -8) +
      thing.note(204, 66, 1.1, '#ffffff', 10) +
      path('M62 124H194V194Q194 222 128 222T62 194Z', soft('#ff7d8f')) +
      line('M64 140L84 200L106 146L128 208L150 146L172 200L192 140', '#ffe3a0', 6) +
      oval(128, 124, 67, 23, '#ffe3a0') +
      oval(128, 122, 59, 18, gradient('#ffffff', '#fff3df')) +
      line('M92 116L42 104M162 114L214 112', '#f4b877', 8) +
      circle(98, 117, 10, soft('#8451e4')) +
      circle(156, 114, 10, soft('#8451e4')) +
      thing.face(128, 164, 1.15, { mouth: 'open' }),
  ),
};
