/*
 * Builds the pictures for a set of words as strings of SVG markup, drawn on a square about 32
 * units wide. Each exported table maps a word either to a plain string such as 'snail' or to a
 * function that takes no arguments and returns markup, so a reader of the tables has to handle
 * both kinds. The functions join the results of shared shape helpers with +, and since SVG paints
 * in document order, a later piece covers an earlier one. Reordering the terms of a sum can
 * therefore change a picture's meaning.
 */
import { digit, group, people, pointing } from './named.mjs';
import {
  arrow,
  at,
  ball,
  block,
  box,
  bust,
  circle,
  colours,
  crate,
  cross,
  darker,
  emoji,
  equals,
  figure,
  glass,
  heart,
  line,
  oval,
  path,
  pin,
  poses,
  ring,
  tick,
} from './parts.mjs';
import { house as things } from './things.mjs';

const { blue, green, orange, red, grey, white, pink, purple, ink } = colours;
/**
 * Renaming i to me leaves i free for the index in the map callbacks below.
 */
const { i: me, he, she, other } = people;
const put = emoji;
const wood = '#b5764a';

/**
 * Both hands are one stroke: from above the centre, through it, then out to the lower right. With
 * x 11, y 16 and r 10 it runs from (11, 11.6) through (11, 16) to (14.4, 18), inside a white face
 * of radius 7.6.
 */
const clock = (x, y, r, colour) =>
  circle(x, y, r, colour) +
  circle(x, y, r * 0.76, white) +
  line(`M${x} ${y - r * 0.44}L${x} ${y}L${x + r * 0.34} ${y + r * 0.2}`, ink, r * 0.18);

/**
 * The coloured header ends at y 11 and the page at y 29, so a body has to fit between them. It is
 * added last and would paint over the header if it reached higher.
 */
const calendarPage = (body, colour = blue) =>
  box(1, 3, 30, 26, 3, white, { stroke: '#8fa9c9', 'stroke-width': 1.4 }) +
  path('M1 11L1 6Q1 3 4 3L28 3Q31 3 31 6L31 11Z', colour) +
  line('M9 1.6L9 6M23 1.6L23 6', '#5f7796', 2) +
  body;
/**
 * markedDay has to be 0, 1 or 2, as it picks the colour as well as the tile.
 */
const threeDays = (markedDay, arrowStart) => {
  const colour = { 0: purple, 1: green, 2: orange }[markedDay];
  const tiles = [0, 1, 2]
    .map((i) => box(3.4 + i * 8.8, 18, 7.6, 8, 1.4, i === markedDay ? colour : '#d5dde8'))
    .join('');
  // Both arrows start at x 16, the centre of the middle tile (3.4 + 8.8 + 3.8), whatever
  // arrowStart is; the comparison only chooses between pointing down and pointing sideways. The
  // ends 7 and 25 lie close to the centres of the outer tiles, 7.2 and 24.8.
  const dayArrow =
    markedDay === arrowStart
      ? arrow([16, 11.6], [16, 16.6], { colour, width: 2.4 })
      : arrow([16, 14.6], [markedDay ? 25 : 7, 14.6], { colour, width: 2.4 });
  return calendarPage(tiles + dayArrow, colour);
};
/**
 * Index 0 is Monday and 6 is Sunday, and the indexes given to weekday below rely on this order.
 */
const weekdays = ['#e5484d', '#f08c2e', '#e8b400', '#2fa65a', '#2f7fea', '#8d65c5', '#e05aa8'];
/**
 * Returns a function, so the table entries can call it directly and still draw only on demand.
 * Seven bars at steps of 4 run from x 2.2 to 29.7, just inside the page. A marked bar is taller,
 * from y 13 to 27 instead of 18.6 to 24.6.
 */
const weekday = (markedDays) => () => {
  const bars = weekdays.map((colour, i) => {
    const isMarked = markedDays.includes(i);
    return box(
      2.2 + i * 4,
      isMarked ? 13 : 18.6,
      3.5,
      isMarked ? 14 : 6,
      0.9,
      isMarked ? colour : '#d5dde8',
    );
  });
  // A single marked day lends its colour to the header, while several days, as in the weekend, get
  // blue.
  return calendarPage(bars.join(''), markedDays.length === 1 ? weekdays[markedDays[0]] : blue);
};

/**
 * The sun goes in before the ground, so whatever part of it reaches below y 24 is hidden. That
 * makes a larger sunY, such as the 13 for evening, look like a setting sun.
 */
