/*
 * Builds pictures of people, feelings, troubles, events, talk and questions as strings of SVG
 * markup. Each exported map leads from a symbol name to a function that returns markup, or to a
 * plain string of the kind that put takes as its first argument. A drawing usually spreads a
 * shared person, then a pose, then its own values into one options object, so the later value
 * wins. Factories such as withChild and withQuestionMark run while the maps are being built and
 * must stay above them. Parts are joined with +, and later parts are painted over earlier ones.
 */
import { named, pale, people, pointing, toy } from './named.mjs';
import {
  arrow,
  at,
  ball,
  block,
  box,
  bubble,
  bust,
  circle,
  colours,
  cross,
  darker,
  emoji,
  equals,
  exclamation,
  figure,
  glass,
  head,
  heart,
  line,
  oval,
  pain,
  path,
  pin,
  plate,
  poses,
  question,
  thought,
  tick,
  worn,
} from './parts.mjs';

const { blue, green, orange, red, grey, light, white, skin, purple, ink } = colours;
const { i: me, he, she, other, mum, dad, grandma, grandpa } = people;
const put = emoji;

/**
 * The options are spread last, so a caller can replace the default y and size as well as anything
 * from the person or the pose. For example, hungry passes y 11 and size 1.4, which win over 10 and
 * 1.45, whereas leave-me-alone gives no size and keeps 1.45.
 */
const upperBody = (person, options) =>
  figure({ ...person, ...poses.half, y: 10, size: 1.45, ...options });
/**
 * The arguments give the tip, not the tail: redArrow(24, 10) runs down from (24, 3) to (24, 10).
 * With y below 7 the tail would start above the top edge of the drawing.
 */
const redArrow = (x, y) => arrow([x, y - 7], [x, y], { width: 2.6 });
/**
 * The two people stand 8 units to either side of the middle, at x 8 and x 24. Options are split by
 * side and spread last, so friend can move both people closer; a side that is left out is
 * undefined, which spreads to nothing.
 */
const twoPeople = (left, right, options = {}) =>
  bust({ ...left, x: 8, y: 17.6, size: 1.04, ...options.left }) +
  bust({ ...right, x: 24, y: 17.6, size: 1.04, ...options.right });
/**
 * Returns a function, so the parent is fixed when the map is built and the drawing happens later.
 * The child is the shared me at size 0.86 against 1.55, and it comes second so that it lies in
 * front of the parent.
 */
const withChild = (person) => () =>
  bust({ ...person, x: 12.5, y: 10, size: 1.55 }) + bust({ ...me, x: 24.6, y: 20.6, size: 0.86 });
/**
 * The extra markup is a finished string that is computed once, when the map is built, while the
 * bust is drawn anew on each call. It is added after the bust, so it covers the person.
 */
const uniform = (person, extra) => () => bust({ ...person, y: 11, size: 1.6 }) + extra;

/**
 * In big-sister and big-brother the small pale me at size 0.54 gives the measure for the sibling
 * at 0.96. The arrow beside them runs from y 29 up to y 4, because smaller y values are higher.
 */
