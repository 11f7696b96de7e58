/*
 * Defines small illustrations of people, speech and objects as records with a size, a scale and a
 * `draw` function. Most bodies are strings finished while the module loads, which `draw` only
 * wraps in an SVG; `portrait` instead builds its person on each call. The constants above
 * `pictures` must stay above it, because that object uses them as it is evaluated. Within a body,
 * later pieces cover earlier ones.
 */
import { at, box, circle, gradient, line, path, soft, svg, words } from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { heart, star } from './scenery.mjs';
import { block, note, speech } from './things.mjs';

const CALM = gradient('#f1f4ff', '#e2e9ff');
/**
 * The picture `testStudySpeech` searches finished markup for this exact text to turn the waves
 * white, so strokes meant to be recoloured have to use this constant.
 */
const INK = '#7a97fe';

/**
 * The same two numbers go into the record and the SVG, so the declared size and the drawn size
 * cannot differ.
 */
const picture = (width, height, body) => ({
  width,
  height,
  scale: 3,
  draw: () => svg(width, height, body),
});

/**
 * `body` uses the coordinates of the 144 by 96 frame and lies over the pale blob.
 */
const questionImage = (body) =>
  picture(
    144,
    96,
    path(
      'M14 62C2 34 26 10 58 12C78 2 118 6 128 30C146 44 140 84 112 84H34C24 84 18 74 14 62Z',
      CALM,
    ) + body,
  );

/**
 * The spread comes after `legs`, so looks that name their own legs would win over 'none'.
 */
const bust = (looks, x, y, scale = 0.46) => at(x, y, scale, person({ legs: 'none', ...looks }));

/**
 * These looks are shared by several pictures. A picture that needs another mouth or other eyes
 * spreads them into a new object, as in `{ ...girl, mouth: 'open' }`, which leaves the original as
 * it is for the rest.
 */
const girl = { skin: skins.honey, hair: hairs.dark, style: 'tails', top: '#ffb3c9' };
const boy = { skin: skins.peach, hair: hairs.brown, style: 'tuft', top: '#7fd3f7' };
const mother = { skin: skins.brown, hair: hairs.black, style: 'bun', top: '#b9a5f5' };
const therapist = {
  skin: skins.light,
  hair: hairs.ginger,
  style: 'bob',
  glasses: '#6f83c9',
  top: '#8fe0b4',
};
/**
 * Each entry of `widths` is the length of one line, and lines are 9 apart. With x 48, y 30 and
 * widths 32, 24, 30, 18, they lie at y 30, 39, 48 and 57 and end at x 80, 72, 78 and 66.
 */
const lines = (x, y, widths, color = '#c3cffd') =>
  widths.map((width, i) => line(`M${x} ${y + i * 9}H${x + width}`, color, 4)).join('');
/**
 * Three nested arcs that open away from the speaker; `side` is 1 for waves to the right and -1 for
 * the left. For x 84, y 52 and side 1, the smallest runs from 88.8, 44 to 88.8, 60 and bulges
 * towards x 96.
 */
const soundWaves = (x, y, side) =>
  [8, 15, 22]
    .map((r) =>
      line(
        `M${x + side * r * 0.6} ${y - r}Q${x + side * r * 1.5} ${y} ${x + side * r * 0.6} ${y + r}`,
        INK,
        3.4,
      ),
    )
    .join('');

const roundImage = (size, color, body) =>
  picture(size, size, circle(size / 2, size / 2, size / 2, color) + body);

const portrait = (size, color, looks) => ({
  width: size,
  height: size,
  scale: 3,
  // The clip cuts the shoulders and the square background to a disc, and its ID must match the one
  // in `url(#disc)`. For size 96 the person is placed at 48, 45.12 with a scale of about 0.56, so
  // the figure grows with `size`.
  draw: () =>
    svg(
      size,
      size,
      `<clipPath id="disc">${circle(size / 2, size / 2, size / 2, '#000')}</clipPath><g clip-path="url(#disc)">` +
        box(0, 0, size, size, 0, color) +
        at(size / 2, size * 0.47, size / 172, person({ legs: 'none', ...looks })) +
        '</g>',
    ),
});

/**
 * The base of the leaf is at the origin and its point at y -20, so `x` and `y` say where it joins
 * the branch.
 */
const leaf = (x, y, turn, scale = 1) =>
  at(x, y, scale, path('M0 0C-7 -5 -7 -14 0 -20C7 -14 7 -5 0 0Z', soft('#c9b458')), turn);

/**
 * In `testChart` a bar's top is 82 minus its height, which puts all feet at 82, just above the
 * axis; the highest bar starts at 22 and leaves room for the star. In `testSearch` the handle is
 * drawn before the lens, so the lens covers its end.
 */
