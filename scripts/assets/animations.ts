/*
 * Draws the app's animations in code and writes each one as a Lottie JSON file when the script
 * runs. Every drawing function returns a complete animation: a size, a number of frames and a list
 * of layers whose positions, turns, scales and opacities are tweens keyed by frame. Layers and
 * shapes listed first lie on top, so backgrounds come last, and a fill or stroke paints the paths
 * listed before it in its group. The loop at the end calls the functions through the `animations`
 * table and replaces files of the same name.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import {
  animation,
  box,
  ellipse,
  fill,
  group,
  type Layer,
  lines,
  stroke,
  trim,
  tween,
} from './lottie.ts';

/**
 * The slash at the end is needed: without it, the file names resolved against this URL would
 * replace `animations` instead of going inside it.
 */
const target = new URL('../../src/assets/animations/', import.meta.url);

const AZURE = '#00ADFE';
const SKY = '#BFEAFF';
const SUN = '#FFC845';
const CORAL = '#FE7A7A';
const GREEN = '#49D769';
const PURPLE = '#A550F0';
const ORANGE = '#FF9700';
const AMBER = '#E06A00';
const SKIN = '#FFD9B8';
const HAIR = '#7A4B32';
const INK = '#3E3E3E';
const PALE = '#E9EDF3';
const WHITE = '#FFFFFF';

/**
 * Drawn around the origin with its upper tip 30 away, so that it turns and scales about its middle
 * wherever a layer puts it.
 */
const STAR =
  'M0,-30L8.8,-12.1L28.5,-9.3L14.3,4.6L17.6,24.3L0,15L-17.6,24.3L-14.3,4.6L-28.5,-9.3L-8.8,-12.1Z';
const HEART = 'M0,22C-34,0,-26,-26,-10,-24C-4,-23,0,-18,0,-14C0,-18,4,-23,10,-24C26,-26,34,0,0,22Z';

/**
 * The stroke has the fill's colour and lies half outside the path, so the shape grows by half of
 * `width` on each side: 4 units at the default of 8.
 */
const rounded = (hex: string, path: string, width = 8) => [
  ...lines(path),
  fill(hex),
  stroke(hex, width),
];

/** The last frame equals the first, so that the animation can loop. */
function shapes() {
  const FRAMES = 150;
  // The order matters, because the turn and the star's smaller scale below are chosen by index.
  const kinds = [
    rounded(AZURE, 'M0,-15L16,13H-16Z', 10),
    [ellipse(38), fill(CORAL)],
    [box(34, 34, 9), fill(SUN)],
    rounded(GREEN, STAR, 7),
  ];
  return animation(
    { size: 200, frames: FRAMES },
    kinds.map((shape, i): Layer => {
      const x = 34 + i * 44;
      // The shapes hop one after another, 20 frames apart. The fourth starts at 60 and settles at
      // 136, still before frame 150. A longer delay or a fifth shape must leave that room, or the
      // last keys fall out of order.
      const start = i * 20;
      // Each angle brings its shape back onto itself, so the jump from the last frame to the first
      // can't be seen: 120 degrees for the triangle, 90 for the square and 72 for the five-pointed
      // star. Turning the circle would not show.
      const turn = i === 1 ? 0 : i === 0 ? 120 : i === 2 ? 90 : 72;
      return {
        name: `shape ${i + 1}`,
        shapes: i === 3 ? [group(shape, { scale: [72, 72] })] : shape,
        at: tween([
          [0, [x, 112]],
          [start + 8, [x, 112]],
          [start + 34, [x, 68]],
          [start + 60, [x, 112]],
          [FRAMES, [x, 112]],
        ]),
        turn: tween([
          [0, 0],
          [start + 12, 0],
          [start + 56, turn],
          [FRAMES, turn],
        ]),
        scale: tween([
          [0, [100, 100]],
          [start, [100, 100]],
          [start + 9, [108, 90]],
          [start + 24, [96, 105]],
          [start + 58, [100, 100]],
          [start + 64, [107, 92]],
          [start + 76, [100, 100]],
          [FRAMES, [100, 100]],
        ]),
      };
    }),
  );
}

