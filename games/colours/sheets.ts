import { box, circle, line } from '../../assets-src/pictures/draw.mjs';
import { renderImage } from '../engine/image.ts';

/** A picture to paint, with coordinates from -100 to 100. `ink` is drawn on top of the areas. */
export interface Sheet {
  areas: string[];
  ink: string;
}

const INK = '#4a4060';
const PAPER = '#fffdf6';
const dot = (x: number, y: number, r = 6) =>
  circle(x, y, r, INK) + circle(x - 2, y - 2, r / 3, '#fff');

export const colouringSheets: Sheet[] = [
  {
    // A fish under waves
    areas: [
      'M-74 8C-56 -44 24 -52 50 8C24 60 -56 56 -74 8Z',
      'M46 6C60 -26 88 -34 88 -18C82 -4 82 18 88 32C88 48 60 38 46 10Z',
      'M-26 -32C-12 -66 26 -62 20 -26C6 -36 -10 -38 -26 -32Z',
      'M-6 -34C14 -14 14 30 -6 49C14 46 38 34 48 8C38 -18 14 -32 -6 -34Z',
      'M-90 62Q-68 46 -45 62T0 62T45 62T90 62V90H-90Z',
    ],
    ink:
      dot(-46, -2, 7) +
      line('M-66 18Q-54 26 -46 16', INK, 4) +
      circle(-74, -40, 7, 'none', { stroke: INK, 'stroke-width': 4 }) +
      circle(-60, -62, 10, 'none', { stroke: INK, 'stroke-width': 4 }),
  },
  {
    // A house with a tree
    areas: [
      'M-66 -6H34V78H-66Z',
      'M-80 -2L-16 -66L48 -2Z',
      'M-32 78V38C-32 18 0 18 0 38V78Z',
      'M64 28C36 28 34 -8 50 -18C46 -48 84 -48 82 -18C98 -8 94 28 64 28Z',
      'M60 28H70V78H60Z',
    ],
    ink:
      line('M-90 78H92', INK, 6) +
      circle(-8, 54, 3, INK) +
      line('M-54 14H-40V28H-54ZM10 14H24V28H10Z', INK, 4),
  },
  {
    // A butterfly
    areas: [
      'M-6 -8C-20 -66 -92 -74 -86 -22C-82 8 -34 14 -6 2Z',
      'M6 -8C20 -66 92 -74 86 -22C82 8 34 14 6 2Z',
      'M-6 4C-40 10 -72 30 -56 58C-36 76 -10 44 -6 14Z',
      'M6 4C40 10 72 30 56 58C36 76 10 44 6 14Z',
      'M0 -34C10 -34 10 -20 8 0C10 30 8 54 0 58C-8 54 -10 30 -8 0C-10 -20 -10 -34 0 -34Z',
    ],
    ink:
      line('M-3 -34Q-10 -58 -24 -62M3 -34Q10 -58 24 -62', INK, 5) +
      dot(-24, -62, 5) +
      dot(24, -62, 5),
  },
  {
    // A car
    areas: [
      'M-86 12C-86 -6 -74 -8 -56 -10H62C84 -8 90 4 90 20V36H-86Z',
      'M-52 -10C-44 -46 -34 -54 -12 -54H10C32 -54 42 -40 56 -10Z',
      'M-68 38A22 22 0 1 1 -24 38A22 22 0 1 1 -68 38Z',
      'M26 38A22 22 0 1 1 70 38A22 22 0 1 1 26 38Z',
      'M-90 62H90V84H-90Z',
    ],
    ink:
      line('M2 -52V-12', INK, 5) +
      circle(-46, 38, 7, INK) +
      circle(48, 38, 7, INK) +
      circle(82, 10, 6, 'none', { stroke: INK, 'stroke-width': 4 }),
  },
];

/** The area with index `blinkingArea` blinks. */
export const drawSheet = (
  { areas, ink }: Sheet,
  fills: string[],
  blinkingArea = -1,
  blinkColor = '#ffe38a',
) =>
  box(-104, -100, 208, 208, 22, '#2b2350', { opacity: 0.1 }) +
  box(-104, -104, 208, 208, 22, PAPER) +
  areas
    .map(
      (d, i) =>
        `<path data-area="${i}" d="${d}" fill="${fills[i]}" stroke="${INK}" stroke-width="5" stroke-linejoin="round">${i === blinkingArea ? `<animate attributeName="fill" values="#ffffff;${blinkColor};#ffffff" dur="1.6s" repeatCount="indefinite"/>` : ''}</path>`,
    )
    .join('') +
  `<g pointer-events="none">${ink}</g>`;

const PNG_SIDE = 640;

/** Returns the painted sheet as the data URL of a PNG. */
export async function toPng(art: string) {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = PNG_SIDE;
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  context.fillStyle = PAPER;
  context.fillRect(0, 0, PNG_SIDE, PNG_SIDE);
  context.drawImage(await renderImage(art, 104, PNG_SIDE), 0, 0);
  return canvas.toDataURL('image/png');
}