export const folk = {
  mum: withChild(mum),
  dad: withChild(dad),
  // The person who is meant is the one in full colour below the arrow; the pale one only shows the
  // relation. The arrow's x of 24 equals the x that twoPeople gives the right person, so the two
  // values have to change together.
  brother: () => twoPeople(pale(she), he) + redArrow(24, 10),
  // Swaps the roles of brother: he is now the pale one, and she stands below the arrow.
  sister: () => twoPeople(pale(he), she) + redArrow(24, 10),
  'big-sister': () =>
    figure({ ...she, x: 20, y: 8, size: 0.96 }) +
    figure({ ...pale(me), x: 7, y: 18, size: 0.54 }) +
    arrow([28.6, 29], [28.6, 4], { width: 2.2 }),
  'big-brother': () =>
    figure({ ...he, x: 20, y: 8, size: 0.96 }) +
    figure({ ...pale(me), x: 7, y: 18, size: 0.54 }) +
    arrow([28.6, 29], [28.6, 4], { width: 2.2 }),
  grandma: () => bust({ ...grandma, y: 12.4, size: 1.55 }),
  grandpa: () => bust({ ...grandpa, y: 11, size: 1.6 }),
  // The board and its letter come first and the bust last, so the teacher stands in front of the
  // board. The letter is a capital A in one path: up to (7.6, 5.4), down to (10.2, 12), then the
  // crossbar at y 9.8.
  teacher: () =>
    box(1, 1, 30, 20, 1.6, '#b5764a') +
    box(2.8, 2.8, 26.4, 16.4, 0.8, '#2e7d5b') +
    line('M5 12L7.6 5.4L10.2 12M6 9.8L9.2 9.8', white, 1.4) +
    bust({ ...other, hair: 'bun', x: 20, y: 13.4, size: 1.35 }),
  friend: () =>
    twoPeople(me, he, { left: { x: 9, eyes: 'happy' }, right: { x: 23, eyes: 'happy' } }) +
    heart(16, 8, 9),
  // Only a head, enlarged 2.5 times. The usual hair is switched off and a single curl is passed as
  // extra in the head's own coordinates, so its line width of 1 comes out as 2.5.
  baby: () =>
    at(
      16,
      18.4,
      2.5,
      head({ hair: 'none', extra: line('M0 -5Q-1.6 -6.4 0.6 -7', colours.hair, 1) }),
    ),
  child: () => figure({ ...me, y: 7, size: 1 }),
  boy: () => bust({ ...he, y: 11, size: 1.6 }),
  girl: () => bust({ ...she, y: 11, size: 1.6 }),
  // Everything except shirt, position and size comes from dad, including his beard and his mouth
  // setting of 'none'. A change to that shared person shows up here too.
  man: () => bust({ ...dad, shirt: '#5b6fb8', y: 11, size: 1.6 }),
  // Shares the tint of mum, but the other shirt and the bun keep the two symbols apart.
  woman: () => bust({ ...mum, shirt: '#c2452d', hair: 'bun', y: 12.6, size: 1.5 }),
  // The pale mum is the link in the family, and the marked person beside her differs from her by
  // shirt and hair. The arrow ends at 8.4 instead of 10, which leaves 1.6 units more above the
  // hair.
  aunt: () => twoPeople(pale(mum), { ...mum, shirt: '#e0752d', hair: 'bun' }) + redArrow(24, 8.4),
  // The moustache replaces the beard and does not join it, because the later extra key overwrites
  // the one spread from dad. The mouth stays 'none', as it is not overridden.
  uncle: () =>
    twoPeople(pale(dad), { ...dad, shirt: '#3f8f4b', extra: worn.moustache(colours.dark) }) +
    redArrow(24, 10),
  'fathers-mother': () =>
    bust({ ...grandma, shirt: '#4f8fb0', hair: 'long', tint: '#7fb0d0', y: 11, size: 1.55 }),
  'fathers-sister': () => twoPeople(pale(dad), { ...mum, shirt: '#e0a12d' }) + redArrow(24, 10),
  'mothers-brother': () =>
    twoPeople(pale(mum), { ...he, shirt: '#b0503a', extra: worn.moustache(colours.dark) }) +
    redArrow(24, 10),
  // Two smaller pale children stand on the left, and the cousin is the larger one in full colour.
  // The arrow uses the same x, 25.6, as that person.
  cousin: () =>
    bust({ ...pale(me), x: 5.6, y: 15, size: 0.76 }) +
    bust({ ...pale(she), x: 14.4, y: 15, size: 0.76 }) +
    bust({ ...other, x: 25.6, y: 17, size: 0.86 }) +
    redArrow(25.6, 10.4),
  // The adults are painted first and the children after them, so the smaller busts lie in front
  // where they overlap. The people folder in folders.mjs uses this same function, so a change here
  // alters both symbols.
  family: () =>
    bust({ ...mum, x: 8.4, y: 9.4, size: 1.12 }) +
    bust({ ...dad, x: 23.6, y: 9.4, size: 1.12 }) +
    bust({ ...she, x: 10.6, y: 21.6, size: 0.8 }) +
    bust({ ...me, x: 21.4, y: 21.6, size: 0.8 }),
  doctor: 'health-worker',
  nurse: uniform(
    { ...mum, hair: 'bun', shirt: '#3db0c9' },
    box(9.6, 1, 12.8, 5, 1.6, white, { stroke: '#9fb4cf', 'stroke-width': 0.8 }) +
      line('M16 1.8L16 5M14.4 3.4L17.6 3.4', red, 1.3),
  ),
  // The smile has to be asked for here, because dad comes with mouth 'none'. The mirror is a grey
  // handle with a circle painted over its upper end.
  dentist: () =>
    bust({ ...dad, extra: '', mouth: 'smile', shirt: '#b9d0ea', x: 11, y: 10.6, size: 1.45 }) +
    put('tooth', 16, 13, 16) +
    line('M17 12L23 4.6', grey, 1.6) +
    circle(24.6, 3.6, 2.6, '#cfe9ff', { stroke: grey, 'stroke-width': 1.2 }),
  // The table follows the two people and so covers their lower parts, and the cards follow the
  // table and overlap its top edge by 0.6. Each card is 7 wide and holds a picture 5.2 wide that
  // starts 0.9 further right, for instance 8 + 0.9 = 8.9, which leaves 0.9 on both sides.
  therapist: () =>
    bust({ ...mum, shirt: '#0f9aa3', x: 8.6, y: 8.4, size: 1.14 }) +
    bust({ ...me, x: 24, y: 11.6, size: 0.9 }) +
    box(0, 21, 32, 3, 1, '#b5764a') +
    line('M4 24L4 31M28 24L28 31', '#b5764a', 2.4) +
    box(8, 14.6, 7, 7, 1, white, { stroke: '#8fa9c9', 'stroke-width': 0.9 }) +
    put('red-apple', 8.9, 15.6, 5.2) +
    box(16, 14.6, 7, 7, 1, white, { stroke: '#8fa9c9', 'stroke-width': 0.9 }) +
    put('dog', 16.9, 15.6, 5.2),
  // The order bust, wheel, hands makes the driver appear to hold the wheel. The hands lie 7.2
  // units to either side of its centre at x 16, close to the rim radius of 7.4, so they have to
  // move if the wheel is resized.
  driver: () =>
    bust({ ...dad, y: 9.4, size: 1.45, shirt: '#4a63a8' }) +
    circle(16, 25, 7.4, 'none', { stroke: '#4a5266', 'stroke-width': 2.6 }) +
    line('M9 25L23 25M16 25L16 32', '#4a5266', 2) +
    circle(8.8, 24, 2.3, skin) +
    circle(23.2, 24, 2.3, skin),
  'police-officer': 'police-officer',
  firefighter: 'firefighter',
  // The houses are 18 wide and start at -1 and 15, so they overlap by 2 units. The small figure
  // comes last and stands in front of the right house, with one arm raised.
  neighbour: () =>
    put('house', -1, 4, 18) +
    put('house', 15, 4, 18) +
    figure({
      ...other,
      x: 22,
      y: 17,
      size: 0.54,
      arms: [
        [-5, 13],
        [8, 3],
      ],
    }),
  // The order of the list is also the painting order: three people in the back row, then two at y
  // 18 in front of them. The position and the common size of 0.74 follow the spread, so they
  // override any such values of the person.
  everyone: () =>
    circle(16, 16, 15.4, '#bcd9ff') +
    [
      [8.4, 10.4, he],
      [16, 8.6, grandma],
      [23.6, 10.4, she],
      [11.4, 18, me],
      [20.6, 18, other],
    ]
      .map(([x, y, person]) => bust({ ...person, x, y, size: 0.74 }))
      .join(''),
  // A grey outline without a face stands for an unnamed person. The question mark is turned white
  // by replacing two shades of red in its markup; a shade that matches neither code would keep its
  // colour.
  someone: () =>
    at(
      16,
      11,
      1.6,
      path('M-7 13L-7 10.4Q-7 6 -2.6 6L2.6 6Q7 6 7 10.4L7 13Z', grey) + circle(0, 0, 5, grey),
    ) + at(9.5, 4, 1, question(0, 0, 13).replaceAll('#f92f60', white).replaceAll('#f8312f', white)),
};

