/*
 * Draws a cartoon speaker whose mouth is described by a pose, a set of numbers for lips, teeth,
 * tongue and cheeks. Sounds are looked up as lists of poses, and silent exercises as keyframes in
 * seconds. `mouthAt` blends two neighbouring keyframes into the pose of one moment, and
 * `drawSpeaker` puts that pose on a face drawn without eyes or mouth of its own. Blending goes
 * through the keys of `neutral`, so a pose needs a number for each of them. No state is kept
 * between calls.
 */
import {
  at,
  box,
  circle,
  clipped,
  gradient,
  lighter,
  line,
  oval,
  path,
  soft,
  svg,
  words,
} from './draw.mjs';
import { hairs, person, skins } from './people.mjs';

const INK = '#37304a';
const LIP = '#d4586c';
const INSIDE = '#6d2338';
const TONGUE = '#ff8b9c';
const TEETH = '#ffffff';

/**
 * The shape of a mouth. `wide` and `open` are half the width and half the height of the opening.
 * `round` goes from 0, pointed corners, to 1, a ring. `lip` is the thickness of the lips. `tongue`
 * and `back` are the height of the tongue's tip and back, `out` how far it sticks out, `side` to
 * which side. `upper` and `lower` show teeth, `bite` puts the upper ones on the lower lip, `puff`
 * fills the cheeks.
 */
const neutral = {
  wide: 12,
  open: 0,
  smile: 3,
  round: 0.3,
  lip: 2,
  upper: 0,
  lower: 0,
  tongue: 0,
  back: 0,
  out: 0,
  side: 0,
  bite: 0,
  puff: 0,
};
/**
 * Missing numbers come from `neutral`, except `smile`, which falls back to 0 and not to 3, so a
 * pose smiles only if it asks to. Spreading a finished pose into `changes` carries over all its
 * numbers, and later keys then override them.
 */
const pose = (changes) => ({ ...neutral, smile: 0, ...changes });

// Poses for sounds
const closed = pose({ wide: 11.5, smile: 1.2, lip: 3.2 });
const spread = pose({ wide: 16.5, open: 4, smile: 2, upper: 1.5, lower: 0.3 });
const wide = pose({ wide: 13.5, open: 9.5, round: 0.8, upper: 0.5 });
const half = pose({ wide: 13, open: 6.5, round: 0.6, upper: 0.6 });
const ring = pose({ wide: 7.5, open: 7.5, round: 1, lip: 3.4 });
const small = pose({ wide: 4.4, open: 4, round: 1, lip: 4.6 });
/**
 * Both rows of teeth are above the 0.7 limit in `mouth`, which brings the rows together and draws
 * the line between them.
 */
const hiss = pose({ wide: 14.5, open: 3, smile: 1, upper: 1, lower: 1 });
const hush = pose({ wide: 8.5, open: 5, round: 0.9, lip: 4.4, upper: 1, lower: 1 });
const tip = pose({ wide: 13, open: 6.4, round: 0.6, upper: 0.45, tongue: 1 });
const back = pose({ wide: 12.5, open: 6.6, round: 0.7, upper: 0.3, back: 1 });
/**
 * Any `bite` other than 0 makes `mouth` leave out the tongue and lengthen the upper teeth.
 */
const bite = pose({ wide: 12.5, open: 2.4, upper: 1, bite: 1 });
/**
 * An `out` of 0.1 is just above the limit of 0.05, so a short tip of the tongue shows in front of
 * the lips.
 */
const between = pose({ wide: 13.5, open: 4.6, upper: 0.6, tongue: 0.75, out: 0.1 });
const curled = pose({ wide: 8.5, open: 5.4, round: 0.9, lip: 3.6, upper: 0.4, tongue: 0.5 });
const slack = pose({ wide: 13.5, open: 5, smile: 1, upper: 0.7 });

