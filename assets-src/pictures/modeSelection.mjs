/*
 * Describes SVG pictures, from logos and a kite to family portraits and winter scenery. Each entry
 * gives a canvas size, a scale and a draw function that returns the markup when called. The
 * portraits go through couple and bust to person, or through childFace to head, and leave the eyes
 * blank. The winter portraits reuse these functions and add caps and scarves, so a face and what
 * is laid on it must agree in position and scale.
 */
import { partnerSign, wordmark } from './brand.mjs';
import {
  at,
  box,
  circle,
  clipped,
  darker,
  gradient,
  lighter,
  line,
  path,
  soft,
  svg,
  words,
} from './draw.mjs';
import { hairs, head, person, skins } from './people.mjs';
import { cloud, fir, heart, kite, snowflake } from './scenery.mjs';

const mother = { skin: skins.peach, hair: '#7b4b3a', style: 'long', top: '#ff8fb4' };
/**
 * bearded holds the colour of the beard, not a flag.
 */
const father = {
  skin: skins.honey,
  hair: hairs.black,
  style: 'parted',
  bearded: hairs.black,
  top: '#4db8f5',
};

/**
 * The offset cancels the eye height of y = 4 in people.mjs: 4 * 0.625 = 2.5, so the eye line lands
 * exactly on the given y. With gap 20 the eyes belong 12.5 to either side, at 44.75 and 69.75 for
 * x = 57.25. The fixed values follow the spread, so looks can't change them.
 */
const bust = (looks, x, y) =>
  at(
    x,
    y - 2.5,
    0.625,
    person({
      ...looks,
      eyes: 'none',
      gap: 20,
      legs: 'none',
      arms: [
        [-42, 120],
        [42, 120],
      ],
    }),
  );

// The screen draws blinking eyes over the faces, so a face must stay where its eyes are.
const couple = (fatherAt, motherAt, sky, extra, clothes = {}) =>
  svg(
    170,
    170,
    clipped(
      'disc',
      circle(85, 85, 85, '#fff'),
      box(0, 0, 170, 170, 0, sky) +
        bust({ ...father, ...clothes.father }, ...fatherAt) +
        bust({ ...mother, ...clothes.mother }, ...motherAt) +
        extra,
    ),
  );

/**
 * Uses head coordinates and is passed as extra, which faceOf paints last, so it covers the front
 * hair. The ribs lean inwards: the one at x = -26 ends at -9.1. The trim comes after them to hide
 * their lower ends.
 */
const woolCap = (color, trim) =>
  path('M-48 -17C-52 -52 -28 -66 0 -66S52 -52 48 -17Q0 -34 -48 -17Z', soft(color)) +
  [-26, 0, 26]
    .map((x) => line(`M${x} -24Q${x * 0.8} -46 ${x * 0.35} -60`, lighter(color, 0.25), 4))
    .join('') +
  line('M-46 -15Q0 -31 46 -15', trim, 17) +
  circle(0, -70, 13, trim);
/**
 * Passed as pattern, so person paints it over the body but under the sleeves and the head.
 */
const scarf = (color) =>
  line('M-28 50Q0 64 28 50', color, 18) +
  line('M18 58L24 84', darker(color, 0.08), 15) +
  line('M15 66L30 64M17 76L32 74', lighter(color, 0.4), 3);

/**
 * Though no eyes are drawn, gap still sets where the cheeks go: 17 + 11 = 28 from the middle.
 */
const childLooks = { skin: skins.peach, hair: hairs.brown, style: 'short', eyes: 'none', gap: 17 };
const childFace = (x, y) =>
  at(x, y, 0.715, line('M0 36L0 60', darker(skins.peach, 0.1), 30) + head(childLooks));

/**
 * Drawn around the middle of the head, so it has to be placed with the same position and scale as
 * childFace.
 */
const nightCapTail =
  path(
    'M-46 -15C-54 -58 10 -74 52 -44C72 -30 82 -8 80 6C74 2 62 -12 46 -15Q0 -32 -45 -15Z',
    soft('#ff7f92'),
  ) +
  line('M-18 -50Q8 -34 10 -18M20 -56Q44 -40 50 -18', lighter('#ff7f92', 0.3), 4) +
  line('M-45 -14Q0 -32 46 -14', '#fff', 18) +
  circle(80, 10, 11, '#fff') +
  circle(77, 7, 4.5, '#eef3ff');

