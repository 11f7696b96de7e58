/*
 * Holds the emblems as ten lists of ten finished strings, built once when the module loads. In the
 * lists a comma starts the next emblem, while a plus adds a part to the current one and paints it
 * on top, so mixing them up shifts the emblems of later levels. `badges.mjs` picks an entry by
 * position and puts its origin in the middle of a disc of radius 43, at scale 1.02, so about 42
 * units in each direction are inside the disc. Helpers have to be declared above the lists that
 * call them, because the lists run at load.
 */
import { at, box, circle, gradient, lighter, line, oval, path, soft } from '../draw.mjs';
import { cloud, flower, heart, kite, roundTree, snowflake, star, sun } from '../scenery.mjs';
import * as thing from '../things.mjs';

// Each emblem is about 60 wide, with its middle at 0, 0.

const INK = '#37304a';
/**
 * Puts a face on the vertical middle line, so callers give only its height. `looks` is spread
 * after the default gap of 13 and therefore wins: the bear passes 16. Emblems that draw their own
 * mouth pass `mouth: 'none'`, as two mouths would show otherwise.
 */
const face = (y, scale = 0.5, looks = {}) => thing.face(0, y, scale, { gap: 13, ...looks });
/**
 * The index starts at 0, so the first copy in a ring is not turned. Joining without a separator
 * keeps commas out of the markup.
 */
const repeat = (count, draw) => Array.from({ length: count }, (_, i) => draw(i)).join('');
/**
 * Turns a finished drawing around 0, 0, the middle of the emblem. A part drawn away from the
 * middle therefore travels along a circle, which is how the mane, the sails and the sun rays are
 * made. Parts added outside the call stay upright.
 */
const rotated = (degrees, body) => at(0, 0, 1, body, degrees);

/**
 * Levels 1 to 10. The flower and the tree are placed by their foot, at y 30 and 34, unlike most of
 * the others, which are drawn around the middle. The ladybird's body comes after its head and
 * covers the lower half of it, and the line and spots then go on the body. The bee's wings turn
 * around their own centres, so the numbers inside `rotate` repeat the oval's centre and have to
 * change with it.
 */
const garden = [
  // sprout
  path('M-20 16H20L15 32H-15Z', soft('#e9a06b')) +
    line('M0 16V-8', '#46b377', 5) +
    path(
      'M0 -4C-4 -26 -24 -26 -30 -20C-26 -6 -12 -2 0 -4ZM0 -8C4 -30 22 -32 30 -26C26 -12 14 -6 0 -8Z',
      soft('#67cf8f'),
    ),
  // flower
  flower(0, 30, 2.1, '#ff9cc1'),
  // mushroom
  path('M-11 30C-8 14 -8 6 -9 0H9C8 6 8 14 11 30Z', '#ffe9d3') +
    path('M-34 4C-32 -40 32 -40 34 4Q0 14 -34 4Z', soft('#ff7f7f')) +
    circle(-14, -8, 5, '#fff') +
    circle(6, -17, 6, '#fff') +
    circle(20, -3, 4, '#fff'),
  // ladybird
  circle(0, -16, 14, INK) +
    line('M-6 -26L-12 -34M6 -26L12 -34', INK, 3) +
    circle(0, 6, 26, soft('#ff6b6b')) +
    line('M0 -18V32', INK, 3) +
    [
      [-12, -3],
      [12, -3],
      [-13, 14],
      [13, 14],
    ]
      .map(([x, y]) => circle(x, y, 4.6, INK))
      .join(''),
  // snail
  path('M-34 26C-38 2 -28 0 -24 14H28C36 14 36 28 28 28H-30Z', soft('#ffd08a')) +
    line('M-30 4L-34 -10M-26 4L-22 -10', '#f0b566', 3.4) +
    circle(8, 0, 23, soft('#c79bf2')) +
    line('M8 0C12 -8 20 0 14 8C4 16 -8 6 -4 -6C2 -18 22 -16 24 0', '#ffffff', 4),
  // bee
  oval(-12, -16, 13, 18, '#cfeeff', { transform: 'rotate(-20 -12 -16)' }) +
    oval(12, -16, 13, 18, '#dff5ff', { transform: 'rotate(20 12 -16)' }) +
    oval(0, 8, 30, 21, soft('#ffcf3f')) +
    line('M-10 -9V25M4 -12V28', INK, 7) +
    circle(20, 4, 3.4, INK),
  // butterfly
  thing.butterfly(0, 2, 0.78, '#8f9cff'),
  // apple
  thing.apple(0, 2, 1),
  // tree
  roundTree(0, 34, 0.54, '#5cc98a'),
  // sun
  sun(0, 0, 19, '#ffc83f') + face(-4, 0.46),
];

/**
 * Shared by the animals and the toys, with only the colour differing; the inner ears and the
 * muzzle are lighter shades of it. The ears come first because their centres lie about 30 from the
 * middle, just inside the head's radius of 31, so the head covers roughly half of each. The face
 * brings no mouth, since the nose and mouth are drawn here on the muzzle and have to come after
 * it.
 */
const bear = (color) =>
  circle(-21, -22, 11, soft(color)) +
  circle(21, -22, 11, soft(color)) +
  circle(-21, -22, 5, lighter(color, 0.5)) +
  circle(21, -22, 5, lighter(color, 0.5)) +
  circle(0, 0, 31, soft(color)) +
  oval(0, 12, 14, 11, lighter(color, 0.65)) +
  face(-6, 0.62, { mouth: 'none', gap: 16 }) +
  oval(0, 7, 5, 4, INK) +
  line('M-6 15Q0 20 6 15', INK, 2.4);

