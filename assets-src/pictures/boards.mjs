import { box, svg } from './draw.mjs';

const SIZE = 40;

/** Border and inner colours of cards for four types of words. */
const cardColors = [
  ['#F5C600', '#FFF7BF'],
  ['#18BD38', '#D1F5D9'],
  ['#FF9700', '#FFE5BF'],
  ['#00ADFE', '#BFEAFF'],
];

const card = ([border, inner], i) =>
  box(3.5 + (i % 2) * 18, 3.5 + Math.floor(i / 2) * 18, 15, 15, 3.5, inner, {
    stroke: border,
    'stroke-width': 3,
  });

export const pictures = {
  fitz: {
    width: SIZE,
    height: SIZE,
    scale: 4,
    draw: () => svg(SIZE, SIZE, cardColors.map(card).join('')),
  },
};
