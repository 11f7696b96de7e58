import {
  at,
  box,
  circle,
  clipped,
  darker,
  gradient,
  lighter,
  line,
  oval,
  path,
  soft,
  svg,
  words,
} from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { pieceOutline } from './puzzlePiece.mjs';
import { cloud, flower, heart, hill, star, sun } from './scenery.mjs';
import * as thing from './things.mjs';

export const folder = 'backend/seed/pictures';
const SIDE = 256;

const glow = (x, y, r, color = '#ffffff') =>
  circle(x, y, r, color, { opacity: 0.16 }) + circle(x, y, r * 0.76, color, { opacity: 0.16 });

const game = (color, scene) => ({
  width: SIDE,
  height: SIDE,
  scale: 2,
  draw: () =>
    svg(SIDE, SIDE, box(0, 0, SIDE, SIDE, 0, gradient(lighter(color, 0.32), color)) + scene(color)),
});

const card = (x, y, width, height, color, inside = '', turn = 0) =>
  at(
    x,
    y,
    1,
    box(-width / 2, -height / 2 + 4, width, height, 13, '#2b2350', { opacity: 0.1 }) +
      box(-width / 2, -height / 2, width, height, 13, color) +
      inside,
    turn,
  );

const triangle = (x, y, half, color) =>
  path(`M${x} ${y - half}L${x + half * 1.08} ${y + half * 0.8}H${x - half * 1.08}Z`, color, {
    stroke: color,
    'stroke-width': half * 0.4,
    'stroke-linejoin': 'round',
  });

const pot = (x, y, color, looks) =>
  at(
    x,
    y,
    1,
    path('M-33 -30H33L28 32Q27 40 19 40H-19Q-27 40 -28 32Z', gradient('#ffffff', '#eeeaf5')) +
      oval(0, -30, 34, 10, darker(color, 0.1)) +
      oval(0, -31, 29, 7, color) +
      path(
        'M-33 -29C-32 -14 -26 -16 -24 -4C-22 6 -14 4 -14 -6C-13 -14 -4 -14 -2 -8C0 2 8 0 9 -8C11 -16 30 -12 33 -29C20 -20 -20 -20 -33 -29Z',
        soft(color),
      ) +
      thing.face(0, 11, 0.75, looks),
  );

const emotion = (x, y, r, color, looks) =>
  circle(x, y + 5, r, '#2b2350', { opacity: 0.08 }) +
  circle(x, y, r, soft(color, 0.24)) +
  thing.face(x, y - r * 0.16, r / 34, looks);

const pieces = [
  [38, 46, [0, 1, 1, 0]],
  [126, 134, [1, 0, 0, 1]],
  [38, 134, [-1, -1, 0, 0]],
  [126, 46, [0, 0, -1, -1], 16, -18, 7],
];
const puzzle = (picture) =>
  pieces
    .map(([x, y, sides, dx = 0, dy = 0, turn = 0], i) => {
      const outline = pieceOutline(x, y, 88, sides);
      return `<g transform="translate(${dx} ${dy}) rotate(${turn} ${x + 44} ${y + 44})">${clipped(`piece${i}`, path(outline, '#fff'), picture)}${path(outline, 'none', { stroke: '#ffffff', 'stroke-width': 4, 'stroke-linejoin': 'round' })}</g>`;
    })
    .join('');

const bar = (x, y, height, color) =>
  box(x - 10, y - height / 2, 20, height, 8, soft(color, 0.14)) +
  circle(x, y - height / 2 + 10, 2.6, '#fff') +
  circle(x, y + height / 2 - 10, 2.6, '#fff');