/**
 * Builds the head from front to back: mouth, eyes, cheeks, hair, face and ears. The order lets the
 * hair cover the top of the face, and the face cover the inner halves of the ears.
 */
function childHead(mouth: ReturnType<typeof group>, blink: ReturnType<typeof tween>) {
  // Each eye is drawn around its own centre and moved by the group, so that the blink squeezes it
  // in place instead of pulling it towards the middle of the head.
  const eye = (x: number) => group([ellipse(13, 15), fill(INK)], { at: [x, 4], scale: blink });
  return [
    mouth,
    eye(-24),
    eye(24),
    group([ellipse(18, 11, [-40, 24]), ellipse(18, 11, [40, 24]), fill(CORAL, 45)]),
    group([
      ...lines('M-58,-10C-56,-66,56,-66,58,-10C36,-18,22,-34,14,-44C2,-24,-30,-12,-58,-10Z'),
      fill(HAIR),
      stroke(HAIR, 5),
    ]),
    group([ellipse(118, 116), fill(SKIN)]),
    group([ellipse(26, 28, [-60, 8]), ellipse(26, 28, [60, 8]), fill(SKIN)]),
  ];
}

/** Frames 0 to 120 are a loop. The jump after them is meant for the moment when the app opens. */
function kid() {
  // Every moving part must have the same pose here as at frame 0, or the loop jumps. The sway is
  // back at 0, the arm at 8 and the positions at their base.
  const LOOP = 120;
  const END = 200;
  // The eyes close to a tenth of their height at frame 58 and are open again at 64, well inside
  // the loop.
  const blink = tween([
    [0, [100, 100]],
    [52, [100, 100]],
    [58, [100, 10]],
    [64, [100, 100]],
    [END, [100, 100]],
  ]);
  const sway = tween([
    [0, 0],
    [30, -7],
    [90, 7],
    [LOOP, 0],
    [END, 0],
  ]);
  const wave = tween([
    [0, 8],
    [15, 36],
    [30, 8],
    [45, 36],
    [60, 8],
    [LOOP, 8],
    [140, 0],
    [160, 30],
    [180, 0],
    [END, 8],
  ]);
  // Head, arm and body share these keys with different base points, so they rise and land
  // together. The head at y 136 dips to 144 at frame 132, is highest at 102 at frame 156 and lands
  // at 180. The shadow has its own scale with the same key frames, and is smallest at 156. Change
  // both together.
  const jump = (x: number, y: number) =>
    tween([
      [0, [x, y]],
      [30, [x, y - 4]],
      [60, [x, y]],
      [90, [x, y - 4]],
      [LOOP, [x, y]],
      [132, [x, y + 8]],
      [156, [x, y - 34]],
      [180, [x, y]],
      [END, [x, y]],
    ]);
  const smile = group([...lines('M-17,26Q0,46,17,26'), stroke(INK, 6)]);
  return animation({ size: 320, frames: END }, [
    { name: 'head', shapes: childHead(smile, blink), at: jump(160, 136), turn: sway },
    {
      name: 'waving arm',
      shapes: [
        group([ellipse(28, 28, [44, -50]), fill(SKIN)]),
        group([...lines('M0,0Q30,-8,42,-38'), stroke(AZURE, 24)]),
      ],
      at: jump(196, 224),
      turn: wave,
    },
    {
      name: 'body',
      shapes: [
        group([...lines(STAR), fill(SUN), stroke(SUN, 5)], { at: [0, 12], scale: [60, 60] }),
        group([
          ...lines(
            'M-28,-26H28Q42,-26,44,-10L50,50Q50,58,42,58H-42Q-50,58,-50,50L-44,-10Q-42,-26,-28,-26Z',
          ),
          fill(AZURE),
        ]),
        group([...lines('M-36,-8Q-60,8,-58,34'), stroke(AZURE, 24)]),
        group([ellipse(26, 26, [-58, 44]), fill(SKIN)]),
      ],
      at: jump(160, 226),
    },
    {
      name: 'shadow',
      shapes: [ellipse(120, 14), fill(INK, 12)],
      at: [160, 296],
      scale: tween([
        [0, [100, 100]],
        [132, [100, 100]],
        [156, [72, 72]],
        [180, [100, 100]],
        [END, [100, 100]],
      ]),
    },
  ]);
}