/**
 * One entry per arm, each with two points: the arm bends at the first and ends at the second. The
 * x values mirror each other, so the hands end 3.2 units apart in front of the body. Both hungry
 * and miss use this, so a change moves the hands in both.
 */
const joinedHands = [
  [
    [-5.4, 12],
    [-1.6, 14],
  ],
  [
    [5.4, 12],
    [1.6, 14],
  ],
];
/**
 * Both figures get null for their arms, and the embracing arms are added by hand afterwards, since
 * each one has to lie across the other body. Each hand follows its arm and covers the end of the
 * line: the first arm stops at (21, 24.6) and its hand is at (22, 24.2). The sleeves use blue and
 * orange directly, the shirt colours of me and other, so they do not follow a change to those
 * people. The extra markup goes on top of everything.
 */
const hugging = (extra = '') =>
  figure({ ...me, ...poses.half, x: 10.6, y: 11, size: 1.3, eyes: 'happy', arms: [null, null] }) +
  figure({
    ...other,
    ...poses.half,
    x: 21.4,
    y: 11,
    size: 1.3,
    eyes: 'happy',
    arms: [null, null],
  }) +
  line('M6 22.4Q12 27 21 24.6', darker(blue, 0.18), 3.8) +
  circle(22, 24.2, 2.2, skin) +
  line('M26 21.4Q22 20.4 13 21', darker(orange, 0.18), 3.8) +
  circle(11.4, 21, 2.2, skin) +
  extra;

/**
 * In am-cold the t command mirrors the previous curve, so each q and t pair makes one wavy line
 * that bows left and then right. Each wave is 8 units high: the first runs from y 6 to 14, the
 * second from y 12 to 20.
 */