const scene = (sky, sunY, ground = '#4bbb5a') =>
  box(0, 0, 32, 32, 5, sky) +
  put('sun', 15, sunY, 16) +
  path('M0 24L32 24L32 27Q32 32 27 32L5 32Q0 32 0 27Z', ground) +
  put('house', 0, 8, 19);

export const time = {
  today: () => threeDays(1, 1),
  tomorrow: () => threeDays(2, 1),
  yesterday: () => threeDays(0, 1),
  later: () => clock(11, 16, 10, orange) + arrow([21, 16], [30, 16], { colour: orange, width: 3 }),
  first: () =>
    block(5.4, 22, 9, green) +
    block(16, 23, 7, '#c3ccd8') +
    block(26, 23, 7, '#c3ccd8') +
    at(-2.4, -1, 0.5, line(digit[1], green, 4.6)),
  // biome-ignore lint/suspicious/noThenProperty: "then" is a word, and no code awaits this object
  then: () =>
    block(5.4, 23, 8, '#c3ccd8') +
    block(17, 22, 9, orange) +
    block(28, 23, 7, '#c3ccd8') +
    arrow([5, 14], [16, 14], { colour: orange, width: 2.8, bend: -8 }),
  soon: 'hourglass-done',
  morning: () => scene('#ffd9a0', 9),
  afternoon: () => scene('#8fd3ff', 0),
  evening: () => scene('#e8795a', 13, '#2e6b4a'),
  night: () =>
    box(0, 0, 32, 32, 5, '#2c3570') +
    put('crescent-moon', 7, 6, 20) +
    put('star', 3, 4, 6) +
    put('star', 24, 4, 5) +
    put('star', 25, 22, 6),
  // The arc stops at x 15.8 rather than 16 because SVG leaves out an arc whose two ends are the
  // same point. The flags 1 1 choose the long way round, clockwise, which gives a nearly full
  // circle.
  always: () =>
    line('M16 3A13 13 0 1 1 15.8 3', green, 2.8) +
    path('M14 -0.6L21 3.4L14 7.4Z', green) +
    clock(16, 16, 8.4, green),
  never: () => clock(16, 16, 13, grey) + cross(16, 16, 30),
  day: () => calendarPage(put('sun', 8, 11.6, 16)),
  week: weekday([0, 1, 2, 3, 4, 5, 6]),
  weekend: weekday([5, 6]),
  birthday: 'birthday-cake',
  holiday: () => put('luggage', 0, 6, 25) + put('sun', 17, -1, 15) + put('sunglasses', 16, 17, 16),
  monday: weekday([0]),
  tuesday: weekday([1]),
  wednesday: weekday([2]),
  thursday: weekday([3]),
  friday: weekday([4]),
  saturday: weekday([5]),
  sunday: weekday([6]),
};

/**
 * The rim is a slightly darker shade of the fill unless one is passed in; black and white pass
 * their own.
 */
const splash = (colour, rim) => () =>
  path(
    'M15 2Q19 1 19.6 6Q23 2.4 25.6 5T24 11Q30 9.4 31 13.6T26 19Q30 22 27.6 25.6T21 25Q21 31 16.4 30.6T12.6 26Q8 30.4 5 27T7 20.6Q0.6 20.4 1 15.6T7 12Q3 7.4 6 5T12 7Q12 2.6 15 2Z',
    colour,
    { stroke: rim ?? darker(colour, 0.12), 'stroke-width': 1.4, 'stroke-linejoin': 'round' },
  ) + oval(12, 12, 2.6, 1.7, white, { opacity: 0.5 });
/**
 * The tip adds 4 to the right of length and the end piece sticks out 1.6 to the left. A length of
 * 24 at x 2.4 thus covers 0.8 to 30.4, nearly the whole width.
 */
const pencil = (x, y, length, colour) =>
  box(x, y, length, 5, 0.8, colour) +
  path(`M${x + length} ${y}L${x + length + 4} ${y + 2.5}L${x + length} ${y + 5}Z`, '#f2cf9b') +
  box(x - 1.6, y, 3, 5, 0.8, pink);
const paleGrey = '#c3ccd8';
/**
 * share runs from 0 to 1. The top of the column moves while its foot stays at y 26, inside the
 * bulb: 0.9 gives a top of 5.8 and a height of 20.2, 0.2 gives 18.4 and 7.6. The column comes last
 * so that it covers the bulb's outline where the two meet.
 */
const thermometer = (colour, share) =>
  box(7, 1, 8, 23, 4, white, { stroke: '#8fa9c9', 'stroke-width': 1.4 }) +
  circle(11, 25, 6, colour, { stroke: '#8fa9c9', 'stroke-width': 1.4 }) +
  box(9.2, 22 - share * 18, 3.6, 4 + share * 18, 1.6, colour);

