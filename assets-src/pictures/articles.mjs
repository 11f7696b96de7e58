import {
  at,
  box,
  circle,
  darker,
  gradient,
  lighter,
  line,
  oval,
  path,
  soft,
  svg,
} from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { cloud, flower, heart, hill, roundTree, shadow, star, sun } from './scenery.mjs';
import * as thing from './things.mjs';

export const folder = 'backend/seed/pictures';

const cover = (color, scene) => ({
  width: 512,
  height: 320,
  scale: 2,
  draw: () => svg(512, 320, scene(color)),
});

const room = (wall, floor) =>
  box(0, 0, 512, 250, 0, gradient(lighter(wall, 0.4), wall)) +
  box(0, 242, 512, 78, 0, gradient(lighter(floor, 0.2), floor)) +
  box(0, 238, 512, 7, 0, lighter(wall, 0.65));
const rug = (x, y, rx, color) =>
  oval(x, y, rx, rx * 0.17, color) + oval(x, y, rx * 0.84, rx * 0.135, lighter(color, 0.25));
const plant = (x, y, scale) =>
  at(
    x,
    y,
    scale,
    [-34, -12, 12, 34]
      .map(
        (turn) =>
          `<g transform="translate(0 -26) rotate(${turn})">${path('M0 4C-13 -14 -10 -42 0 -54C10 -42 13 -14 0 4Z', soft(turn % 4 ? '#6fcf9b' : '#58bd8c'))}</g>`,
      )
      .join('') + path('M-19 -28H19L15 0Q14 4 10 4H-10Q-14 4 -15 0Z', soft('#ffab7d')),
  );
const frame = (x, y, width, height, inside) =>
  box(x, y, width, height, 12, '#ffffff') +
  box(x + 6, y + 6, width - 12, height - 12, 8, gradient('#bfeaff', '#eefaff')) +
  at(x + width / 2, y + height / 2, 1, inside);
const windowAt = (x, y) =>
  box(x, y, 104, 108, 16, '#ffffff') +
  box(x + 8, y + 8, 88, 92, 10, gradient('#a5e2ff', '#e9f9ff')) +
  cloud(x + 58, y + 44, 0.34) +
  line(`M${x + 52} ${y + 8}V${y + 100}M${x + 8} ${y + 54}H${x + 96}`, '#ffffff', 5);

const scheduleCard = (x, y, color, inside) =>
  box(x - 33, y - 36, 66, 80, 12, '#2b2350', { opacity: 0.08 }) +
  box(x - 33, y - 40, 66, 80, 12, '#ffffff') +
  box(x - 27, y - 34, 54, 56, 8, lighter(color, 0.45)) +
  at(x, y - 6, 1, inside) +
  box(x - 16, y + 27, 32, 6, 3, color);

