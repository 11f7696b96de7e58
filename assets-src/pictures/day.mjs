import { at, box, circle, gradient, line, oval, path, soft, svg } from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { star } from './scenery.mjs';
import { duck, soapBubble } from './things.mjs';
import { things } from './words.mjs';

const skin = skins.honey;
const child = (looks) =>
  person({ skin, hair: hairs.dark, style: 'tuft', top: '#5cc6fa', ...looks });

const DAY = ['#bfe9ff', '#eefaff'];
const NIGHT = ['#5b57a6', '#8d86d8'];
const WARM = ['#ffe6b8', '#fff5df'];

let cardCount = 0;
/** Draws a scene with rounded corners, from -54 to 54 in both directions. */
const scene = ([from, to], body) => {
  const id = `card${++cardCount}`;
  const frame = box(-54, -54, 108, 108, 20, gradient(from, to), { class: 'ground' });
  return `<clipPath id="${id}">${box(-54, -54, 108, 108, 20, '#fff')}</clipPath>${frame}<g clip-path="url(#${id})">${body}</g>`;
};

const sunny = at(34, -34, 0.24, at(0, 0, 0.66, things.sun));
const moonlit =
  at(34, -32, 0.26, at(0, 0, 0.66, things.moon)) +
  star(-38, -40, 4) +
  star(-14, -46, 3) +
  star(6, -38, 3);

const blanket =
  path('M-60 20Q-20 8 60 18V60H-60Z', soft('#7a97fe')) +
  path('M-60 20Q-20 8 60 18V28Q-20 18 -60 30Z', '#c9d5ff');
const inBed = (looks) =>
  box(-58, -14, 10, 80, 5, '#c98d5e') +
  box(-46, -2, 62, 26, 12, '#ffffff') +
  at(-14, -9, 0.5, child({ legs: 'none', top: '#ffd95a', ...looks })) +
  blanket;

const standing = (looks) => at(0, -22, 0.43, child(looks));

const table = box(-60, 30, 120, 40, 6, soft('#dca469')) + box(-60, 30, 120, 6, 3, '#f4c995');
const bowl = (filling) =>
  filling +
  path('M-17 0H17C17 16 8 20 0 20S-17 16 -17 0Z', soft('#ff8fb4')) +
  circle(-6, 9, 2.4, '#fff') +
  circle(6, 9, 2.4, '#fff');
const porridge =
  oval(0, 0, 16, 5, '#fff3d6') + circle(-5, -2, 3, '#f4525f') + circle(5, -1, 3, '#6d78e8');
const atTable = (looks, food) =>
  at(0, -12, 0.5, child({ legs: 'none', ...looks })) + table + at(0, 18, 1, food);

const tub = (inside) =>
  inside +
  path('M-48 6H48C48 40 40 46 28 46H-28C-40 46 -48 40 -48 6Z', gradient('#ffffff', '#dcebf2')) +
  box(-52, 2, 104, 9, 4.5, '#ffffff');
const foam = [-36, -22, -6, 12, 26, 38]
  .map((x, i) => circle(x, 2 - (i % 2) * 5, 9, '#ffffff'))
  .join('');

const book = (isOpen) =>
  isOpen
    ? path(
        'M0 4C-10 -4 -24 -4 -32 0V24C-24 20 -10 20 0 28C10 20 24 20 32 24V0C24 -4 10 -4 0 4Z',
        '#fffaf0',
        { stroke: '#7b5be0', 'stroke-width': 4 },
      ) +
      line('M0 4V27', '#d8c3a6', 3) +
      circle(-16, 10, 5, '#ff8fa8') +
      circle(16, 10, 5, '#7cc8ff')
    : box(-16, 0, 32, 26, 4, soft('#7b5be0')) + circle(0, 12, 6, '#ffd95a');

const tired = { eyes: 'closed', mouth: 'small' };
const happy = { eyes: 'happy', mouth: 'open' };
const armsUp = {
  arms: [
    [-60, -10],
    [60, -10],
  ],
  bends: [14, 14],
};