/** The poses of each sound, by its name in the exercises. Diphthongs have two. */
const mouths = {
  ...{ pau: [neutral], m: [closed], b: [closed], p: [closed] },
  ...{ aa: [wide], ah: [half], ax: [half], ae: [pose({ ...wide, wide: 15.5, open: 8 })] },
  ...{ eh: [half], ih: [slack], iy: [spread], ey: [half, spread], ay: [wide, spread] },
  ...{ ao: [ring], ow: [ring, small], aw: [wide, small], oy: [ring, spread], uw: [small] },
  ...{ uh: [pose({ ...small, wide: 6.5, open: 5 })], er: [curled], r: [curled], w: [small] },
  ...{ s: [hiss], z: [hiss], sh: [hush], ch: [hush], jh: [hush], zh: [hush] },
  ...{ f: [bite], v: [bite], th: [between], dh: [between], y: [spread], hh: [half] },
  ...{ t: [tip], d: [tip], n: [tip], l: [pose({ ...tip, open: 7.6, tongue: 1 })] },
  ...{ k: [back], g: [back], ng: [back] },
};
/**
 * A sound that is not in the table gets the half-open mouth. The result is the table's own array,
 * so changing it would change the sound for later callers.
 */
export const posesOf = (sound) => mouths[sound] ?? [half];
/**
 * This is the same object that supplies the defaults and the list of keys for blending, so it must
 * not be modified.
 */
export const restingPose = neutral;

// Poses for silent movements
const open = pose({ ...wide, open: 10.5 });
const smiling = pose({ wide: 18, open: 4, smile: 5, upper: 2.2 });
/**
 * `open` stays above 0.4, so a small hole is left between the thick lips instead of the line of a
 * closed mouth.
 */
const kiss = pose({ wide: 3, open: 1, round: 1, lip: 5.4 });
const out = pose({ wide: 12, open: 6, round: 0.7, upper: 0.3, tongue: 0.3, out: 1 });
/**
 * `open` stays 0, so the lips are shut while `puff` swells the cheeks.
 */
const full = pose({ wide: 7, lip: 3, puff: 1 });
const blowing = pose({ ...small, wide: 3.4, open: 3 });

/**
 * Shows the shape twice with a rest between. Two neighbouring keyframes with the same pose make a
 * hold. With `hold` 0.9 the shape is reached at 0.9 and kept until 1.8, the rest lasts from 2.2 to
 * 2.6, the shape is back from 3.0 to 3.9, and the face is neutral at 4.3.
 */
const repeatPose = (shape, hold = 0.9) => [
  [0.5, neutral],
  [0.9, shape],
  [0.9 + hold, shape],
  [1.3 + hold, neutral],
  [1.7 + hold, neutral],
  [2.1 + hold, shape],
  [2.1 + 2 * hold, shape],
  [2.5 + 2 * hold, neutral],
];
/** Keyframes of the silent exercises: each pose with the second at which it is reached. */
export const silentKeyframes = {
  'open-wide': repeatPose(open),
  'big-smile': repeatPose(smiling),
  kiss: repeatPose(kiss, 0.6),
  'tongue-out': repeatPose(out),
  'tongue-up': repeatPose(pose({ ...open, open: 9, tongue: 1 })),
  'tongue-sideways': [
    [0.5, neutral],
    [0.9, out],
    ...[-1, 1, -1, 1].map((side, i) => [1.4 + i * 0.7, { ...out, side }]),
    [4, out],
    [4.4, neutral],
  ],
  'full-cheeks': repeatPose(full, 1.1),
  'smile-and-kiss': [
    [0.5, neutral],
    ...[smiling, kiss, smiling, kiss].flatMap((shape, i) => [
      [0.9 + i * 0.9, shape],
      [1.4 + i * 0.9, shape],
    ]),
    [4.6, neutral],
  ],
  blow: [
    [0.5, neutral],
    [0.9, half],
    [1.3, half],
    [1.6, full],
    [1.9, full],
    [2.1, blowing],
    [3.2, blowing],
    [3.6, neutral],
  ],
  'deep-breath': [
    [0.4, neutral],
    [0.8, pose({ wide: 9, open: 3, round: 0.8 })],
    [2, pose({ wide: 9, open: 3.6, round: 0.8 })],
    [2.3, blowing],
    [4, blowing],
    [4.4, neutral],
  ],
  yawn: [
    [0.5, neutral],
    [1.5, open],
    [2.1, pose({ ...open, wide: 11.5 })],
    [2.6, pose({ ...open, wide: 11.5 })],
    [3.2, closed],
    [3.6, neutral],
  ],
};

