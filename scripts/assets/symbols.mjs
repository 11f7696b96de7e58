// Writes the boards' symbols from assets-src/symbols: node scripts/assets/symbols.mjs
import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import svgpath from 'svgpath';
import { cards } from '../../assets-src/symbols/cards.mjs';
import { named } from '../../assets-src/symbols/named.mjs';
import { at, emoji } from '../../assets-src/symbols/parts.mjs';

const folder = fileURLToPath(new URL('../../src/assets/symbols', import.meta.url));

/** Drawings are 32 units wide. Whole numbers on a finer grid need fewer characters than decimals. */
const GRID = 640;
const SCALE = GRID / 32;

const toNumber = (value) => Number(value ?? 0);
const outlines = {
  path: ({ d }) => d,
  circle: ({ cx, cy, r }) => ellipse(cx, cy, r, r),
  ellipse: ({ cx, cy, rx, ry }) => ellipse(cx, cy, rx, ry),
  rect: ({ x, y, width, height, rx, ry }) => {
    const [w, h] = [toNumber(width), toNumber(height)];
    const radius = Math.min(toNumber(rx ?? ry), w / 2, h / 2);
    const corner = (dx, dy) => (radius ? `a${radius} ${radius} 0 0 1 ${dx} ${dy}` : '');
    return (
      `M${toNumber(x) + radius} ${toNumber(y)}h${w - 2 * radius}${corner(radius, radius)}v${h - 2 * radius}` +
      `${corner(-radius, radius)}h${2 * radius - w}${corner(-radius, -radius)}v${2 * radius - h}${corner(radius, -radius)}z`
    );
  },
};
const ellipse = (cx, cy, rx, ry) =>
  `M${toNumber(cx) - rx} ${toNumber(cy)}a${rx} ${ry} 0 1 1 ${2 * rx} 0a${rx} ${ry} 0 1 1 ${-2 * rx} 0z`;

const inheritedAttributes = ['fill', 'stroke', 'stroke-width', 'fill-rule'];