export const feelings = {
  // Reads from left to right like an equation: me, an equals sign and a star.
  be: () =>
    bust({ ...me, x: 8, y: 11, size: 1.05 }) + equals(18, 16, 5.6) + put('star', 20.4, 9, 12),
  funny: 'clown-face',
  happy: 'grinning-face-with-smiling-eyes',
  sad: 'frowning-face',
  angry: 'pouting-face',
  scared: 'face-screaming-in-fear',
  tired: 'yawning-face',
  sleepy: () => put('sleepy-face', 0, 8, 24) + put('zzz', 18, -1, 14),
  'am-cold': () =>
    bust({ ...me, x: 14, y: 11.5, size: 1.5, mouth: 'flat', eyes: 'closed' }) +
    line('M6 20.6Q14 24.6 22 20.6M20 21L21.4 30', red, 4.6) +
    line('M2.6 6q-2 2 0 4t0 4M26 12q2 2 0 4t0 4', '#5aa9e6', 1.7) +
    put('snowflake', 21, 0, 11),
  // The picture has to be centred in the bubble by hand, because put takes a top left corner: 16.4
  // plus half of 12 gives 22.4, the x passed to thought.
  hungry: () =>
    upperBody(me, { x: 10, y: 11, size: 1.4, mouth: 'open', arms: joinedHands }) +
    thought(put('spaghetti', 16.4, 1.4, 12), { x: 22.4, y: 7.6, scale: 0.72 }),
  // The normal mouth is switched off and a filled shape, passed as extra in the head's
  // coordinates, takes its place; the two settings belong together. The second arm bends at (4,
  // 10) and comes back up to (1.4, 6.6), towards the face.
  thirsty: () =>
    upperBody(me, {
      x: 10,
      y: 11,
      size: 1.4,
      mouth: 'none',
      extra: path('M-1.6 1.6L1.6 1.6L1.2 3.8Q0 5 -1.2 3.8Z', '#e5265e'),
      arms: [
        [-5.4, 14],
        [
          [4, 10],
          [1.4, 6.6],
        ],
      ],
    }) + thought(glass(22.4, 2.4, 10, '#5cc3ff'), { x: 22.4, y: 7.6, scale: 0.72 }),
  sick: 'face-with-thermometer',
  bored: 'unamused-face',
  excited: 'star-struck',
  calm: 'relieved-face',
  worried: 'worried-face',
  surprised: 'astonished-face',
  shy: 'face-with-peeking-eye',
  proud: () =>
    bust({ ...me, y: 10.5, size: 1.6, eyes: 'happy' }) + put('sports-medal', 9.6, 16, 13),
  // The two other people are pale, small and high up, at size 0.4 and y 3.8, which makes them look
  // far away from the figure on the floor.
  lonely: () =>
    figure({
      ...me,
      ...poses.floor,
      x: 7,
      y: 13.4,
      size: 1,
      mouth: 'sad',
      arms: [
        [-4, 14],
        [5, 13],
      ],
    }) +
    figure({ ...pale(he), x: 22.6, y: 3.8, size: 0.4 }) +
    figure({ ...pale(she), x: 28, y: 3.8, size: 0.4 }),
  silly: 'zany-face',
  love: 'red-heart',
  'love-you': () => hugging(heart(16, 4, 9)),
  hug: () => hugging(),
  cry: 'loudly-crying-face',
  laugh: 'grinning-squinting-face',
  // The picture frame is two boxes, the inner one inset by 1.8 on each side: 17 + 1.8 = 18.8, and
  // 14 - 3.6 = 10.4 wide. The head is at x 24, the middle of the frame. It takes the shared mum,
  // so it keeps her hair and tint.
  miss: () =>
    upperBody(me, { x: 9.6, y: 11, size: 1.35, mouth: 'sad', arms: joinedHands }) +
    box(17, 4, 14, 17, 1.6, '#b5764a') +
    box(18.8, 5.8, 10.4, 13.4, 0.6, '#dff0ff') +
    at(24, 12, 0.8, head(mum)) +
    heart(17.6, 21, 8),
};

const sweat = (x, y) => put('droplet', x, y, 6);
/**
 * Where hands lie on a head or body, the arms are thick lines with skin-coloured circles added
 * after the person. They use blue directly, the shirt colour of me, and must be changed along with
 * it. In need-toilet the first leg goes to positive x and the second to negative, the reverse of
 * the arms, so the legs cross. In lost-it ten dashes turned by 36 degrees each fill the full
 * circle of 360.
 */
