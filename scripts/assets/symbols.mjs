// Writes the boards' symbols from assets-src/symbols: node scripts/assets/symbols.mjs
import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import svgpath from 'svgpath';
import { cards } from '../../assets-src/symbols/cards.mjs';
import { named } from '../../assets-src/symbols/named.mjs';
import { at, emoji } from '../../assets-src/symbols/parts.mjs';

const folder = fileURLToPath(new URL('../../src/assets/symbols', import.meta.url));

/** Drawings are 32 wide; whole numbers on a finer grid make the shortest text. */
const GRID = 640;
const SCALE = GRID / 32;

const number = (value) => Number(value ?? 0);
const outlines = {
  path: ({ d }) => d,
  circle: ({ cx, cy, r }) => ellipse(cx, cy, r, r),
  ellipse: ({ cx, cy, rx, ry }) => ellipse(cx, cy, rx, ry),
  rect: ({ x, y, width, height, rx, ry }) => {
    const [w, h] = [number(width), number(height)];
    const round = Math.min(number(rx ?? ry), w / 2, h / 2);
    const corner = (dx, dy) => (round ? `a${round} ${round} 0 0 1 ${dx} ${dy}` : '');
    return (
      `M${number(x) + round} ${number(y)}h${w - 2 * round}${corner(round, round)}v${h - 2 * round}` +
      `${corner(-round, round)}h${2 * round - w}${corner(-round, -round)}v${2 * round - h}${corner(round, -round)}z`
    );
  },
};
const ellipse = (cx, cy, rx, ry) =>
  `M${number(cx) - rx} ${number(cy)}a${rx} ${ry} 0 1 1 ${2 * rx} 0a${rx} ${ry} 0 1 1 ${-2 * rx} 0z`;

const inherited = ['fill', 'stroke', 'stroke-width', 'fill-rule'];