/**
 * Levels 11 to 20. The ready-made animals each have their own scale, as they are not drawn to a
 * common size. In the frog, the two bumps come before the wide head and the eyes after it. The
 * lion's mane is 12 circles of radius 9, set 26 from the middle and 30 degrees apart. Their
 * centres are about 13.5 apart, less than the 18 of one circle, so they join into a closed ring,
 * and the head then fills its inside.
 */
const animals = [
  thing.chick(0, 0, 0.86),
  thing.mouse(0, 2, 0.78),
  thing.duck(0, 4, 0.58),
  thing.cat(0, 4, 0.64),
  thing.dog(0, 0, 0.68),
  thing.cow(0, 4, 0.5),
  // frog
  circle(-17, -20, 11, soft('#7bd389')) +
    circle(17, -20, 11, soft('#7bd389')) +
    oval(0, 4, 33, 26, soft('#7bd389')) +
    circle(-17, -21, 6, '#fff') +
    circle(17, -21, 6, '#fff') +
    circle(-17, -20, 3.6, INK) +
    circle(17, -20, 3.6, INK) +
    line('M-16 8Q0 22 16 8', INK, 3),
  bear('#c99a74'),
  // lion
  repeat(12, (i) => rotated(i * 30, circle(0, -26, 9, '#f0a04f'))) +
    circle(0, 0, 25, soft('#ffcf7a')) +
    face(-6, 0.6, { mouth: 'none' }) +
    path('M-5 4H5L0 9Z', INK) +
    line('M-6 13Q0 18 6 13', INK, 2.4),
  thing.elephant(0, -6, 0.45),
];

/**
 * Levels 21 to 30. Legs, arms and the whale's spout come before the bodies that hide where they
 * begin. The octopus arms start at x -22, -11, 0, 11 and 22 and mirror each other around the
 * middle one; they start at y 10, under a head that reaches 12. The red bands of the lighthouse
 * have to follow its sloping sides: the edge goes from 8 at y -14 to 13 at y 30, which gives about
 * 9.6 at y 0, the number used in the band.
 */
const sea = [
  // fish
  path('M-18 0C-34 -18 -38 -14 -36 0C-38 14 -34 18 -18 0Z', '#f29a3c') +
    path('M-24 0C-12 -26 22 -26 36 0C22 26 -12 26 -24 0Z', soft('#ffb65c')) +
    path('M2 -19C10 -8 10 8 2 19C-4 18 -8 16 -11 14C-5 4 -5 -4 -11 -14Z', '#ffffff', {
      opacity: 0.7,
    }) +
    circle(20, -5, 4.4, INK),
  // starfish
  star(0, 2, 31, '#ff9f7a') + face(-2, 0.5),
  // shell
  path('M0 28C-40 18 -38 -30 0 -30S40 18 0 28Z', soft('#ffb3c9')) +
    line('M0 26V-22M-4 26L-20 -14M4 26L20 -14M-6 26L-30 2M6 26L30 2', '#f490ae', 3) +
    path('M-10 24H10L6 33H-6Z', '#f490ae'),
  // crab
  line(
    'M-24 14L-34 24M-18 20L-24 32M24 14L34 24M18 20L24 32M-24 -2L-30 -16M24 -2L30 -16',
    '#f06a62',
    5,
  ) +
    path(
      'M-40 -26C-38 -12 -22 -12 -22 -26L-30 -20ZM40 -26C38 -12 22 -12 22 -26L30 -20Z',
      '#f06a62',
    ) +
    oval(0, 8, 28, 19, soft('#ff8379')) +
    face(6, 0.56),
  // boat
  path('M-34 12H34L22 30H-22Z', soft('#ff8f7a')) +
    line('M0 12V-34', '#a9785a', 4) +
    path('M4 -32L30 6H4Z', '#5cc6fa') +
    path('M-4 -24L-24 6H-4Z', '#bfe9ff'),
  // turtle
  oval(-18, 20, 9, 7, '#7bcf94') +
    oval(16, 20, 9, 7, '#7bcf94') +
    circle(31, 4, 11, soft('#7bcf94')) +
    circle(34, 1, 2.8, INK) +
    path('M-32 16C-34 -30 26 -30 24 16Z', soft('#49a877')) +
    path('M-14 10L-19 -4L-5 -15L10 -4L5 10Z', '#8fdca6'),
  // octopus
  repeat(5, (i) =>
    line(`M${-22 + i * 11} 10Q${-28 + i * 14} 22 ${-24 + i * 12} 31`, '#a678e8', 8),
  ) +
    path('M-27 12C-34 -40 34 -40 27 12Z', soft('#b98cf2')) +
    face(-10, 0.62),
  // anchor
  circle(0, -26, 7, 'none', { stroke: '#6b83b5', 'stroke-width': 5 }) +
    line('M0 -18V28M-14 -8H14M-30 6C-26 32 26 32 30 6', '#6b83b5', 7) +
    path('M-38 12L-30 -2L-22 12ZM38 12L30 -2L22 12Z', '#6b83b5'),
  // lighthouse
  path('M-13 30L-8 -14H8L13 30Z', '#ffffff') +
    path('M-9.6 0H9.6L11 14H-11ZM-13 30L-12.4 24H12.4L13 30Z', '#f4736d') +
    box(-9, -26, 18, 13, 3, '#ffe07a') +
    path('M-12 -25L0 -36L12 -25Z', '#f4736d') +
    path('M10 -24L36 -32V-10L10 -16ZM-10 -24L-36 -32V-10L-10 -16Z', '#ffe07a', { opacity: 0.6 }),
  // whale
  line('M4 -18C4 -30 -8 -30 -10 -24M4 -18C4 -30 16 -30 18 -24', '#8fd6f7', 4) +
    path(
      'M28 2C28 -12 20 -18 26 -24C32 -24 34 -18 35 -14C38 -18 44 -18 44 -12C42 -6 38 0 36 8C32 30 -34 36 -34 4C-34 -16 -4 -20 8 -8C14 0 20 4 28 2Z',
      soft('#5aa9e6'),
    ) +
    path('M-32 12C-16 18 6 18 24 18C6 32 -28 30 -32 12Z', '#dff1ff') +
    circle(-18, 2, 3.4, INK),
];

