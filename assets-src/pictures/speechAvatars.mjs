/*
 * Draws the heads of a robot and of animals as square avatars. Each head is a function that joins
 * its parts from back to front around an origin near the middle of the face, so the order decides
 * what is hidden. The shared helpers for eyes, noses, ears and mouths have defaults that suit a
 * common face, and the heads override them where theirs differs. At the end, the table of heads
 * becomes the exported pictures, which are drawn only on request.
 */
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
  svg,
} from './draw.mjs';

const INK = '#37304a';

/**
 * Adds a copy with x negated, so only the left half has to be described. Paths that end at x 0,
 * like the light fur of the fox, join their copy in the middle.
 */
const mirrored = (body) => body + at(0, 0, [-1, 1], body);

/**
 * Not made with `mirrored`, because the highlights must be on the same side in both eyes, as if
 * from one light. `size` changes the eyes but not the `gap`, their distance from the middle.
 */
const eyes = (gap = 30, y = -6, size = 1) =>
  [-gap, gap]
    .map(
      (x) =>
        oval(x, y, 10 * size, 13 * size, INK) +
        circle(x - 3 * size, y - 5 * size, 4 * size, '#fff') +
        circle(x + 3 * size, y + 5 * size, 2 * size, '#fff', { opacity: 0.7 }),
    )
    .join('');
const cheeks = (gap = 52, y = 18) =>
  [-gap, gap].map((x) => oval(x, y, 12, 8, '#ff7d7d', { opacity: 0.3 })).join('');
/**
 * `y` is the point where the two curves meet, and a line of 8 leads up from it to the nose. The
 * nose ends 8 below its own `y`, so a smile 16 below the nose touches it: the tiger has 26 and 42,
 * the fox 34 and 50. Move both together.
 */
const smile = (y = 34, width = 12) =>
  line(
    `M0 ${y - 8}V${y}M0 ${y}Q${-width / 2} ${y + 10} ${-width - 4} ${y + 2}M0 ${y}Q${width / 2} ${y + 10} ${width + 4} ${y + 2}`,
    INK,
    4,
  );
const nose = (color = INK, y = 18, width = 11) =>
  path(
    `M${-width} ${y - 6}C${-width} ${y - 11} ${width} ${y - 11} ${width} ${y - 6}C${width} ${y + 2} 5 ${y + 8} 0 ${y + 8}S${-width} ${y + 2} ${-width} ${y - 6}Z`,
    color,
  );
const face = (color, width = 84, height = 74, y = 4) =>
  oval(0, y, width, height, gradient(lighter(color, 0.16), color));
/**
 * Both kinds of ears have to come before the face, which covers their lower ends.
 */
const roundEar = (color, inner, x = 62, y = -58, r = 28) =>
  mirrored(circle(-x, y, r, soft(color)) + circle(-x, y + 3, r * 0.56, inner));
const pointedEar = (color, inner) =>
  mirrored(
    path('M-80 -10C-90 -60 -86 -88 -76 -92C-62 -94 -34 -72 -22 -54Z', soft(color)) +
      path('M-70 -30C-76 -58 -74 -72 -70 -74C-62 -74 -48 -62 -40 -52Z', inner),
  );
/**
 * A finished string and not a function, so `mirrored` must be defined before this line.
 */
const whiskers = mirrored(line('M-58 20L-92 14M-58 30L-90 34', darker('#ffffff', 0.35), 3));
/**
 * The outline and the line between the halves scale around `y`; with `size` 0.7 the beak is 28
 * wide instead of 40.
 */
const beak = (color, y = 16, size = 1) =>
  path(
    `M${-20 * size} ${y}C${-12 * size} ${y - 12 * size} ${12 * size} ${y - 12 * size} ${20 * size} ${y}C${12 * size} ${y + 22 * size} ${-12 * size} ${y + 22 * size} ${-20 * size} ${y}Z`,
    soft(color),
  ) +
  line(`M${-17 * size} ${y + 1}Q0 ${y + 8 * size} ${17 * size} ${y + 1}`, darker(color, 0.25), 3);

/**
 * Belongs after the face and before the eyes, or the face would cover it.
 */
const stripes = (color) =>
  line('M0 -68V-46M-20 -66L-15 -48M20 -66L15 -48', color, 8) +
  mirrored(line('M-82 -2L-64 2M-82 18L-66 18', color, 8));

/**
 * The boxes at the sides reach to x -76 and the head begins at -82, so the head, drawn later,
 * hides 6 units of each and they look attached.
 */