/** Works on white, black and dimmed screens, at a width from 64 to 256. */
function loading() {
  const FRAMES = 96;
  return animation(
    { size: 144, frames: FRAMES },
    [AZURE, SUN, CORAL].map((hex, i): Layer => {
      const x = 36 + i * 36;
      // The dots start at frames 0, 12 and 24, and each bounce takes 42 frames. The last one lands
      // at 66, which leaves a rest of 30 frames before the loop starts again.
      const start = i * 12;
      return {
        name: `dot ${i + 1}`,
        shapes: [ellipse(24), fill(hex)],
        at: tween([
          [0, [x, 80]],
          [start, [x, 80]],
          [start + 20, [x, 54]],
          [start + 42, [x, 80]],
          [FRAMES, [x, 80]],
        ]),
        scale: tween([
          [0, [88, 88]],
          [start, [88, 88]],
          [start + 20, [108, 108]],
          [start + 42, [88, 88]],
          [FRAMES, [88, 88]],
        ]),
      };
    }),
  );
}

function success() {
  // The 18 frames at 30 per second take 0.6 seconds. The disc is largest at frame 5, exactly when
  // the flash starts behind it. The flash ends at 145 percent of 54, about 78, so it just fits
  // into the 80 units. The white tick has to be listed before the disc to be seen on it.
  return animation({ size: 80, frames: 18, rate: 30 }, [
    {
      name: 'check',
      shapes: [
        ...lines('M-14,1L-4,11L15,-10'),
        trim(
          0,
          tween([
            [3, 0],
            [11, 100],
          ]),
        ),
        stroke(WHITE, 6),
      ],
      from: 3,
    },
    {
      name: 'flash',
      shapes: [ellipse(54), fill(AZURE)],
      from: 5,
      scale: tween(
        [
          [5, [90, 90]],
          [17, [145, 145]],
        ],
        'out',
      ),
      opacity: tween([
        [5, 45],
        [17, 0],
      ]),
    },
    {
      name: 'disc',
      shapes: [ellipse(54), fill(AZURE)],
      scale: tween([
        [0, [0, 0]],
        [5, [108, 108]],
        [9, [100, 100]],
      ]),
    },
  ]);
}

/**
 * The screen sets its progress. From 0 to 0.283 the ring turns while the app is saving. From there
 * to 0.49 the ring closes and gets a tick. After a failure the progress runs back to 0, where only
 * the pale ring is left.
 */
function saving() {
  // A thousand frames make progress easy to convert: 0.283 is frame 283. The screen's progress
  // values depend on this total and on the two limits below, so they have to change together.
  const FRAMES = 1000;
  // At this frame the arc has shrunk to nothing and has made two full turns, the same picture as
  // at frame 0. The waiting part can therefore repeat without a jump. In between, the arc is
  // longest, 62 percent of the ring, at half of this value.
  const WAITING_END = 283;
  const DONE_END = 490;
  // The stages overlap on purpose: the ring closes at 310, the disc grows from 300, and the tick
  // is drawn from 340, when the disc is nearly at full size. The pale ring is last, so it shows
  // wherever the blue one is open.
  return animation({ size: 200, frames: FRAMES }, [
    {
      name: 'check',
      shapes: [
        ...lines('M-26,2L-7,21L29,-18'),
        trim(
          0,
          tween([
            [340, 0],
            [400, 100],
          ]),
        ),
        stroke(WHITE, 11),
      ],
      from: 340,
    },
    {
      name: 'disc',
      shapes: [ellipse(120), fill(AZURE)],
      from: 300,
      scale: tween([
        [300, [0, 0]],
        [350, [106, 106]],
        [380, [100, 100]],
        [DONE_END, [100, 100]],
      ]),
    },
    {
      name: 'turning ring',
      shapes: [
        ellipse(112),
        trim(
          0,
          tween([
            [0, 0],
            [WAITING_END / 2, 62],
            [WAITING_END, 0],
            [310, 100],
          ]),
        ),
        stroke(AZURE, 10),
      ],
      turn: tween(
        [
          [0, 0],
          [WAITING_END, 720],
        ],
        'linear',
      ),
    },
    { name: 'ring', shapes: [ellipse(112), stroke(PALE, 10)] },
  ]);
}