/**
 * A key that `neutral` lacks is dropped from the result, and one that a pose lacks becomes NaN. A
 * share of 0 gives `from` and 1 gives `to`; halfway from `open` 0 to 9.5 gives 4.75.
 */
const interpolate = (from, to, share) =>
  Object.fromEntries(
    Object.keys(neutral).map((key) => [key, from[key] + (to[key] - from[key]) * share]),
  );

/**
 * Keyframes must be sorted by time, and there must be at least one, as an empty list throws.
 * Before the first keyframe its pose is held, and from the last one on, the last pose.
 */
export function mouthAt(keyframes, time) {
  // Here `at` is the second of a keyframe and hides the imported helper. The comparison is strict,
  // so a time exactly on a keyframe starts the next segment with a share of 0.
  const nextIndex = keyframes.findIndex(([at]) => at > time);
  if (nextIndex === 0) return keyframes[0][1];
  if (nextIndex < 0) return keyframes.at(-1)[1];
  const [[start, from], [end, to]] = [keyframes[nextIndex - 1], keyframes[nextIndex]];
  // `start` is not after `time` and `end` is later than it, so the divisor is above zero even if
  // two keyframes have the same second.
  const share = (time - start) / (end - start);
  // Eases the movement so that it starts and stops gently at each keyframe: a share of 0.25
  // becomes about 0.16, while 0.5 stays 0.5.
  return interpolate(from, to, share * share * (3 - 2 * share));
}

/**
 * Outline around x 0, with `up` and `down` as the distances of its upper and lower middle from y
 * 0. As y grows downwards, a positive smile gives the corners a negative y, which lifts them.
 */
const mouthOutline = (wide, up, down, smile, round) => {
  // With `round` 1, both this factor and `swell` are 0.56, close to the 0.55 with which Bézier
  // curves imitate a circle. With 0 they are 0.32 and 0.2, which flattens the curve towards
  // pointed corners.
  const reach = wide * (0.32 + 0.24 * round);
  const corner = -smile * 0.75;
  const swell = 0.2 + 0.36 * round;
  // Each S command mirrors the control point before it, which keeps the curve smooth at the middle
  // of both lips.
  return (
    `M${-wide} ${corner}C${-wide} ${corner - up * swell} ${-reach} ${-up} 0 ${-up}` +
    `S${wide} ${corner - up * swell} ${wide} ${corner}` +
    `C${wide} ${corner + down * swell} ${reach} ${down} 0 ${down}S${-wide} ${corner + down * swell} ${-wide} ${corner}Z`
  );
};

/**
 * The parameters `wide`, `open`, `back`, `out` and `bite` hide the poses of the same names in this
 * function. `puff` is not taken, as `cheeks` draws it. An undefined `id`, which `drawSpeaker`
 * passes for a speaker without a name, becomes 'mouth'.
 */