/**
 * Levels 31 to 40. The train writes out its wheels because `wheel` is declared further down, and
 * calling it while this list is being built would throw an error. `bear` is declared above and can
 * be used. On the present, the lid is 62 wide over a box of 54, so it sticks out by 4 on each
 * side, and the ribbon runs from the lid's top at -18 to the box's bottom at 30. The balloon's
 * string comes first so that the knot covers its upper end.
 */
const toys = [
  // ball
  circle(0, 0, 30, soft('#ff7f95')) +
    path('M-28 -10Q0 6 28 -10Q32 2 28 12Q0 26 -28 12Q-32 2 -28 -10Z', '#ffffff') +
    star(0, 6, 9, '#ffc94d'),
  thing.block(0, 0, 56, '#5cc6fa', 'A', -6),
  // balloon
  line('M0 20Q8 28 0 38', '#9a93b5', 2.6) +
    path('M0 -36C28 -36 28 6 0 18C-28 6 -28 -36 0 -36Z', soft('#ff8fb4')) +
    path('M-5 22L0 15L5 22Z', '#ff8fb4') +
    oval(-9, -20, 4, 8, '#ffffff', { opacity: 0.6, transform: 'rotate(20 -9 -20)' }),
  kite(0, -12, 0.46, 12, 'M0 46C14 56 -12 66 4 84'),
  thing.car(0, 10, 0.68),
  // spinning top
  line('M0 -34V-18', '#a9785a', 6) +
    path('M-30 -16H30C30 6 12 18 4 30H-4C-12 18 -30 6 -30 -16Z', soft('#ffc24d')) +
    path('M-29 -8H29Q28 0 23 6H-23Q-28 0 -29 -8Z', '#8f7cf5') +
    path('M-5 28H5L0 37Z', '#a9785a'),
  // robot
  line('M0 -24V-34', '#8a93b5', 4) +
    circle(0, -35, 4, '#ff8fb4') +
    box(-24, -24, 48, 30, 9, soft('#9fc6ee')) +
    box(-17, 8, 34, 22, 6, soft('#7fa9dc')) +
    box(-18, -19, 36, 20, 7, '#ffffff') +
    face(-11, 0.42, { cheeks: '#9fe0ff' }) +
    line('M-22 14H-31V22M22 14H31V22', '#7fa9dc', 6) +
    circle(0, 19, 4, '#ffe07a'),
  // train
  box(-32, -8, 38, 26, 5, soft('#5cc6a4')) +
    box(4, -24, 28, 42, 5, soft('#ff8f7a')) +
    box(10, -18, 16, 14, 3, '#dff5ff') +
    box(-26, -24, 10, 18, 2, '#5a5a86') +
    box(-29, -27, 16, 6, 3, '#5a5a86') +
    [-22, -4, 18].map((x) => circle(x, 21, 9, INK) + circle(x, 21, 3.6, '#ffe07a')).join(''),
  // teddy
  bear('#f0b48a') +
    path('M0 30L-14 22V38ZM0 30L14 22V38Z', '#5cc6fa') +
    circle(0, 30, 4, '#3da9dd'),
  // present
  box(-27, -8, 54, 38, 5, soft('#a98bff')) +
    box(-31, -18, 62, 14, 4, soft('#b9a0ff')) +
    box(-6, -18, 12, 48, 0, '#ffd95a') +
    path(
      'M0 -18C-6 -38 -28 -36 -22 -24C-18 -18 -8 -18 0 -18C8 -18 18 -18 22 -24C28 -36 6 -38 0 -18Z',
      '#ffc94d',
    ),
];

/**
 * Levels 41 to 50. The melon is three half discs with radii 34, 29 and 25 on the same straight
 * edge at y -10, painted from large to small so that rims of 5 and 4 remain. For its seeds, x
 * doubles as a test: 0 counts as false, so the middle seed goes to y 5 and the others to -1, and a
 * middle seed moved off 0 would jump up. On the ice, the scoops come after the cone and hide its
 * flat top.
 */
