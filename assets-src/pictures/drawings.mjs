import { circle, line, svg } from './draw.mjs';

export const folder = 'backend/seed/drawings';

const RED = '#ef5350';
const BLUE = '#4a90e2';
const GREEN = '#57b56a';
const YELLOW = '#f7c331';
const BROWN = '#9a6b4a';
const INK = '#4a4458';

// Makes lines look like wax crayon: uneven, with paper showing through.
const crayon = `<filter id="crayon" x="-10%" y="-10%" width="120%" height="120%">
<feTurbulence type="fractalNoise" baseFrequency="0.035" numOctaves="2" seed="4" result="wave"/>
<feDisplacementMap in="SourceGraphic" in2="wave" scale="13" result="line"/>
<feTurbulence type="fractalNoise" baseFrequency="0.7" numOctaves="2" seed="9"/>
<feColorMatrix values="0 0 0 0 0  0 0 0 0 0  0 0 0 0 0  0 0 0 -5 3.6" result="grain"/>
<feComposite in="line" in2="grain" operator="in"/></filter>`;

const sheet = (drawing) => ({
  width: 480,
  height: 360,
  scale: 2,
  draw: () =>
    svg(
      480,
      360,
      `<rect width="480" height="360" fill="#fffdf7"/>${crayon}<g filter="url(#crayon)">${drawing}</g>`,
    ),
});

const scribble = (x, y, width, height, color, step = 13) => {
  let d = `M${x} ${y}`;
  for (let dx = 0; dx <= width; dx += step) {
    d += `L${x + dx} ${(dx / step) % 2 ? y : y + height}`;
  }
  return line(d, color, 9);
};

const sun = (x, y) =>
  circle(x, y, 26, YELLOW) +
  Array.from({ length: 9 }, (_, ray) => {
    const turn = (ray / 9) * 2 * Math.PI;
    const end = (distance) => `${x + Math.cos(turn) * distance} ${y + Math.sin(turn) * distance}`;
    return line(`M${end(38)}L${end(60)}`, YELLOW, 8);
  }).join('');

const person = (x, y, size, color) =>
  line(
    `M${x} ${y + size * 0.3}V${y + size}M${x - size * 0.4} ${y + size * 0.5}H${x + size * 0.42}M${x} ${y + size}L${x - size * 0.3} ${y + size * 1.5}M${x} ${y + size}L${x + size * 0.3} ${y + size * 1.5}`,
    color,
    8,
  ) +
  `<circle cx="${x}" cy="${y}" r="${size * 0.32}" fill="none" stroke="${color}" stroke-width="8"/>` +
  circle(x - size * 0.1, y - 3, 3.5, INK) +
  circle(x + size * 0.12, y - 3, 3.5, INK) +
  line(`M${x - size * 0.14} ${y + 7}Q${x} ${y + 17} ${x + size * 0.15} ${y + 6}`, INK, 4);

const flower = (x, y, color) =>
  line(`M${x} ${y}C${x + 8} ${y + 50} ${x - 8} ${y + 90} ${x + 2} ${330}`, GREEN, 9) +
  line(`M${x} ${y + 92}C${x + 34} ${y + 60} ${x + 44} ${y + 76} ${x + 6} ${y + 100}`, GREEN, 8) +
  Array.from({ length: 6 }, (_, leaf) => {
    const turn = (leaf / 6) * 2 * Math.PI;
    return circle(x + Math.cos(turn) * 28, y + Math.sin(turn) * 28, 17, color);
  }).join('') +
  circle(x, y, 16, YELLOW);

export const pictures = {
  home: sheet(
    sun(66, 66) +
      line('M150 176V312H318V172M134 184L236 96L336 182', RED, 10) +
      line('M214 312V240H254V312', BROWN, 9) +
      line('M170 206H200V232H170ZM272 206H300V232H272Z', BLUE, 7) +
      person(396, 196, 58, BLUE) +
      scribble(14, 318, 450, 24, GREEN),
  ),
  flowers: sheet(
    flower(108, 150, RED) +
      flower(240, 104, '#b06ae0') +
      flower(372, 160, '#ff8fb0') +
      scribble(20, 322, 440, 20, GREEN) +
      line(
        'M300 52C312 34 328 40 324 54C340 42 352 56 334 66C350 74 336 88 324 76C326 92 308 92 310 76',
        BLUE,
        7,
      ),
  ),
  fish: sheet(
    line('M96 184C150 96 282 96 330 184C282 268 150 268 96 184Z', '#ff8a3c', 11) +
      line('M330 184L404 122V246Z', '#ff8a3c', 11) +
      line('M196 134C214 166 214 204 196 234M242 128C262 166 262 204 242 238', YELLOW, 10) +
      circle(144, 170, 9, INK) +
      line('M118 202Q134 212 146 200', INK, 5) +
      line('M20 52Q50 26 80 52T140 52T200 52T260 52T320 52T380 52T440 52', BLUE, 10) +
      [
        [78, 128, 9],
        [60, 98, 13],
        [84, 76, 7],
      ]
        .map(
          ([x, y, r]) =>
            `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="${BLUE}" stroke-width="5"/>`,
        )
        .join('') +
      line('M60 336C40 300 84 290 62 252M420 338C398 306 442 296 424 270', GREEN, 10),
  ),
};
