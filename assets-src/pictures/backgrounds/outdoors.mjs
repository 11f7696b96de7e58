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
} from '../draw.mjs';
import {
  bush,
  cloud,
  fir,
  flower,
  heart,
  hill,
  kite,
  panel,
  roundTree,
  star,
  sun,
  tree,
} from '../scenery.mjs';
import * as thing from '../things.mjs';

const W = 1024;
const H = 384;
const drawAll = (parameters, draw) => parameters.map((values, i) => draw(...values, i)).join('');

const peak = (x, foot, half, height, color) => {
  const top = foot - height;
  const tip = half * 0.14;
  const brow = top + 6;
  const snow = top + height * 0.34;
  const edge = tip + ((half - tip) * (snow - brow)) / (foot - brow);
  const summit = `L${x - tip} ${brow}Q${x} ${top - 8} ${x + tip} ${brow}L`;
  return (
    path(
      `M${x - half} ${foot}${summit}${x + half} ${foot}Z`,
      gradient(lighter(color, 0.12), darker(color, 0.02)),
    ) +
    path(
      `M${x + tip} ${brow}L${x + half} ${foot}H${x + half * 0.3}Q${x + half * 0.02} ${foot - height * 0.5} ${x + tip} ${brow}Z`,
      darker(color, 0.08),
      { opacity: 0.5 },
    ) +
    path(
      `M${x - edge} ${snow}${summit}${x + edge} ${snow}Q${x + edge * 0.7} ${snow - 18} ${x + edge * 0.36} ${snow + 4}T${x - edge * 0.28} ${snow + 2}T${x - edge} ${snow}Z`,
      '#ffffff',
    )
  );
};

const balloon = (x, y, scale, color, second) =>
  at(
    x,
    y,
    scale,
    line('M-13 34L-7 52M13 34L7 52', '#b98b66', 2.4) +
      path(
        'M0 -46C34 -46 42 -18 34 2C28 18 16 30 10 38H-10C-16 30 -28 18 -34 2C-42 -18 -34 -46 0 -46Z',
        soft(color),
      ) +
      path(
        'M0 -46C14 -46 17 -18 14 2C11 18 7 30 4 38H-4C-7 30 -11 18 -14 2C-17 -18 -14 -46 0 -46Z',
        second,
      ) +
      box(-9, 50, 18, 14, 4, '#d49a6a') +
      box(-10, 49, 20, 4, 2, '#b97f52'),
  );

/** A row of clouds, which covers everything below it. */
const cloudBank = (y, step, color, opacity = 1, from = 0) => {
  let d = `M${-step + from} ${H + 40}V${y}`;
  for (let x = -step + from, i = 0; x < W + step; x += step, i++) {
    const rise = step * (0.42 + 0.2 * ((i * 7) % 3));
    d += `C${x} ${y - rise} ${x + step} ${y - rise} ${x + step} ${y}`;
  }
  return path(`${d}V${H + 40}Z`, gradient(lighter(color, 0.5), color), { opacity });
};

export const cloudland = () =>
  panel(W, H, '#8fd3fb', '#e4f5ff') +
  sun(866, 66, 30) +
  peak(186, 330, 190, 218, '#9db2ea') +
  peak(846, 330, 220, 176, '#a9bdf0') +
  peak(520, 336, 250, 252, '#8ea6e4') +
  peak(336, 340, 150, 150, '#b3c4f3') +
  peak(700, 340, 130, 126, '#b8c8f5') +
  cloud(88, 82, 0.72, '#ffffff', 0.95) +
  cloud(650, 62, 0.82, '#ffffff', 0.95) +
  balloon(356, 92, 0.8, '#ff8fb4', '#ffd95a') +
  balloon(962, 150, 0.5, '#7fd6a4', '#ffffff') +
  cloudBank(296, 124, '#dcecfd', 0.9, -40) +
  cloudBank(328, 158, '#eaf4ff', 0.95) +
  cloudBank(362, 118, '#ffffff', 1, -70);