const robot = () =>
  line('M0 -66V-90', '#8b9bc4', 7) +
  circle(0, -94, 11, soft('#ff7d95')) +
  mirrored(box(-96, -22, 20, 46, 9, soft('#8b9bc4'))) +
  box(-82, -68, 164, 142, 40, soft('#9fd0f7')) +
  box(-64, -42, 128, 70, 30, '#2f3a66') +
  [-28, 28].map((x) => circle(x, -7, 13, '#8ff2ff') + circle(x - 4, -11, 4, '#fff')).join('') +
  box(-30, 42, 60, 14, 7, '#fff') +
  line('M-10 42V56M10 42V56', '#9fd0f7', 4);

/**
 * The discs behind the eyes have the same distance of 32 from the middle as the eyes, so both
 * numbers must change together.
 */
const owl = () =>
  mirrored(path('M-76 -20C-86 -60 -84 -82 -76 -86C-60 -84 -40 -72 -28 -60Z', soft('#a9744f'))) +
  face('#b98358', 84, 78) +
  oval(0, 48, 48, 32, '#f0d2a8') +
  [-32, 32].map((x) => circle(x, -6, 34, '#fff3dc') + circle(x, -6, 21, '#ffc247')).join('') +
  eyes(32, -6, 1.05) +
  beak('#ff9d3c', 20, 0.7);

/**
 * Has eyes of its own: dark pupils would vanish on the dark patches, so a white circle of radius
 * 11 lies under each pupil of 8.
 */
const panda = () =>
  roundEar('#4a4560', '#3b3650') +
  face('#ffffff', 86, 76) +
  mirrored(at(-34, 0, 1, oval(0, 0, 21, 26, '#4a4560'), 24)) +
  [-30, 30]
    .map((x) => circle(x, -4, 11, '#fff') + circle(x, -3, 8, INK) + circle(x - 2, -6, 3, '#fff'))
    .join('') +
  nose(INK, 28, 10) +
  smile(42) +
  cheeks(60, 30);

/**
 * The fin is drawn first, so the face hides its base. The mouth is a plain curve on the snout, as
 * there is no nose for `smile` to hang from.
 */
const dolphin = () =>
  path('M-10 -70C4 -104 28 -106 38 -100C28 -86 28 -74 34 -58Z', soft('#4f9fe0')) +
  face('#6db8f2', 84, 76) +
  path('M-72 30C-50 4 50 4 72 30C56 70 28 80 0 80S-56 70 -72 30Z', '#eaf7ff') +
  oval(0, 34, 46, 22, soft('#8fcbf7')) +
  line('M-36 36Q0 58 36 36', INK, 4) +
  eyes(46, -8) +
  cheeks(62, 14);

const fox = () =>
  pointedEar('#f08a3c', '#5a4038') +
  face('#f5964a', 86, 70) +
  mirrored(path('M0 76C-40 74 -80 52 -84 10C-56 6 -22 16 0 44Z', '#fff6ea')) +
  eyes(32, -4) +
  nose(INK, 34, 11) +
  smile(50, 9);

const tiger = () =>
  roundEar('#f7a03c', '#ffe0b8') +
  face('#ffb14e', 86, 76) +
  stripes('#5a4038') +
  mirrored(oval(-16, 38, 22, 18, '#fff6ea')) +
  eyes(32, -6) +
  nose('#ff7d95', 26, 10) +
  smile(42, 10);

const cat = () =>
  pointedEar('#a7a3c4', '#ffc2d0') +
  face('#bdb9d8', 86, 72) +
  line('M0 -62V-44M-16 -60L-12 -46M16 -60L12 -46', '#8f8ab0', 7) +
  whiskers +
  eyes(32, -4) +
  nose('#ff7d95', 20, 9) +
  smile(36, 10) +
  cheeks(58, 22);

/**
 * The tail comes first and is not mirrored, so it shows on one side only, behind the face. The
 * teeth begin at y 42, and the mouth is drawn after them so that its line crosses their upper
 * edge.
 */
const squirrel = () =>
  path('M40 70C110 76 116 0 84 -34C66 -54 36 -44 44 -22C54 0 40 30 20 40Z', soft('#c2703d')) +
  mirrored(path('M-66 -30C-74 -72 -66 -96 -60 -98C-46 -90 -30 -72 -26 -58Z', soft('#c2703d'))) +
  face('#d98a52', 76, 70, 6) +
  mirrored(oval(-24, 40, 30, 22, '#ffe8cf')) +
  eyes(30, -2) +
  nose(INK, 24, 8) +
  box(-8, 42, 16, 15, 4, '#fff') +
  line('M0 43V56', '#dccfc2', 2) +
  line('M-18 39Q-9 46 0 39Q9 46 18 39', INK, 4);

/**
 * The comb is painted before the face, which hides its lower part, while the wattle comes after
 * the face and before the beak, which overlaps it.
 */
const cock = () =>
  [
    [-22, -74, 17],
    [0, -84, 20],
    [22, -74, 17],
  ]
    .map(([x, y, r]) => circle(x, y, r, soft('#f2545b')))
    .join('') +
  face('#fffaf0', 78, 74) +
  oval(0, 46, 15, 22, soft('#f2545b')) +
  eyes(34, -6) +
  beak('#ffb02e', 14) +
  cheeks(54, 16);