/**
 * Remainders scatter the flakes without random numbers, so each run gives the same picture. 383
 * shares no factor with 1000, so no two flakes have the same x. For i = 3 this gives x = 149, y =
 * 153 and r = 19.
 */
const flakes = Array.from({ length: 46 }, (_, i) => {
  const x = (i * 383) % 1000;
  const y = 24 + ((i * 227) % 552);
  const r = 9 + ((i * 7) % 11);
  // Every third one, starting with the first, is a full snowflake and the others are plain dots:
  // 16 and 30 of the 46.
  return i % 3
    ? circle(x, y, r * 0.42, '#fff', { opacity: 0.85 })
    : snowflake(x, y, r, '#ffffff', 0.95);
}).join('');

const firs = [
  [8, 200, 0.95, '#7fa8c9'],
  [46, 204, 0.72, '#8db7d3'],
  [82, 203, 1.12, '#6f98bf'],
  [126, 206, 0.8, '#8db7d3'],
  [164, 202, 1.0, '#7fa8c9'],
  [205, 206, 0.68, '#93bfd8'],
  [238, 203, 1.2, '#6f98bf'],
  [284, 206, 0.82, '#86afd0'],
  [318, 202, 1.02, '#7fa8c9'],
  [356, 206, 0.74, '#93bfd8'],
  [390, 202, 1.1, '#6f98bf'],
];

// Fades out the bottom of the trees. The hill in front of them is too low at its sides to cover it.
const fadeBottom = (body) =>
  '<linearGradient id="mist" x2="0" y2="1"><stop offset=".8" stop-color="#fff"/><stop offset=".98" stop-color="#fff" stop-opacity="0"/></linearGradient>' +
  `<mask id="fade" maskUnits="userSpaceOnUse" x="0" y="0" width="398" height="210">${box(0, 0, 398, 210, 0, 'url(#mist)')}</mask><g mask="url(#fade)">${body}</g>`;

/**
 * Drawn around 0, 0 in units of a hundredth of the icon, so size 48 gives a scale of 0.48 around
 * 24, 24.
 */
const speechBubbles = (size) =>
  at(
    size / 2,
    size / 2,
    size / 100,
    path(
      'M-34 -12C-34 -32 -16 -38 2 -38S36 -30 36 -10S20 20 0 20C-4 20 -8 19.6 -11 19L-26 30L-24 12C-30 7 -34 0 -34 -12Z',
      '#ffffff',
    ) +
      circle(-12, -14, 4.4, '#37304a') +
      circle(14, -14, 4.4, '#37304a') +
      circle(-13.4, -15.6, 1.5, '#fff') +
      circle(12.6, -15.6, 1.5, '#fff') +
      path('M-8 -4C-3 -2 5 -2 10 -4C10 7 6 11 1 11S-8 7 -8 -4Z', '#e0607c') +
      path('M-4 8C-1 4 4 4 6.5 8C4 11.5 -2 11.5 -4 8Z', '#ffa3b5') +
      heart(27, 30, 0.5, '#ffd34d', 12),
  );
const speechIcon = (size) =>
  box(0, 0, size, size, 0, gradient('#b970f7', '#8d3fe0', 60)) + speechBubbles(size);