export const evening = () =>
  panel(W, H, '#6f7fd8', '#f6c3d9') +
  circle(812, 86, 62, '#fff3cf', { opacity: 0.16 }) +
  circle(812, 86, 46, '#fff3cf', { opacity: 0.25 }) +
  path('M830 50A38 38 0 1 0 846 108A31 31 0 0 1 830 50Z', gradient('#fffbe8', '#ffe9a8')) +
  drawAll(
    [
      [60, 54, 7],
      [150, 108, 4],
      [236, 40, 5],
      [318, 92, 8],
      [430, 48, 4],
      [506, 112, 5],
      [590, 38, 7],
      [676, 96, 4],
      [742, 34, 4],
      [930, 52, 6],
      [984, 122, 4],
    ],
    (x, y, r, i) => star(x, y, r, '#fff2b8', i * 17),
  ) +
  [0, 1, 2, 3, 4]
    .map((i) =>
      line(
        `M${150 + i * 13} 400A${330 - i * 13} ${250 - i * 13} 0 0 1 ${810 - i * 13} 400`,
        ['#ffb3c6', '#ffd9a0', '#fff3b0', '#bdeccb', '#b9d5ff'][i],
        13,
        { opacity: 0.5 },
      ),
    )
    .join('') +
  cloudBank(312, 136, '#c9b5ee', 0.75, -30) +
  cloudBank(342, 170, '#e3c6ee', 0.85, -110) +
  cloudBank(370, 120, '#fbe3ef', 0.95);

const island = (x, y, scale, extra) =>
  at(
    x,
    y,
    scale,
    path(
      'M-74 0C-70 34 -30 38 -16 62C-10 72 6 72 12 60C26 34 66 36 74 0Z',
      gradient('#c9a27f', '#a67f62'),
    ) +
      path(
        'M-80 -2C-80 -16 -40 -20 0 -20S80 -16 80 -2C80 10 60 8 46 14C32 20 20 8 4 14S-22 22 -40 12S-80 12 -80 -2Z',
        soft('#7fdc9c'),
      ) +
      extra,
  );

export const islands = () =>
  panel(W, H, '#4fc3f0', '#d3f6f3') +
  circle(512, 470, 330, '#ffffff', { opacity: 0.22 }) +
  circle(512, 470, 250, '#ffffff', { opacity: 0.22 }) +
  cloud(300, 64, 0.7, '#ffffff', 0.9) +
  cloud(590, 104, 0.54, '#ffffff', 0.8) +
  cloud(920, 60, 0.86, '#ffffff', 0.95) +
  island(
    138,
    262,
    1,
    roundTree(-34, -12, 0.62, '#5fcf95') + tree(26, -12, 0.66, '#4fbf83') + bush(56, -8, 0.4),
  ) +
  island(
    474,
    318,
    0.76,
    bush(-30, -10, 0.7, '#5cc98a') + flower(20, -10, 1.2) + flower(44, -8, 1, '#ffffff'),
  ) +
  island(
    806,
    270,
    1.08,
    roundTree(40, -12, 0.7, '#7fd8a6') + flower(-40, -12, 1.1, '#ffd95a') + flower(-16, -14, 0.9),
  ) +
  kite(236, 120, 0.6, 18) +
  kite(700, 84, 0.5, -16) +
  cloud(320, 350, 0.9, '#ffffff', 0.95) +
  cloud(646, 362, 1.1, '#ffffff', 0.95) +
  cloud(30, 366, 1.1) +
  cloud(1000, 356, 1.2);

const duckling = (x, y, scale) => thing.duck(x, y, scale);

export const lake = () =>
  panel(W, H, '#c9f0e4', '#fdf8dc') +
  sun(176, 74, 28, '#ffe07a') +
  hill('M0 190Q140 110 300 168T620 150T1024 130V384H0Z', '#bfe6c0') +
  hill('M0 216Q200 170 420 206T820 196T1024 190V384H0Z', '#98d8a5') +
  drawAll(
    [
      [40, 226, 0.66],
      [92, 220, 0.86],
      [142, 226, 0.6],
      [836, 212, 0.64],
      [884, 208, 0.9],
      [938, 212, 0.74],
      [990, 210, 0.94],
    ],
    (x, y, s) => fir(x, y, s, '#6db894'),
  ) +
  path(
    'M210 250C330 212 720 214 836 252C900 276 780 330 520 330S130 282 210 250Z',
    gradient('#b8ecfb', '#71cbed'),
  ) +
  line('M350 262H430M560 250H620M470 292H570M690 276H740M300 284H340', '#ffffff', 4, {
    opacity: 0.55,
  }) +
  duckling(430, 272, 0.36) +
  duckling(486, 282, 0.22) +
  duckling(520, 286, 0.2) +
  hill('M0 292Q150 262 300 308T620 338T1024 292V384H0Z', '#6fcb86') +
  line('M690 330Q694 290 686 262M706 332Q712 296 716 272M722 330Q730 302 738 288', '#4fae72', 4) +
  oval(686, 254, 5, 13, '#a9785a') +
  oval(717, 264, 4.6, 12, '#a9785a') +
  drawAll(
    [
      [60, 348, '#ffffff'],
      [128, 340, '#ffb347'],
      [238, 362, '#ff9cc1'],
      [396, 372, '#ffffff'],
      [540, 372, '#ffb347'],
      [812, 352, '#ff9cc1'],
      [880, 344, '#ffffff'],
      [970, 356, '#ffb347'],
    ],
    (x, y, color) => flower(x, y, 0.95, color),
  ) +
  thing.butterfly(630, 108, 0.5, '#ff9cc1', 14) +
  thing.butterfly(330, 96, 0.38, '#a98bff', -12) +
  tree(988, 326, 1.1, '#56bd7c');