/**
 * Even and odd arms alternate between two shades so that neighbours can be told apart. The first
 * three bend to the left and the others to the right: the arm at -66 runs from x -52.8 to -87.2.
 * The head comes later and covers their upper ends.
 */
const octopus = () =>
  [-66, -40, -14, 14, 40, 66]
    .map((x, i) =>
      line(
        `M${x * 0.8} 30Q${x * 1.1} 66 ${x * 1.2 + (i < 3 ? -8 : 8)} 78`,
        i % 2 ? '#c069d6' : '#ad57c4',
        22,
      ),
    )
    .join('') +
  oval(0, -14, 80, 74, soft('#cf7be3')) +
  faded(0.35, circle(-40, -54, 10, '#fff') + circle(-22, -68, 6, '#fff')) +
  eyes(28, -6, 1.1) +
  line('M-14 22Q0 38 14 22', INK, 4) +
  cheeks(50, 16);

const chick = () =>
  line('M0 -66C-6 -84 4 -92 10 -94M-4 -66C-18 -78 -22 -84 -20 -90', '#f5b82e', 8) +
  face('#ffdb57', 80, 74) +
  eyes(32, -4) +
  beak('#ff9d3c', 16, 0.85) +
  cheeks(52, 18);

/**
 * The two white discs and the white oval overlap to form one light area on the dark face, so they
 * must have the same colour.
 */
const penguin = () =>
  face('#4d5b8c', 82, 80) +
  mirrored(circle(-28, 0, 36, '#fff')) +
  oval(0, 34, 52, 38, '#fff') +
  eyes(28, -4) +
  beak('#ff9d3c', 20, 0.85) +
  cheeks(48, 22);

/**
 * The turn is inside `mirrored`, so the second ear leans the opposite way.
 */
const rabbit = () =>
  mirrored(
    at(-32, -62, 1, oval(0, 0, 20, 48, soft('#f3eef8')) + oval(0, 4, 10, 34, '#ffc2d0'), -10),
  ) +
  face('#fbf7ff', 78, 66, 14) +
  eyes(30, 4) +
  nose('#ff7d95', 28, 8) +
  box(-8, 46, 16, 14, 4, '#fff', { stroke: '#d9d0e6', 'stroke-width': 2 }) +
  line('M-16 40Q-8 47 0 40Q8 47 16 40', INK, 4) +
  cheeks(54, 28);

/**
 * The ears come after the face here, as they hang in front of it. The patch is not mirrored and
 * marks one eye only. The tongue precedes the smile, whose lines then run over it.
 */
const dog = () =>
  face('#eebf8c', 80, 74) +
  path('M8 -68C52 -66 78 -36 74 2C52 22 16 8 14 -14Z', '#c98a55') +
  mirrored(path('M-58 -56C-98 -62 -106 -10 -98 30C-90 48 -66 42 -64 16Z', soft('#a9744f'))) +
  oval(0, 36, 36, 28, '#fff3e2') +
  eyes(30, -6) +
  nose(INK, 26, 13) +
  path('M-9 52H9V62C9 74 -9 74 -9 62Z', '#ff8fa0') +
  smile(46, 14);

/**
 * The eyes sit on bulges above the face, so the bulges, their white discs and `eyes` all use 42 as
 * the distance from the middle.
 */
const frog = () =>
  face('#7fd068', 88, 68, 16) +
  [-42, 42].map((x) => circle(x, -42, 30, soft('#7fd068')) + circle(x, -44, 20, '#fff')).join('') +
  eyes(42, -43, 0.95) +
  line('M-48 28Q0 66 48 28', INK, 5) +
  [-7, 7].map((x) => circle(x, 12, 2.6, darker('#7fd068', 0.4))).join('') +
  cheeks(64, 24);

/**
 * The keys become the names of the exported pictures, so renaming one changes what users of
 * `pictures` have to ask for.
 */
const animals = {
  robot,
  cat,
  owl,
  panda,
  dolphin,
  fox,
  tiger,
  squirrel,
  cock,
  octopus,
  chick,
  penguin,
  rabbit,
  dog,
  frog,
};

export const folder = 'src/assets/speechAvatars';
/**
 * The inner `draw()` is the head's function from the table, not the property being defined. The
 * origin is placed at y 128, a little below the middle, to leave room for ears: the tips of the
 * squirrel's, at -98, land at y 30.
 */
export const pictures = Object.fromEntries(
  Object.entries(animals).map(([name, draw]) => [
    name,
    { width: 240, height: 240, scale: 1.5, draw: () => svg(240, 240, at(120, 128, 1, draw())) },
  ]),
);