export const wrong = {
  'dont-touch-me': () =>
    bust({ ...me, x: 10, y: 11, size: 1.4, mouth: 'sad', look: [-1, 0] }) +
    put('leftwards-hand', 15.4, 14, 16) +
    cross(25.6, 7, 12),
  'cant-breathe': () =>
    bust({ ...me, y: 11, size: 1.6, mouth: 'oh', eyes: 'wide', hair: 'short' }) +
    line('M4 29L12 21.6M28 29L20 21.6', darker(blue, 0.18), 4.4) +
    circle(12.8, 20.8, 2.9, skin) +
    circle(19.2, 20.8, 2.9, skin) +
    line('M25.6 9.4L30 7.4M26 14L30.6 14M6.4 9.4L2 7.4M6 14L1.4 14', red, 2),
  'need-toilet': () =>
    figure({
      ...me,
      x: 8,
      y: 7.6,
      size: 0.98,
      mouth: 'sad',
      arms: [
        [
          [-5, 11],
          [-0.8, 15.6],
        ],
        [
          [5, 11],
          [0.8, 15.6],
        ],
      ],
      legs: [
        [
          [1.6, 19],
          [2.4, 22.5],
        ],
        [
          [-1.6, 19],
          [-2.4, 22.5],
        ],
      ],
    }) +
    put('toilet', 14, 10, 19) +
    exclamation(18, -1, 11),
  'it-hurts': () =>
    upperBody(me, {
      y: 9.6,
      x: 12,
      size: 1.4,
      mouth: 'sad',
      eyes: 'closed',
      arms: [
        [-5.4, 14],
        [
          [7.4, 11],
          [10.6, 7.6],
        ],
      ],
    }) +
    put('adhesive-bandage', 20.6, 10.4, 9) +
    pain(25.4, 15, 6.4),
  // Uses the same flexed biceps as the can symbol in named.mjs and adds a cross, so the two
  // symbols read as a pair.
  cant: () => put('flexed-biceps', 0, 3, 27) + cross(24.6, 8, 15),
  hurt: () => put('leg', 0, 0, 32) + put('adhesive-bandage', 13, 5, 10) + pain(18, 10, 9),
  // toy takes the centre of the bear, unlike put, which takes a corner: toy(24, 24, 15) covers
  // 16.5 to 31.5 in both directions, below the arrow that leaves the backpack.
  lose: () =>
    put('backpack', -1, 0, 19) + arrow([16, 17], [19, 22], { width: 2.6 }) + toy(24, 24, 15),
  late: () =>
    figure({ ...me, ...poses.run, x: 10, y: 7.4, mouth: 'oh' }) + put('alarm-clock', 17, 0, 15),
  // The right half repeats the left one exactly 16 units further on, 8 and 24 for the people and
  // 2.6 and 18.6 for the cookies, so both visibly get the same.
  fair: () =>
    bust({ ...he, x: 8, y: 8, size: 1.05 }) +
    bust({ ...she, x: 24, y: 8, size: 1.05 }) +
    put('cookie', 2.6, 19, 11) +
    put('cookie', 18.6, 19, 11),
  'feel-sick': 'nauseated-face',
  'too-loud': () =>
    bust({ ...me, x: 10.5, y: 11.5, size: 1.5, mouth: 'sad', eyes: 'closed' }) +
    line('M2 25L1.6 12.6M19 25L19.4 12.6', darker(blue, 0.18), 3.8) +
    circle(2.6, 12, 2.6, skin) +
    circle(18.4, 12, 2.6, skin) +
    put('speaker-high-volume', 19, 1, 14, { flip: true }),
  'i-need-a-break': () =>
    path('M1 22Q2 14 8 15L18 21Q21 24 17 27L5 28Q0 27 1 22Z', '#7fa6f5') +
    figure({
      ...me,
      ...poses.floor,
      x: 9,
      y: 9.6,
      size: 1.04,
      eyes: 'closed',
      arms: [
        [-4, 13.6],
        [4.6, 13.6],
      ],
    }) +
    circle(25, 8, 6.4, blue) +
    line('M23 5.4L23 10.6M27 5.4L27 10.6', white, 2),
  'dont-like-it': () =>
    bust({ ...me, x: 12, y: 11, size: 1.6, mouth: 'sad' }) + put('thumbs-down', 16, 13, 17),
  'leave-me-alone': () =>
    upperBody(me, {
      x: 11,
      y: 10,
      mouth: 'flat',
      arms: [
        [-5.4, 14],
        [
          [5.6, 11],
          [8.6, 9.4],
        ],
      ],
    }) + put('raised-hand', 18, 12, 14),
  'dont-understand': () =>
    bust({ ...me, x: 11.6, y: 12, size: 1.6, mouth: 'sad', look: [0, -0.6] }) +
    question(18, -1, 17),
  'not-that': () =>
    block(7, 10, 11) +
    cross(7, 10, 14) +
    arrow([12, 21.6], [19, 24], { colour: green, width: 2.8, bend: 2 }) +
    ball(25.6, 21, 5.6),
  'am-scared': () =>
    bust({ ...me, y: 11, size: 1.5, eyes: 'wide', mouth: 'sad' }) +
    path('M1 32L1 24Q5 18.4 9 18.4Q16 20.6 23 18.4Q27 18.4 31 24L31 32Z', purple) +
    line('M5 24L5 31M16 22L16 31M27 24L27 31', '#b39ae0', 1.6) +
    circle(9, 18.8, 2.3, skin) +
    circle(23, 18.8, 2.3, skin),
  'too-hot': () => put('hot-face', 0, 6, 25) + put('sun', 18, -1, 15),
  'too-cold': () => put('cold-face', 0, 6, 25) + put('snowflake', 19, 0, 13),
  'am-lost': () =>
    path('M13 32L13 22L0 13L2.6 9.4L16 18L29.4 9.4L32 13L19 22L19 32Z', '#d9c39a') +
    figure({ ...me, x: 16, y: 11.4, size: 0.66, mouth: 'sad' }) +
    question(1, 19, 12) +
    question(19.6, 19, 12),
  // The two halves of the car keep a gap between their jagged edges: the left one reaches x 15 at
  // most and the right one begins at 16.4. The light hubs come after the dark wheels, which would
  // otherwise hide them.
  broken: () =>
    at(0, 0, 1, put('collision', 9, 0, 14)) +
    path('M1 26L1 20Q2 18 5 18L8 13L14 13L12 17L15 20L12.6 23L14 26Z', red) +
    path('M31 26L31 21Q30 18.4 26 18L23 13L18 13L16.4 17L19 20L17 23L18.6 26Z', red) +
    circle(6, 27, 3.4, '#4a5266') +
    circle(26, 27, 3.4, '#4a5266') +
    circle(6, 27, 1.4, light) +
    circle(26, 27, 1.4, light),
  wet: () => put('t-shirt', 3, -2, 26) + sweat(5, 22) + sweat(13, 25) + sweat(21, 22),
  dirty: () =>
    put('t-shirt', 1, 1, 30) +
    path(
      'M9 15Q11 11.6 13.4 14Q17 12.6 16.6 16.6Q18 20 14 19.6Q11 22 10 18.8Q7.6 18 9 15Z',
      '#7a4a2a',
    ) +
    circle(20.6, 21, 2.2, '#7a4a2a') +
    circle(20, 12.6, 1.3, '#7a4a2a') +
    circle(12, 24, 1.4, '#7a4a2a'),
  // The leg is painted after both ovals, so it ends inside the dark one instead of disappearing
  // below it. The cross lies over the middle of the upward arrow and shows that the leg does not
  // come out.
  stuck: () =>
    oval(17, 26, 14, 5, '#8a5a3c') +
    oval(17, 25.4, 10, 3.2, '#4d2f1e') +
    line('M12 2L16 14L17 24', colours.trousers, 7) +
    path('M5 25.4Q17 33 29 25.4L31 26Q26 32 17 32T3 26Z', '#8a5a3c') +
    arrow([26, 20], [26, 7], { width: 2.4 }) +
    cross(26, 14, 8),
  'lost-it': () =>
    put('palms-up-together', 5, 13, 22) +
    [...Array(10)]
      .map((_, i) => at(16, 8.4, 1, line('M-1 -6.6L1 -6.6', grey, 1.5), i * 36))
      .join('') +
    question(11, 3.4, 10),
  'someone-hurt-me': () =>
    figure({
      ...other,
      x: 8,
      y: 8,
      size: 0.92,
      mouth: 'flat',
      arms: [
        [
          [2, 10],
          [9.6, 9],
        ],
        [
          [5, 9],
          [10, 10.6],
        ],
      ],
    }) +
    figure({
      ...me,
      x: 25,
      y: 9,
      size: 0.88,
      turn: 12,
      mouth: 'sad',
      eyes: 'closed',
      arms: [
        [-5, 14],
        [6, 12],
      ],
    }) +
    pain(18.4, 17.6, 4.6) +
    put('droplet', 26.6, 10, 4),
  // Uses head directly, enlarged by 2.2, since no body is needed. The pain mark comes last and
  // overlaps the upper right.
  headache: () => at(16, 18, 2.2, head({ mouth: 'sad', eyes: 'closed' })) + pain(25, 8, 6.8),
  'tummy-ache': () =>
    upperBody(me, {
      y: 8.6,
      size: 1.4,
      mouth: 'sad',
      eyes: 'closed',
      arms: [
        [-7.6, 13.6],
        [7.6, 13.6],
      ],
    }) +
    circle(16, 25, 3.4, skin) +
    pain(16, 25, 7.4),
  toothache: () => put('tooth', 2, 5, 26) + pain(24.4, 8, 7.2),
  // The eyes look to the right and the cloud is mirrored to fly off on that side; turning the
  // person would mean changing both.
  cough: () =>
    bust({ ...me, x: 12, y: 11.5, size: 1.6, mouth: 'open', eyes: 'closed', look: [1, 0] }) +
    put('dashing-away', 18, 9, 14, { flip: true }),
  // Painted from back to front: cap, bottle, label, cross. The label is exactly as wide as the
  // bottle, from x 3 to 21, and the cross sits at its centre, (12, 20.8), since 16 + 9.6 / 2 =
  // 20.8.
  medicine: () =>
    box(7, 1.6, 10, 5, 1.4, white, { stroke: '#8fa9c9', 'stroke-width': 1.2 }) +
    path('M8 7L16 7L16 9.6Q21 11.6 21 16L21 30L3 30L3 16Q3 11.6 8 9.6Z', '#a3541f') +
    box(3, 16, 18, 9.6, 0, white) +
    line('M12 17.8L12 23.8M9 20.8L15 20.8', red, 2.4) +
    put('spoon', 17, 11, 15, { flip: true }),
  plaster: 'adhesive-bandage',
  'call-mum': () =>
    put('telephone-receiver', 0, 11, 20) +
    bubble(at(21, 9, 1.2, head(mum)), { x: 21, y: 9.4, rx: 9.6, ry: 8.6, tail: [12, 20] }),
  'be-careful': () => put('warning', 0, 2, 25) + put('index-pointing-up', 17, 13, 18),
};