const fish = (x, y, scale, color, flip = 1) =>
  at(
    x,
    y,
    [scale * flip, scale],
    path('M-26 0C-44 -18 -52 -16 -50 0C-52 16 -44 18 -26 0Z', darker(color, 0.08)) +
      path('M-34 0C-20 -26 20 -28 36 0C20 28 -20 26 -34 0Z', soft(color)) +
      path('M-6 -19C0 -32 14 -32 16 -18Z', darker(color, 0.08)) +
      path(
        'M2 -19C10 -8 10 8 2 19C-6 18 -10 17 -14 14C-8 4 -8 -4 -14 -14C-10 -17 -6 -18 2 -19Z',
        '#ffffff',
        { opacity: 0.6 },
      ) +
      circle(20, -5, 5, '#37304a') +
      circle(18.4, -6.8, 1.9, '#ffffff') +
      line('M27 6Q22 10 17 8', '#37304a', 2.4),
  );

const weed = (x, y, height, color) =>
  line(
    `M${x} ${y}q-${height * 0.14} -${height * 0.25} 0 -${height * 0.5}t0 -${height * 0.5}`,
    color,
    9,
  ) +
  line(
    `M${x + 15} ${y}q${height * 0.1} -${height * 0.18} 0 -${height * 0.36}t0 -${height * 0.34}`,
    lighter(color, 0.2),
    8,
  );

const coral = (x, y, scale, color) =>
  at(
    x,
    y,
    scale,
    line(
      'M0 0V-58M0 -14Q-26 -18 -26 -44M0 -26Q24 -28 25 -56M-26 -32Q-38 -36 -38 -50M25 -44Q38 -46 38 -62',
      color,
      12,
    ),
  );

export const reef = () =>
  panel(W, H, '#7fe0ee', '#2f9fd6') +
  [90, 300, 560, 800]
    .map((x, i) =>
      path(`M${x} 0H${x + 60}L${x + 10 - i * 20} ${H}H${x - 130 - i * 20}Z`, '#ffffff', {
        opacity: 0.09,
      }),
    )
    .join('') +
  faded(
    0.4,
    fish(610, 130, 0.36, '#dff6ff') +
      fish(656, 112, 0.3, '#dff6ff') +
      fish(668, 148, 0.3, '#dff6ff'),
  ) +
  path('M0 320Q80 230 170 292T330 330V384H0Z', '#4aa9d4', { opacity: 0.7 }) +
  path('M1024 300Q920 218 840 290T680 336V384H1024Z', '#4aa9d4', { opacity: 0.7 }) +
  weed(60, 356, 130, '#3fbf9a') +
  weed(250, 362, 84, '#52cda2') +
  weed(730, 364, 96, '#3fbf9a') +
  weed(960, 352, 150, '#52cda2') +
  hill('M0 344Q160 312 330 346T660 348T1024 330V384H0Z', '#f8dfa8') +
  coral(136, 346, 0.9, '#ff8fa8') +
  coral(892, 342, 1, '#ffab6b') +
  coral(566, 352, 0.6, '#c79bf2') +
  star(400, 360, 13, '#ff9f6b', 12) +
  path('M640 364C640 346 676 346 676 364Z', soft('#ffd3e0')) +
  line('M650 362L654 352M658 362V350M666 362L662 352', '#f2a9c0', 2.4) +
  fish(296, 76, 0.86, '#ffb347') +
  fish(498, 40, 0.5, '#ff8fb4', -1) +
  fish(800, 84, 1, '#ffdc5e', -1) +
  fish(130, 190, 0.56, '#b79bff') +
  drawAll(
    [
      [212, 130, 8],
      [226, 106, 5],
      [420, 250, 6],
      [700, 40, 9],
      [714, 66, 5],
      [930, 180, 8],
      [944, 156, 5],
      [60, 60, 7],
    ],
    (x, y, r) => thing.soapBubble(x, y, r),
  );

