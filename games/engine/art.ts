import {
  at,
  box,
  circle,
  darker,
  faded,
  gradient,
  lighter,
  line,
  oval,
  path,
  soft,
} from '../../assets-src/pictures/draw.mjs';
import {
  bush,
  cloud,
  flower,
  hill,
  roundTree,
  sun,
  tree,
} from '../../assets-src/pictures/scenery.mjs';
import {
  butterfly,
  chick,
  cow,
  dog,
  duck,
  elephant,
  face,
  mouse,
} from '../../assets-src/pictures/things.mjs';
import { things as wordThings } from '../../assets-src/pictures/words.mjs';
import type { Area } from './stage.ts';
import type { Thing } from './words.ts';

const INK = '#37304a';

const pig = (color = '#ffabbd') =>
  path('M-40 -26C-52 -50 -40 -58 -16 -44ZM40 -26C52 -50 40 -58 16 -44Z', darker(color, 0.14)) +
  path(
    'M0 -46C34 -46 48 -24 48 2C48 30 28 46 0 46S-48 30 -48 2C-48 -24 -34 -46 0 -46Z',
    soft(color, 0.2),
  ) +
  face(0, -8, 1.2, { mouth: 'none', gap: 21, cheeks: '#ff6f8d' }) +
  oval(0, 13, 19, 14, darker(color, 0.12)) +
  oval(-7, 13, 3.6, 5.5, '#a8485a') +
  oval(7, 13, 3.6, 5.5, '#a8485a') +
  line('M-9 33Q0 39 9 33', INK, 3);

const sheep = () => {
  const wool = Array.from({ length: 11 }, (_, i) => {
    const angle = (i / 11) * 2 * Math.PI;
    return circle(Math.sin(angle) * 40, -2 - Math.cos(angle) * 38, 17, '#ffffff');
  }).join('');
  return (
    at(0, 3, 1.04, faded(0.12, wool.replaceAll('#ffffff', INK))) +
    wool +
    circle(0, -2, 42, '#ffffff') +
    path(
      'M-30 -12C-52 -18 -58 -2 -50 6C-40 8 -32 2 -28 -4ZM30 -12C52 -18 58 -2 50 6C40 8 32 2 28 -4Z',
      '#cbb0a2',
    ) +
    path(
      'M0 -24C24 -24 32 -8 30 10C28 32 16 42 0 42S-28 32 -30 10C-32 -8 -24 -24 0 -24Z',
      soft('#e6cfc2', 0.3),
    ) +
    [-18, 0, 18].map((x) => circle(x, -24, 13, '#ffffff')).join('') +
    face(0, 2, 1.05, { mouth: 'none', gap: 15 }) +
    path('M-6 15Q0 12 6 15Q0 22 -6 15Z', '#c9707f') +
    line('M-7 25Q0 31 7 25', INK, 2.8)
  );
};

const frog = (color = '#7fd06e') =>
  circle(-26, -32, 19, soft(color)) +
  circle(26, -32, 19, soft(color)) +
  path(
    'M0 -34C38 -34 54 -14 54 8C54 32 30 44 0 44S-54 32 -54 8C-54 -14 -38 -34 0 -34Z',
    soft(color, 0.2),
  ) +
  [-26, 26]
    .map(
      (x) =>
        circle(x, -32, 13, '#ffffff') + circle(x, -31, 7.5, INK) + circle(x - 3, -34, 2.8, '#fff'),
    )
    .join('') +
  line('M-28 10Q0 30 28 10', INK, 3.6) +
  faded(0.5, circle(-38, 8, 7, '#ff8fa0') + circle(38, 8, 7, '#ff8fa0')) +
  circle(-5, -6, 1.8, darker(color, 0.3)) +
  circle(5, -6, 1.8, darker(color, 0.3));

export const fish = (color = '#ff9f5a') =>
  path('M30 0C44 -24 60 -26 58 -14C54 -4 54 4 58 14C60 26 44 24 30 0Z', darker(color, 0.1)) +
  path('M-6 -30C4 -46 20 -44 20 -24Z', darker(color, 0.1)) +
  path('M-54 0C-44 -34 14 -46 38 0C14 46 -44 34 -54 0Z', soft(color, 0.22)) +
  faded(
    0.5,
    path(
      'M0 -31C12 -14 12 14 0 31C14 30 24 22 30 12V-12C24 -22 14 -30 0 -31Z',
      lighter(color, 0.6),
    ),
  ) +
  circle(-30, -6, 9, '#ffffff') +
  circle(-31, -5, 5.6, INK) +
  circle(-33, -7, 2, '#fff') +
  line('M-46 10Q-38 15 -34 9', INK, 3) +
  path('M-8 6C2 2 8 10 2 18C-6 18 -12 12 -8 6Z', darker(color, 0.12));

