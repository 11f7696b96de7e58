/*
 * Builds SVG pictures for a learning path: rings and stars that fill up in steps, and a few
 * scenes. Small functions return markup strings, which are joined in paint order, so later parts
 * cover earlier ones. Each body is put together while the module loads; draw only wraps the
 * finished string in svg(). The ring and the star serve both as pictures of their own and as parts
 * of practiceRing.
 */
import {
  at,
  box,
  circle,
  clipped,
  darker,
  faded,
  lighter,
  line,
  path,
  soft,
  svg,
  words,
} from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { bush, cloud, flower, hill, roundTree, star, sun } from './scenery.mjs';

export const folder = 'src/assets/learningPath';

const STEPS = 10;
const GREEN = '#49d769';
const GOLD = '#ffcb2e';
const TRACK = '#e9e9ef';

const picture = (width, height, scale, body) => ({
  width,
  height,
  scale,
  draw: () => svg(width, height, body),
});

/**
 * The stroke is 10 wide, so the outer edge lies at 59 + 5 = 64 and just touches the 128 x 128
 * canvas.
 */
const RADIUS = 59;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;

/**
 * The green arc is one dash on a full circle: the perimeter is about 370.7, so step 4 gives a dash
 * of 148.3. The gap is a whole perimeter long, which keeps a second dash from showing. The
 * rotation moves the start from three o'clock to the top. Step 0 leaves the arc out, because a
 * round cap can paint a dot even at zero length.
 */
const progressRing = (step) =>
  circle(64, 64, RADIUS, 'none', { stroke: TRACK, 'stroke-width': 10 }) +
  (step
    ? `<g transform="rotate(-90 64 64)">${circle(64, 64, RADIUS, 'none', {
        stroke: GREEN,
        'stroke-width': 10,
        'stroke-linecap': step === STEPS ? 'butt' : 'round',
        'stroke-dasharray': `${(CIRCUMFERENCE * step) / STEPS} ${CIRCUMFERENCE}`,
      })}</g>`
    : '');

/** The star's white rim separates it from the ring. */
const progressStar = (step) => {
  // The gold shows through a box that grows up from y = 43. Step 5 gives a height of 19, so the
  // box covers 24 to 43. The extra 3 makes up for the empty strip below the star, which ends near
  // y = 40; without it step 1 would barely show.
  const height = 3 + 32 * (step / STEPS);
  return (
    star(24, 25, 20, '#ffffff') +
    star(24, 25, 15.5, '#d7d7e0') +
    (step
      ? clipped(
          `level${step}`,
          box(0, 43 - height, 48, height, 0, '#fff'),
          star(24, 25, 15.5, GOLD),
        )
      : '')
  );
};

/**
 * Runs from 0 to STEPS inclusive, so ten steps give eleven keys, such as starProgress0 to
 * starProgress10.
 */
const createSteps = (name, draw) =>
  Object.fromEntries(
    Array.from({ length: STEPS + 1 }, (_, step) => [`${name}${step}`, draw(step)]),
  );

const ground = (color = '#a9e6b8') =>
  hill('M10 196C40 158 110 150 160 152S284 160 310 196C250 210 70 210 10 196Z', color);

/**
 * The looks are spread last, so a caller can replace these defaults.
 */
const child = (looks) =>
  person({ skin: skins.honey, hair: hairs.dark, style: 'tuft', top: '#a58bef', ...looks });

/** A ball with a syllable or word on it. */
const syllable = (x, y, r, text, color) =>
  circle(x, y, r, soft(color)) +
  circle(x - r * 0.36, y - r * 0.42, r * 0.16, '#ffffff', { opacity: 0.6 }) +
  words(text, x, y + r * 0.2, r * 0.62, '#ffffff', { 'text-anchor': 'middle' });

/**
 * The ring is centred on 64, 64 and 64 * 0.75 = 48, so subtracting 48 puts its centre on x, y. The
 * star ends up around 104, 103 in ring units, over the lower right of the track.
 */