const barn = (x, y, scale) =>
  at(
    x,
    y,
    scale,
    box(-62, -70, 124, 72, 4, soft('#ee7a6f')) +
      path('M-74 -64L-46 -112H46L74 -64Z', soft('#8a6a72')) +
      box(-22, -46, 44, 48, 3, '#ffffff') +
      box(-18, -42, 36, 44, 2, '#d9655c') +
      line('M-18 -42L18 2M18 -42L-18 2', '#ffffff', 3.4) +
      circle(0, -88, 9, '#ffffff') +
      circle(0, -88, 6, '#5a4a5c'),
  );

const waves = (x, y, scale, turn, color = '#ffffff') =>
  at(
    x,
    y,
    scale,
    line('M0 -12Q9 0 0 12M12 -20Q27 0 12 20M24 -28Q45 0 24 28', color, 5, { opacity: 0.85 }),
    turn,
  );

export const farm = () =>
  panel(W, H, '#ffe6b3', '#fff6df') +
  sun(770, 70, 32, '#ffc861') +
  cloud(140, 70, 0.8, '#ffffff', 0.95) +
  cloud(520, 48, 0.6, '#ffffff', 0.9) +
  hill('M0 214Q180 160 380 204T760 190T1024 210V384H0Z', '#e4e08f') +
  barn(240, 232, 0.94) +
  roundTree(340, 226, 0.74, '#9fcf7c') +
  roundTree(880, 212, 0.8, '#9fcf7c') +
  roundTree(930, 214, 0.6, '#b1d98b') +
  hill('M0 252Q240 214 520 250T1024 240V384H0Z', '#f6cf6b') +
  [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]
    .map((i) =>
      line(
        `M${512 + (i - 5) * 34} 254Q${512 + (i - 5) * 78} 310 ${512 + (i - 5) * 140} 390`,
        '#e9b850',
        4,
        { opacity: 0.6 },
      ),
    )
    .join('') +
  thing.cow(112, 282, 0.66) +
  waves(160, 264, 0.7, -16) +
  thing.cat(782, 290, 0.6, '#c9b8c9') +
  hill('M0 330Q220 300 470 336T1024 322V384H0Z', '#a7d67a') +
  [0, 1, 2, 3, 4, 5, 6].map((i) => box(560 + i * 62, 296, 11, 48, 5, '#ffffff')).join('') +
  box(550, 306, 400, 8, 4, '#ffffff') +
  box(550, 324, 400, 8, 4, '#ffffff') +
  thing.chick(420, 336, 0.7) +
  waves(448, 318, 0.46, -18) +
  thing.chick(470, 350, 0.46);

const stall = (x, y, scale, color, goods) =>
  at(
    x,
    y,
    scale,
    box(-58, -6, 116, 8, 3, '#c99465') +
      box(-56, 0, 8, 46, 3, '#b98256') +
      box(48, 0, 8, 46, 3, '#b98256') +
      line('M-52 -4V-72M52 -4V-72', '#c99465', 6) +
      [0, 1, 2, 3, 4, 5]
        .map((i) =>
          path(
            `M${-66 + i * 22} -84H${-44 + i * 22}V-60A11 11 0 0 1 ${-66 + i * 22} -60Z`,
            i % 2 ? '#ffffff' : color,
          ),
        )
        .join('') +
      goods,
  );

const leafTree = (x, y, scale, color, fruit) =>
  tree(x, y, scale, color) +
  at(
    x,
    y,
    scale,
    [
      [-24, -72],
      [6, -108],
      [26, -84],
      [-8, -58],
      [20, -56],
    ]
      .map(([fx, fy]) => circle(fx, fy, 6.4, fruit))
      .join(''),
  );