/** Three images for each part of the day, in order. */
export const steps = {
  wakeUp: [
    scene(NIGHT, moonlit + inBed(tired)),
    scene(DAY, sunny + inBed({ ...happy, ...armsUp })),
    scene(
      DAY,
      sunny + standing({ ...happy, ...armsUp, top: '#ffd95a', bottom: '#ffd95a', shoes: skin }),
    ),
  ],
  getDressed: [
    scene(
      WARM,
      at(-16, 0, 1, standing({ top: '#ffffff', bottom: skin, shoes: skin })) +
        at(32, 8, 0.34, at(0, 0, 0.66, things.shirt)),
    ),
    scene(WARM, standing({ top: '#49c6b8', bottom: skin, shoes: skin })),
    scene(WARM, standing({ ...happy, top: '#49c6b8', bottom: '#5b6bb5', shoes: '#f4525f' })),
  ],
  breakfast: [
    scene(DAY, atTable({ top: '#49c6b8' }, bowl(porridge))),
    scene(
      DAY,
      atTable({ top: '#49c6b8', mouth: 'open' }, bowl(porridge)) +
        line('M20 14L7 3', '#9fa6b8', 4) +
        oval(5, 1, 5, 3.4, '#c9cede'),
    ),
    scene(DAY, atTable({ top: '#49c6b8', ...happy, ...armsUp }, bowl(''))),
  ],
  bath: [
    scene(
      ['#c8f2ee', '#eefcfa'],
      line('M-30 -30H-14V-20', '#9fb4c9', 7) +
        line('M-14 -16V4', '#7cc8ff', 5) +
        tub(oval(0, 5, 46, 6, '#9fdcff')),
    ),
    scene(
      ['#c8f2ee', '#eefcfa'],
      tub(at(0, -25, 0.46, child({ ...happy, legs: 'none', top: skin })) + foam) +
        at(34, -6, 0.24, duck(0, 8, 0.94)) +
        soapBubble(-38, -30, 7) +
        soapBubble(-26, -42, 5),
    ),
    scene(
      ['#c8f2ee', '#eefcfa'],
      standing({
        ...happy,
        top: '#ffffff',
        bottom: skin,
        shoes: skin,
        dress: true,
        style: 'short',
      }) + line('M-12 6Q0 14 12 6', '#ff9cc1', 4),
    ),
  ],
  bedtimeStory: [
    scene(
      NIGHT,
      moonlit +
        standing({
          top: '#ffd95a',
          bottom: '#ffd95a',
          shoes: skin,
          arms: [
            [-22, 92],
            [22, 92],
          ],
        }) +
        at(0, 6, 0.9, book(false)),
    ),
    scene(NIGHT, moonlit + inBed(happy) + at(-6, 14, 1, book(true))),
    scene(NIGHT, moonlit + inBed(tired) + at(30, 22, 0.9, book(false))),
  ],
  sleep: [
    scene(
      NIGHT,
      moonlit +
        standing({
          ...tired,
          mouth: 'oh',
          top: '#ffd95a',
          bottom: '#ffd95a',
          shoes: skin,
          arms: [
            [-44, 104],
            [22, 34],
          ],
        }),
    ),
    scene(
      ['#8d86d8', '#c5b8ee'],
      at(
        36,
        -4,
        1,
        circle(0, -8, 24, '#ffe9a0', { opacity: 0.5 }) +
          path('M-10 0L-6 -16H6L10 0Z', '#ffd95a') +
          line('M0 0V14', '#a9785a', 4),
      ) + inBed({ mouth: 'smile' }),
    ),
    scene(NIGHT, moonlit + inBed(tired) + line('M18 -16H26L18 -6H26', '#ffffff', 3)),
  ],
};

/** Index in `steps` of the image that is used where a part of the day has only one. */
export const mainStepIndex = {
  wakeUp: 1,
  getDressed: 2,
  breakfast: 1,
  bath: 1,
  bedtimeStory: 1,
  sleep: 2,
};

export const folder = 'backend/seed/words';

/** Parents see these images in a single colour, so an opaque background would hide everything else. */
const translucentGround = '<style>.ground{opacity:.35}</style>';

export const pictures = Object.fromEntries(
  Object.entries(steps).map(([name, cards]) => [
    name,
    {
      width: 256,
      height: 256,
      scale: 2,
      draw: () =>
        svg(256, 256, translucentGround + at(128, 128, 256 / 108, cards[mainStepIndex[name]])),
    },
  ]),
);