const practiceRing = (x, y, step, color) =>
  at(
    x - 48,
    y - 48,
    0.75,
    progressRing(step) + circle(64, 64, 43, soft(color)) + at(80, 78, 1, progressStar(step)),
  );

const stone = (x, y, isPassed) =>
  box(x - 30, y - 10, 60, 22, 11, soft(isPassed ? '#ffd95a' : '#cfc7e8')) +
  (isPassed ? line(`M${x - 9} ${y}L${x - 2} ${y + 6}L${x + 10} ${y - 5}`, '#ffffff', 5) : '');

export const pictures = {
  ...createSteps('circularProgress', (step) => picture(128, 128, 3, progressRing(step))),
  ...createSteps('starProgress', (step) => picture(48, 48, 3, progressStar(step))),

  /** The end of the path in three steps: a sprout, a tree, a tree full of stars. */
  endofStep1: picture(
    320,
    210,
    3,
    ground() +
      line('M160 156C158 138 162 126 160 112', '#46b377', 7) +
      path('M160 128C140 130 128 118 126 102C146 100 160 110 160 128Z', soft('#6fd39a')) +
      path('M160 118C164 98 178 90 196 92C196 110 182 120 160 118Z', soft('#5cc98a')) +
      flower(92, 168, 0.8) +
      flower(240, 170, 0.7, '#ffd95a'),
  ),
  endofStep2: picture(
    320,
    210,
    3,
    ground() +
      bush(88, 166, 0.6, '#8cdcae') +
      roundTree(160, 158, 1.05) +
      star(150, 62, 9, GOLD) +
      star(174, 84, 8, GOLD) +
      flower(232, 170, 0.9) +
      flower(256, 174, 0.7, '#ffd95a'),
  ),
  endofStep3: picture(
    320,
    210,
    3,
    sun(262, 44, 20) +
      cloud(62, 52, 0.5, '#def4ff') +
      ground() +
      roundTree(150, 160, 1.22) +
      [
        [130, 46, 10],
        [162, 34, 10],
        [148, 66, 12],
        [175, 60, 9],
        [128, 80, 9],
        [164, 90, 10],
      ]
        .map(([x, y, r], i) => star(x, y, r, GOLD, i * 14))
        .join('') +
      at(
        234,
        98,
        0.56,
        child({
          mouth: 'open',
          eyes: 'happy',
          arms: [
            [-56, 26],
            [56, 26],
          ],
        }),
      ) +
      flower(78, 172, 0.8),
  ),

  lpSyllables: picture(
    320,
    180,
    3,
    line('M30 158C80 150 96 138 128 132S210 110 292 76', lighter('#a58bef', 0.6), 14) +
      syllable(54, 122, 28, 'm', '#ff7fa5') +
      syllable(140, 94, 35, 'ma', '#ff9d3c') +
      syllable(244, 50, 44, 'mama', '#8f6df2'),
  ),
  lpCompleted: picture(
    320,
    140,
    3,
    practiceRing(60, 72, STEPS, '#ff9cc1') +
      practiceRing(160, 72, STEPS, '#ffb866') +
      practiceRing(260, 72, 4, '#9fc9ff'),
  ),
  lpSkipped: picture(
    320,
    220,
    3,
    cloud(70, 44, 0.55, '#def4ff') +
      cloud(262, 70, 0.45, '#def4ff') +
      faded(
        0.9,
        line('M44 150C80 84 180 66 232 92', darker('#ffd95a', 0.04), 5, {
          'stroke-dasharray': '2 13',
        }),
      ) +
      stone(44, 190, true) +
      stone(112, 184, true) +
      stone(180, 178, true) +
      stone(258, 172, false) +
      at(
        258,
        70,
        0.6,
        child({
          mouth: 'open',
          arms: [
            [-58, 34],
            [58, 34],
          ],
        }),
      ),
  ),
};