export const pictures = {
  kite: {
    width: 30,
    height: 40,
    scale: 12,
    // The shorter tail ends at 14.5 + 88 * 0.275 = 38.7, inside the height of 40. The default tail
    // runs down to 122 and would be cut off at the edge.
    draw: () => svg(30, 40, kite(15, 14.5, 0.275, 0, 'M0 46C10 52 -8 58 0 88')),
  },
  kavuniLogo: { width: 92, height: 28, scale: 6, draw: () => svg(92, 28, wordmark()) },
  kavuniLogoWinter: {
    width: 100,
    height: 38,
    scale: 6,
    // The snow strokes use canvas coordinates, not those of the wordmark, so they must be moved
    // along with it.
    draw: () =>
      svg(
        100,
        38,
        at(2, 9, 1, wordmark('#5a76d8')) +
          // Snow on top of the letters
          line('M5.9 12.6Q7.2 11.2 8.5 12.6M18 12.7Q19.3 11.3 20.6 12.7', '#fff', 3.4) +
          line(
            'M26.5 19.3Q29.5 17.3 32.4 19.2M48.3 19.3Q49.3 18.3 50.3 19.3M62.7 19.3Q63.8 18.2 64.9 19.3M73.6 19.3Q76.6 17.3 79.6 19.3',
            '#fff',
            2.8,
          ) +
          snowflake(95, 16, 5, '#ffffff'),
      ),
  },
  editionLogo: {
    width: 140,
    height: 56,
    scale: 4,
    draw: () =>
      svg(140, 56, kite(20, 21, 0.36, 8, 'M0 46C10 52 -8 58 0 88') + at(42, 15, 1.04, wordmark())),
  },
  editionLogoTablet: {
    width: 220,
    height: 56,
    scale: 5,
    draw: () =>
      svg(220, 56, kite(20, 21, 0.36, 8, 'M0 46C10 52 -8 58 0 88') + at(46, 6, 1.8, wordmark())),
  },
  editionLogoPartner: {
    width: 224,
    height: 56,
    scale: 4,
    // textLength makes the text 164 wide whatever the font, so it ends at 54 + 164 = 218 on a
    // canvas of 224.
    draw: () =>
      svg(
        224,
        56,
        at(26, 28, 1.2, partnerSign('#346fee', '#8caef5')) +
          words('Lumesta Ravin', 54, 37, 24, '#2456c9', { textLength: 164 }),
      ),
  },
  clouds: {
    width: 800,
    height: 240,
    scale: 2,
    draw: () =>
      svg(
        800,
        240,
        cloud(96, 92, 0.9, '#ffffff', 0.95) +
          cloud(262, 176, 0.56, '#ffffff', 0.75) +
          cloud(420, 66, 0.7, '#ffffff', 0.85) +
          cloud(560, 166, 1.02, '#ffffff', 0.95) +
          cloud(716, 78, 0.6, '#ffffff', 0.8),
      ),
  },
  snowflakes: { width: 1000, height: 600, scale: 1.5, draw: () => svg(1000, 600, flakes) },
  winterTrees: {
    width: 398,
    height: 210,
    scale: 4,
    // The trunks stand at y = 209 to 215, around the lower edge. The mask is solid down to 0.8 *
    // 210 = 168 and empty from 205.8, so the feet of the trees vanish before the edge could cut
    // them.
    draw: () =>
      svg(
        398,
        210,
        fadeBottom(firs.map(([x, y, size, color]) => fir(x, y + 9, size, color, true)).join('')),
      ),
  },
  family: {
    width: 170,
    height: 170,
    scale: 4,
    // The father is painted first, so the mother overlaps him where they meet.
    draw: () =>
      couple(
        [57.25, 89.75],
        [124.25, 88.75],
        gradient('#ffffff', '#fff3df'),
        heart(91, 30, 0.5, '#ff8fb4'),
      ),
  },
  familyWinter: {
    width: 170,
    height: 170,
    scale: 4,
    // The clothes are spread over the base looks: top replaces the usual colour, while extra goes
    // on to the face and pattern to the body.
    draw: () =>
      couple(
        [53.75, 89.75],
        [121.25, 88.75],
        gradient('#ffffff', '#e6ecff'),
        snowflake(87, 26, 8, '#b9c8f5'),
        {
          father: {
            extra: woolCap('#5b8def', '#ffffff'),
            top: '#5b7fd0',
            pattern: scarf('#ffc94d'),
          },
          mother: {
            extra: woolCap('#ff7f92', '#ffffff'),
            top: '#e879a6',
            pattern: scarf('#7fd6c8'),
          },
        },
      ),
  },
  childHead: { width: 78, height: 82, scale: 6, draw: () => svg(78, 82, childFace(39.3, 42)) },
  childHeadWinter: {
    width: 112,
    height: 103,
    scale: 6,
    // Wider than the plain head because the ball of the cap reaches to about 41.3 + 91 * 0.715 =
    // 106.4.
    draw: () => svg(112, 103, childFace(41.3, 63) + at(41.3, 63, 0.715, nightCapTail)),
  },
  childBody: {
    width: 70,
    height: 34,
    scale: 6,
    draw: () =>
      svg(
        70,
        34,
        path('M22 .5C28 4.5 42 4.5 48 .5C60 2 68 12 70 34H0C2 12 10 2 22 .5Z', '#00adfe'),
      ),
  },
  speechAppIcon: { width: 48, height: 48, scale: 4, draw: () => svg(48, 48, speechIcon(48)) },
};