function newBadge() {
  const FRAMES = 150;
  // A twinkle takes 48 frames from `start`, so `start` has to stay below 102 to end before the
  // last frame. The latest one here starts at 96 and is gone at 144.
  const twinkle = (x: number, y: number, start: number): Layer => ({
    name: 'twinkle',
    shapes: [...lines('M0,-9Q1.5,-1.5,9,0Q1.5,1.5,0,9Q-1.5,1.5,-9,0Q-1.5,-1.5,0,-9Z'), fill(WHITE)],
    at: [x, y],
    scale: tween([
      [0, [0, 0]],
      [start, [0, 0]],
      [start + 24, [100, 100]],
      [start + 48, [0, 0]],
      [FRAMES, [0, 0]],
    ]),
  });
  // The star's scale and tilt end at their first values, and the twinkles begin and end at size 0,
  // so the badge can loop.
  return animation({ size: 80, frames: FRAMES }, [
    twinkle(62, 20, 20),
    twinkle(17, 28, 60),
    twinkle(60, 60, 96),
    {
      name: 'star',
      shapes: [...lines(STAR), fill(WHITE), stroke(WHITE, 6)],
      at: [40, 42],
      scale: tween([
        [0, [72, 72]],
        [75, [82, 82]],
        [FRAMES, [72, 72]],
      ]),
      turn: tween([
        [0, -6],
        [75, 6],
        [FRAMES, -6],
      ]),
    },
  ]);
}

/**
 * The ring fills as the child approaches the daily goal, and again for each further goal, up to four times.
 */
function laps(size: number, width: number) {
  // Each lap has 100 frames, so the frame number is the percentage of the daily goal.
  const FRAMES = 400;
  // Half of the stroke lies outside the circle. Taking off the width and 2 more leaves a margin of
  // 1 on each side: with size 200 and width 16 the diameter is 182 and the outer edge is at 198.
  const diameter = size - width - 2;
  return animation({ size, frames: FRAMES }, [
    ...[AMBER, '#F28200', ORANGE, AZURE].map((hex, i): Layer => {
      // The list runs from the fourth lap to the first, because later laps must cover earlier
      // ones. At frame 250, laps 1 and 2 are full and lap 3 is half drawn over them. Each layer
      // appears one frame after its start, so at exactly 100 there is no trace of lap 2 yet.
      const start = (3 - i) * 100;
      return {
        name: `lap ${4 - i}`,
        shapes: [
          ellipse(diameter),
          trim(
            0,
            tween(
              [
                [start, 0],
                [start + 100, 100],
              ],
              'linear',
            ),
          ),
          stroke(hex, width),
        ],
        from: start + 1,
      };
    }),
    { name: 'track', shapes: [ellipse(diameter), stroke(PALE, width)] },
  ]);
}