function colourOf(paint, opacity) {
  if (!paint || paint === 'none') return undefined;
  const hex = { white: '#ffffff', black: '#000000' }[paint] ?? paint;
  if (!/^#([0-9a-f]{3}|[0-9a-f]{6})$/i.test(hex)) throw new Error(`unsupported colour ${paint}`);
  const full = hex.length === 4 ? hex.replace(/[^#]/g, '$&$&') : hex;
  const alpha =
    opacity < 1
      ? Math.round(opacity * 255)
          .toString(16)
          .padStart(2, '0')
      : '';
  return (full + alpha).toLowerCase();
}

/** Converts a drawing to filled and stroked outlines, with all groups and transforms applied. */
function shapesOf(body) {
  const shapes = [];
  const stack = [{ transforms: [], opacity: 1, size: SCALE }];
  for (const [, closing, tag, text, empty] of body.matchAll(/<(\/?)([\w-]+)([^>]*?)(\/?)>/g)) {
    if (closing) {
      if (tag === 'g') stack.pop();
      continue;
    }
    const attributes = Object.fromEntries(
      [...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]),
    );
    const parent = stack.at(-1);
    const state = { ...parent, opacity: parent.opacity * toNumber(attributes.opacity ?? 1) };
    for (const name of inheritedAttributes) state[name] = attributes[name] ?? parent[name];
    if (attributes.transform) {
      state.transforms = [attributes.transform, ...parent.transforms];
      const [scale = 1] = /scale\(([^ )]+)/.exec(attributes.transform)?.slice(1) ?? [];
      state.size = parent.size * Math.abs(toNumber(scale));
    }
    if (tag === 'g') {
      if (!empty) stack.push(state);
      continue;
    }
    if (!outlines[tag]) throw new Error(`unsupported element <${tag}>`);
    const transformed = state.transforms.reduce(
      (d, transform) => d.transform(transform),
      svgpath(outlines[tag](attributes)),
    );
    const d = transformed.scale(SCALE);
    const fill = colourOf(state.fill, state.opacity);
    const stroke = colourOf(state.stroke, state.opacity);
    const width = Math.round(toNumber(state['stroke-width'] ?? 1) * state.size);
    if (fill)
      shapes.push({
        paint: fill + (state['fill-rule'] === 'evenodd' ? '!' : ''),
        d,
        halfStroke: 0,
      });
    if (stroke) shapes.push({ paint: `${stroke}/${width}`, d, halfStroke: width / 2 });
  }
  return shapes;
}

function boxOf({ d, halfStroke }) {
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
  // Skip the first point: the pen starts at the origin, which is not part of the drawing.
  return [
    Math.min(...xs.slice(1)) - halfStroke,
    Math.min(...ys.slice(1)) - halfStroke,
    Math.max(...xs) + halfStroke,
    Math.max(...ys) + halfStroke,
  ];
}
const overlap = (a, b) => a[0] < b[2] && b[0] < a[2] && a[1] < b[3] && b[1] < a[3];

/**
 * Joins outlines of the same paint to one path, since the app draws a view for each path. An
 * outline is never moved behind another one that it overlaps, which would change the picture.
 */
function merge(shapes) {
  const merged = [];
  for (const { paint, d, halfStroke } of shapes) {
    const box = boxOf({ d, halfStroke });
    let target;
    for (const other of merged.toReversed()) {
      const touches = other.boxes.some((one) => overlap(one, box));
      const isSame = other.paint === paint;
      const isOpaqueLine = paint[7] === '/';
      if (isSame && (!touches || isOpaqueLine)) target = other;
      if (target || touches) break;
    }
    // Rounded numbers would distort arcs, so convert these to curves first.
    const pathData = d.unarc().rel().round(0).toString();
    if (target) {
      target.d += pathData;
      target.boxes.push(box);
    } else merged.push({ paint, d: pathData, boxes: [box] });
  }
  // The app uses path data as keys. A line and its white rim have the same data, so add a space.
  const seen = new Set();
  for (const path of merged) {
    while (seen.has(path.d)) path.d += ' ';
    seen.add(path.d);
  }
  return merged.map(({ paint, d }) => `${paint} ${d}`).join('\n');
}

/** Scales down and moves a drawing that reaches over the edge. */
function fitToGrid(body) {
  const boxes = shapesOf(body).map(boxOf);
  const [left, top, right, bottom] = [0, 1, 2, 3].map(
    (side) => Math[side < 2 ? 'min' : 'max'](...boxes.map((box) => box[side])) / SCALE,
  );
  if (left > -0.4 && top > -0.4 && right < 32.4 && bottom < 32.4) return body;
  const scale = Math.min(1, 32 / (right - left), 32 / (bottom - top));
  const offset = (from, to) => Math.min(Math.max(16 - 16 * scale, -from * scale), 32 - to * scale);
  return at(offset(left, right), offset(top, bottom), scale, body);
}

function write(file, comment, drawings) {
  const lines = Object.entries(drawings).map(([name, drawing]) => {
    const body = typeof drawing === 'string' ? emoji(drawing) : drawing();
    try {
      return `  ${JSON.stringify(name)}: ${JSON.stringify(merge(shapesOf(fitToGrid(body))))},`;
    } catch (error) {
      throw new Error(`${name}: ${error.message}`);
    }
  });
  const text = `// Written by scripts/assets/symbols.mjs.\n\n/** ${comment} */\nexport default {\n${lines.join('\n')}\n};\n`;
  writeFileSync(`${folder}/${file}`, text);
  console.log(`${file}: ${lines.length} drawings, ${(text.length / 1024).toFixed(0)} KB`);
}

mkdirSync(folder, { recursive: true });
write('named.ts', 'Symbols by name.', named);
write('cards.ts', "Symbols of the boards' words and folders, by key.", cards);