export const pictures = {
  shapesSorting: game(
    '#48c5ff',
    () =>
      glow(128, 96, 108) +
      circle(56, 76, 29, soft('#ff8fb4')) +
      thing.face(56, 72, 0.86) +
      box(100, 26, 56, 56, 13, soft('#ffd34d')) +
      thing.face(128, 50, 0.86, { mouth: 'open' }) +
      triangle(201, 74, 27, '#86dfa5') +
      thing.face(201, 76, 0.74) +
      box(30, 130, 196, 100, 22, soft('#f4b877')) +
      box(30, 130, 196, 26, 13, '#ffd9a8') +
      circle(70, 190, 22, '#b8763f') +
      box(107, 169, 42, 42, 9, '#b8763f') +
      triangle(186, 192, 18, '#b8763f'),
  ),
  colours: game(
    '#ff9cc1',
    () =>
      glow(128, 120, 116) +
      path('M24 62C40 20 96 66 130 38S206 18 232 54', 'none', {
        stroke: '#fff',
        'stroke-width': 20,
        'stroke-linecap': 'round',
        opacity: 0.55,
      }) +
      at(
        190,
        92,
        1,
        box(-7, -66, 14, 76, 7, '#f4b877') +
          box(-10, 4, 20, 16, 4, '#c9c4d8') +
          path('M-11 19H11C14 32 6 42 0 50C-6 42 -14 32 -11 19Z', soft('#7a97fe')),
        30,
      ) +
      pot(66, 178, '#ff6f7d', {}) +
      pot(190, 178, '#3fbdf8', { mouth: 'oh' }) +
      pot(128, 194, '#ffd34d', { mouth: 'open' }),
  ),
  animalSounds: game(
    '#8fdc9f',
    () =>
      box(0, 0, 256, 190, 0, gradient('#b9ecff', '#eafaff')) +
      cloud(52, 44, 0.5) +
      hill('M0 170Q70 132 150 160T256 150V256H0Z', '#7fd694') +
      thing.cow(106, 146, 1.14) +
      [0, 1, 2]
        .map((i) =>
          line(
            `M${178 + i * 15} ${184 - i * 9}Q${190 + i * 18} 200 ${178 + i * 15} ${216 + i * 9}`,
            '#ff9f5a',
            7,
            { opacity: 1 - i * 0.22 },
          ),
        )
        .join('') +
      flower(34, 238, 1.1, '#ffffff') +
      thing.note(216, 82, 0.9, '#8451e4', 10),
  ),
  firstWords: game(
    '#ffab52',
    () =>
      glow(100, 150, 116) +
      at(
        94,
        168,
        1.18,
        person({
          skin: skins.brown,
          hair: hairs.black,
          style: 'buns',
          top: '#7fd6c8',
          mouth: 'open',
          legs: 'none',
          arms: [
            [-44, 118],
            [44, 118],
          ],
        }),
      ) +
      thing.speech(190, 66, 1.12, thing.apple(0, 0, 0.84)),
  ),
  emotions: game(
    '#a98bff',
    () =>
      glow(128, 128, 120) +
      emotion(128, 82, 52, '#ffd95a', { mouth: 'open' }) +
      emotion(70, 176, 44, '#8fc6ff', { mouth: 'sad' }) +
      path('M42 184C36 194 38 201 43 201S50 194 42 184Z', '#ffffff') +
      emotion(186, 176, 44, '#ffa487', { mouth: 'oh' }),
  ),
  counting: game(
    '#7cc8ff',
    () =>
      sun(216, 42, 20) +
      cloud(58, 48, 0.5) +
      hill('M0 172Q128 146 256 172V256H0Z', '#8fdc9f') +
      thing.chick(52, 138, 0.96) +
      thing.chick(128, 130, 0.96, '#ffcf6a') +
      thing.chick(204, 138, 0.96, '#ffe07a') +
      thing.block(52, 208, 52, '#ff7fa5', '1', -4) +
      thing.block(128, 206, 52, '#a550f0', '2') +
      thing.block(204, 208, 52, '#ff9700', '3', 4),
  ),
  puzzles: game(
    '#b78cf5',
    () =>
      glow(128, 128, 124) +
      puzzle(
        box(30, 20, 200, 210, 0, gradient('#a5e2ff', '#dff5ff')) +
          hill('M20 176Q130 150 240 176V240H20Z', '#86dfa5') +
          sun(64, 72, 12) +
          flower(66, 214, 0.9, '#ffffff') +
          flower(192, 212, 0.9, '#ffe07a') +
          thing.butterfly(126, 136, 1.8, '#ff8fb4'),
      ),
  ),
  toothBrushing: game(
    '#5fd3c8',
    () =>
      glow(118, 126, 112) +
      path(
        'M112 60C128 46 186 44 184 104C182 138 170 148 166 186C163 212 144 212 140 188C137 168 133 156 116 156S95 168 92 188C88 212 69 212 66 186C62 148 50 138 48 104C46 44 96 46 112 60Z',
        gradient('#ffffff', '#e3f4f8'),
      ) +
      thing.face(116, 108, 1.5, { mouth: 'open', gap: 17 }) +
      thing.toothbrush(204, 124, 1, '#8451e4', 16) +
      [
        [176, 74, 15],
        [194, 52, 10],
        [160, 50, 9],
        [70, 62, 8],
        [44, 190, 10],
        [216, 226, 9],
      ]
        .map((b) => thing.soapBubble(...b))
        .join(''),
  ),
  matchingShadows: game(
    '#8f9df5',
    () =>
      box(0, 128, 256, 128, 0, '#6f7de0', { opacity: 0.45 }) +
      glow(128, 70, 62) +
      thing.duck(122, 76, 1.02) +
      thing.duck(122, 196, 1.02, '#4c58b8', { plain: true }) +
      star(212, 46, 12) +
      star(40, 40, 9) +
      words('?', 214, 214, 50, '#ffffff', { 'text-anchor': 'middle' }),
  ),
  music: game(
    '#ff9f8a',
    () =>
      glow(128, 128, 122) +
      thing.notes(70, 62, 1.3, '#ffffff', -8) +
      thing.note(190, 60, 1.25, '#ffffff', 12) +
      line('M32 142L224 152M32 206L224 188', '#a9785a', 9) +
      [
        ['#ff6f7d', 108],
        ['#ffab52', 100],
        ['#ffd95a', 92],
        ['#86dfa5', 84],
        ['#5cc6fa', 76],
        ['#9b83f5', 68],
        ['#ff9cc1', 60],
      ]
        .map(([color, height], i) => bar(44 + i * 28, 172, height, color))
        .join('') +
      line('M150 124L206 98', '#fff4e3', 7) +
      circle(148, 126, 12, soft('#ff5f86')),
  ),
  bubbles: game(
    '#6cc9f7',
    () =>
      glow(170, 90, 96) +
      at(
        74,
        160,
        1.1,
        person({
          skin: skins.light,
          hair: hairs.ginger,
          style: 'bob',
          top: '#ffd34d',
          mouth: 'oh',
          legs: 'none',
          arms: [
            [-44, 118],
            [50, 56],
          ],
          bends: [10, 20],
        }),
      ) +
      line('M131 228L147 196', '#ff7fa5', 6) +
      circle(153, 181, 15, 'none', { stroke: '#ff7fa5', 'stroke-width': 5 }) +
      [
        [196, 132, 27],
        [158, 74, 22],
        [216, 62, 31],
        [108, 40, 15],
        [232, 186, 13],
        [176, 28, 10],
      ]
        .map((b, i) => thing.soapBubble(...b, i % 2 ? '#ffd0e2' : '#ffffff'))
        .join(''),
  ),
  memory: game(
    '#c58af5',
    (color) =>
      glow(128, 128, 122) +
      card(76, 80, 84, 100, '#ffffff', thing.butterfly(0, 2, 0.82, '#ff8fb4'), -5) +
      card(180, 80, 84, 100, darker(color, 0.14), star(0, 0, 22, '#e5c8ff'), 4) +
      card(76, 184, 84, 100, darker(color, 0.14), star(0, 0, 22, '#e5c8ff'), 4) +
      card(180, 184, 84, 100, '#ffffff', thing.butterfly(0, 2, 0.82, '#ff8fb4'), -4),
  ),
  letters: game(
    '#5fb4ff',
    () =>
      glow(128, 128, 122) +
      thing.block(78, 182, 92, '#ff7fa5', 'B', -3) +
      thing.block(178, 184, 92, '#49c98b', 'C', 3) +
      thing.block(128, 88, 92, '#ff9f45', 'A', 2) +
      star(212, 66, 13) +
      star(44, 74, 10) +
      heart(48, 112, 0.5, '#ffffff', -10),
  ),
  dailyRoutine: game(
    '#ffc65c',
    () =>
      box(0, 0, 256, 256, 0, gradient('#ffe3a8', '#ffd07a')) +
      box(138, 24, 92, 84, 16, '#ffffff') +
      box(146, 32, 76, 68, 10, gradient('#a5e2ff', '#e6f8ff')) +
      sun(184, 68, 14) +
      line('M184 32V100M146 66H222', '#fff', 5) +
      box(14, 112, 26, 130, 12, soft('#c98d5e')) +
      box(34, 140, 92, 44, 20, '#ffffff') +
      at(
        92,
        126,
        0.92,
        person({
          skin: skins.honey,
          hair: hairs.dark,
          style: 'tuft',
          top: '#86dfa5',
          eyes: 'happy',
          mouth: 'open',
          legs: 'none',
          arms: [
            [-62, -6],
            [62, -6],
          ],
          bends: [14, 14],
        }),
      ) +
      path('M30 190Q90 168 150 184T256 186V256H30Z', soft('#7a97fe')) +
      path('M30 190Q90 168 150 184T256 186V206Q196 200 150 204T30 210Z', '#c9d5ff') +
      star(80, 232, 8, '#ffe07a') +
      star(136, 228, 8, '#ffe07a', 12) +
      star(196, 232, 8, '#ffe07a'),
  ),
  opposites: game(
    '#7fd8b4',
    () =>
      path('M0 0H256V20L20 256H0Z', '#ffffff', { opacity: 0.14 }) +
      thing.elephant(114, 106, 1.16) +
      thing.mouse(204, 212, 0.72) +
      oval(204, 242, 26, 4, '#2b2350', { opacity: 0.1 }),
  ),
  firstTouch: game(
    '#5fcf8f',
    () =>
      [96, 70, 46]
        .map((r, i) => circle(122, 108, r, '#ffffff', { opacity: 0.2 + i * 0.12 }))
        .join('') +
      star(122, 106, 40) +
      thing.face(122, 104, 1.2, { mouth: 'open', gap: 13 }) +
      at(
        164,
        186,
        1.5,
        path(
          'M-8 -34C-8 -46 8 -46 8 -34V-6L30 0C38 2 42 8 40 16L34 40C32 48 28 52 20 52H0C-8 52 -12 50 -16 44L-34 18C-40 8 -28 0 -20 8L-8 18Z',
          soft(skins.honey),
        ) +
          box(-14, 46, 50, 40, 8, soft('#ffd34d')) +
          oval(0, -36, 5, 6, '#ffffff', { opacity: 0.5 }),
        -18,
      ) +
      thing.soapBubble(44, 44, 20) +
      thing.soapBubble(212, 50, 14) +
      thing.soapBubble(36, 196, 13),
  ),
  talkingBoard: game(
    '#3fc1c9',
    () =>
      glow(128, 128, 120) +
      box(34, 40, 188, 176, 26, '#2b2350', { opacity: 0.12 }) +
      box(34, 32, 188, 176, 26, '#ffffff') +
      [
        ['#ffe1e6', thing.apple(0, 2, 0.86)],
        ['#dff3ff', thing.duck(-2, 6, 0.52)],
        ['#fff1c9', heart(0, 2, 1.3)],
        ['#e2f7e4', thing.car(0, 10, 0.66)],
      ]
        .map(([color, inside], i) => {
          const [x, y] = [82 + (i % 2) * 92, 78 + Math.floor(i / 2) * 84];
          return box(x - 40, y - 36, 80, 74, 16, color) + at(x, y, 1, inside);
        })
        .join('') +
      at(
        204,
        212,
        1,
        path(
          'M-34 -2C-34 -24 -18 -30 2 -30S36 -22 36 -2S20 22 0 22C-4 22 -8 22 -12 21L-30 32L-25 15C-31 10 -34 4 -34 -2Z',
          soft('#ff9700'),
        ) + line('M-12 -12V4M0 -18V10M12 -12V4', '#ffffff', 6),
      ),
  ),
  makeAFace: game(
    '#f58fb8',
    () =>
      glow(128, 116, 116) +
      box(98, 196, 60, 40, 10, soft('#b97c4b')) +
      oval(128, 238, 62, 10, darker('#b97c4b', 0.1)) +
      oval(128, 112, 92, 98, soft('#dfa466')) +
      clipped(
        'mirror',
        oval(128, 112, 78, 84, '#fff'),
        box(0, 0, 256, 256, 0, gradient('#e9fbff', '#a8e0f8')) +
          at(
            128,
            118,
            1.14,
            person({
              skin: skins.brown,
              hair: hairs.black,
              style: 'curly',
              top: '#ffd34d',
              eyeSize: 1.3,
              mouth: 'oh',
              legs: 'none',
              arms: [
                [-40, 26],
                [40, 26],
              ],
              bends: [24, 24],
            }),
          ) +
          path('M40 60L90 20H120L44 100Z', '#ffffff', { opacity: 0.3 }),
      ) +
      star(222, 52, 12) +
      star(32, 196, 10),
  ),
};