function notification() {
  const FRAMES = 150;
  // A swing that dies away: an amount of 13 goes to 13, -13, 9.1, -5.2 and then rests at 0 from
  // frame 92. Bell and clapper share the timing, and the clapper gets a larger amount so that it
  // swings out further.
  const ring = (amount: number) =>
    tween([
      [0, 0],
      [20, amount],
      [38, -amount],
      [56, amount * 0.7],
      [74, -amount * 0.4],
      [92, 0],
      [FRAMES, 0],
    ]);
  // Bell and clapper are drawn below their origin and placed at the same point, so both swing from
  // the top of the bell. The red dot pops just as the ringing stops at frame 92.
  return animation({ size: 150, frames: FRAMES }, [
    {
      name: 'count',
      shapes: [ellipse(26), fill(CORAL), stroke(WHITE, 4)],
      at: [104, 46],
      scale: tween([
        [0, [100, 100]],
        [92, [100, 100]],
        [106, [120, 120]],
        [122, [100, 100]],
        [FRAMES, [100, 100]],
      ]),
    },
    {
      name: 'bell',
      shapes: [
        ...lines(
          'M-34,72C-24,62,-26,50,-26,36C-26,12,-14,4,0,4C14,4,26,12,26,36C26,50,24,62,34,72Z',
        ),
        fill(SUN),
        stroke(SUN, 8),
      ],
      at: [75, 32],
      turn: ring(13),
    },
    {
      name: 'clapper',
      shapes: [ellipse(20, 20, [0, 80]), fill(ORANGE)],
      at: [75, 32],
      turn: ring(20),
    },
    { name: 'ground', shapes: [ellipse(132), fill(SKY, 55)] },
  ]);
}

/** The app sets the animation's progress to the loudness of the child's voice. */
function microphone() {
  // With 100 frames, the frame number is the loudness in percent. The tweens are linear so that
  // the picture follows the voice evenly.
  const FRAMES = 100;
  // `start` is the loudness at which the ring begins to show, and it is at full strength 30 later.
  // The three rings start at 20, 45 and 70. The limit keeps the last key inside the animation if a
  // later start is chosen.
  const wave = (diameter: number, start: number): Layer => ({
    name: 'wave',
    shapes: [ellipse(diameter), stroke(AZURE, 3)],
    at: [60, 52],
    opacity: tween(
      [
        [0, 0],
        [start, 0],
        [Math.min(start + 30, FRAMES), 45],
      ],
      'linear',
    ),
  });
  // The level's line starts at its lower end, so trimming it makes the colour rise inside the
  // paler capsule. It also fades in over the first 6 frames, which keeps silence from showing as a
  // dot. Paths written in the coordinates of the whole picture are placed at the origin.
  return animation({ size: 120, frames: FRAMES }, [
    {
      name: 'level',
      shapes: [
        ...lines('M60,62V38'),
        trim(
          0,
          tween(
            [
              [0, 0],
              [FRAMES, 100],
            ],
            'linear',
          ),
        ),
        stroke(AZURE, 20),
      ],
      at: [0, 0],
      opacity: tween(
        [
          [0, 0],
          [6, 100],
        ],
        'linear',
      ),
    },
    { name: 'capsule', shapes: [...lines('M60,62V38'), stroke(SKY, 28)], at: [0, 0] },
    {
      name: 'stand',
      shapes: [...lines('M36,60C36,92,84,92,84,60M60,84V98M48,98H72'), stroke(AZURE, 6)],
      at: [0, 0],
    },
    wave(76, 20),
    wave(87, 45),
    wave(98, 70),
  ]);
}

/** For the first page of the developmental test: the lines on a clipboard are ticked one by one. */
function testStart() {
  const FRAMES = 180;
  // Returns one line of the list with its tick first, on top of the coloured mark, which covers
  // the pale circle. There are three colours to choose from, so a fourth row would need another
  // one.
  const row = (i: number): Layer[] => {
    // The rows start at 16, 50 and 84, and the last tick is complete at 108. All of them stay
    // until the ticks go from 156 and the marks from 160, so the loop begins again with an empty
    // list.
    const start = 16 + i * 34;
    const y = 70 + i * 34;
    return [
      {
        name: `tick ${i + 1}`,
        shapes: [
          ...lines('M-6,0L-2,5L7,-5'),
          trim(
            0,
            tween([
              [start + 6, 0],
              [start + 24, 100],
              [156, 100],
              [172, 0],
            ]),
          ),
          stroke(WHITE, 4),
        ],
        at: [68, y],
      },
      {
        name: `mark ${i + 1}`,
        shapes: [ellipse(24), fill([AZURE, CORAL, GREEN][i])],
        at: [68, y],
        scale: tween([
          [0, [0, 0]],
          [start, [0, 0]],
          [start + 12, [112, 112]],
          [start + 20, [100, 100]],
          [160, [100, 100]],
          [176, [0, 0]],
        ]),
      },
      {
        name: `line ${i + 1}`,
        shapes: [
          group([ellipse(24, 24, [68, y]), fill(PALE)]),
          group([box(46, 9, 4.5, [115, y]), fill(PALE)]),
        ],
        at: [0, 0],
      },
    ];
  };
  return animation({ size: 200, frames: FRAMES }, [
    ...[0, 1, 2].flatMap(row),
    { name: 'clip', shapes: [box(44, 18, 9), fill(SUN)], at: [100, 36] },
    { name: 'sheet', shapes: [box(116, 142, 18), fill(WHITE), stroke(SKY, 6)], at: [100, 104] },
  ]);
}