function mouth(
  { wide, open, smile, round, lip, upper, lower, tongue, back, out, side, bite },
  id = 'mouth',
) {
  const height = Math.max(open, 0.01);
  // A smile lowers the middle of the mouth, even of a closed one.
  const drop = smile * 0.5;
  // The drop is taken from the upper half and added to the lower, so the total height stays the
  // same: `open` 4 with `smile` 2 gives 3 up and 5 down.
  const inside = mouthOutline(wide, height - drop, height + drop, smile, round);
  // Larger than the opening on all sides and painted beneath it, so only a rim shows as lips. The
  // lower lip is a quarter thicker than the upper one.
  const lips = mouthOutline(
    wide + lip * 0.9,
    height + lip - drop,
    height + lip * 1.25 + drop,
    smile,
    round,
  );
  // At `tongue` 0 the tip rests at half the height below the middle; at 1 it is three quarters
  // above it. For `open` 6.4 that is y 3.2 and y -4.8.
  const tipY = height * (0.5 - 1.25 * tongue);
  const floor = height + drop;
  // Painted from the back of the mouth to the front. Teeth and tongue may reach beyond the
  // opening, because these parts are clipped to it. The tongue is left out when the opening is 3
  // or less, when the lower teeth are at 0.6 or more, or when biting, since it would cover the
  // teeth.
  const parts = [
    path(inside, INSIDE),
    // The raised back of the tongue is further inside, so it is darker.
    back > 0.05
      ? oval(0, floor * (1 - 0.7 * back), wide * 0.66, height * 0.85, '#d9697f', { opacity: back })
      : '',
    upper > 0.05
      ? box(
          -wide,
          -height - 4,
          wide * 2,
          4 + height * (bite ? 1.5 : 0.62) * upper + (lower > 0.7 ? height * 0.42 : 0),
          1.6,
          TEETH,
        )
      : '',
    lower > 0.05
      ? box(-wide, floor - height * 0.85 * lower, wide * 2, height + 4, 1.6, TEETH) +
        (lower > 0.7 && upper > 0.7 ? line(`M${-wide} ${drop * 0.4}H${wide}`, '#c9bccb', 0.9) : '')
      : '',
    height > 3 && lower < 0.6 && !bite
      ? path(
          `M${-wide * 0.7} ${floor + 3}C${-wide * 0.62} ${Math.min(tipY, floor * 0.4)} ${-wide * 0.34} ${tipY} 0 ${tipY}` +
            `S${wide * 0.62} ${Math.min(tipY, floor * 0.4)} ${wide * 0.7} ${floor + 3}Z`,
          TONGUE,
        ) + (tongue > 0.3 ? line(`M0 ${tipY + 2.4}V${floor}`, '#ee7288', 0.9) : '')
      : '',
  ].join('');
  // Kept apart from `parts` because the clip would cut it off at the lips. It starts 3 above the
  // floor of the mouth and gets longer with `out`. A `side` of 1 shifts it 4 to the right and
  // passes a turn of -32; -1 does the reverse.
  const outside =
    out > 0.05
      ? at(
          side * 4,
          floor - 3,
          1,
          path(
            `M-7 0V${4 + 9 * out}C-7 ${9 + 11 * out} 7 ${9 + 11 * out} 7 ${4 + 9 * out}V0C4 -3 -4 -3 -7 0Z`,
            TONGUE,
          ) + line(`M0 0V${3 + 9 * out}`, '#ee7288', 1),
          -side * 32,
        )
      : '';
  // The limit is on `open`, as `height` is never zero: up to 0.4 the mouth is a single curved
  // line, above it the clipped inside. The biting teeth and the outer tongue come last so that
  // they lie over the lower lip.
  return (
    path(lips, LIP) +
    (open > 0.4
      ? clipped(id, path(inside, '#fff'), parts)
      : line(`M${-wide} ${-smile * 0.75}Q0 ${smile * 1.1} ${wide} ${-smile * 0.75}`, INSIDE, 1.3)) +
    (bite > 0.05
      ? box(-wide * 0.72, floor - 2.2, wide * 1.44, 3.6, 1.7, TEETH, { opacity: bite })
      : '') +
    outside
  );
}

const eye = (x, shut) =>
  shut
    ? line(`M${x - 7} -3Q${x} 4 ${x + 7} -3`, INK, 3)
    : oval(x, -4, 6.4, 8, INK) +
      circle(x - 2, -7, 2.6, '#fff') +
      circle(x + 2, -0.8, 1.2, '#fff', { opacity: 0.7 });

/**
 * Opacity is full from a `puff` of 0.5, so in a blend the cheeks fade in first and then go on
 * growing. At 1 they are circles of radius 15 at x -35 and 35.
 */
const cheeks = (skin, puff) =>
  puff > 0.05
    ? [-1, 1]
        .map((side) =>
          circle(side * (30 + 5 * puff), 19, 12 + 3 * puff, lighter(skin, 0.07), {
            opacity: Math.min(1, puff * 2),
          }),
        )
        .join('') +
      [-1, 1].map((side) => oval(side * 36, 18, 8, 6, '#ff7d7d', { opacity: 0.36 * puff })).join('')
    : '';