function colourOf(paint, opacity) {
  if (!paint || paint === 'none') return undefined;
  const hex = { white: '#ffffff', black: '#000000' }[paint] ?? paint;
  if (!/^#([0-9a-f]{3}|[0-9a-f]{6})$/i.test(hex)) throw new Error(`cannot paint with ${paint}`);
  const full = hex.length === 4 ? hex.replace(/[^#]/g, '$&$&') : hex;
  const alpha =
    opacity < 1
      ? Math.round(opacity * 255)
          .toString(16)
          .padStart(2, '0')
      : '';
  return (full + alpha).toLowerCase();
}

/** The plain filled and stroked outlines of a drawing, with all groups and moves worked in. */
function shapesOf(body) {
  const shapes = [];
  const stack = [{ moves: [], opacity: 1, size: SCALE }];
  for (const [, closing, tag, text, empty] of body.matchAll(/<(\/?)([\w-]+)([^>]*?)(\/?)>/g)) {
    if (closing) {
      if (tag === 'g') stack.pop();
      continue;
    }
    const attributes = Object.fromEntries(
      [...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]),
    );
    const above = stack.at(-1);
    const state = { ...above, opacity: above.opacity * number(attributes.opacity ?? 1) };
    for (const name of inherited) state[name] = attributes[name] ?? above[name];
    if (attributes.transform) {
      state.moves = [attributes.transform, ...above.moves];
      const [scale = 1] = /scale\(([^ )]+)/.exec(attributes.transform)?.slice(1) ?? [];
      state.size = above.size * Math.abs(number(scale));
    }
    if (tag === 'g') {
      if (!empty) stack.push(state);
      continue;
    }
    if (!outlines[tag]) throw new Error(`cannot draw <${tag}>`);
    const moved = state.moves.reduce(
      (d, move) => d.transform(move),
      svgpath(outlines[tag](attributes)),
    );
    const d = moved.scale(SCALE);
    const fill = colourOf(state.fill, state.opacity);
    const stroke = colourOf(state.stroke, state.opacity);
    const width = Math.round(number(state['stroke-width'] ?? 1) * state.size);
    if (fill)
      shapes.push({ paint: fill + (state['fill-rule'] === 'evenodd' ? '!' : ''), d, reach: 0 });
    if (stroke) shapes.push({ paint: `${stroke}/${width}`, d, reach: width / 2 });
  }
  return shapes;
}

function boxOf({ d, reach }) {
  const [xs, ys] = [[], []];
  svgpath(d.toString())
    .abs()
    .unarc()
    .unshort()
    .iterate(([command, ...points], _, x, y) => {
      xs.push(x);
      ys.push(y);
      if (command === 'H') xs.push(points[0]);
      else if (command === 'V') ys.push(points[0]);
      else for (const [i, value] of points.entries()) (i % 2 ? ys : xs).push(value);
    });
  // The pen starts at the origin, which is no part of the drawing.
  return [
    Math.min(...xs.slice(1)) - reach,
    Math.min(...ys.slice(1)) - reach,
    Math.max(...xs) + reach,
    Math.max(...ys) + reach,
  ];
}
const meet = (a, b) => a[0] < b[2] && b[0] < a[2] && a[1] < b[3] && b[1] < a[3];

/**
 * One view is drawn for each path, so outlines of one paint become one path where nothing that
 * lies between them could tell the difference.
 */
function merge(shapes) {
  const merged = [];
  for (const { paint, d, reach } of shapes) {
    const box = boxOf({ d, reach });
    let home;
    for (const other of merged.toReversed()) {
      const touches = other.boxes.some((one) => meet(one, box));
      const isSame = other.paint === paint;
      const isOpaqueLine = paint[7] === '/';
      if (isSame && (!touches || isOpaqueLine)) home = other;
      if (home || touches) break;
    }
    // Whole numbers would pull arcs out of shape.
    const text = d.unarc().rel().round(0).toString();
    if (home) {
      home.d += text;
      home.boxes.push(box);
    } else merged.push({ paint, d: text, boxes: [box] });
  }
  // A line and its rim have one outline; a space tells them apart where outlines serve as keys.
  const seen = new Set();
  for (const path of merged) {
    while (seen.has(path.d)) path.d += ' ';
    seen.add(path.d);
  }
  return merged.map(({ paint, d }) => `${paint} ${d}`).join('\n');
}

/** Draws smaller whatever would reach over the edge. */
function fitted(body) {
  const boxes = shapesOf(body).map(boxOf);
  const [left, top, right, bottom] = [0, 1, 2, 3].map(
    (side) => Math[side < 2 ? 'min' : 'max'](...boxes.map((box) => box[side])) / SCALE,
  );
  if (left > -0.4 && top > -0.4 && right < 32.4 && bottom < 32.4) return body;
  const scale = Math.min(1, 32 / (right - left), 32 / (bottom - top));
  const moved = (from, to) => Math.min(Math.max(16 - 16 * scale, -from * scale), 32 - to * scale);
  return at(moved(left, right), moved(top, bottom), scale, body);
}

function write(file, about, drawings) {
  const lines = Object.entries(drawings).map(([name, drawing]) => {
    const body = typeof drawing === 'string' ? emoji(drawing) : drawing();
    try {
      return `  ${JSON.stringify(name)}: ${JSON.stringify(merge(shapesOf(fitted(body))))},`;
    } catch (error) {
      throw new Error(`${name}: ${error.message}`);
    }
  });
  const text = `// Written by scripts/assets/symbols.mjs.\n\n/** ${about} */\nexport default {\n${lines.join('\n')}\n};\n`;
  writeFileSync(`${folder}/${file}`, text);
  console.log(`${file}: ${lines.length} drawings, ${(text.length / 1024).toFixed(0)} KB`);
}

mkdirSync(folder, { recursive: true });
write('named.ts', 'Drawings that the app itself asks for, by name.', named);
write('cards.ts', "Pictures of the boards' words.", cards);
