/*
 * Provides the scenery parts that the pictures are put together from, each returned as a markup
 * string. Trees, bushes and flowers have their origin at the foot and grow towards negative y, so
 * x and y say where they stand. Stars, suns, snowflakes and kites are placed by their middle. hill
 * takes a finished path instead, and panel fills a whole canvas.
 */
import { at, box, circle, darker, gradient, lighter, line, oval, path, soft } from './draw.mjs';

/**
 * The opacity belongs to the group around the path, so it fades the gradient as a whole.
 */
export const cloud = (x, y, scale, color = '#ffffff', opacity = 1) =>
  at(
    x,
    y,
    scale,
    `<g opacity="${opacity}">${path('M-62 24C-84 24 -86 -6 -60 -8C-58 -32 -28 -40 -14 -24C-2 -48 40 -44 42 -14C72 -18 82 24 54 24Z', gradient(color, darker(color, 0.05)))}</g>`,
  );

export const tree = (x, y, scale, color = '#5cc98a') =>
  at(
    x,
    y,
    scale,
    line('M0 0L0 -54', '#a9785a', 11) +
      line('M0 -34L14 -48', '#a9785a', 7) +
      path(
        'M-8 -44C-44 -40 -52 -78 -34 -92C-40 -126 -2 -142 14 -122C44 -126 52 -90 38 -76C44 -52 18 -40 -8 -44Z',
        soft(color, 0.2),
      ) +
      circle(-14, -92, 7, '#ffffff', { opacity: 0.14 }) +
      circle(14, -104, 10, '#ffffff', { opacity: 0.12 }) +
      circle(16, -68, 6, '#ffffff', { opacity: 0.1 }),
  );

export const roundTree = (x, y, scale, color = '#6fd39a') =>
  at(
    x,
    y,
    scale,
    line('M0 0L0 -50', '#a9785a', 10) +
      oval(0, -82, 34, 44, soft(color, 0.2)) +
      oval(-10, -96, 10, 15, '#ffffff', { opacity: 0.14 }),
  );

/**
 * Three tiers overlap like skirts. They are painted from the bottom up, so each tier lies over the
 * top of the one below.
 */
export const fir = (x, y, scale, color = '#5f9d9a', snow = false) => {
  // half is half the width; the second half of the path mirrors the first, which keeps the tree
  // even.
  const tier = (top, bottom, half) =>
    `M0 ${top}C6 ${top} ${half * 0.5} ${bottom - 22} ${half} ${bottom - 8}C${half + 5} ${bottom} ${half - 6} ${bottom + 3} 0 ${bottom + 3}S${-half - 5} ${bottom} ${-half} ${bottom - 8}C${-half * 0.5} ${bottom - 22} -6 ${top} 0 ${top}Z`;
  // T mirrors the control point of the Q before it, so the lower edge makes a wave. With top =
  // -138 it runs along y = -111, dips to -106.5 on the right and rises to -115.5 on the left.
  const cap = (top, half) =>
    path(
      `M0 ${top}C5 ${top} ${half * 0.7} ${top + 20} ${half} ${top + 27}Q${half * 0.5} ${top + 36} 0 ${top + 27}T${-half} ${top + 27}C${-half * 0.7} ${top + 20} -5 ${top} 0 ${top}Z`,
      '#ffffff',
      { opacity: 0.92 },
    );
  // The snow shares the tip at -138 with the top tier and has to come after it.
  return at(
    x,
    y,
    scale,
    line('M0 0L0 -20', '#a9785a', 11) +
      path(tier(-84, -14, 42), darker(color, 0.12)) +
      path(tier(-112, -46, 34), darker(color, 0.04)) +
      path(tier(-138, -80, 25), lighter(color, 0.06)) +
      (snow ? cap(-138, 13) : ''),
  );
};

export const bush = (x, y, scale, color = '#5cc98a') =>
  at(
    x,
    y,
    scale,
    path(
      'M-44 0C-60 -2 -56 -28 -38 -28C-34 -48 -4 -52 4 -36C20 -50 44 -36 38 -22C56 -22 56 0 42 0Z',
      soft(color),
    ),
  );

/**
 * Five petals stand 72 degrees apart. Each group moves to the flower's middle before it turns; the
 * other way round, the petals would circle the foot of the stem.
 */
export const flower = (x, y, scale, color = '#ff9cc1') =>
  at(
    x,
    y,
    scale,
    line('M0 0Q2 -12 0 -22', '#46b377', 3) +
      [0, 72, 144, 216, 288]
        .map(
          (turn) =>
            `<g transform="translate(0 -26) rotate(${turn})">${oval(0, -6, 4.6, 6, color)}</g>`,
        )
        .join('') +
      circle(0, -26, 4, '#ffdf66'),
  );