/**
 * Only the person and the horizontal position vary. The second arm bends at (7, 9) and ends higher
 * up at (8.4, 3), which raises the hand. Both callers use x 9.6 and fill the space to the right
 * themselves.
 */
const wavingPerson = (person, x) =>
  figure({
    ...person,
    ...poses.half,
    x,
    y: 11,
    size: 1.4,
    eyes: 'happy',
    arms: [
      [-5.4, 14],
      [
        [7, 9],
        [8.4, 3],
      ],
    ],
  });
/**
 * The absent person is a figure without a face in one light colour. Shirt and trousers are set as
 * options, while skin and shoes are recoloured by replacing text in the markup. The replacements
 * apply to the figure alone; if they ran on the joined string, they would also bleach the sad me
 * beside it.
 */
export const happened = {
  'did-not-come': () =>
    bust({ ...me, x: 8, y: 16, size: 1.06, mouth: 'sad' }) +
    figure({
      x: 24,
      y: 8,
      size: 0.92,
      shirt: light,
      trousers: light,
      hair: 'none',
      eyes: 'none',
      mouth: 'none',
    })
      .replaceAll(skin, light)
      .replaceAll(colours.shoe, light) +
    cross(24, 16, 17),
  // The fist is 14 wide and starts at -1, so it ends at x 13, and the pain mark at 13.6 sits right
  // where it meets the person.
  hit: () =>
    bust({ ...me, x: 20.6, y: 12, size: 1.35, mouth: 'sad', eyes: 'closed' }) +
    put('right-facing-fist', -1, 15, 14) +
    pain(13.6, 22, 5.6),
};

/**
 * my-name-is and whats-your-name share one badge design, a white box with a red band, and differ
 * in the person and in what is written on it: a scribble or a question mark. see-you-later embeds
 * the future symbol at 0.38, about 12 units wide, and so follows any change to that symbol.
 */