export const pictures = {
  testChildren: questionImage(bust(girl, 46, 42) + bust(boy, 98, 44, 0.42)),
  testSpeaking: questionImage(
    bust({ ...boy, mouth: 'open' }, 46, 44) + speech(104, 36, 0.58, heart(0, 3, 0.9)),
  ),
  testPresentation: questionImage(
    box(60, 14, 70, 50, 7, '#ffffff', { stroke: '#c3cffd', 'stroke-width': 3 }) +
      words('a b c', 94, 48, 21, INK, { 'text-anchor': 'middle' }) +
      bust({ ...girl, mouth: 'open' }, 34, 50, 0.4),
  ),
  testTherapist: questionImage(
    bust(therapist, 46, 38, 0.5) + bust({ ...boy, eyes: 'happy' }, 100, 54, 0.36),
  ),
  testSearch: questionImage(
    box(38, 14, 52, 68, 8, '#ffffff') +
      lines(48, 30, [32, 24, 30, 18]) +
      line('M100 62L116 78', INK, 9) +
      circle(88, 50, 18, '#ffffff', { stroke: INK, 'stroke-width': 6, 'fill-opacity': 0.8 }) +
      heart(88, 51, 0.6),
  ),
  testTalk: questionImage(bust({ ...girl, mouth: 'open' }, 54, 44) + soundWaves(84, 52, 1)),
  testListen: questionImage(
    bust({ ...boy, eyes: 'closed' }, 62, 44) +
      note(108, 46, 0.9, INK, 8) +
      note(24, 44, 0.7, '#ff9cc1', -10),
  ),
  testConversation: questionImage(
    bust(mother, 36, 50, 0.42) +
      bust({ ...girl, eyes: 'happy' }, 108, 54, 0.38) +
      speech(72, 24, 0.36, heart(0, 3, 1)),
  ),
  testAbc: questionImage(
    block(42, 60, 36, '#ff9cc1', 'a', -6) +
      block(100, 60, 36, '#7a97fe', 'c', 5) +
      block(71, 30, 36, '#ffc94d', 'b', 2),
  ),
  testNotice: roundImage(
    48,
    '#fff0cf',
    line('M24 13V26', '#f2a93b', 5.5) + circle(24, 34.5, 3.2, '#f2a93b'),
  ),
  testIdea: picture(
    32,
    32,
    path(
      'M16 3C9 3 5 8 5 13.5C5 18 8.5 20 10.5 23.5H21.5C23.5 20 27 18 27 13.5C27 8 23 3 16 3Z',
      soft('#ffd34d'),
    ) + line('M12 27H20M13.5 30H18.5', '#9aaef5', 2.6),
  ),
  testStar: picture(24, 24, star(12, 12.6, 9, '#ffc83d')),
  testCalendar: picture(
    96,
    96,
    box(12, 18, 72, 66, 12, '#ffffff', { stroke: '#dbe3ff', 'stroke-width': 3 }) +
      path('M12 40V30Q12 18 24 18H72Q84 18 84 30V40Z', soft('#ff8f8f')) +
      line('M30 11V24M66 11V24', '#8b95c9', 6) +
      line('M34 62L45 73L64 51', '#49d769', 8),
  ),
  testChart: picture(
    96,
    96,
    [
      [14, 26, '#bfe6ff'],
      [36, 42, '#7fd0f7'],
      [58, 60, '#5b9df5'],
    ]
      .map(([x, height, color]) => box(x, 82 - height, 18, height, 6, soft(color)))
      .join('') +
      line('M8 85H88', '#c3cffd', 4) +
      star(67, 11, 7),
  ),
  testBranch: picture(
    28,
    56,
    at(
      3.5,
      4,
      0.9,
      line('M24 52C8 44 4 24 14 5', '#c9b458', 2.4) +
        leaf(19, 49, -70, 0.8) +
        leaf(12, 41, -60, 0.8) +
        leaf(8.5, 31, -42, 0.8) +
        leaf(8.5, 21, -24, 0.8) +
        leaf(15, 45, 28, 0.7) +
        leaf(10, 33, 40, 0.7) +
        leaf(11, 21, 46, 0.7) +
        leaf(14, 12, 10, 0.7),
    ),
  ),
  testAward: picture(
    120,
    96,
    path('M44 54L34 92L48 84L58 94L64 58ZM76 54L86 92L72 84L62 94L56 58Z', soft('#7a97fe')) +
      circle(60, 36, 31, soft('#ffc83d', 0.24)) +
      circle(60, 36, 23, '#fff6dc') +
      star(60, 37, 13),
  ),
  testTrophy: picture(
    120,
    96,
    line('M38 22H24C24 42 34 48 44 48M82 22H96C96 42 86 48 76 48', '#f0b429', 6) +
      path('M36 10H84C84 42 76 58 60 60C44 58 36 42 36 10Z', soft('#ffc83d', 0.24)) +
      box(56, 58, 8, 18, 2, '#f0b429') +
      box(42, 74, 36, 14, 5, soft('#7a97fe')) +
      heart(60, 32, 0.8, '#ff9c8f'),
  ),
  /** Invented logos, unlike those of any real institution. */
  testStudy: picture(
    120,
    84,
    path('M60 12L108 32L60 52L12 32Z', soft('#7a97fe')) +
      path('M32 43V60C44 72 76 72 88 60V43L60 55Z', soft('#9db2fe')) +
      line('M104 34V58', '#ffc83d', 4) +
      circle(104, 62, 5, '#ffc83d'),
  ),
  testStudySpeech: picture(
    120,
    84,
    path(
      'M60 22C46 12 28 12 14 17V68C28 63 46 63 60 73C74 63 92 63 106 68V17C92 12 74 12 60 22Z',
      soft('#b57bf2'),
    ) +
      line('M60 24V70', '#ffffff', 3) +
      lines(24, 31, [24, 24, 18], '#eadbfb') +
      soundWaves(74, 42, 1).replaceAll(INK, '#ffffff'),
  ),
  testParent: portrait(96, '#e8eeff', mother),
  testFamilyMember: portrait(96, '#ffe9dd', {
    skin: skins.peach,
    hair: hairs.dark,
    style: 'long',
    top: '#7fd3c0',
  }),
};
