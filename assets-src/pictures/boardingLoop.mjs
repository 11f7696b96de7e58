import { at, box, circle, gradient, line, path, svg } from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { bush, cloud, flower, hill, kite, roundTree, shadow, sun, tree } from './scenery.mjs';

export const SIZE = 1280;

// With a whole number of `turns`, a movement ends where it began, and the loop has no visible cut.
const wave = (progress, turns = 1, phase = 0) => Math.sin((progress * turns + phase) * 2 * Math.PI);
const isBetween = (progress, from, to) => progress >= from && progress < to;

const seeds = Array.from({ length: 16 }, (_, i) => ({
  x: 120 + ((i * 431) % 1040),
  y: 360 + ((i * 173) % 520),
  phase: ((i * 7) % 16) / 16,
  size: 3 + (i % 3) * 1.4,
}));

const butterfly = (x, y, open, color, turn) =>
  at(
    x,
    y,
    1.1,
    [-1, 1]
      .map((side) =>
        at(
          0,
          0,
          [side * open, 1],
          path('M0 0C6 -22 28 -22 24 -4C22 4 8 4 0 0ZM0 0C10 2 20 8 14 16C8 22 0 10 0 0Z', color),
        ),
      )
      .join('') + line('M0 -6L0 9', '#5a4a6a', 3),
    turn,
  );

const tailOf = (progress) => {
  const sway = (phase) => (12 * wave(progress, 2, phase)).toFixed(1);
  return `M0 46C${sway(0)} 60 ${sway(0.2)} 72 0 86S${sway(0.45)} 112 ${sway(0.6)} 128`;
};

// Keep trees, people and the kite in the middle: phones show only the middle of the width, tablets
// in landscape only the middle of the height. White text covers the lower half.
export const frame = (progress) => {
  const kiteAt = [842 + 30 * wave(progress), 272 + 16 * wave(progress, 2, 0.1)];
  const kiteTurn = 24 + 6 * wave(progress, 1, 0.2);
  const hand = [698, 478 + 4 * wave(progress, 2)];
  const breath = 1.6 * wave(progress, 2);
  const blink = (from) => (isBetween(progress, from, from + 0.018) ? 'closed' : 'open');
  const sway = (x, y, phase, body) => at(x, y, 1, body, 1.3 * wave(progress, 1, phase));

  const sky =
    box(0, 0, SIZE, SIZE, 0, gradient('#58bdf3', '#c9eeff')) +
    sun(470, 262, 50, '#ffe07a') +
    cloud(236 + 16 * wave(progress), 236, 1.5, '#ffffff', 0.8) +
    cloud(606 - 12 * wave(progress), 148, 1.08, '#ffffff', 0.72) +
    cloud(1010 + 20 * wave(progress, 1, 0.3), 182, 1.34, '#ffffff', 0.75) +
    cloud(1120 - 14 * wave(progress), 430, 0.9, '#ffffff', 0.6) +
    cloud(118 + 12 * wave(progress, 1, 0.6), 446, 0.84, '#ffffff', 0.6);

  const land =
    hill('M0 596Q210 480 440 572T880 560T1280 540V1280H0Z', '#9be0bd') +
    hill('M0 650Q240 566 520 628T1280 606V1280H0Z', '#74cfa0') +
    sway(318, 640, 0.1, roundTree(0, 0, 1.1, '#58bd8c')) +
    sway(386, 640, 0.2, roundTree(0, 0, 0.8, '#66c997')) +
    sway(958, 640, 0.5, roundTree(0, 0, 1, '#58bd8c')) +
    path('M0 760Q320 660 640 664T1280 748V1280H0Z', gradient('#4fb98a', '#125a58')) +
    sway(148, 748, 0.3, tree(0, 0, 1.9, '#3fa97c')) +
    sway(1120, 742, 0.7, tree(0, 0, 1.75, '#3fa97c')) +
    bush(262, 736, 1.1, '#3b9f76') +
    bush(1016, 728, 1, '#3b9f76');

  const family =
    shadow(640, 694, 230, 0.12) +
    at(
      520,
      536 + breath * 0.5,
      1.02,
      person({
        skin: skins.honey,
        hair: hairs.black,
        style: 'parted',
        bearded: hairs.black,
        top: '#ffb45e',
        bottom: '#4a64a8',
        legs: 'sit',
        eyes: blink(0.3),
        tilt: 5 + 2 * wave(progress),
        arms: [
          [-50, 108],
          [40, 96],
        ],
      }),
    ) +
    at(
      766,
      540 - breath * 0.5,
      1,
      person({
        skin: skins.peach,
        hair: '#8a4f3d',
        style: 'long',
        top: '#ff8fb4',
        bottom: '#7a6ac2',
        legs: 'sit',
        eyes: isBetween(progress, 0.62, 0.8) ? 'happy' : 'open',
        tilt: -6 + 2 * wave(progress, 1, 0.3),
        arms: [
          [-42, 98],
          [50, 106],
        ],
      }),
    ) +
    line(`M${hand}Q${hand[0] + 44} ${hand[1] - 40} ${kiteAt}`, '#ffffff', 2.4, { opacity: 0.85 }) +
    at(
      642,
      546 + breath,
      0.84,
      person({
        skin: skins.honey,
        hair: hairs.dark,
        style: 'curly',
        top: '#ffe07a',
        bottom: '#3f8fc9',
        mouth: 'open',
        eyes: blink(0.5),
        tilt: 4 * wave(progress, 1, 0.1),
        arms: [
          [-48, 100],
          [(hand[0] - 642) / 0.84, (hand[1] - 546 - breath) / 0.84],
        ],
        bends: [10, 14],
      }),
    );

  const meadow = [
    [404, 716, '#ffffff'],
    [446, 740, '#ffb3cf'],
    [838, 712, '#ffe07a'],
    [884, 736, '#ffffff'],
    [330, 772, '#ffe07a'],
    [954, 770, '#ffb3cf'],
    [212, 800, '#ffffff'],
    [1080, 796, '#ffe07a'],
  ]
    .map(([x, y, color], i) => at(x, y, 1, flower(0, 0, 1.05, color), 5 * wave(progress, 2, i / 8)))
    .join('');

  const grass = Array.from({ length: 22 }, (_, i) => {
    const [x, y] = [40 + ((i * 293) % 1200), 790 + ((i * 131) % 420)];
    const lean = 3 * wave(progress, 1, i / 7);
    return line(
      `M${x - 8} ${y}l${-3 + lean} -12M${x} ${y}l${lean} -18M${x + 8} ${y}l${4 + lean} -11`,
      '#7fd6b0',
      3.4,
      { opacity: 0.22 },
    );
  }).join('');

  const driftingSeeds = seeds
    .map(({ x, y, phase, size }) => {
      const age = (progress + phase) % 1;
      const opacity = (Math.sin(age * Math.PI) * 0.6).toFixed(3);
      return circle(x + age * 90, y - age * 130 + 12 * wave(age, 1.5), size, '#ffffff', {
        opacity,
      });
    })
    .join('');

  return svg(
    SIZE,
    SIZE,
    sky +
      land +
      family +
      kite(...kiteAt, 1.35, kiteTurn, tailOf(progress)) +
      grass +
      meadow +
      butterfly(
        392 + 34 * wave(progress),
        486 + 24 * wave(progress, 2),
        0.62 + 0.36 * wave(progress, 16),
        '#c7a6ff',
        14 * wave(progress, 1, 0.25),
      ) +
      driftingSeeds,
  );
};