const treats = [
  // cherries
  line('M-12 10Q-8 -18 10 -30Q16 -10 14 10', '#5fb56f', 4) +
    path('M10 -30C20 -36 30 -32 34 -24C24 -18 14 -22 10 -30Z', '#67cf8f') +
    circle(-13, 16, 14, soft('#ff5f72')) +
    circle(15, 16, 14, soft('#ff5f72')) +
    circle(-18, 11, 3.4, '#fff', { opacity: 0.6 }) +
    circle(10, 11, 3.4, '#fff', { opacity: 0.6 }),
  // banana
  path('M-30 -18C-26 14 6 32 34 14C36 10 34 6 30 6C10 10 -12 2 -20 -24Z', soft('#ffd84d')) +
    path('M-31 -17L-29 -29H-21L-19 -22Z', '#a9785a'),
  // strawberry
  path('M0 34C-30 16 -34 -16 -16 -18C-6 -20 6 -20 16 -18C34 -16 30 16 0 34Z', soft('#ff6577')) +
    path('M0 -10L-20 -20L-8 -24L0 -34L8 -24L20 -20Z', '#5cc27a') +
    [
      [-12, 0],
      [2, 4],
      [14, -2],
      [-6, 14],
      [8, 16],
    ]
      .map(([x, y]) => oval(x, y, 1.8, 3, '#ffe79a'))
      .join(''),
  // pear
  path(
    'M0 -26C12 -26 12 -12 16 -2C34 22 18 34 0 34S-34 22 -16 -2C-12 -12 -12 -26 0 -26Z',
    soft('#b5dc62'),
  ) +
    line('M0 -26Q2 -34 8 -37', '#8a5b3f', 4) +
    face(6, 0.5),
  // carrot
  path('M0 36C-16 20 -22 -4 -16 -14C-8 -22 8 -22 16 -14C22 -4 16 20 0 36Z', soft('#ff9c4a')) +
    line('M0 -20V-36M-4 -20Q-14 -26 -14 -34M4 -20Q14 -26 14 -34', '#5cc27a', 6) +
    line('M-15 -4H-5M4 6H13M-9 14H-1', '#ea8234', 3),
  // biscuit
  circle(0, 0, 30, soft('#e5b06f')) +
    [
      [-12, -12],
      [9, -16],
      [16, 4],
      [-4, 3],
      [-16, 12],
      [6, 18],
    ]
      .map(([x, y]) => circle(x, y, 4.4, '#8a5b3f'))
      .join(''),
  // melon
  path('M-34 -10H34A34 34 0 0 1 -34 -10Z', '#5cc27a') +
    path('M-29 -10H29A29 29 0 0 1 -29 -10Z', '#eafbd9') +
    path('M-25 -10H25A25 25 0 0 1 -25 -10Z', soft('#ff7081')) +
    [-13, 0, 13].map((x) => oval(x, x ? -1 : 5, 2, 3.4, INK)).join(''),
  // lollipop
  box(-3, 6, 6, 32, 3, '#f3e6d6') +
    circle(0, -8, 25, soft('#ff8fb4')) +
    line('M0 -8C6 -14 12 -6 6 0C-6 10 -16 -4 -10 -14C-2 -26 18 -22 18 -6', '#ffffff', 5),
  // ice
  path('M-17 0H17L0 38Z', soft('#e9b06f')) +
    line('M-10 6L4 26M10 6L-4 26', '#d1924f', 2.4) +
    circle(-11, -8, 14, soft('#ffc3d6')) +
    circle(11, -8, 14, soft('#bfe9c8')) +
    circle(0, -22, 14, soft('#fff0c2')) +
    circle(0, -35, 5, '#ff5f72'),
  // cake
  path('M-24 4H24L17 34H-17Z', soft('#ffb86b')) +
    line('M-12 8L-8 32M0 8V32M12 8L8 32', '#f09a45', 3) +
    path(
      'M-30 6C-34 -8 -22 -12 -20 -12C-18 -26 18 -26 20 -12C22 -12 34 -8 30 6Q0 14 -30 6Z',
      soft('#ff9cc1'),
    ) +
    box(-3, -36, 6, 16, 2, '#5cc6fa') +
    path('M0 -46C6 -40 4 -36 0 -36S-6 -40 0 -46Z', '#ffc94d'),
];

/**
 * Levels 51 to 60. The rainbow arcs have radii 32, 26.6, 21.2, 15.8 and 10.4, all around x 0. The
 * step of 5.4 is smaller than the line width of 5.8, so neighbouring bands overlap slightly and no
 * background shows between them. The two small clouds come last to cover the ends. The windmill
 * takes one colour for each of its four sails, so more sails need more colours in that array, and
 * their angle has to stay 360 divided by the count.
 */
