/*
 * Draws objects and animals as SVG fragments that can be placed in a larger picture. Most
 * functions draw around their own 0, 0 and let `at` move, scale and sometimes turn the result, so
 * the numbers inside don't depend on the final size. Parts are joined as strings, and later ones
 * cover earlier ones. Several animals take their eyes and cheeks from `face` and add a nose or
 * mouth of their own.
 */
import {
  at,
  box,
  circle,
  darker,
  gradient,
  lighter,
  line,
  oval,
  path,
  soft,
  words,
} from './draw.mjs';

const INK = '#37304a';

// Draws eyes, cheeks and a mouth on an object or animal. x and y are the point between the eyes.
export const face = (
  x,
  y,
  scale,
  { mouth = 'smile', gap = 15, eyes = 'open', cheeks = '#ff7d8f' } = {},
) => {
  // Picks a function by name, and it is called once for each eye, so an unknown name throws an
  // error. The white glint is moved to the left in both eyes, not mirrored.
  const eye = {
    open: (ex) => oval(ex, 0, 5.4, 7.2, INK) + circle(ex - 1.6, -2.6, 2.2, '#fff'),
    happy: (ex) => line(`M${ex - 6} 3Q${ex} -6 ${ex + 6} 3`, INK, 3.2),
    closed: (ex) => line(`M${ex - 6} -1Q${ex} 6 ${ex + 6} -1`, INK, 3.2),
  }[eyes];
  // All the mouths are built and one is picked. An unknown name would put the text "undefined"
  // into the picture; `none` is for animals that draw their own mouth.
  const mouths = {
    smile: line('M-7 10Q0 18 7 10', INK, 3),
    open:
      path('M-9 9C-4 11 4 11 9 9C9 19 5 22 0 22S-9 19 -9 9Z', '#a8485a') +
      oval(0, 19, 4.5, 2.6, '#ff8fa0'),
    oh: oval(0, 14, 5, 6, '#a8485a'),
    sad: line('M-7 16Q0 8 7 16', INK, 3),
    none: '',
  };
  // `gap` is measured before scaling. With 15 the eyes are at -15 and 15 and the cheeks 9 further
  // out, at -24 and 24.
  return at(
    x,
    y,
    scale,
    [-1, 1]
      .map((side) => eye(gap * side) + oval((gap + 9) * side, 10, 6, 4, cheeks, { opacity: 0.4 }))
      .join('') + mouths[mouth],
  );
};

/**
 * The head has its middle 7 units left of the stem and is tilted about that point, while `turn`
 * tilts the whole note.
 */
export const note = (x, y, scale, color = '#ffffff', turn = 0) =>
  at(
    x,
    y,
    scale,
    line('M6 8V-22Q16 -20 18 -8', color, 5) +
      oval(-1, 9, 9, 7, color, { transform: 'rotate(-18 -1 9)' }),
    turn,
  );
/**
 * The stems are at -10 and 16, and each head is 7 to the left of its stem, as in `note`. The
 * second stem ends 5 higher, so its head is 5 higher too.
 */
export const notes = (x, y, scale, color = '#ffffff', turn = 0) =>
  at(
    x,
    y,
    scale,
    line('M-10 10V-18L16 -24V5', color, 5) +
      line('M-10 -12L16 -18', color, 5) +
      oval(-17, 11, 9, 7, color, { transform: 'rotate(-18 -17 11)' }) +
      oval(9, 6, 9, 7, color, { transform: 'rotate(-18 9 6)' }),
    turn,
  );

/**
 * Every measure comes from `r` instead of a scale. The rim is at least 2 wide, and grows with the
 * bubble once `r` passes 25. `r` has to be more than 1.5, or the rim's radius is no longer
 * positive.
 */
export const soapBubble = (x, y, r, tint = '#ffffff') =>
  circle(x, y, r, tint, { opacity: 0.28 }) +
  circle(x, y, r - 1.5, 'none', {
    stroke: '#ffffff',
    'stroke-width': Math.max(2, r * 0.08),
    opacity: 0.85,
  }) +
  line(
    `M${x - r * 0.62} ${y - r * 0.1}Q${x - r * 0.56} ${y - r * 0.56} ${x - r * 0.1} ${y - r * 0.64}`,
    '#ffffff',
    r * 0.13,
  ) +
  circle(x + r * 0.46, y + r * 0.46, r * 0.09, '#ffffff');

/**
 * `flip` of -1 moves the tail from left to right. The content is placed by a separate call, so it
 * is never mirrored, and 5 units higher, because the bubble without its tail reaches from -40 to
 * 28.
 */
