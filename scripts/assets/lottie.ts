import SvgPath from 'svgpath';

/** A few words to write vector animations with, in the format that the players read. */

type Value = number | readonly number[];
type Property = { a: 0 | 1; k: unknown };
type Shape = Record<string, unknown>;

const list = (value: Value) => (typeof value === 'number' ? [value] : [...value]);

export const still = (value: Value): Property => ({ a: 0, k: value });

const EASES = {
  soft: { o: { x: 0.42, y: 0 }, i: { x: 0.58, y: 1 } },
  out: { o: { x: 0.2, y: 0.6 }, i: { x: 0.4, y: 1 } },
  linear: { o: { x: 0.33, y: 0.33 }, i: { x: 0.67, y: 0.67 } },
};

/** `moves` is a list of [frame, value]. */
export const moving = (
  moves: readonly (readonly [number, Value])[],
  ease: keyof typeof EASES = 'soft',
): Property => ({
  a: 1,
  k: moves.map(([t, value], place) => ({
    t,
    s: list(value),
    ...(place < moves.length - 1 && EASES[ease]),
  })),
});

const property = (value: Value | Property): Property =>
  typeof value === 'object' && 'a' in value ? value : still(value as Value);

export type Placing = {
  at?: Value | Property;
  anchor?: Value;
  scale?: Value | Property;
  turn?: number | Property;
  opacity?: number | Property;
};

const transform = ({
  at = [0, 0],
  anchor = [0, 0],
  scale = [100, 100],
  turn = 0,
  opacity = 100,
}: Placing) => ({
  p: property(at),
  a: still(anchor),
  s: property(scale),
  r: property(turn),
  o: property(opacity),
});

const color = (hex: string) => [
  ...[1, 3, 5].map((from) => +(Number.parseInt(hex.slice(from, from + 2), 16) / 255).toFixed(3)),
  1,
];

export const fill = (hex: string, opacity: number | Property = 100): Shape => ({
  ty: 'fl',
  c: still(color(hex)),
  o: property(opacity),
  r: 1,
});

export const stroke = (
  hex: string,
  width: number | Property,
  opacity: number | Property = 100,
): Shape => ({
  ty: 'st',
  c: still(color(hex)),
  o: property(opacity),
  w: property(width),
  lc: 2,
  lj: 2,
});

/** Shows the part of the lines before it that lies between two shares in percent. */
export const trim = (from: number | Property, to: number | Property): Shape => ({
  ty: 'tm',
  s: property(from),
  e: property(to),
  o: still(0),
  m: 1,
});

export const ellipse = (
  width: number,
  height = width,
  [x, y]: readonly [number, number] = [0, 0],
): Shape => ({ ty: 'el', p: still([x, y]), s: still([width, height]) });

export const box = (
  width: number,
  height: number,
  radius = 0,
  [x, y]: readonly [number, number] = [0, 0],
): Shape => ({ ty: 'rc', p: still([x, y]), s: still([width, height]), r: still(radius) });

type Point = [number, number];

/** The lines of an SVG path; `M` starts a new one. */
export function lines(svg: string): Shape[] {
  const found: { v: Point[]; i: Point[]; o: Point[]; c: boolean }[] = [];
  const place = (x: number, y: number): Point => [+x.toFixed(2), +y.toFixed(2)];
  new SvgPath(svg)
    .abs()
    .unshort()
    .unarc()
    .iterate((segment, _index, x, y) => {
      const [kind, ...n] = segment as [string, ...number[]];
      const line = found.at(-1);
      if (kind === 'M') {
        found.push({ v: [place(n[0], n[1])], i: [[0, 0]], o: [[0, 0]], c: false });
        return;
      }
      if (!line) throw new Error(`a path must start with M: ${svg}`);
      if (kind === 'Z') {
        line.c = true;
        return;
      }
      const to: Point =
        kind === 'H' ? [n[0], y] : kind === 'V' ? [x, n[0]] : (n.slice(-2) as Point);
      let [first, second]: Point[] = [
        [x, y],
        [to[0], to[1]],
      ];
      if (kind === 'C') {
        first = [n[0], n[1]];
        second = [n[2], n[3]];
      } else if (kind === 'Q') {
        first = [x + (2 / 3) * (n[0] - x), y + (2 / 3) * (n[1] - y)];
        second = [to[0] + (2 / 3) * (n[0] - to[0]), to[1] + (2 / 3) * (n[1] - to[1])];
      }
      line.o[line.o.length - 1] = place(first[0] - x, first[1] - y);
      line.v.push(place(...to));
      line.i.push(place(second[0] - to[0], second[1] - to[1]));
      line.o.push([0, 0]);
    });
  return found.map((k) => ({ ty: 'sh', ks: still(k as never) }));
}

export const group = (shapes: Shape[], placing: Placing = {}): Shape => ({
  ty: 'gr',
  it: [...shapes, { ty: 'tr', ...transform(placing) }],
});

export type Layer = { name: string; shapes: Shape[]; from?: number; until?: number } & Placing;

/** `layers` go from front to back. */
export function animation(
  options: { size: number | readonly [number, number]; frames: number; rate?: number },
  layers: Layer[],
) {
  const [w, h] = typeof options.size === 'number' ? [options.size, options.size] : options.size;
  return {
    v: '5.7.1',
    fr: options.rate ?? 60,
    ip: 0,
    op: options.frames,
    w,
    h,
    nm: '',
    ddd: 0,
    assets: [],
    layers: layers.map(({ name, shapes, from = 0, until = options.frames, ...placing }, place) => ({
      ddd: 0,
      ind: place + 1,
      ty: 4,
      nm: name,
      sr: 1,
      ks: transform({ at: [w / 2, h / 2], ...placing }),
      ao: 0,
      shapes: [group(shapes)],
      ip: from,
      op: until,
      st: 0,
      bm: 0,
    })),
  };
}