const weather = [
  cloud(0, 4, 0.46, '#a9d8f7') + face(2, 0.5),
  // drop
  path(
    'M0 -36C14 -12 26 0 24 14C22 30 10 35 0 35S-22 30 -24 14C-26 0 -14 -12 0 -36Z',
    soft('#5cbcf5'),
  ) + face(6, 0.54),
  // umbrella
  line('M0 -28V24Q0 34 10 34T18 26', '#a9785a', 5) +
    path(
      'M-36 2C-34 -40 34 -40 36 2Q27 -7 18 2Q9 -7 0 2Q-9 -7 -18 2Q-27 -7 -36 2Z',
      soft('#ff8f9f'),
    ) +
    path('M-18 2C-14 -34 14 -34 18 2Q9 -7 0 2Q-9 -7 -18 2Z', '#ffd95a'),
  // rainbow
  ['#ff8fa5', '#ffc56b', '#ffe88a', '#8fdca6', '#7cc9f8']
    .map((color, i) =>
      line(
        `M${-32 + i * 5.4} 14A${32 - i * 5.4} ${32 - i * 5.4} 0 0 1 ${32 - i * 5.4} 14`,
        color,
        5.8,
      ),
    )
    .join('') +
    cloud(-24, 18, 0.22, '#d7e9fb') +
    cloud(24, 18, 0.22, '#d7e9fb'),
  // leaf
  path('M-22 28C-34 -8 -6 -36 30 -32C34 4 8 34 -22 28Z', soft('#f3a24f')) +
    line('M-30 36L18 -20M-8 10L-8 -8M2 -2L18 -2M-14 18L4 18', '#d77f33', 3.4),
  snowflake(0, 0, 32, '#6cc3f2'),
  // snowman
  circle(0, 17, 19, gradient('#ffffff', '#d8e6fa')) +
    circle(0, -12, 14, gradient('#ffffff', '#e3ecfc')) +
    face(-14, 0.44, { mouth: 'none', gap: 12 }) +
    path('M0 -9L11 -6L0 -4Z', '#ff9a4d') +
    box(-10, -36, 20, 12, 2, '#5a5a86') +
    box(-15, -26, 30, 4, 2, '#5a5a86') +
    line('M-12 0Q0 6 12 0', '#ff7d8f', 5),
  // windmill
  line('M0 0V38', '#a9785a', 5) +
    repeat(4, (i) =>
      rotated(
        i * 90,
        path(
          'M0 0C4 -14 22 -20 24 -32C6 -34 -2 -20 0 0Z',
          ['#ff8fb4', '#ffd95a', '#7fd6a4', '#5cc6fa'][i],
        ),
      ),
    ) +
    circle(0, 0, 4.6, '#ffffff'),
  // moon
  path('M10 -32A33 33 0 1 0 32 16A27 27 0 0 1 10 -32Z', soft('#ffd76a')) +
    star(20, -10, 8, '#ffc23f'),
  // hot-air balloon
  line('M-9 14L-6 24M9 14L6 24', '#b98b66', 2.4) +
    path(
      'M0 -36C28 -36 32 -10 22 2C18 8 12 12 9 16H-9C-12 12 -18 8 -22 2C-32 -10 -28 -36 0 -36Z',
      soft('#ff8f7a'),
    ) +
    path('M0 -36C11 -36 13 -8 9 16H-9C-13 -8 -11 -36 0 -36Z', '#ffe07a') +
    box(-8, 24, 16, 12, 3, '#c98f62'),
];

/**
 * Levels 61 to 70. The xylophone bars shrink by 8 while starting 4 lower, so they all stay centred
 * on y 0, from 56 high down to 24. They are 11 wide and 13 apart, which leaves gaps of 2. On the
 * piano, the black keys are centred on the lines at -16, -5 and 17; the line at 6 has none. The
 * maraca and the guitar are drawn upright and turned as a whole, which keeps their numbers simple.
 */
const music = [
  thing.note(-2, 6, 1.3, '#12a89c'),
  // bell
  path('M-26 20C-16 12 -22 -30 0 -30S16 12 26 20Z', soft('#ffc94d')) +
    circle(0, 25, 6, '#e29c2f') +
    circle(0, -32, 4.6, '#e29c2f') +
    line('M-20 14H20', '#ffe9a8', 4),
  // drum
  path('M-29 -10V18Q-29 30 0 30T29 18V-10Z', soft('#ff8f9f')) +
    line('M-27 0L-18 24L-9 6L0 27L9 6L18 24L27 0', '#fff', 3) +
    oval(0, -10, 30, 10, '#fff3da') +
    line('M-20 -34L-6 -14M20 -34L6 -14', '#a9785a', 4) +
    circle(-20, -34, 4, '#ffc94d') +
    circle(20, -34, 4, '#ffc94d'),
  // maraca
  rotated(
    30,
    box(-3.6, 4, 7.2, 34, 3, '#b9764a') +
      oval(0, -12, 18, 22, soft('#7fd6a4')) +
      line('M-16 -16L-8 -10L0 -16L8 -10L16 -16', '#ffe07a', 4),
  ),
  // xylophone
  ['#ff8fa5', '#ffb86b', '#ffe27a', '#8fe0a4', '#7cc9f8']
    .map((color, i) => box(-32 + i * 13, -28 + i * 4, 11, 56 - i * 8, 4, soft(color)))
    .join('') + line('M-34 -10L34 -5M-34 12L34 7', '#8a6a52', 3),
  // triangle
  path('M0 -28L28 22H-28Z', 'none', {
    stroke: '#8fa3c9',
    'stroke-width': 7,
    'stroke-linejoin': 'round',
  }) + line('M18 -26L34 -4', '#c98f62', 5),
  // trumpet
  line('M-34 0H8', '#e2a63a', 7) +
    path('M6 -5C18 -5 24 -12 34 -20V20C24 12 18 5 6 5Z', soft('#ffc94d')) +
    path('M-22 0V16H2V0', 'none', {
      stroke: '#e2a63a',
      'stroke-width': 5,
      'stroke-linejoin': 'round',
    }) +
    line('M-16 -4V-14M-8 -4V-14M0 -4V-14', '#c98a2a', 4),
  // guitar
  rotated(
    35,
    box(-3.6, -40, 7.2, 40, 2, '#8a5b3f') +
      box(-6, -44, 12, 10, 3, '#6d452f') +
      path(
        'M0 -10C14 -10 12 2 16 8C26 22 14 34 0 34S-26 22 -16 8C-12 2 -14 -10 0 -10Z',
        soft('#f0a45c'),
      ) +
      circle(0, 10, 7, '#6d452f') +
      line('M0 -34V24', '#ffffff', 1.6),
  ),
  // piano
  box(-32, -22, 64, 44, 7, soft('#8f7cf5')) +
    box(-27, -4, 54, 21, 3, '#ffffff') +
    line('M-16 -4V17M-5 -4V17M6 -4V17M17 -4V17', '#cfc8e6', 2) +
    [-19, -8, 14].map((x) => box(x, -4, 6, 12, 1, INK)).join(''),
  thing.notes(0, 4, 1.1, '#12a89c'),
];