/** A magnifying glass moves over a bar chart. */
function analysing() {
  const FRAMES = 180;
  // Glass and bars end where they began, so the loop is smooth. The bars are drawn upwards from
  // their foot, which therefore stays in place while they scale. The formulas give them different
  // but repeatable heights: the third goes through 74, 68, 54 and back to 74 percent.
  return animation({ size: 200, frames: FRAMES }, [
    {
      name: 'glass',
      shapes: [
        group([...lines('M20,20L40,40'), stroke(INK, 11)]),
        group([ellipse(54), stroke(INK, 8), fill(SKY, 35)]),
      ],
      at: tween([
        [0, [70, 84]],
        [45, [128, 72]],
        [90, [120, 124]],
        [135, [72, 120]],
        [FRAMES, [70, 84]],
      ]),
    },
    ...[AZURE, SUN, CORAL, GREEN].map(
      (hex, i): Layer => ({
        name: `bar ${i + 1}`,
        shapes: [...lines('M0,0V-56'), stroke(hex, 16)],
        at: [58 + i * 28, 144],
        scale: tween([
          [0, [100, 50 + i * 12]],
          [60, [100, 100 - i * 16]],
          [120, [100, 40 + ((i * 37) % 60)]],
          [FRAMES, [100, 50 + i * 12]],
        ]),
      }),
    ),
    { name: 'page', shapes: [box(140, 140, 22), fill('#F6F9FC')] },
  ]);
}

/** A path grows from stop to stop up to a star. */
function curriculum() {
  const FRAMES = 240;
  // The curve in the `path` layer goes through these same points in the same order and ends near
  // the star. Moving a stop means changing that curve too.
  const stops = [
    [34, 168],
    [112, 146],
    [44, 104],
    [108, 76],
  ] as const;
  // The stops pop up 42 frames apart, at 0, 42, 84 and 126, while the path is drawn from 8 to 190.
  // The star starts at 180, just before the line reaches it. Nothing returns to its first state,
  // so the finished picture is what stays at the end.
  return animation({ size: [150, 200], frames: FRAMES }, [
    {
      name: 'star',
      shapes: [...lines(STAR), fill(SUN), stroke(SUN, 6)],
      at: [62, 34],
      scale: tween([
        [180, [0, 0]],
        [204, [96, 96]],
        [216, [80, 80]],
      ]),
      turn: tween([
        [180, -60],
        [210, 0],
      ]),
      from: 180,
    },
    ...stops.map(
      (at, i): Layer => ({
        name: `stop ${i + 1}`,
        shapes: [ellipse(26), fill([AZURE, CORAL, GREEN, PURPLE][i]), stroke(WHITE, 5)],
        at,
        scale: tween([
          [i * 42, [0, 0]],
          [i * 42 + 16, [118, 118]],
          [i * 42 + 26, [100, 100]],
        ]),
        from: i * 42,
      }),
    ),
    {
      name: 'path',
      shapes: [
        ...lines(
          'M34,168C60,190,108,178,112,146C114,116,46,136,44,104C44,74,100,104,108,76C112,56,90,44,62,38',
        ),
        trim(
          0,
          tween(
            [
              [8, 0],
              [190, 100],
            ],
            'linear',
          ),
        ),
        stroke(SKY, 9),
      ],
      at: [0, 0],
    },
  ]);
}