export const describe = {
  good: 'thumbs-up',
  bad: 'thumbs-down',
  big: () => ball(12, 16, 11) + circle(28, 25, 2.6, paleGrey),
  // The grey circle has the same centre and radius as the ball in big, so the two words read as a
  // pair with the coloured shape marking which is meant.
  little: () =>
    circle(12, 16, 11, paleGrey) +
    ball(27.4, 24.4, 3.4) +
    arrow([27.4, 8], [27.4, 18.4], { width: 2.4 }),
  hot: () =>
    thermometer(red, 0.9) +
    line('M20 20Q18 17 20 14T20 8M25 20Q23 17 25 14T25 8M30 20Q28 17 30 14T30 8', orange, 1.8),
  cold: () => thermometer('#3d9df0', 0.2) + put('snowflake', 17, 7, 15),
  fast: () => put('rabbit', 10, 5, 22) + line('M1 11L8 11M0 17L7 17M1 23L8 23', '#5aa9e6', 2),
  slow: 'snail',
  new: () => put('running-shoe', 0, 7, 25) + put('sparkles', 17, -1, 15),
  other: () =>
    block(7.4, 21, 10, paleGrey) +
    ball(24.4, 21, 5.6) +
    arrow([7.4, 12.6], [23, 11.6], { colour: green, width: 2.6, bend: -6 }),
  favourite: () => put('star', 0, 0, 32) + heart(16, 17.4, 11),
  red: splash('#ee2f2f'),
  blue: splash('#2468e8'),
  green: splash('#22a548'),
  yellow: splash('#ffd91a'),
  'orange-colour': splash('#ff8a1f'),
  pink: splash('#ff7fc0'),
  purple: splash('#8a45c9'),
  black: splash('#1c1c22', '#aab4c4'),
  white: splash('#ffffff', '#8795aa'),
  brown: splash('#85512f'),
  // The recolouring works on the text of the shoe's markup and needs these exact hex values; if
  // they are not in it, nothing changes and no error is raised. It applies to the shoe alone,
  // because the method calls bind before the +.
  old: () =>
    put('running-shoe', 1, 3, 30)
      .replaceAll('#9b9b9b', '#94836b')
      .replaceAll('#d3d3d3', '#b8a68a') +
    box(13, 14, 6, 5, 0.6, '#b5764a') +
    line('M12.4 15.4L14 15.4M12.4 17.6L14 17.6M18 15.4L20 15.4M18 17.6L20 17.6', white, 0.9) +
    circle(25, 22.4, 2, '#5b4a3a'),
  beautiful: () => put('cherry-blossom', 0, 5, 26) + put('sparkles', 17, -1, 15),
  ready: () =>
    figure({
      ...me,
      x: 10,
      y: 7.4,
      size: 0.98,
      behind: box(-7, 7, 4.4, 8, 1.6, red) + box(2.6, 7, 4.4, 8, 1.6, red),
    }) + tick(23, 17, 17),
  same: () => block(6, 16, 10) + block(26, 16, 10) + equals(16, 16, 6),
  different: () => block(8, 16, 12, blue) + circle(24, 16, 6.4, orange),
  loud: 'speaker-high-volume',
  quiet: 'shushing-face',
  // Moving the curve's control point from y 11 to 15 lowers its middle from 9.5 to 11.5, so the
  // pillow sags under the hand. The search text must match the path in pillow exactly, or the
  // pillow silently stays flat.
  soft: () =>
    at(0, 5, 1, things.pillow().replaceAll('M4 8Q16 11 28 8', 'M4 8Q16 15 28 8')) +
    put('palm-down-hand', 6, 2, 20),
  hard: () =>
    put('rock', 3, 11, 22) +
    put('oncoming-fist', 12, -1, 16) +
    line('M9 8L6 4.6M12.4 6.4L11.6 2M7.4 12L3 10.6', red, 1.8),
  full: () => glass(16, 3, 26, '#5cc3ff', { level: 0.96 }),
  empty: () => glass(16, 3, 26),
  heavy: () =>
    path('M7 12L25 12L29 28L3 28Z', '#566074', { stroke: '#8795aa', 'stroke-width': 1 }) +
    circle(16, 8.4, 4, 'none', { stroke: '#566074', 'stroke-width': 3 }) +
    arrow([16, 15], [16, 25], { width: 2.8 }),
  // long and short draw the same two pencils, 24 and 8 units long, and differ only in which one is
  // red.
  long: () => pencil(2.4, 7, 24, red) + pencil(2.4, 20, 8, paleGrey),
  short: () => pencil(2.4, 7, 24, paleGrey) + pencil(2.4, 20, 8, red),
  easy: () =>
    bust({ ...me, x: 11, y: 10.5, size: 1.5, eyes: 'happy' }) + put('puzzle-piece', 16, 14, 17),
  difficult: () =>
    bust({ ...me, x: 10, y: 11, size: 1.4, mouth: 'sad' }) +
    put('droplet', 2, 0, 6) +
    put('puzzle-piece', 17, 1, 10) +
    put('puzzle-piece', 23, 9, 10) +
    put('puzzle-piece', 14, 12, 10) +
    put('puzzle-piece', 21, 19, 11) +
    put('puzzle-piece', 11, 21, 10),
  right: () => tick(16, 16, 32),
  'wrong-answer': () =>
    circle(16, 16, 14.6, red) + line('M10.6 10.6L21.4 21.4M21.4 10.6L10.6 21.4', white, 4),
};