/**
 * r is the radius of the disc alone. The glow reaches 1.75 times as far, so r = 20 needs 35 units
 * on each side.
 */
export const sun = (x, y, r, color = '#ffd95a') =>
  circle(x, y, r * 1.75, color, { opacity: 0.16 }) +
  circle(x, y, r * 1.35, color, { opacity: 0.25 }) +
  circle(x, y, r, soft(color, 0.25));

export const hill = (d, color, angle = 90) =>
  path(d, gradient(lighter(color, 0.16), darker(color, 0.04), angle));

/**
 * Ten points, 36 degrees apart, switch between the full radius and 0.56 of it, so r = 20 gives
 * tips at 20 and inner corners at 11.2. The rounded stroke adds another 0.15 * r outside, so such
 * a star really reaches 23.
 */
export const star = (x, y, r, color = '#ffd95a', turn = 0) => {
  const points = Array.from({ length: 10 }, (_, i) => {
    // Subtracting a quarter turn puts the first tip at the top.
    const angle = (i * Math.PI) / 5 - Math.PI / 2;
    const reach = i % 2 ? 0.56 : 1;
    return `${(Math.cos(angle) * reach * r).toFixed(1)} ${(Math.sin(angle) * reach * r).toFixed(1)}`;
  });
  return at(
    x,
    y,
    1,
    path(`M${points.join('L')}Z`, soft(color, 0.2), {
      stroke: soft(color, 0.2),
      'stroke-width': (r * 0.3).toFixed(1),
      'stroke-linejoin': 'round',
    }),
    turn,
  );
};

export const heart = (x, y, scale, color = '#ff7fa5', turn = 0) =>
  at(
    x,
    y,
    scale,
    path(
      'M0 16C-8 10 -20 2 -20 -8C-20 -20 -5 -22 0 -11C5 -22 20 -20 20 -8C20 2 8 10 0 16Z',
      soft(color),
    ),
    turn,
  );

/**
 * The tail and bows come first so that the sail covers the upper end of the tail. The bows stay at
 * y = 62, 84 and 106 whatever tail is passed, so another tail should pass close to them. The sail
 * is four triangles that meet at 0, -8.
 */
export const kite = (x, y, scale, turn = 0, tail = 'M0 46C14 60 -14 72 0 88S12 108 -4 122') =>
  at(
    x,
    y,
    scale,
    line(tail, '#ffffff', 3) +
      [
        [5, 62, '#ff9cc1'],
        [-4, 84, '#ffd95a'],
        [4, 106, '#80eda2'],
      ]
        .map(([bx, by, color]) =>
          path(
            `M${bx} ${by}L${bx - 11} ${by - 6}Q${bx - 13} ${by} ${bx - 11} ${by + 6}ZM${bx} ${by}L${bx + 11} ${by - 6}Q${bx + 13} ${by} ${bx + 11} ${by + 6}Z`,
            color,
            { stroke: color, 'stroke-width': 2, 'stroke-linejoin': 'round' },
          ),
        )
        .join('') +
      `<g stroke-width="5" stroke-linejoin="round">${path('M0 -46L-32 -8L0 -8Z', '#ff8fb4', { stroke: '#ff8fb4' })}${path('M0 -46L32 -8L0 -8Z', '#ffc94d', { stroke: '#ffc94d' })}${path('M0 46L-32 -8L0 -8Z', '#a98bff', { stroke: '#a98bff' })}${path('M0 46L32 -8L0 -8Z', '#3fbdf8', { stroke: '#3fbdf8' })}</g>` +
      line('M0 -44L0 44M-30 -8L30 -8', '#ffffff', 2.5, { opacity: 0.75 }),
    turn,
  );

/**
 * Turns one arm in steps of 60 degrees. Its side twigs leave at 0.62 * r and end at 0.86 * r, and
 * the line width grows with r, so large and small flakes look alike.
 */
export const snowflake = (x, y, r, color = '#ffffff', opacity = 1) =>
  `<g transform="translate(${x} ${y})" opacity="${opacity}">${[0, 60, 120, 180, 240, 300]
    .map(
      (turn) =>
        `<g transform="rotate(${turn})">${line(`M0 0L0 ${-r}M0 ${-r * 0.62}L${r * 0.28} ${-r * 0.86}M0 ${-r * 0.62}L${-r * 0.28} ${-r * 0.86}`, color, (r * 0.16).toFixed(2))}</g>`,
    )
    .join('')}</g>`;

/**
 * A flat ellipse: rx = 50 gives a height radius of 8.
 */
export const shadow = (x, y, rx, opacity = 0.1) =>
  oval(x, y, rx, rx * 0.16, '#2b2350', { opacity });
export const panel = (width, height, from, to) => box(0, 0, width, height, 0, gradient(from, to));