const bloom =
  line('M0 10Q4 34 0 54', '#46b377', 7) +
  path('M2 44C14 26 32 28 36 32C32 44 16 50 2 44Z', '#5cc98a') +
  Array.from({ length: 6 }, (_, i) =>
    at(0, -10, 1, oval(0, -24, 15, 20, soft('#ff8fb4')), i * 60),
  ).join('') +
  circle(0, -10, 17, soft('#ffd95a')) +
  face(0, -13, 0.55, { gap: 12 });

const ownArt: Partial<Record<Thing, () => string>> = {
  cow: () => cow(0, 6, 0.86),
  dog: () => dog(0, 0, 1),
  duck: () => duck(0, 8, 0.94),
  pig,
  sheep,
  frog,
  chick: () => chick(0, 2, 1.3),
  elephant: () => elephant(0, -6, 0.7),
  mouse: () => mouse(0, 4, 1.25),
  butterfly: () => butterfly(0, 2, 1.35),
  flower: () => bloom,
  fish: () => fish(),
};

/** Returns SVG with coordinates from -60 to 60. */
export const picture = (thing: Thing): string =>
  ownArt[thing]?.() ?? at(0, 0, 0.66, wordThings[thing as keyof typeof wordThings]);

export const card = (inside: string, color = '#ffffff') =>
  box(-57, -52, 114, 114, 24, '#2b2350', { opacity: 0.1 }) +
  box(-57, -57, 114, 114, 24, color) +
  at(0, 0, 0.84, inside);

type Scenery = (area: Area) => string;

export const meadow: Scenery = ({ width: w, height: h }) => {
  const top = h * 0.42;
  return (
    box(0, 0, w, h, 0, soft('#a9e4ff', 0.4)) +
    sun(w * 0.84, h * 0.16, 34) +
    cloud(w * 0.14, h * 0.2, 0.9) +
    cloud(w * 0.52, h * 0.13, 0.6, '#ffffff', 0.8) +
    hill(
      `M0 ${top}Q${w * 0.25} ${top - 70} ${w * 0.55} ${top}T${w} ${top - 30}V${h}H0Z`,
      '#b4ead0',
    ) +
    roundTree(w * 0.1, top + 26, 0.9) +
    tree(w * 0.93, top + 24, 1) +
    bush(w * 0.78, top + 36, 0.8) +
    hill(`M0 ${top + 60}Q${w * 0.4} ${top} ${w} ${top + 44}V${h}H0Z`, '#8cdcae') +
    [0.07, 0.3, 0.62, 0.92]
      .map((x, i) =>
        flower(w * x, h - 18 - (i % 2) * 22, 1.2, ['#ff9cc1', '#ffffff', '#ffd95a'][i % 3]),
      )
      .join('')
  );
};

export const room =
  (wall = '#ffe3bd', floor = '#f2bf8c'): Scenery =>
  ({ width: w, height: h }) =>
    box(0, 0, w, h, 0, soft(wall, 0.3)) +
    Array.from({ length: Math.ceil(w / 90) }, (_, i) =>
      box(i * 90, 0, 45, h, 0, '#ffffff', { opacity: 0.16 }),
    ).join('') +
    box(0, h * 0.78, w, h * 0.22, 0, soft(floor, 0.2)) +
    box(0, h * 0.78 - 8, w, 14, 0, '#ffffff', { opacity: 0.75 });

/** A soft colour with large, lighter circles. */
export const glow =
  (color: string): Scenery =>
  ({ width: w, height: h }) =>
    box(0, 0, w, h, 0, gradient(lighter(color, 0.42), color)) +
    circle(w * 0.15, h * 0.25, 190, '#ffffff', { opacity: 0.14 }) +
    circle(w * 0.85, h * 0.7, 250, '#ffffff', { opacity: 0.14 }) +
    circle(w * 0.62, h * 0.12, 100, '#ffffff', { opacity: 0.14 }) +
    circle(w * 0.2, h * 0.95, 150, '#ffffff', { opacity: 0.1 });