export const pictures = {
  brushingTeethInSmallSteps: cover(
    '#8fdcd6',
    () =>
      room('#a8e6e0', '#8ccbd8') +
      Array.from({ length: 8 }, (_, i) =>
        line(`M${i * 73} 170V238`, '#ffffff', 2, { opacity: 0.35 }),
      ).join('') +
      line('M0 170H512M0 204H512', '#ffffff', 2, { opacity: 0.35 }) +
      box(130, 22, 252, 142, 30, '#ffffff') +
      box(140, 32, 232, 122, 22, gradient('#d6f3fb', '#f4fdff')) +
      line('M168 128L214 50M190 136L244 46', '#ffffff', 9, { opacity: 0.7 }) +
      at(
        188,
        138,
        0.98,
        person({
          skin: skins.deep,
          hair: hairs.black,
          style: 'afro',
          top: '#ffab52',
          eyes: 'happy',
          legs: 'none',
          arms: [
            [-46, 112],
            [44, 43],
          ],
          bends: [10, 22],
        }),
      ) +
      thing.toothbrush(206, 169, 0.46, '#ff7fa5', -64) +
      circle(231, 180, 9, skins.deep) +
      at(
        322,
        160,
        0.84,
        person({
          skin: skins.brown,
          hair: hairs.black,
          style: 'curly',
          top: '#7a97fe',
          mouth: 'open',
          legs: 'none',
          arms: [
            [-43, 49],
            [46, 112],
          ],
          bends: [22, 10],
        }),
      ) +
      thing.toothbrush(306, 190, 0.42, '#8451e4', 62) +
      circle(286, 201, 8, skins.brown) +
      box(88, 252, 336, 24, 12, '#ffffff') +
      path('M120 272H392Q384 320 330 320H182Q128 320 120 272Z', gradient('#ffffff', '#e2f1f6')) +
      box(94, 220, 26, 34, 8, soft('#ffd34d')) +
      line('M101 222L95 198M111 222L116 196', '#ff7fa5', 5) +
      thing.soapBubble(404, 214, 13) +
      thing.soapBubble(428, 186, 9) +
      thing.soapBubble(62, 138, 11) +
      plant(462, 244, 0.9),
  ),

  followingYourChildsLead: cover(
    '#ffd08a',
    () =>
      room('#ffdfae', '#e9b98a') +
      windowAt(48, 40) +
      frame(366, 48, 88, 74, heart(0, 2, 0.9)) +
      plant(478, 242, 1) +
      rug(256, 282, 226, '#8fc6ff') +
      at(
        158,
        168,
        0.94,
        person({
          skin: skins.peach,
          hair: hairs.ginger,
          style: 'parted',
          bearded: hairs.ginger,
          top: '#67c892',
          bottom: '#5b6bb5',
          legs: 'sit',
          tilt: 7,
          arms: [
            [-44, 104],
            [52, 108],
          ],
        }),
      ) +
      at(
        292,
        186,
        0.8,
        person({
          skin: skins.peach,
          hair: hairs.ginger,
          style: 'tuft',
          top: '#ff9cc1',
          bottom: '#7a6ac2',
          legs: 'sit',
          mouth: 'open',
          tilt: -4,
          arms: [
            [-48, 108],
            [56, 106],
          ],
        }),
      ) +
      [
        ['#ff7d8f', 214],
        ['#ffd34d', 278],
        ['#5cc6fa', 342],
        ['#86dfa5', 406],
      ]
        .map(([color, x]) => thing.car(x, 288, 0.56, color))
        .join(''),
  ),

  moreWordsInEverydayMoments: cover(
    '#a5e2ff',
    () =>
      box(0, 0, 512, 320, 0, gradient('#a5e2ff', '#eefaff')) +
      sun(452, 54, 24) +
      cloud(70, 56, 0.7) +
      cloud(250, 40, 0.46) +
      hill('M0 208Q130 160 270 200T512 184V320H0Z', '#a6e6c1') +
      roundTree(40, 212, 0.8) +
      roundTree(478, 206, 0.7) +
      hill('M0 254Q200 222 512 250V320H0Z', '#74d09b') +
      shadow(140, 294, 64) +
      shadow(236, 296, 44) +
      shadow(392, 292, 54) +
      at(
        140,
        146,
        0.88,
        person({
          skin: skins.honey,
          style: 'scarf',
          hair: '#a98bff',
          top: '#ff9cc1',
          bottom: '#5b6bb5',
          dress: true,
          arms: [
            [-44, 104],
            [58, 100],
          ],
        }),
      ) +
      at(
        236,
        190,
        0.62,
        person({
          skin: skins.honey,
          hair: hairs.black,
          style: 'short',
          top: '#ffd34d',
          bottom: '#3f8fc9',
          mouth: 'open',
          arms: [
            [-64, 40],
            [72, 50],
          ],
          bends: [8, 6],
        }),
      ) +
      at(
        392,
        252,
        1,
        path('M-34 -20C-44 8 -38 38 -26 40H30C44 36 44 -2 30 -24Z', soft('#e8b98a')) +
          line('M-16 20V38M14 20V38', darker('#e8b98a', 0.12), 4) +
          line('M36 26Q56 18 54 0', '#c99468', 11),
      ) +
      thing.dog(390, 208, 0.92) +
      thing.speech(304, 106, 0.82, thing.dog(0, 2, 0.52)) +
      flower(60, 304, 0.9) +
      flower(312, 306, 0.9, '#ffffff') +
      flower(466, 302, 0.9, '#ffe07a'),
  ),

  pictureSchedules: cover(
    '#c9b6ff',
    () =>
      room('#d5c7ff', '#c3a3dd') +
      box(162, 34, 318, 112, 20, '#ffffff', { opacity: 0.55 }) +
      scheduleCard(208, 90, '#ffc94d', sun(0, 0, 12)) +
      scheduleCard(284, 90, '#5fd3c8', thing.toothbrush(0, 0, 0.34, '#a550f0', 28)) +
      scheduleCard(360, 90, '#ff8f9d', thing.apple(0, 0, 0.6)) +
      scheduleCard(
        436,
        90,
        '#7a97fe',
        path('M7 -17A18 18 0 1 0 17 9A15 15 0 0 1 7 -17Z', '#7a97fe') + star(11, -6, 4),
      ) +
      rug(250, 288, 210, '#ffd08a') +
      at(
        122,
        152,
        0.82,
        person({
          skin: skins.light,
          hair: hairs.blond,
          style: 'bob',
          top: '#48c5ff',
          bottom: '#5b6bb5',
          mouth: 'open',
          tilt: 4,
          arms: [
            [-44, 104],
            [76, -6],
          ],
          bends: [10, 8],
        }),
      ) +
      at(
        356,
        198,
        0.7,
        person({
          skin: skins.brown,
          hair: hairs.dark,
          style: 'afro',
          top: '#86dfa5',
          bottom: '#ff9f6a',
          legs: 'sit',
          eyes: 'happy',
          tilt: -5,
        }),
      ) +
      thing.block(440, 270, 38, '#ff7fa5', 'A', 6) +
      thing.block(262, 276, 34, '#ffab52', 'B', -7) +
      plant(34, 244, 0.9),
  ),

  playingOnAScreenTogether: cover(
    '#ffb9c9',
    () =>
      room('#ffd3dc', '#dba6b8') +
      frame(54, 44, 84, 74, star(0, 0, 17)) +
      windowAt(374, 34) +
      plant(478, 246, 1.1) +
      box(70, 132, 372, 140, 42, soft('#8f9df5')) +
      box(52, 172, 66, 112, 28, soft('#7c8bea')) +
      box(394, 172, 66, 112, 28, soft('#7c8bea')) +
      box(104, 214, 304, 66, 22, lighter('#8f9df5', 0.22)) +
      at(
        196,
        134,
        0.92,
        person({
          skin: skins.peach,
          hair: hairs.grey,
          style: 'bun',
          glasses: '#8451e4',
          top: '#5fd3c8',
          bottom: '#6b75b8',
          legs: 'front',
          tilt: 6,
          arms: [
            [-44, 102],
            [46, 98],
          ],
        }),
      ) +
      at(
        306,
        156,
        0.8,
        person({
          skin: skins.honey,
          hair: hairs.dark,
          style: 'tails',
          top: '#ffd34d',
          bottom: '#ff8f9d',
          legs: 'front',
          mouth: 'open',
          tilt: -6,
          arms: [
            [-48, 88],
            [40, 88],
          ],
        }),
      ) +
      at(
        252,
        232,
        1,
        box(-46, -27, 92, 60, 11, '#4d3a78') +
          box(-40, -21, 80, 48, 6, gradient('#a5e2ff', '#dff5ff')) +
          thing.duck(-2, 8, 0.42),
        -2,
      ) +
      circle(212, 240, 8, skins.peach) +
      circle(292, 240, 7.5, skins.honey) +
      heart(254, 62, 0.66, '#ff7fa5'),
  ),

  whenAFeelingGetsTooBig: cover(
    '#9db8f2',
    () =>
      room('#bccdf8', '#a3a9dc') +
      path('M296 242V92Q296 34 384 34T472 92V242Z', gradient('#fff3df', '#ffe0b0')) +
      path(
        'M384 34Q296 34 296 92V242Q330 170 340 104Q346 60 384 34ZM384 34Q472 34 472 92V242Q438 170 428 104Q422 60 384 34Z',
        soft('#ffb98a'),
      ) +
      [
        [322, 74],
        [350, 54],
        [418, 54],
        [446, 74],
      ]
        .map(([x, y]) => star(x, y, 5, '#fff0b5'))
        .join('') +
      rug(270, 286, 216, '#c9d5ff') +
      cloud(126, 62, 0.84, '#8d9fd8') +
      thing.face(126, 56, 0.86, { mouth: 'sad' }) +
      [
        [92, 98],
        [122, 106],
        [152, 98],
      ]
        .map(([x, y]) => line(`M${x} ${y}l-4 11`, '#8d9fd8', 5))
        .join('') +
      at(
        216,
        162,
        0.94,
        person({
          skin: skins.deep,
          hair: hairs.black,
          style: 'long',
          top: '#ffab7d',
          bottom: '#6b5fb0',
          legs: 'sit',
          tilt: 6,
          arms: [
            [-44, 104],
            [58, 88],
          ],
        }),
      ) +
      at(
        366,
        182,
        0.82,
        person({
          skin: skins.brown,
          hair: hairs.black,
          style: 'curly',
          top: '#86dfa5',
          bottom: '#5b8def',
          legs: 'sit',
          eyes: 'closed',
          mouth: 'small',
          tilt: -5,
          arms: [
            [-48, 104],
            [48, 104],
          ],
        }),
      ) +
      at(366, 252, 0.5, thing.cat(0, 0, 1.06, '#ffd0a0', 'closed')) +
      circle(334, 256, 8, skins.brown) +
      circle(398, 256, 8, skins.brown) +
      heart(288, 132, 0.6, '#ff8fb4'),
  ),

  gettingReadyForSleep: cover(
    '#8d9fd8',
    () =>
      room('#8f9de0', '#7a7fc4') +
      box(196, 26, 120, 112, 18, '#ffffff') +
      box(204, 34, 104, 96, 12, gradient('#3f4a94', '#7f8bd6')) +
      path('M262 52A24 24 0 1 0 282 88A20 20 0 0 1 262 52Z', '#ffe9a8') +
      star(226, 58, 5, '#fff0b5') +
      star(290, 112, 4, '#fff0b5') +
      star(222, 108, 4, '#fff0b5') +
      circle(430, 150, 62, '#ffffff', { opacity: 0.16 }) +
      path('M404 152L416 116H444L456 152Z', soft('#ffd34d')) +
      line('M430 152V204', '#ffffff', 6) +
      box(392, 204, 78, 60, 10, soft('#c99468')) +
      box(48, 130, 26, 150, 13, soft('#c99468')) +
      box(60, 206, 308, 72, 22, '#ffffff') +
      box(82, 176, 96, 56, 24, lighter('#bfeaff', 0.3)) +
      at(
        146,
        170,
        0.78,
        person({
          skin: skins.honey,
          hair: hairs.dark,
          style: 'tuft',
          top: '#ffab7d',
          eyes: 'closed',
          legs: 'none',
          tilt: -8,
        }),
      ) +
      path('M112 224Q200 190 372 214V272Q372 284 360 284H108Z', soft('#5fd3c8')) +
      star(206, 246, 8, '#ffffff') +
      star(272, 238, 8, '#ffffff') +
      star(332, 256, 8, '#ffffff') +
      at(268, 196, 0.5, thing.cat(0, 0, 1.06, '#ffd0a0', 'closed')),
  ),

  tryingNewFoods: cover(
    '#ffd08a',
    () =>
      room('#fff0c9', '#f0b98a') +
      windowAt(54, 34) +
      frame(374, 46, 84, 74, heart(0, 2, 0.9)) +
      at(
        172,
        146,
        0.92,
        person({
          skin: skins.brown,
          hair: hairs.black,
          style: 'bun',
          top: '#8fc6ff',
          eyes: 'happy',
          legs: 'none',
          arms: [
            [-46, 104],
            [60, 96],
          ],
        }),
      ) +
      at(
        330,
        166,
        0.82,
        person({
          skin: skins.brown,
          hair: hairs.black,
          style: 'buns',
          top: '#ff9cc1',
          mouth: 'oh',
          legs: 'none',
          tilt: 5,
          arms: [
            [-56, 92],
            [50, 100],
          ],
        }),
      ) +
      box(38, 238, 436, 26, 13, soft('#d99a66')) +
      box(60, 262, 392, 58, 0, '#c98a58') +
      oval(256, 238, 66, 12, '#ffffff') +
      oval(256, 236, 48, 8, '#e6f3fb') +
      thing.apple(240, 214, 0.62) +
      thing.apple(274, 218, 0.5, '#8fdc9f') +
      path('M96 206H132L126 238H102Z', gradient('#d6f3fb', '#a5e2ff')) +
      path('M386 214H446Q444 240 416 240T386 214Z', soft('#7a97fe')) +
      [398, 414, 430].map((x) => circle(x, 212, 9, '#ffe9a8')).join(''),
  ),

  takingTurns: cover(
    '#a6e6c1',
    () =>
      box(0, 0, 512, 320, 0, gradient('#a5e2ff', '#eefaff')) +
      sun(70, 54, 24) +
      cloud(200, 52, 0.6) +
      cloud(410, 44, 0.76) +
      hill('M0 204Q150 160 300 200T512 190V320H0Z', '#a6e6c1') +
      roundTree(474, 208, 0.9) +
      roundTree(26, 214, 0.7) +
      hill('M0 246Q240 216 512 244V320H0Z', '#74d09b') +
      shadow(130, 292, 62) +
      shadow(386, 292, 62) +
      at(
        130,
        182,
        0.84,
        person({
          skin: skins.light,
          hair: hairs.blond,
          style: 'short',
          top: '#ff8f9d',
          bottom: '#5b6bb5',
          legs: 'sit',
          mouth: 'open',
          tilt: 4,
          arms: [
            [-46, 104],
            [70, 82],
          ],
        }),
      ) +
      at(
        386,
        182,
        0.84,
        person({
          skin: skins.deep,
          hair: hairs.black,
          style: 'buns',
          top: '#ffd34d',
          bottom: '#7a6ac2',
          legs: 'sit',
          eyes: 'happy',
          tilt: -4,
          arms: [
            [-70, 82],
            [46, 104],
          ],
        }),
      ) +
      line('M210 222Q258 186 306 222', '#ffffff', 5, { 'stroke-dasharray': '2 13' }) +
      circle(256, 264, 26, soft('#48c5ff')) +
      path('M232 256Q256 240 280 256Q282 264 280 272Q256 256 232 272Q230 264 232 256Z', '#ffffff') +
      flower(206, 306, 0.8) +
      flower(470, 304, 0.9, '#ffffff'),
  ),

  songsThatInviteWords: cover(
    '#c9b6ff',
    () =>
      room('#e3d5ff', '#b99be0') +
      frame(62, 42, 84, 74, thing.note(0, 4, 0.8, '#a550f0')) +
      plant(474, 244, 1.1) +
      rug(250, 286, 214, '#ffb9c9') +
      at(
        160,
        162,
        0.94,
        person({
          skin: skins.honey,
          hair: hairs.brown,
          style: 'parted',
          top: '#5fd3c8',
          bottom: '#5b6bb5',
          legs: 'sit',
          mouth: 'open',
          tilt: 6,
          arms: [
            [-62, 62],
            [62, 62],
          ],
        }),
      ) +
      at(
        330,
        184,
        0.8,
        person({
          skin: skins.honey,
          hair: hairs.brown,
          style: 'tails',
          top: '#ffd34d',
          bottom: '#ff8f9d',
          legs: 'sit',
          mouth: 'open',
          eyes: 'happy',
          tilt: -6,
          arms: [
            [-66, 52],
            [66, 52],
          ],
        }),
      ) +
      thing.notes(250, 70, 1, '#ffffff') +
      thing.note(400, 76, 0.9, '#ff9cc1', 12) +
      thing.note(196, 52, 0.7, '#ffd34d', -10),
  ),

  sharingAPictureBook: cover(
    '#8fdcd6',
    () =>
      room('#bfeee6', '#8fc3b8') +
      box(58, 40, 110, 14, 6, soft('#c99468')) +
      ['#ff8f9d', '#ffd34d', '#7a97fe', '#5fd3c8', '#a98bff']
        .map((color, i) => box(66 + i * 19, 2 + (i % 2) * 6, 15, 38 - (i % 2) * 6, 3, soft(color)))
        .join('') +
      windowAt(364, 32) +
      plant(478, 246, 1) +
      box(96, 150, 316, 128, 44, soft('#ffb98a')) +
      box(120, 214, 268, 66, 24, lighter('#ffb98a', 0.25)) +
      at(
        204,
        138,
        0.92,
        person({
          skin: skins.light,
          hair: hairs.dark,
          style: 'short',
          bearded: hairs.dark,
          glasses: '#3f8fc9',
          top: '#7a97fe',
          bottom: '#5b6bb5',
          legs: 'front',
          tilt: 6,
          arms: [
            [-44, 102],
            [44, 98],
          ],
        }),
      ) +
      at(
        312,
        160,
        0.78,
        person({
          skin: skins.light,
          hair: hairs.dark,
          style: 'bob',
          top: '#ff9cc1',
          bottom: '#7a6ac2',
          legs: 'front',
          mouth: 'open',
          tilt: -6,
          arms: [
            [-44, 92],
            [44, 88],
          ],
        }),
      ) +
      path(
        'M258 214Q226 198 190 208V258Q226 248 258 264Q290 248 326 258V208Q290 198 258 214Z',
        '#ffffff',
      ) +
      line('M258 214V264', '#d8d3e6', 3) +
      thing.duck(225, 234, 0.34) +
      sun(292, 232, 10) +
      circle(190, 240, 8, skins.light) +
      circle(326, 240, 7.5, skins.light),
  ),

  namesForFeelings: cover(
    '#ffb9c9',
    () =>
      room('#ffe0e6', '#dba0c0') +
      box(150, 26, 336, 108, 20, '#ffffff', { opacity: 0.6 }) +
      [
        ['#ffd34d', 'smile', 198],
        ['#8fc6ff', 'sad', 278],
        ['#ff8f9d', 'open', 358],
        ['#b6a2f5', 'oh', 438],
      ]
        .map(
          ([color, mouth, x]) =>
            circle(x, 80, 33, soft(color)) + thing.face(x, 78, 0.94, { mouth }),
        )
        .join('') +
      rug(256, 288, 216, '#c9d5ff') +
      at(
        116,
        158,
        0.9,
        person({
          skin: skins.deep,
          hair: hairs.black,
          style: 'short',
          top: '#67c892',
          bottom: '#5b6bb5',
          legs: 'sit',
          tilt: 5,
          arms: [
            [-44, 104],
            [66, 30],
          ],
        }),
      ) +
      at(
        330,
        192,
        0.76,
        person({
          skin: skins.deep,
          hair: hairs.black,
          style: 'afro',
          top: '#ffab52',
          bottom: '#3f8fc9',
          legs: 'sit',
          mouth: 'open',
          tilt: -4,
        }),
      ) +
      heart(228, 236, 0.8, '#ff7fa5') +
      plant(476, 248, 0.9),
  ),
};