/**
 * The hub is 40% of the radius, so 9 gives a hub of 3.6. The dark disc is solid and hides whatever
 * was drawn under it, which is why wheels are added after the frame or body.
 */
const wheel = (x, y, r) => circle(x, y, r, INK) + circle(x, y, r * 0.4, '#e8e4f2');

/**
 * Levels 71 to 80. The bicycle can't use `wheel`: its rings have no fill, and the ends of the
 * frame meet their centres at x -19 and 19, y 14. The bus windows are 15 wide and 18 apart,
 * leaving posts of 3. The mountain's snow repeats the points of the peak, and its edge at -17, -8
 * lies on the slope from -8, -24 to -36, 26, so a new slope needs a new snow line.
 */
const travel = [
  // scooter
  line('M-18 20H16L20 -28M12 -28H26', '#ff8f7a', 6) + wheel(-20, 24, 9) + wheel(18, 24, 9),
  // bus
  box(-34, -22, 68, 42, 9, soft('#ffc24d')) +
    [-26, -8, 10].map((x) => box(x, -14, 15, 14, 3, '#dff5ff')).join('') +
    box(-34, 6, 68, 5, 0, '#f09a45') +
    wheel(-18, 22, 9) +
    wheel(18, 22, 9),
  // tent
  path('M0 -28L36 26H-36Z', soft('#ff9c6b'), {
    stroke: '#ff9c6b',
    'stroke-width': 4,
    'stroke-linejoin': 'round',
  }) +
    path('M0 -6L13 27H-13Z', '#7a4a58') +
    path('M0 -6L-4 27H-13Z', '#ffe0bd'),
  // bicycle
  [-19, 19].map((x) => circle(x, 14, 14, 'none', { stroke: INK, 'stroke-width': 4 })).join('') +
    line('M-19 14L-8 -10H12L2 14H-19M2 14L-8 -10M19 14L10 -16H20M-14 -14H-3', '#4fb8ef', 4.4),
  // mountain
  path('M-36 26L-8 -24Q0 -34 8 -24L36 26Z', soft('#8fa6e6')) +
    path('M-17 -8L-8 -24Q0 -34 8 -24L17 -8L8 -2L0 -10L-8 -2Z', '#ffffff') +
    path('M-38 28Q0 14 38 28Z', '#7fd6a4'),
  // plane
  rotated(
    -18,
    path('M-6 -2L-18 -30H-8L14 -2ZM-6 4L-18 30H-8L14 4Z', '#7fb2f0') +
      path('M-34 -16H-26L-18 0H-34Z', '#7fb2f0') +
      path(
        'M-34 -4Q-34 -8 -28 -8H20Q36 -8 37 1Q36 9 20 9H-28Q-34 9 -34 4Z',
        gradient('#ffffff', '#dbe8fb'),
      ) +
      [-14, -2, 10].map((x) => circle(x, 0, 2.8, '#5cb8e6')).join(''),
  ),
  // compass
  circle(0, 0, 31, soft('#e2b15a')) +
    circle(0, 0, 24, '#fffaf0') +
    path('M0 -20L7 0H-7Z', '#f4605f') +
    path('M0 20L7 0H-7Z', '#7f93bf') +
    circle(0, 0, 3, INK),
  // ship
  path('M-36 10H36L26 30H-26Z', soft('#5f8fd9')) +
    box(-22, -6, 42, 16, 3, '#ffffff') +
    [-14, -2, 10].map((x) => circle(x, 2, 3.4, '#8fd0f5')).join('') +
    box(-12, -26, 10, 20, 2, '#f4736d') +
    box(4, -22, 9, 16, 2, '#f4736d'),
  // helicopter
  line('M-24 -28H28M2 -28V-18', '#6b7a9f', 4) +
    path('M-38 -12H-8V0H-34Z', '#67c7b2') +
    path('M-14 -2C-14 -22 26 -22 30 2C30 16 -12 18 -14 -2Z', soft('#67c7b2')) +
    path('M10 -14C22 -12 27 -6 28 2H10Z', '#dff5ff') +
    line('M-10 24H26M-2 14V23M16 14V23', '#6b7a9f', 4) +
    line('M-38 -20V-2', '#6b7a9f', 4),
  // globe
  circle(0, -4, 26, soft('#5cbcf5')) +
    path(
      'M-18 -20C-6 -26 2 -20 -2 -12C-6 -4 -16 -6 -22 -2Q-24 -14 -18 -20ZM6 -2C16 -8 24 -2 22 6C18 16 8 18 4 10Z',
      '#7fd68f',
    ) +
    line('M-26 12C-14 30 14 30 26 12M0 26V34M-13 36H13', '#c98f62', 4.6),
];