export const orchard = () =>
  panel(W, H, '#ffd9ad', '#fff3e2') +
  cloud(470, 66, 0.84, '#ffffff', 0.95) +
  cloud(840, 52, 0.6, '#ffffff', 0.9) +
  cloud(60, 58, 0.56, '#ffffff', 0.9) +
  hill('M0 232Q220 176 470 220T1024 204V384H0Z', '#ffcf91') +
  hill('M0 262Q300 214 620 252T1024 238V384H0Z', '#f8b76d') +
  leafTree(70, 262, 0.84, '#f1a257', '#ff6f7d') +
  leafTree(300, 250, 0.66, '#eeb04f', '#ff6f7d') +
  leafTree(640, 254, 0.7, '#f1a257', '#ffe07a') +
  leafTree(960, 252, 0.94, '#ee9150', '#ffe07a') +
  thing.mouse(468, 284, 0.6) +
  thing.speech(524, 236, 0.5, thing.apple(0, 2, 0.62)) +
  hill('M0 318Q260 282 560 320T1024 304V384H0Z', '#9fce7e') +
  stall(
    192,
    304,
    0.98,
    '#ff8f7a',
    thing.apple(-34, -20, 0.4) +
      thing.apple(-10, -20, 0.4, '#9fd66b') +
      thing.apple(14, -20, 0.4) +
      thing.apple(37, -20, 0.4, '#ffd34d'),
  ) +
  stall(
    804,
    298,
    0.98,
    '#5cc6fa',
    thing.block(-32, -19, 24, '#a550f0', 'A') +
      thing.block(0, -19, 24, '#49c779', 'B') +
      thing.block(32, -19, 24, '#ff9f4d', 'C'),
  ) +
  drawAll(
    [
      [40, 366, '#ffffff'],
      [356, 364, '#ffe07a'],
      [628, 368, '#ffffff'],
      [920, 362, '#ff9cc1'],
      [994, 352, '#ffffff'],
    ],
    (x, y, color) => flower(x, y, 0.95, color),
  );

const house = (x, y, scale, wall, roof, door) =>
  at(
    x,
    y,
    scale,
    box(22, -134, 15, 36, 3, darker(roof, 0.12)) +
      box(-46, -78, 92, 80, 6, gradient(lighter(wall, 0.4), wall)) +
      path('M-2 -126L54 -78H-54Z', soft(roof), {
        stroke: roof,
        'stroke-width': 10,
        'stroke-linejoin': 'round',
      }) +
      path('M-36 2V-28Q-36 -44 -22 -44T-8 -28V2Z', soft(door)) +
      circle(-14, -20, 2.4, '#ffe07a') +
      box(6, -50, 30, 28, 5, '#ffffff') +
      box(9, -47, 24, 22, 3, '#bfe9ff') +
      line('M21 -48V-25M9 -36H33', '#ffffff', 3) +
      circle(-2, -96, 8, '#ffffff') +
      circle(-2, -96, 5, '#bfe9ff'),
  );

export const street = () =>
  panel(W, H, '#b9ecc9', '#f2fbe6') +
  sun(520, 62, 26) +
  cloud(250, 66, 0.7) +
  cloud(740, 52, 0.82) +
  hill('M0 236Q260 190 560 230T1024 214V384H0Z', '#a6dfae') +
  roundTree(30, 268, 0.9, '#68c98d') +
  house(128, 292, 1.14, '#ffe3b8', '#ff8f7a', '#5cc6fa') +
  roundTree(226, 284, 0.7, '#7fd6a4') +
  house(318, 290, 0.94, '#d6e9ff', '#7a97fe', '#ff9cc1') +
  house(728, 290, 1, '#ffe0ea', '#c48af0', '#49c779') +
  roundTree(816, 286, 0.78, '#68c98d') +
  house(912, 292, 1.2, '#fff1b8', '#5cc0b4', '#ff8f7a') +
  line('M440 246V296M612 246V296', '#b98b66', 6) +
  line('M440 250Q526 266 612 250', '#ffffff', 3) +
  path('M462 256L484 260V286L460 282Z', '#ffb3c6') +
  path('M498 262H526V288H498Z', '#b9d5ff') +
  path('M544 262L572 257V284L546 288Z', '#ffe59a') +
  thing.dog(584, 288, 0.42) +
  hill('M0 294Q300 278 560 294T1024 290V384H0Z', '#7ccf90') +
  bush(560, 314, 0.6, '#5fc283') +
  path('M0 330Q500 306 1024 326V372Q520 350 0 376Z', '#d9dde8') +
  line('M30 352Q500 328 1000 348', '#ffffff', 5, { 'stroke-dasharray': '30 26' }) +
  thing.car(430, 332, 0.62) +
  heart(128, 150, 0.5, '#ff9cc1') +
  bush(236, 308, 0.44, '#5fc283');