export const speech = (x, y, scale, inside, { color = '#ffffff', flip = 1 } = {}) =>
  at(
    x,
    y,
    [scale * flip, scale],
    path(
      'M-46 -6C-46 -32 -24 -40 2 -40S48 -30 48 -6S26 28 0 28C-6 28 -12 27 -16 26L-36 40L-32 20C-41 13 -46 4 -46 -6Z',
      color,
    ),
  ) + at(x, y - 5 * scale, scale, inside);

/**
 * `size` is the length of an edge: the block is drawn 60 wide, so 120 gives a scale of 2. The
 * text's baseline is 13.5 below the middle, which makes the letters look centred in height.
 */
export const block = (x, y, size, color, text, turn = 0) =>
  at(
    x,
    y,
    size / 60,
    box(-30, -30, 60, 60, 13, soft(color)) +
      box(-22, -22, 44, 44, 9, '#ffffff', { opacity: 0.92 }) +
      words(text, 0, 13.5, 38, darker(color, 0.12), { 'text-anchor': 'middle' }),
    turn,
  );

/**
 * The stalk starts in the dip at 0, -13 and is painted after the fruit, so its lower end stays
 * visible.
 */
export const apple = (x, y, scale, color = '#ff6f7d') =>
  at(
    x,
    y,
    scale,
    path(
      'M0 -13C-9 -22 -31 -17 -30 7C-29 25 -14 34 0 29C14 34 29 25 30 7C31 -17 9 -22 0 -13Z',
      soft(color, 0.2),
    ) +
      line('M0 -13Q0 -22 5 -28', '#8a5b3f', 4.5) +
      path('M4 -20C8 -32 20 -33 26 -30C24 -20 14 -15 4 -20Z', '#67c892') +
      oval(-16, -1, 4, 8, '#ffffff', { opacity: 0.4, transform: 'rotate(18 -16 -1)' }),
  );

/**
 * With `plain` the duck is a silhouette in a single flat colour, without wing, eye or cheek.
 */
export const duck = (x, y, scale, color = '#ffd34d', { plain = false } = {}) => {
  const fill = plain ? color : soft(color, 0.2);
  // The beak starts just inside the edge of the head, so no gap shows between them, not even in
  // the plain version.
  return at(
    x,
    y,
    scale,
    path(
      'M-56 4C-62 -14 -50 -18 -40 -8C-24 -2 -12 -6 -6 -14C-16 -24 -16 -58 16 -60C46 -60 50 -30 38 -16C56 2 44 42 0 42C-34 42 -52 26 -56 4Z',
      fill,
    ) +
      (plain
        ? path('M42 -42C56 -44 64 -38 66 -32C60 -26 48 -26 40 -29Z', color)
        : path('M42 -42C56 -44 64 -38 66 -32C60 -26 48 -26 40 -29Z', '#ff9a4d') +
          path('M-30 10C-24 -2 2 -2 12 6C10 26 -18 30 -30 10Z', darker(color, 0.09)) +
          oval(24, -38, 5.6, 7.4, INK) +
          circle(22.4, -40.6, 2.3, '#fff') +
          oval(20, -25, 6, 4, '#ff7d8f', { opacity: 0.4 })),
  );
};

/**
 * The legs start at 30, inside the body that ends at 32, and are drawn first so that the body
 * hides their upper ends. Without `mouth` only the beak is left out; eyes and cheeks stay.
 */
export const chick = (x, y, scale, color = '#ffd95a', mouth = true) =>
  at(
    x,
    y,
    scale,
    line('M-8 30V38M8 30V38', '#ff9a4d', 5) +
      line('M0 -30Q-2 -40 5 -42M-1 -30Q-9 -38 -10 -36', color, 5) +
      path(
        'M0 -32C24 -32 32 -10 32 6C32 24 16 32 0 32S-32 24 -32 6C-32 -10 -24 -32 0 -32Z',
        soft(color, 0.22),
      ) +
      path(
        'M-30 4C-40 8 -42 18 -38 22C-32 22 -27 16 -26 10ZM30 4C40 8 42 18 38 22C32 22 27 16 26 10Z',
        darker(color, 0.08),
      ) +
      face(0, -6, 0.8, { mouth: 'none', gap: 14 }) +
      (mouth ? path('M-6 3Q0 -1 6 3Q0 12 -6 3Z', '#ff9a4d') : ''),
  );

/**
 * The eyes are drawn here and not by `face`, because the right one lies on the dark patch and
 * needs a white disc behind it to stand out. The muzzle follows the patch and covers its lower
 * part.
 */