/**
 * Fills rows of three from the top left, with centres at x 4.6, 16 and 27.4 and y 5.4, 16 and
 * 26.6. A tenth block would land at y 37.2, below the picture. The spread is needed because map
 * skips the empty slots of a bare Array(n).
 */
const blocks = (n, isMarked) =>
  [...Array(n)]
    .map((_, i) => [4.6 + (i % 3) * 11.4, 5.4 + Math.floor(i / 3) * 10.6])
    .map(([x, y], i) => block(x, y, 8, isMarked(i) ? orange : paleGrey))
    .join('');
const way = (from, to) => arrow(from, to, { colour: green, width: 4.6 });
/**
 * Up to five dots sit in one centred row: three land at x 10.6, 16 and 21.4. Above five, rows
 * start at y 23.6 and 29, and a part-filled second row lines up with the left of the first.
 */
const dots = (n) => {
  const columns = Math.min(n, 5);
  return [...Array(n)]
    .map((_, i) =>
      circle(
        16 + ((i % 5) - (columns - 1) / 2) * 5.4,
        n > 5 ? 23.6 + Math.floor(i / 5) * 5.4 : 27,
        2.1,
        red,
      ),
    )
    .join('');
};
/**
 * Ten is put together from the glyphs for 1 and 0 at a smaller scale; any other n needs its own
 * entry in digit. The brackets around the choice make the dots follow in both cases.
 */
const digitWithDots = (n) => () =>
  (n === 10
    ? at(1.6, 0, 0.64, line(digit[1], blue, 4.6)) + at(11.4, 0, 0.64, line(digit[0], blue, 4.6))
    : at(4.8, -1.6, 0.78, at(-1.6, 0, 1, line(digit[n], blue, 4.6)))) + dots(n);

