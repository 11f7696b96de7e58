/*
 * Draws the pictures that announce a speech app: its name, a phone and a tablet showing it, and
 * white icons for kinds of press. Each device function lays out a screen from its top left corner,
 * clips it to rounded corners and sets it in a frame centred on the origin. `drawWithBubbles` then
 * puts the device on a round ground and places speech bubbles by a table of positions. The devices
 * are built on each `draw`, but the small figures and the icons once, as the module loads.
 */
import { wordmark } from './brand.mjs';
import {
  at,
  box,
  circle,
  clipped,
  gradient,
  lighter,
  line,
  path,
  soft,
  svg,
  words,
} from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { heart, star } from './scenery.mjs';

/**
 * A `flip` of -1 mirrors only the outline, which moves the tail to the other side. The content is
 * placed separately, so its letters are not mirrored.
 */
const bubble = (x, y, scale, color, inside, flip = 1) =>
  at(
    x,
    y,
    [scale * flip, scale],
    path(
      'M-40 -8C-40 -30 -20 -36 2 -36S42 -28 42 -6S22 26 0 26C-5 26 -10 25 -14 24L-30 36L-27 18C-35 11 -40 2 -40 -8Z',
      soft(color, 0.1),
    ),
  ) + at(x, y, scale, inside);

/**
 * The bubble's body reaches from y -36 to 26, so its middle is at -5. The baseline is set below
 * that by about a third of the size; for 34 it is 5.88.
 */
const letters = (text, color, size = 34) =>
  words(text, 1, size * 0.32 - 5, size, color, { 'text-anchor': 'middle' });

const talker = {
  skin: skins.peach,
  hair: hairs.dark,
  style: 'curly',
  top: '#ffc94d',
  mouth: 'open',
  legs: 'none',
  arms: [
    [-46, 112],
    [46, 112],
  ],
};

/**
 * The content's origin is the centre of the card: for a card at 12, 208 of 38 by 44 it is 31, 230.
 * This lets figures be drawn around 0, 0 and reused in cards of other sizes.
 */
const card = (x, y, width, height, color, inside) =>
  box(x, y, width, height, 14, soft(color, 0.12)) + at(x + width / 2, y + height / 2, 1, inside);

const cat =
  path('M-17 4C-19 -20 -14 -24 -6 -15Q0 -17 6 -15C14 -24 19 -20 17 4C16 18 -16 18 -17 4Z', '#fff') +
  circle(-6, 0, 2.4, '#37304a') +
  circle(6, 0, 2.4, '#37304a') +
  line('M-4 7Q-2 10 0 7Q2 10 4 7', '#37304a', 1.8);
const ball = circle(0, 0, 16, '#fff') + line('M-14 -6Q0 4 14 -6M-14 7Q0 -3 14 7', '#fb916c', 3);
/**
 * The fish reaches from x -18 to 22, further right than left, which is why its cards shift it by
 * -1.
 */
const fish =
  path('M-18 0C-10 -16 10 -14 14 -2L22 -10V12L14 3C8 14 -10 14 -18 0Z', '#fff') +
  circle(-8, -2, 2.3, '#37304a');

const phone = () => {
  // The last two boxes are a progress bar: the full track of 100 first, then 62 of it in yellow on
  // top.
  const screen =
    box(0, 0, 148, 296, 0, '#fbf7ff') +
    box(0, 0, 148, 166, 0, gradient('#d9c2fb', '#f1e5ff')) +
    circle(74, 100, 62, '#ffffff', { opacity: 0.45 }) +
    at(74, 96, 0.8, person(talker)) +
    box(0, 166, 148, 130, 0, '#ffffff') +
    words('Aa', 74, 196, 22, '#8d3fe0', { 'text-anchor': 'middle' }) +
    card(12, 208, 38, 44, '#ff9cc1', at(0, 1, 0.86, cat)) +
    card(55, 208, 38, 44, '#fb916c', at(0, 0, 0.84, ball)) +
    card(98, 208, 38, 44, '#48c5ff', at(-1, 0, 0.78, fish)) +
    box(24, 268, 100, 9, 4.5, '#efe3fd') +
    box(24, 268, 62, 9, 4.5, '#ffd34d');
  // The frame is 9 larger than the screen on each side, so the screen begins at -74, -148 inside a
  // frame that begins at -83, -157. The dark bar at the top comes last because the screen would
  // cover it.
  return (
    box(-83, -157, 166, 314, 29, gradient('#4d3a78', '#2f2352')) +
    at(-74, -148, 1, clipped('screen', box(0, 0, 148, 296, 21, '#fff'), screen)) +
    box(-20, -143, 40, 8, 4, '#2f2352')
  );
};

