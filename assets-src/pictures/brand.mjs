import { at, circle, line, path, words } from './draw.mjs';

// The wordmark is 92 wide and 28 high. The dot of its last letter is a small kite.
export const wordmark = (color = '#1285e0', dot = ['#ff8fb4', '#ffc94d', '#a98bff', '#ffffff']) =>
  words('Kavunı', 1, 23, 27.5, color, { textLength: 88, lengthAdjust: 'spacingAndGlyphs' }) +
  at(
    85.4,
    4.1,
    0.9,
    path('M0 -4.2L3.6 0H0Z', dot[1]) +
      path('M0 -4.2L-3.6 0H0Z', dot[0]) +
      path('M0 4.6L-3.6 0H0Z', dot[2]) +
      path('M0 4.6L3.6 0H0Z', '#3fbdf8'),
  );

// The partner's logo: two hands that form a ring.
export const partnerSign = (color, accent) =>
  line('M9 -12A15 15 0 1 0 9 12', color, 6) +
  line('M-4 -5A6.5 6.5 0 1 1 -4 5', accent, 5) +
  circle(13, 0, 3.6, accent);