/** A candle for the exercise "blow". */
export const candle = (isLit, x, y) =>
  at(
    x,
    y,
    1,
    box(-15, 0, 30, 90, 8, soft('#ff9cc1')) +
      line('M0 0V-12', INK, 4) +
      (isLit
        ? path('M0 -62C22 -36 20 -10 0 -10S-22 -36 0 -62Z', soft('#ffb52e', 0.4)) +
          path('M0 -38C9 -26 9 -14 0 -14S-9 -26 0 -38Z', '#fff3c4')
        : line('M0 -24C10 -36 -8 -44 4 -58', '#ffffff', 5, { opacity: 0.8 })),
  );

/** A white disc with an emoji's drawing, or with a letter. */
export const badge = (inside, color, x = 400, y = 400, radius = 70) =>
  circle(x, y + 3, radius + 3, color, { opacity: 0.25 }) +
  circle(x, y, radius, '#ffffff') +
  (/^</.test(inside)
    ? at(x - radius * 0.68, y - radius * 0.68, (radius * 1.36) / 32, inside)
    : words(inside, x, y + radius * 0.36, radius * 1.1, color, { 'text-anchor': 'middle' }));

/** The speaker's looks by category of exercises. */
export const speakers = {
  lips: { skin: skins.peach, hair: hairs.brown, style: 'buns', top: '#ff9dbb' },
  open: { skin: skins.brown, hair: hairs.black, style: 'curly', top: '#ffb45c' },
  tongue: { skin: skins.light, hair: hairs.ginger, style: 'tuft', top: '#a98bff' },
  throat: { skin: skins.honey, hair: hairs.black, style: 'short', top: '#58bdf5' },
  air: { skin: skins.deep, hair: hairs.black, style: 'afro', top: '#46cdb8' },
  words: { skin: skins.peach, hair: hairs.blond, style: 'tails', top: '#6dd085' },
  animals: { skin: skins.honey, hair: hairs.dark, style: 'bob', top: '#f5c242' },
  things: { skin: skins.brown, hair: hairs.dark, style: 'parted', top: '#ff9574' },
  tricky: { skin: skins.light, hair: hairs.brown, style: 'long', top: '#8693f9' },
  mouth: { skin: skins.peach, hair: hairs.ginger, style: 'bun', top: '#f486be' },
  breath: { skin: skins.deep, hair: hairs.dark, style: 'curly', top: '#62c9e0' },
};

/** Draws a speaker. If a drawing has several, each needs its own `name`, the ID of a clip path. */
export const drawSpeaker = ({ shape, shut = false, name, ...looks }) =>
  person({
    legs: 'none',
    arms: [null, null],
    ...looks,
    eyes: 'none',
    mouth: 'none',
    extra:
      [-18, 18].map((x) => eye(x, shut)).join('') +
      cheeks(looks.skin, shape.puff) +
      at(0, 27, 1.12, mouth(shape, name)),
  });

/**
 * The positions in `categoryImage` and the default place of a `badge` are fixed numbers that do
 * not follow this size, so they have to be changed with it.
 */
export const imageSize = 480;

/** A face in close-up. `face` is its y and its scale; `things` are drawn in front of it. */
export const portrait = ({ looks, ground, shape, width, face, shut = false, things = '' }) =>
  svg(
    width,
    imageSize,
    box(0, 0, width, imageSize, 0, gradient(lighter(ground, 0.75), lighter(ground, 0.35))) +
      circle(width / 2, imageSize * 0.46, 226, '#ffffff', { opacity: 0.3 }) +
      at(width / 2, ...face, drawSpeaker({ ...looks, shape, shut })) +
      things,
  );

/** The speaker, and discs with objects or letters of exercises. */
export const categoryImage = ({ looks, color, marks }) => {
  // The x, y and radius of each disc, in the order of `marks`. There may be fewer marks than
  // positions, but a fourth would find no entry and throw.
  const positions = [
    [76, 146, 62],
    [404, 146, 62],
    [240, 66, 56],
  ];
  return svg(
    imageSize,
    imageSize,
    at(240, 318, 2.5, person({ ...looks, mouth: 'open', legs: 'none', arms: [null, null] })) +
      marks.map((mark, i) => badge(mark, color, ...positions[i])).join(''),
  );
};