/** Building blocks are stacked, then fade out. */
function toddlerCurriculum() {
  const FRAMES = 210;
  // Colour and resting place of each block, from the bottom up. The rows are 52 apart and the
  // blocks 48 high, which leaves a small gap between them.
  const blocks: [string, number, number][] = [
    [AZURE, 46, 164],
    [SUN, 104, 164],
    [CORAL, 75, 112],
    [GREEN, 75, 60],
  ];
  // Matched to the blocks by index, so both lists need the same length and order.
  const faces = [STAR, HEART, 'M0,-18L18,14H-18Z', 'M-14,-14H14V14H-14Z'];
  return animation(
    { size: [150, 200], frames: FRAMES },
    blocks.map(([hex, x, y], i) => {
      // Each block falls 52 units in 24 frames and is squashed slightly as it lands. The fourth
      // starts at 84 and is at rest by 120, so the whole tower stands for a while before all
      // blocks fade together from 180 to 206.
      const start = i * 28;
      return {
        name: `block ${i + 1}`,
        shapes: [
          group([...lines(faces[i]), fill(WHITE), stroke(WHITE, 4)], { scale: [56, 56] }),
          group([box(50, 48, 11), fill(hex)]),
        ],
        at: tween([
          [start, [x, y - 52]],
          [start + 24, [x, y]],
        ]),
        scale: tween([
          [start + 20, [100, 100]],
          [start + 27, [106, 93]],
          [start + 36, [100, 100]],
        ]),
        opacity: tween([
          [start, 0],
          [start + 10, 100],
          [180, 100],
          [206, 0],
        ]),
      };
    }),
  );
}

function rotateDevice() {
  const FRAMES = 150;
  // The device turns past its goal to 97 degrees and settles at 90, where it stays. The arrow's
  // tip is a group of its own because trimming would draw it in pieces; it fades in from 56 to 70,
  // around the time the curve reaches it at 64.
  return animation({ size: [150, 200], frames: FRAMES }, [
    {
      name: 'device',
      shapes: [
        group([ellipse(7, 7, [0, 47]), fill(WHITE)]),
        group([box(50, 78, 4, [0, -3]), fill(SKY)]),
        group([box(64, 112, 13), fill(AZURE)]),
      ],
      at: [75, 106],
      turn: tween([
        [30, 0],
        [80, 97],
        [96, 90],
      ]),
    },
    {
      name: 'arrow',
      shapes: [
        group([...lines('M116,38L122,54L106,54'), stroke(SUN, 7)], {
          opacity: tween([
            [56, 0],
            [70, 100],
          ]),
        }),
        group([
          ...lines('M38,46C60,20,102,22,121,52'),
          trim(
            0,
            tween([
              [14, 0],
              [64, 100],
            ]),
          ),
          stroke(SUN, 7),
        ]),
      ],
      at: [0, -6],
    },
  ]);
}

function graphDot() {
  const FRAMES = 120;
  // One pulse grows and fades within 60 frames. The second starts in the frame where the first has
  // faded out, so the two fill the 120 frames without a pause. At 110 percent the circle is 30.8
  // wide and still fits into the 32 units.
  const ring = (start: number): Layer => ({
    name: 'ring',
    shapes: [ellipse(28), fill(AZURE)],
    scale: tween(
      [
        [start, [35, 35]],
        [start + 60, [110, 110]],
      ],
      'out',
    ),
    opacity: tween([
      [start, 60],
      [start + 60, 0],
    ]),
    from: start,
    until: start + 60,
  });
  return animation({ size: 32, frames: FRAMES }, [ring(0), ring(60)]);
}