export const cow = (x, y, scale) =>
  at(
    x,
    y,
    scale,
    path(
      'M-38 -42C-50 -44 -54 -60 -46 -66C-42 -54 -32 -54 -26 -50ZM38 -42C50 -44 54 -60 46 -66C42 -54 32 -54 26 -50Z',
      '#f2d9a8',
    ) +
      path(
        'M-44 -30C-62 -42 -78 -34 -78 -22C-70 -8 -54 -10 -44 -16ZM44 -30C62 -42 78 -34 78 -22C70 -8 54 -10 44 -16Z',
        '#6b5a66',
      ) +
      path(
        'M0 -56C34 -56 46 -36 46 -8C46 30 34 52 0 52S-46 30 -46 -8C-46 -36 -34 -56 0 -56Z',
        gradient('#ffffff', '#f3eef4'),
      ) +
      path('M12 -55C38 -52 47 -34 46 -6C30 4 12 -8 10 -26C9 -38 8 -48 12 -55Z', '#6b5a66') +
      oval(0, 32, 40, 26, soft('#ffb9c4')) +
      oval(-14, 26, 4, 5.5, '#c9707f') +
      oval(14, 26, 4, 5.5, '#c9707f') +
      line('M-11 41Q0 50 11 41', '#a8485a', 3.4) +
      oval(-22, -10, 8, 10.5, INK) +
      circle(-24.5, -14, 3.4, '#fff') +
      circle(22, -10, 13.5, '#fff') +
      oval(22, -10, 8, 10.5, INK) +
      circle(19.5, -14, 3.4, '#fff'),
  );

/**
 * The ears belong to the outline of the head, and only their pink insides are separate. `eyes`
 * goes to `face`, so it has to be `open`, `happy` or `closed`.
 */
export const cat = (x, y, scale, color = '#ffb068', eyes = 'open') =>
  at(
    x,
    y,
    scale,
    path(
      'M-44 -14C-46 -44 -42 -58 -34 -56C-26 -54 -18 -44 -13 -38Q0 -41 13 -38C18 -44 26 -54 34 -56C42 -58 46 -44 44 -14C52 22 30 42 0 42S-52 22 -44 -14Z',
      soft(color, 0.2),
    ) +
      path(
        'M-37 -30C-38 -42 -36 -48 -33 -47S-24 -40 -21 -36ZM37 -30C38 -42 36 -48 33 -47S24 -40 21 -36Z',
        '#ff9fb0',
      ) +
      line('M0 -36V-24M-10 -35V-28M10 -35V-28', darker(color, 0.16), 4) +
      oval(0, 18, 19, 13, '#fff', { opacity: 0.75 }) +
      face(0, 0, 1.15, { mouth: 'none', gap: 17, eyes }) +
      path('M-5 9Q0 6 5 9Q0 15 -5 9Z', '#e0607c') +
      line('M-8 18Q-4 23 0 17Q4 23 8 18', INK, 2.8) +
      line('M-52 10L-36 12M-51 22L-36 19M52 10L36 12M51 22L36 19', lighter(INK, 0.4), 2.2),
  );

/**
 * The ears come after the head so that they hang over it. The tongue comes before the line of the
 * mouth, which then stays whole.
 */
export const dog = (x, y, scale, color = '#e8b98a') =>
  at(
    x,
    y,
    scale,
    path(
      'M0 -44C32 -44 42 -22 42 2C42 28 24 42 0 42S-42 28 -42 2C-42 -22 -32 -44 0 -44Z',
      soft(color, 0.24),
    ) +
      path(
        'M-30 -40C-54 -44 -62 -12 -54 14C-42 22 -34 2 -32 -14ZM30 -40C54 -44 62 -12 54 14C42 22 34 2 32 -14Z',
        darker(color, 0.28),
      ) +
      oval(0, 20, 23, 17, '#fff', { opacity: 0.85 }) +
      face(0, -4, 1.15, { mouth: 'none', gap: 17 }) +
      path('M-9 9C-9 4 9 4 9 9C9 15 4 18 0 18S-9 15 -9 9Z', INK) +
      path('M-6 26H6V32C6 40 -6 40 -6 32Z', '#ff8fa0') +
      line('M-11 23Q-5 29 0 23Q5 29 11 23M0 17V23', INK, 2.8),
  );

/**
 * Head and trunk are one outline, painted over the ears so that it hides their inner edges. The
 * two short lines are creases on the trunk.
 */