export const talk = {
  // The second arm ends at y 1.6, well above its bend at 7.6, and the two curved strokes beside it
  // suggest the waving. The green arrow points the way the person leaves.
  goodbye: () =>
    figure({
      ...me,
      ...poses.walk,
      x: 10.4,
      y: 8,
      eyes: 'happy',
      arms: [
        [-5.6, 13],
        [
          [6.4, 7.6],
          [7, 1.6],
        ],
      ],
    }) +
    line('M20.6 6Q22.4 8.4 21.4 11M23.4 4.4Q26 8.2 24.4 12.4', '#5aa9e6', 1.4) +
    arrow([20, 24], [30, 24], { colour: green, width: 2.8 }),
  'thank-you': () =>
    bust({ ...me, x: 11.4, y: 10.5, size: 1.5, eyes: 'happy' }) +
    line('M22 22L20.4 28L15.4 25.4', darker(blue, 0.18), 4) +
    circle(13.6, 25, 2.5, skin) +
    heart(25, 9, 11),
  sorry: () =>
    bust({ ...me, x: 9.4, y: 12, size: 1.25, mouth: 'sad', eyes: 'closed' }) +
    bust({ ...other, x: 25, y: 14, size: 0.94 }) +
    put('rightwards-hand', 10.4, 19, 12),
  'how-are-you': () =>
    bust({ ...other, x: 10, y: 16, size: 1.2 }) +
    bubble(put('slightly-smiling-face', 12.6, 2.6, 9) + question(20.4, 2, 10), {
      x: 21,
      y: 7,
      rx: 10,
      ry: 6.6,
      tail: [14, 17],
    }),
  'im-fine': () =>
    bust({ ...me, x: 12, y: 11, size: 1.6, eyes: 'happy' }) + put('thumbs-up', 16, 13, 17),
  'good-morning': () => put('sunrise', 0, 0, 23) + put('waving-hand', 14, 13, 19),
  'good-night': () => put('crescent-moon', 15, -1, 16) + put('person-in-bed', 0, 8, 26),
  okay: 'ok-hand',
  'my-name-is': () =>
    bust({ ...me, x: 12, y: 10.5, size: 1.6 }) +
    box(13, 20, 18, 11, 2, white, { stroke: red, 'stroke-width': 1.6 }) +
    box(13, 20, 18, 3.6, 0.8, red) +
    line('M16 27.4Q17.4 25 18.6 27.4T21.4 27.4T24.4 27.2T28 27.2', blue, 1.5),
  'whats-your-name': () =>
    bust({ ...other, x: 12, y: 10.5, size: 1.6 }) +
    box(13, 19, 18, 12, 2, white, { stroke: red, 'stroke-width': 1.6 }) +
    box(13, 19, 18, 3, 0.8, red) +
    question(17.6, 22, 8.8),
  'i-dont-know': () =>
    upperBody(me, {
      y: 10,
      size: 1.3,
      mouth: 'flat',
      arms: [
        [
          [-5.6, 12.6],
          [-9.4, 9],
        ],
        [
          [5.6, 12.6],
          [9.4, 9],
        ],
      ],
    }) +
    question(21.6, -1, 12) +
    question(-1.4, -1, 12),
  // Tick and cross lie 8.6 units to either side of the middle, and the hand below is centred
  // between them, since 6 + 20 / 2 = 16.
  maybe: () => tick(7.4, 9, 13) + cross(24.6, 9, 13) + put('palm-down-hand', 6, 12, 20),
  wow: () => put('astonished-face', 3, 4, 27) + put('sparkles', 19, -1, 14),
  'well-done': 'clapping-hands',
  'guess-what': () =>
    bust({ ...me, x: 10.6, y: 12, size: 1.5, mouth: 'open', eyes: 'happy' }) +
    bubble(put('wrapped-gift', 17, 2, 10), { x: 22, y: 7.2, rx: 8.8, ry: 6.8, tail: [16.6, 17] }) +
    put('sparkles', 21, 18, 11),
  'thats-funny': 'face-with-tears-of-joy',
  'excuse-me': () =>
    bust({ ...pale(mum), x: 16, y: 6.4, size: 0.82 }) +
    bust({ ...pale(dad), x: 27, y: 6.4, size: 0.82 }) +
    figure({
      ...me,
      ...poses.half,
      x: 8.6,
      y: 14,
      size: 1.05,
      arms: [
        [-5.4, 13],
        [
          [6.4, 5],
          [6.8, -3.6],
        ],
      ],
    }),
  'happy-birthday': () =>
    put('birthday-cake', 3, 7, 25) + put('party-popper', 19, -1, 13) + put('balloon', 0, 0, 12),
  'see-you-later': () => wavingPerson(me, 9.6) + at(20, 16, 0.38, named.future()),
  'enjoy-your-meal': () => put('fork-and-knife-with-plate', 1, 1, 30) + heart(16, 16, 9),
  'get-well': () => put('person-in-bed', 0, 8, 23) + put('bouquet', 15, -1, 17),
  welcome: () => put('palm-up-hand', 2, 11, 23) + heart(16, 8, 11),
  'no-thank-you': () =>
    plate(23, 24, 9) + put('cookie', 18.6, 14.6, 9) + put('raised-hand', 0, 5, 20),
  'come-and-play': () =>
    wavingPerson(me, 9.6) +
    block(20.4, 27, 7, red) +
    block(27.8, 27, 7, green) +
    block(24, 19.6, 7, '#ffc21a'),
};

/**
 * Takes the body as a function and calls it only when the symbol is drawn, then puts the question
 * mark on top. Position and size have no defaults, so each entry has to choose a spot that its own
 * picture leaves free.
 */