/**
 * Levels 81 to 90. The pale half of the shield retraces the left side of the full outline and
 * closes along x 0, so both paths have to change together. In the castle, index 1 is the middle
 * tower: its wall starts at -20 and its tip is at -40, against -12 and -30 for the side towers.
 * Each roof begins one unit below the top of its wall, which avoids a gap, and sticks out by 3 on
 * each side. The wand's star is added outside the turned stick and so stays upright.
 */
const fairyTales = [
  // key
  circle(-16, 0, 14, 'none', { stroke: '#f0b43f', 'stroke-width': 8 }) +
    line('M-2 0H33M22 0V12M32 0V10', '#f0b43f', 7),
  // lantern
  path('M-12 -22Q0 -40 12 -22', 'none', { stroke: '#6b5a86', 'stroke-width': 4 }) +
    box(-19, -24, 38, 8, 3, '#6b5a86') +
    box(-16, -16, 32, 40, 5, soft('#ffe38f')) +
    path('M0 -6C10 6 8 16 0 16S-10 6 0 -6Z', '#ff9c4a') +
    box(-20, 23, 40, 8, 3, '#6b5a86'),
  // book
  path(
    'M0 -18C-12 -28 -28 -28 -35 -24V22C-28 18 -12 20 0 30C12 20 28 18 35 22V-24C28 -28 12 -28 0 -18Z',
    soft('#8f6fe8'),
  ) +
    path(
      'M0 -14C-10 -23 -24 -23 -30 -20V16C-24 13 -10 16 0 24C10 16 24 13 30 16V-20C24 -23 10 -23 0 -14Z',
      '#fffaf0',
    ) +
    line('M0 -14V22', '#e4cbb0', 3) +
    star(-15, 0, 7, '#ffc94d') +
    heart(15, 0, 0.4),
  // wand
  rotated(40, box(-3.4, -8, 6.8, 44, 3, '#8a6ad9')) +
    star(10, -14, 19, '#ffc94d') +
    circle(-20, -22, 3, '#ff9cc1') +
    circle(30, 12, 3, '#7cc9f8'),
  // shield
  path(
    'M0 -32C10 -26 20 -24 29 -24C31 8 20 26 0 35C-20 26 -31 8 -29 -24C-20 -24 -10 -26 0 -32Z',
    soft('#7f9cf5'),
  ) +
    path('M0 -32V35C-20 26 -31 8 -29 -24C-20 -24 -10 -26 0 -32Z', '#ffffff', { opacity: 0.3 }) +
    heart(0, 0, 0.8, '#ff8fb4'),
  // chest
  path('M-30 -2V-8C-30 -30 30 -30 30 -8V-2Z', soft('#c98555')) +
    box(-30, 0, 60, 28, 4, soft('#b97446')) +
    line('M-17 -22V28M17 -22V28', '#f3c553', 5) +
    line('M-30 -1H30', '#f3c553', 5) +
    box(-7, -6, 14, 15, 4, '#ffd95a') +
    circle(0, 1, 2.6, '#8a5b3f'),
  // gem
  path('M-20 -24H20L34 -4L0 32L-34 -4Z', soft('#56c8e8')) +
    path('M-20 -24L-11 -4H-34ZM20 -24L11 -4H34ZM-11 -4H11L0 32Z', '#ffffff', { opacity: 0.38 }),
  // unicorn
  path('M2 -22L13 -44L14 -18Z', '#ffc94d') +
    path(
      'M-18 32C-24 4 -20 -24 4 -24C18 -24 22 -12 32 0C36 8 28 15 20 12C12 9 8 8 6 12C4 20 8 26 10 32Z',
      gradient('#ffffff', '#eee6fb'),
    ) +
    path('M4 -24C-24 -34 -36 -4 -28 32H-16C-22 10 -14 -8 4 -24Z', soft('#ff9cc1')) +
    circle(12, -8, 3.2, INK),
  // castle
  box(-30, -6, 60, 36, 2, soft('#c9b5f0')) +
    [-34, -8, 18]
      .map(
        (x, i) =>
          box(x, i === 1 ? -20 : -12, 16, 42, 2, '#dccbf8') +
          path(
            `M${x - 3} ${i === 1 ? -19 : -11}L${x + 8} ${i === 1 ? -40 : -30}L${x + 19} ${i === 1 ? -19 : -11}Z`,
            i === 1 ? '#ff8fb4' : '#8f7cf5',
          ),
      )
      .join('') +
    path('M-7 30V16A7 7 0 0 1 7 16V30Z', '#8a5b3f'),
  // crown
  path('M-32 20L-36 -16L-16 0L0 -26L16 0L36 -16L32 20Z', soft('#ffc94d'), {
    stroke: '#ffc94d',
    'stroke-width': 4,
    'stroke-linejoin': 'round',
  }) +
    box(-32, 16, 64, 11, 3, '#f0a83a') +
    circle(0, 4, 5, '#ff6f8f') +
    circle(-17, 8, 4, '#5cc6fa') +
    circle(17, 8, 4, '#5cc6fa'),
];

/**
 * Levels 91 to 100. The astronaut's face lies on a dark visor, so the ink is swapped for white in
 * the finished face string. That finds only the exact text of INK, so it depends on `thing.face`
 * writing that colour in the same way, and it leaves the cheeks alone. The telescope's tubes grow
 * from 18 to 24 to 30 high and overlap by 2, while its legs stay outside the turned group to stand
 * upright. The last sun has eight rays, 45 degrees apart, with the star over their inner ends.
 */