export const elephant = (x, y, scale, color = '#9fb4e6') =>
  at(
    x,
    y,
    scale,
    path(
      'M-34 -34C-80 -56 -96 -6 -72 22C-58 36 -40 26 -32 14ZM34 -34C80 -56 96 -6 72 22C58 36 40 26 32 14Z',
      darker(color, 0.1),
    ) +
      path(
        'M-42 -26C-72 -40 -82 -6 -66 12C-56 20 -46 14 -40 6ZM42 -26C72 -40 82 -6 66 12C56 20 46 14 40 6Z',
        '#ffbccb',
        { opacity: 0.75 },
      ) +
      path(
        'M0 -52C32 -52 42 -30 42 -6C42 18 30 32 16 36C14 52 18 62 28 62C34 62 34 54 40 54C48 56 46 76 26 76C2 76 -8 58 -10 38C-32 34 -42 18 -42 -6C-42 -30 -32 -52 0 -52Z',
        soft(color, 0.2),
      ) +
      line('M-5 46Q2 48 8 46M-2 56Q5 57 11 53', darker(color, 0.16), 3) +
      face(0, -8, 1.15, { mouth: 'none', gap: 20 }),
  );

/**
 * The ears are drawn before the head, which covers their lower parts. The pink discs of radius 12
 * leave a rim of 8.
 */
export const mouse = (x, y, scale, color = '#cfc6d8') =>
  at(
    x,
    y,
    scale,
    circle(-26, -28, 20, darker(color, 0.06)) +
      circle(26, -28, 20, darker(color, 0.06)) +
      circle(-26, -28, 12, '#ffbccb') +
      circle(26, -28, 12, '#ffbccb') +
      path(
        'M0 -32C24 -32 34 -14 34 4C34 22 18 32 0 32S-34 22 -34 4C-34 -14 -24 -32 0 -32Z',
        soft(color, 0.3),
      ) +
      face(0, -2, 0.95, { mouth: 'none', gap: 15 }) +
      circle(0, 10, 5, '#ff8fa0') +
      line('M-6 19Q0 24 6 19', INK, 2.8),
  );

/**
 * 0, 0 is near the neck and not in the middle: the brush reaches from -64 to 100, and `turn`
 * swings it about that point. The tufts are 9 high and 11 apart, which leaves gaps of 2, and start
 * 1 unit inside the head so that they look attached.
 */
export const toothbrush = (x, y, scale, color = '#a550f0', turn = 0) =>
  at(
    x,
    y,
    scale,
    box(-6, -20, 12, 120, 6, soft(color)) +
      box(-8, -64, 16, 50, 7, lighter(color, 0.35)) +
      [0, 1, 2, 3]
        .map((i) => box(7, -60 + i * 11, 17, 9, 3, i % 2 ? '#ffffff' : '#d8f3ff'))
        .join(''),
    turn,
  );

/**
 * One pair of wings is drawn for the right and flipped for the left. They start 3 units from the
 * middle, and the body, 6 wide, is painted afterwards to close the space between them.
 */
export const butterfly = (x, y, scale, color = '#ff9cc1', turn = 0) =>
  at(
    x,
    y,
    scale,
    [-1, 1]
      .map((side) =>
        at(
          0,
          0,
          [side, 1],
          path('M3 -2C8 -34 44 -38 42 -12C40 2 18 6 3 2Z', soft(color)) +
            path('M3 2C20 4 36 12 28 26C18 36 4 18 3 4Z', lighter(color, 0.35)) +
            circle(27, -16, 6, '#fff', { opacity: 0.6 }),
        ),
      )
      .join('') +
      line('M0 -14V16', '#5a4a6a', 6) +
      line('M-1 -16Q-6 -26 -12 -27M1 -16Q6 -26 12 -27', '#5a4a6a', 2.6),
    turn,
  );

/**
 * The car faces right, with its light at 45. The wheels have their middle on the lower edge of the
 * body, at 9, so they reach down to 21; anything the car stands on belongs at that height times
 * the scale.
 */
export const car = (x, y, scale, color = '#ff7d8f') =>
  at(
    x,
    y,
    scale,
    path('M-30 -14C-24 -34 -16 -38 0 -38S26 -34 32 -14Z', lighter(color, 0.15)) +
      path('M-21 -15C-17 -27 -13 -30 -3 -30V-15ZM3 -30C13 -30 18 -26 23 -15H3Z', '#dff5ff') +
      path(
        'M-44 -15H40Q50 -14 50 -2V4Q50 9 44 9H-45Q-51 9 -51 3V-6Q-51 -14 -44 -15Z',
        soft(color),
      ) +
      [-27, 27].map((wx) => circle(wx, 9, 12, '#4a4260') + circle(wx, 9, 5, '#e8e4f2')).join('') +
      circle(45, -5, 3.5, '#ffe07a'),
  );