const tablet = () => {
  // The speaker's ground takes the left 154 of the 268 units, and the cards stand in two columns
  // in the rest.
  const screen =
    box(0, 0, 268, 190, 0, '#fbf7ff') +
    box(0, 0, 154, 190, 0, gradient('#d9c2fb', '#f1e5ff')) +
    circle(77, 112, 66, '#ffffff', { opacity: 0.45 }) +
    at(77, 104, 0.92, person(talker)) +
    words('Aa', 211, 40, 26, '#8d3fe0', { 'text-anchor': 'middle' }) +
    card(166, 54, 42, 46, '#ff9cc1', at(0, 1, 0.95, cat)) +
    card(214, 54, 42, 46, '#fb916c', ball) +
    card(166, 106, 42, 46, '#48c5ff', at(-1, 0, 0.9, fish)) +
    card(214, 106, 42, 46, '#80d9a0', heart(0, 2, 0.8, '#ffffff')) +
    box(168, 166, 86, 9, 4.5, '#efe3fd') +
    box(168, 166, 54, 9, 4.5, '#ffd34d');
  return (
    box(-146, -107, 292, 214, 24, gradient('#4d3a78', '#2f2352')) +
    at(-134, -95, 1, clipped('screen', box(0, 0, 268, 190, 14, '#fff'), screen))
  );
};

/**
 * The phone spans x 97 to 263 in the finished picture, so the bubbles stand to its sides: `a` ends
 * near 92 and `oo` begins near 263. `drawWithBubbles` spreads all five entries, and a missing one
 * would throw.
 */
const besideDevice = {
  a: [58, 84],
  oo: [302, 126],
  m: [52, 268],
  star: [294, 262],
  heart: [324, 214],
};
/**
 * The tablet is wider and spans y 77 to 291, which leaves room only above and below: the tail of
 * `a` ends near 67, and `m` begins near 304.
 */
const aboveAndBelow = {
  a: [74, 38],
  oo: [282, 36],
  m: [86, 328],
  star: [262, 328],
  heart: [304, 322],
};

const drawWithBubbles = (device, positions) =>
  svg(
    360,
    360,
    circle(180, 184, 158, lighter('#a550f0', 0.16), { opacity: 0.75 }) +
      circle(180, 184, 124, lighter('#a550f0', 0.3), { opacity: 0.5 }) +
      at(180, 184, 1, device) +
      bubble(...positions.a, 0.8, '#ffdf66', letters('a', '#a550f0')) +
      bubble(...positions.oo, 0.92, '#ffffff', letters('oo', '#fb7c9f'), -1) +
      bubble(...positions.m, 0.66, '#8fe3d6', letters('m', '#ffffff')) +
      star(...positions.star, 16, '#ffdf66', 12) +
      heart(...positions.heart, 0.55, '#ff9cc1', 14),
  );

const WHITE = '#ffffff';
/**
 * The opacity is on the group and not on the shapes, so parts that overlap, such as the radio and
 * its aerial, do not look brighter where they meet.
 */
const createPressIcon = (body) => ({
  width: 56,
  height: 40,
  scale: 4,
  draw: () => svg(56, 40, `<g opacity=".85">${body}</g>`),
});

/**
 * In the icons with `evenodd`, the inner outlines are holes through which the background shows, so
 * a new detail has to lie inside the outer shape and not overlap another hole.
 */
export const pictures = {
  speechAppName: {
    width: 220,
    height: 44,
    scale: 4,
    // `textLength` fits the word into 100 units whatever the width of the font, so it ends at x
    // 214 of 220.
    draw: () =>
      svg(
        220,
        44,
        at(2, 7, 1.12, wordmark('#ffffff')) +
          words('Speech', 114, 32.8, 30.8, '#ffdf00', {
            textLength: 100,
            lengthAdjust: 'spacingAndGlyphs',
          }),
      ),
  },
  speechPhone: {
    width: 360,
    height: 360,
    scale: 3,
    draw: () => drawWithBubbles(phone(), besideDevice),
  },
  speechTablet: {
    width: 360,
    height: 360,
    scale: 3,
    draw: () => drawWithBubbles(tablet(), aboveAndBelow),
  },
  pressPaper: createPressIcon(
    `<path fill-rule="evenodd" fill="${WHITE}" d="M13 5H39Q42 5 42 8V13H45Q47 13 47 15V30Q47 35 42 35H15Q10 35 10 30V8Q10 5 13 5ZM15 10V18H25V10ZM28 10V12.6H37V10ZM28 15.4V18H37V15.4ZM15 21.5V24.1H37V21.5ZM15 27V29.6H31V27Z"/>`,
  ),
  pressRadio: createPressIcon(
    `<path fill-rule="evenodd" fill="${WHITE}" d="M14 13H42Q47 13 47 18V30Q47 35 42 35H14Q9 35 9 30V18Q9 13 14 13ZM20 30.5A6.5 6.5 0 1 0 20 17.5A6.5 6.5 0 1 0 20 30.5ZM31 18V20.8H42V18ZM31 24V26.8H38V24Z"/>` +
      line('M16 12L36 4.5', WHITE, 2.8),
  ),
  pressScreen: createPressIcon(
    `<path fill-rule="evenodd" fill="${WHITE}" d="M13 5H43Q48 5 48 10V25Q48 30 43 30H13Q8 30 8 25V10Q8 5 13 5ZM24 11.5V23.5L35 17.5Z"/>` +
      line('M20 34.5H36', WHITE, 3),
  ),
  pressBook: createPressIcon(
    path(
      'M27 10C22 6 15 5 9 6.5V30.5C15 29 22 30 27 34ZM29 10C34 6 41 5 47 6.5V30.5C41 29 34 30 29 34Z',
      WHITE,
      { stroke: WHITE, 'stroke-linejoin': 'round', 'stroke-width': 1.5 },
    ),
  ),
};