export const little = {
  very: () =>
    put('star', 0, 11, 11) +
    arrow([11.6, 16.4], [15.6, 16.4], { colour: green, width: 2 }) +
    put('star', 17, 1, 14) +
    put('star', 17, 17, 14),
  some: () => blocks(9, (i) => [4, 5, 7].includes(i)),
  all: () => blocks(9, () => true),
  out: () =>
    crate(2, 17, 19, 13) +
    ball(25.6, 8, 5) +
    arrow([11.4, 15], [19.6, 6], { colour: green, width: 2.8, bend: -4 }),
  up: () => way([16, 28], [16, 4.6]),
  down: () => way([16, 4], [16, 27.4]),
  // Every six-digit lowercase hex colour in the bulb turns grey, leaving colours written another
  // way as they are. The cross is added after the replacement and so keeps its own colour.
  off: () => put('light-bulb', 1, 2, 24).replaceAll(/#[0-9a-f]{6}/g, grey) + cross(24, 22, 14),
  or: () =>
    block(7, 9, 11, blue) +
    ball(25, 9, 5.8) +
    line('M16 30L16 23L8 17.6M16 23L24 17.6', '#8795aa', 3),
  but: () =>
    line('M2 22L9 22Q11 22 11 18Q11 9 17 9T23 18Q23 22 25 22L27 22', green, 3) +
    path('M26 17.6L31.6 22L26 26.4Z', green) +
    put('rock', 11, 16, 12),
  // Each strip is drawn with the middle of its bottom edge at the origin, so at sets it on y 30
  // and the lean of 10, 24 or 40 turns it about its foot, like falling dominoes.
  because: () =>
    pointing(-1, 15, 14) +
    [
      [15, 10],
      [20.4, 24],
      [25.8, 40],
    ]
      .map(([x, lean], i) =>
        at(x, 30, 1, box(-2, -15, 4, 15, 1, [red, orange, '#ffc21a'][i]), lean),
      )
      .join('') +
    arrow([27, 9], [6, 11], { colour: blue, width: 2.6, bend: 6 }),
  under: () =>
    box(2, 8, 28, 3.6, 1, wood) + line('M5 11L5 29M27 11L27 29', wood, 2.6) + ball(16, 23, 6),
  'next-to': () => crate(1, 13, 15, 16) + ball(25, 23, 6),
  // The ball comes before the crate, which hides its lower part; 'in-front' uses the opposite
  // order.
  behind: () => ball(20, 10.6, 8) + crate(4, 13, 20, 16),
  'in-front': () => crate(7, 4, 20, 19) + ball(14, 23, 7.4),
  between: () => crate(1, 14, 8.6, 14) + crate(22.4, 14, 8.6, 14) + ball(16, 22.6, 5),
  from: () => circle(6, 16, 4.6, blue) + arrow([13, 16], [29, 16], { width: 4 }),
  at: () => line('M2 27L30 27', '#8795aa', 3) + pin(16, 26, 24),
  // The white wedge cuts out the lower right quarter. Its radius of 12 exceeds the crust's 11, so
  // the rim goes too, and the slice is then laid over the gap. The three red toppings stay in the
  // other quarters.
  of: () =>
    put('pizza', 15, 13, 17) +
    circle(12, 14, 11, '#e9a94f') +
    circle(12, 14, 8.8, '#ffd84d') +
    path('M12 14L24 14A12 12 0 0 1 12 26Z', white) +
    put('pizza', 13, 14, 16) +
    [
      [8, 10],
      [14, 9],
      [8, 17],
    ]
      .map(([x, y]) => circle(x, y, 1.7, red))
      .join(''),
  too: () =>
    [
      [me, 6],
      [other, 19.4],
    ]
      .map(
        ([who, x]) =>
          put('balloon', x + 0.4, -0.6, 15) +
          figure({
            ...who,
            x,
            y: 13.6,
            size: 0.7,
            arms: [
              [-5.6, 14],
              [
                [7, 8],
                [7, 1],
              ],
            ],
          }),
      )
      .join(''),
  // Index 4 is the middle of the nine blocks, centred on (16, 16), which is also the centre of the
  // ring.
  only: () => blocks(9, (i) => i === 4) + ring(16, 16, 6.8),
  // The keys after the two spreads win, so position, size and the blank face override anything set
  // by me or the pose.
  away: () =>
    path('M13 10L19 10L30 32L2 32Z', '#d9c39a') +
    figure({ ...me, ...poses.walk, x: 16, y: 5, size: 0.5, mouth: 'none', eyes: 'none' }) +
    arrow([26, 24], [22, 10], { colour: green, width: 2.8 }),
  together: () =>
    circle(16, 16, 15, 'none', { stroke: green, 'stroke-width': 2 }) +
    group([he, she, me], { y: 10.6, size: 0.94 }),
  these: () =>
    put('backhand-index-pointing-down', 7.4, -0.6, 17) +
    block(5.4, 25, 9) +
    block(16, 22, 9) +
    block(26.6, 25, 9),
  those: () => pointing(-1, 13, 17) + block(20.4, 12, 6) + block(28, 12, 6) + block(24.2, 5, 6),
  something: () =>
    put('wrapped-gift', 5, 8, 22) + line('M3 6L1 3.6M16 4L16 1M29 6L31 3.6', '#ffb800', 2),
  // One dashed side is turned about the centre in four steps of 90 degrees to make a square. Its
  // last dash stops at 7.4, short of the corner at 11, where the first dash of the next side
  // begins.
  nothing: () =>
    [0, 1, 2, 3]
      .map((i) =>
        at(
          16,
          16,
          1,
          line('M-11 -11L-7.4 -11M-3.6 -11L-0.4 -11M3.6 -11L7.4 -11', grey, 2.2),
          i * 90,
        ),
      )
      .join(''),
  one: digitWithDots(1),
  two: digitWithDots(2),
  three: digitWithDots(3),
  four: digitWithDots(4),
  five: digitWithDots(5),
  ten: digitWithDots(10),
  'a-lot': () =>
    [
      [4, 27],
      [12, 27],
      [20, 27],
      [28, 27],
      [8, 19],
      [16, 19],
      [24, 19],
      [12, 11],
      [20, 11],
      [16, 3.6],
    ]
      .map(([x, y], i) => block(x, y, 7.4, [orange, red, green, blue, '#ffc21a'][i % 5]))
      .join(''),
};