const withQuestionMark = (body, x, y, size) => () => body() + question(x, y, size);
/**
 * Repeats the outline used in someone at the same scale, but centred on (12, 12), which leaves the
 * upper right corner for the question mark. The two copies are independent, so a new shape has to
 * be entered in both.
 */
const greyPerson = () =>
  at(
    12,
    12,
    1.6,
    path('M-7 13L-7 10.4Q-7 6 -2.6 6L2.6 6Q7 6 7 10.4L7 13Z', grey) + circle(0, 0, 5, grey),
  );
/**
 * In how-many the upper row is shifted by half the step of 7.8, from 4.6 to 8.5, so its blocks
 * rest on the joints of the lower row. In are-we-there the index decides the style: boxes 0 and 1
 * are green with a tick, and the last one has a red border and carries the question mark.
 */
export const questions = {
  // Shows a tower of two blocks beside the person, where did has a tower of three and no person.
  does: () =>
    bust({ ...he, x: 9, y: 13, size: 1.15 }) +
    block(22, 26.6, 7.6, red) +
    block(22, 19, 7.6, green) +
    question(18, 0, 13),
  // The blocks are 7.6 in size and 7.6 apart (26.6, 19, 11.4), so they touch. The arrow takes its
  // purple and its direction to the left from the past symbol in named.mjs.
  did: () =>
    block(9, 26.6, 7.6, red) +
    block(9, 19, 7.6, green) +
    block(9, 11.4, 7.6, '#ffc21a') +
    arrow([29, 26], [17, 26], { colour: purple, width: 2.8 }) +
    question(17, 4, 15),
  what: withQuestionMark(() => put('package', 0, 9, 23), 15, 0, 19),
  where: withQuestionMark(() => oval(10.6, 28, 9, 2.8, '#ffb3ad') + pin(10.6, 28, 24), 16, 0, 19),
  who: withQuestionMark(greyPerson, 17, 0, 17),
  when: withQuestionMark(
    () =>
      circle(12, 19, 11.4, blue) +
      circle(12, 19, 8.8, white) +
      line('M12 13.6L12 19L15.6 21', ink, 1.9),
    17,
    0,
    17,
  ),
  why: withQuestionMark(() => put('thinking-face', 0, 7, 24), 17, -1, 17),
  how: withQuestionMark(() => put('gear', 0, 8, 23), 16, 0, 18),
  which: withQuestionMark(() => block(7, 23, 12) + ball(24.6, 23, 6.6), 8.4, -1, 17),
  'how-many': withQuestionMark(
    () =>
      [
        [4.6, 27],
        [12.4, 27],
        [20.2, 27],
        [8.5, 19.2],
        [16.3, 19.2],
      ]
        .map(([x, y]) => block(x, y, 7))
        .join(''),
    18,
    0,
    17,
  ),
  'can-i': withQuestionMark(
    () =>
      upperBody(me, {
        x: 10,
        y: 12,
        size: 1.35,
        arms: [
          [-5.4, 14],
          [
            [6.4, 5],
            [6.8, -4],
          ],
        ],
      }),
    19.4,
    4,
    15,
  ),
  'whats-that': withQuestionMark(
    () => pointing(-1, 14, 18) + block(24.4, 22, 11, grey),
    17.6,
    -1,
    16,
  ),
  'where-to': withQuestionMark(
    () =>
      figure({ ...me, ...poses.walk, x: 8, y: 8, size: 0.96 }) +
      arrow([16.6, 23], [28.6, 23], { colour: green, width: 3 }),
    17,
    0,
    15,
  ),
  'what-doing': withQuestionMark(
    () =>
      block(8.4, 26, 8, red) +
      block(17, 26, 8, green) +
      block(12.6, 17.6, 8, '#ffc21a') +
      put('rightwards-hand', -2, 10, 12) +
      put('leftwards-hand', 17, 10, 12),
    18.6,
    -1.6,
    13,
  ),
  'where-is-mum': withQuestionMark(() => bust({ ...mum, x: 11, y: 11, size: 1.5 }), 18.6, 0, 16),
  'are-we-there': () =>
    [
      [0.6, tick(5.4, 16, 7)],
      [11.4, tick(16.2, 16, 7)],
      [22, ''],
    ]
      .map(
        ([x, body], i) =>
          box(x, 10, 9.4, 12, 1.6, i < 2 ? '#e4f6ea' : white, {
            stroke: i < 2 ? green : red,
            'stroke-width': 1.4,
          }) + body,
      )
      .join('') + question(20.8, 9.8, 12),
  'do-you-want': withQuestionMark(
    () => put('palm-up-hand', 0, 13, 21) + put('red-apple', 5, 4, 13),
    18,
    0,
    16,
  ),
  'will-you-come': withQuestionMark(
    () =>
      put('palm-up-hand', 0, 11, 21) +
      arrow([17, 10], [6, 10], { colour: green, width: 2.6, bend: 4 }),
    18,
    0,
    16,
  ),
  'can-i-have': withQuestionMark(
    () => put('cookie', 2, 0, 15) + put('palms-up-together', 1, 14, 19),
    18,
    3,
    16,
  ),
  'is-it-time': withQuestionMark(() => put('alarm-clock', 0, 7, 24), 18, -1, 16),
};