/** Three candles on a cake are lit one by one. */
function toddlerAge() {
  const FRAMES = 120;
  return animation({ size: 200, frames: FRAMES }, [
    ...[0, 1, 2].flatMap((i): Layer[] => {
      // The flames appear at 24, 44 and 64, and the last is steady at 88. They aren't put out
      // again, so the cake keeps all three lit until the end.
      const start = 24 + i * 20;
      const x = 70 + i * 30;
      return [
        {
          name: `flame ${i + 1}`,
          shapes: [...lines('M0,-13C8,-4,8,6,0,7C-8,6,-8,-4,0,-13Z'), fill(ORANGE)],
          at: [x, 60],
          scale: tween([
            [start, [0, 0]],
            [start + 14, [125, 125]],
            [start + 24, [100, 100]],
          ]),
          from: start,
        },
        {
          name: `candle ${i + 1}`,
          shapes: [box(10, 30, 4), fill([AZURE, GREEN, PURPLE][i])],
          at: [x, 86],
        },
      ];
    }),
    {
      name: 'icing',
      shapes: [
        ...lines(
          'M40,106Q40,98,48,98H152Q160,98,160,106V122Q148,138,136,122Q124,138,112,122Q100,138,88,122Q76,138,64,122Q52,138,40,122Z',
        ),
        fill('#FFE3E0'),
        stroke('#FFE3E0', 4),
      ],
      at: [0, 0],
    },
    { name: 'cake', shapes: [box(124, 66, 14), fill(CORAL)], at: [100, 132] },
    { name: 'plate', shapes: [box(156, 10, 5), fill(SKY)], at: [100, 170] },
  ]);
}

/** A ball, a note, a star and a heart come out of a box. */
function toddlerInterests() {
  const FRAMES = 130;
  // Each entry holds a shape and the point where it comes to rest above the box.
  const things: [Layer['shapes'], number, number][] = [
    [
      [
        group([...lines('M-18,0H18M0,-18V18'), stroke(WHITE, 4)]),
        group([ellipse(38), fill(AZURE)]),
      ],
      44,
      74,
    ],
    [[...lines(STAR), fill(SUN), stroke(SUN, 5)], 82, 46],
    [[...lines(HEART), fill(CORAL), stroke(CORAL, 4)], 124, 52],
    [
      [
        group([...lines('M-8,14V-16L14,-20V9'), stroke(PURPLE, 5)]),
        group([ellipse(14, 12, [-13, 15]), ellipse(14, 12, [9, 10]), fill(PURPLE)]),
      ],
      158,
      82,
    ],
  ];
  // The things lie between the two parts of the box, so they seem to come out from inside it. They
  // start small at (100, 150), hidden behind the front. Listing the front after them would show
  // them too early.
  return animation({ size: 200, frames: FRAMES }, [
    { name: 'box front', shapes: [box(104, 56, 10), fill(GREEN)], at: [100, 156] },
    ...things.map(([shape, x, y], i): Layer => {
      // The things leave at 10, 26, 42 and 58. The last arrives at 100 and has its final size at
      // 106, before the animation ends at 130.
      const start = 10 + i * 16;
      return {
        name: `thing ${i + 1}`,
        shapes: [group(shape, { scale: [78, 78] })],
        at: tween(
          [
            [start, [100, 150]],
            [start + 42, [x, y]],
          ],
          'out',
        ),
        scale: tween([
          [start, [20, 20]],
          [start + 32, [110, 110]],
          [start + 48, [100, 100]],
        ]),
        from: start,
      };
    }),
    { name: 'box inside', shapes: [box(112, 18, 9), fill('#2FB653')], at: [100, 130] },
  ]);
}

/**
 * The keys become the file names, so renaming one writes a new file and leaves the old one in the
 * folder.
 */
const animations = {
  shapes,
  kid,
  loading,
  success,
  saving,
  newBadge,
  // Wrapped in a function because the loop below calls each entry without arguments. The ring and
  // the bubble are the same drawing at two sizes.
  streakRing: () => laps(200, 16),
  streakBubble: () => laps(48, 5),
  notification,
  microphone,
  testStart,
  analysing,
  curriculum,
  toddlerCurriculum,
  rotateDevice,
  graphDot,
  toddlerAge,
  toddlerInterests,
};

// The folder has to exist before the first write, and `recursive` keeps this from failing when it
// already does.
mkdirSync(target, { recursive: true });
for (const [name, draw] of Object.entries(animations)) {
  writeFileSync(new URL(`${name}.json`, target), `${JSON.stringify(draw())}\n`);
}