const space = [
  // planet
  circle(0, 0, 23, soft('#ffab6b')) +
    path('M-22 -6Q0 4 22 -6V2Q0 12 -22 2Z', '#ffffff', { opacity: 0.4 }) +
    path('M-21 9C-44 20 -40 26 -14 17C12 8 42 -10 36 -18C33 -22 24 -18 20 -12', 'none', {
      stroke: '#a98bff',
      'stroke-width': 5,
      'stroke-linecap': 'round',
    }),
  // comet
  path('M-34 30C-20 4 -4 -12 8 -20L20 -6C10 6 -8 20 -34 30Z', gradient('#ffe79a', '#ffd0a0'), {
    opacity: 0.9,
  }) + star(15, -13, 18, '#ffc23f', 12),
  // telescope
  rotated(
    -28,
    box(-30, -9, 24, 18, 3, soft('#8f9ce8')) +
      box(-8, -12, 22, 24, 3, soft('#7482d9')) +
      box(12, -15, 20, 30, 4, soft('#5b69c4')) +
      box(30, -16, 6, 32, 3, '#ffd95a'),
  ) + line('M-2 8L-16 36M-2 8L12 36', '#8a6a52', 5),
  // alien
  line('M-8 -24L-14 -36M8 -24L14 -36', '#74cf8e', 4) +
    circle(-14, -36, 4, '#ffc94d') +
    circle(14, -36, 4, '#ffc94d') +
    path(
      'M0 -28C26 -28 32 -6 22 12C16 24 8 32 0 32S-16 24 -22 12C-32 -6 -26 -28 0 -28Z',
      soft('#8be0a2'),
    ) +
    oval(-11, -4, 7, 10, INK, { transform: 'rotate(-14 -11 -4)' }) +
    oval(11, -4, 7, 10, INK, { transform: 'rotate(14 11 -4)' }) +
    circle(-13, -8, 2.4, '#fff') +
    circle(9, -8, 2.4, '#fff') +
    line('M-6 15Q0 20 6 15', INK, 2.6),
  // flying saucer
  path('M-17 -4C-17 -34 17 -34 17 -4Z', '#bfe9ff') +
    circle(0, -12, 7, '#8be0a2') +
    oval(0, 2, 36, 12, soft('#9aa7e6')) +
    [-20, 0, 20].map((x) => circle(x, 4, 3.6, '#ffe07a')).join('') +
    path('M-14 14H14L22 36H-22Z', '#fff3b8', { opacity: 0.7 }),
  // satellite
  rotated(
    -24,
    box(-10, -14, 20, 28, 4, soft('#ffc94d')) +
      box(-38, -10, 24, 20, 2, soft('#5b8fe0')) +
      box(14, -10, 24, 20, 2, soft('#5b8fe0')) +
      line('M-30 -10V10M-22 -10V10M22 -10V10M30 -10V10M-14 0H-10M10 0H14', '#ffffff', 1.8) +
      line('M0 14V22M-9 26Q0 16 9 26', '#6b7a9f', 4),
  ),
  // astronaut
  box(-20, 10, 40, 26, 11, gradient('#ffffff', '#dfe7f7')) +
    circle(0, -8, 25, gradient('#ffffff', '#e3eaf8')) +
    oval(0, -7, 19, 16, '#3f4f86') +
    face(-10, 0.44, { cheeks: '#ff9cc1' }).replaceAll(INK, '#ffffff') +
    circle(0, 24, 4, '#ff8f7a'),
  // rocket
  path('M-7 20L0 40L7 20Z', '#ffc23f') +
    path('M-12 4L-26 24L-10 20ZM12 4L26 24L10 20Z', '#f4736d') +
    path('M0 -40C16 -24 16 2 10 22H-10C-16 2 -16 -24 0 -40Z', gradient('#ffffff', '#dde6f8')) +
    path('M0 -40C7 -33 11 -26 12.4 -18H-12.4C-11 -26 -7 -33 0 -40Z', '#f4736d') +
    circle(0, -4, 7, '#5cb8e6', { stroke: '#8fa3c9', 'stroke-width': 3 }),
  // cup
  line('M-20 -20C-38 -22 -34 4 -14 4M20 -20C38 -22 34 4 14 4', '#f0a83a', 6) +
    path('M-22 -28H22C22 0 14 10 0 12C-14 10 -22 0 -22 -28Z', soft('#ffc94d')) +
    box(-4, 10, 8, 14, 0, '#f0a83a') +
    box(-17, 23, 34, 10, 4, '#c98555') +
    star(0, -10, 10, '#ffffff'),
  // sun with a face
  repeat(8, (i) => rotated(i * 45, path('M-5 -24L0 -42L5 -24Z', '#ffb33f'))) +
    star(0, 1, 31, '#ffc83f') +
    face(-2, 0.62, { mouth: 'open' }),
];

/**
 * The position here decides the levels: index 0 serves 1 to 10 and index 9 serves 91 to 100. It
 * also pairs each world with the medal at the same index in `badges.mjs`, so reordering one list
 * alone changes which colour an emblem gets. Each inner list needs all ten entries, because a
 * missing one would put the word undefined into the picture.
 */
export const worlds = [
  garden,
  animals,
  sea,
  toys,
  treats,
  weather,
  music,
  travel,
  fairyTales,
  space,
];
