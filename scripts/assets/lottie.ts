import SvgPath from 'svgpath';

/** Functions that build vector animations in the Lottie format. */

type Value = number | readonly number[];
type Property = { a: 0 | 1; k: unknown };
type Shape = Record<string, unknown>;

const toArray = (value: Value) => (typeof value === 'number' ? [value] : [...value]);

export const constant = (value: Value): Property => ({ a: 0, k: value });

const EASES = {
  soft: { o: { x: 0.42, y: 0 }, i: { x: 0.58, y: 1 } },
  out: { o: { x: 0.2, y: 0.6 }, i: { x: 0.4, y: 1 } },
  linear: { o: { x: 0.33, y: 0.33 }, i: { x: 0.67, y: 0.67 } },
};

/** Each keyframe is a frame number and a value. */
export const tween = (
  keyframes: readonly (readonly [number, Value])[],
  ease: keyof typeof EASES = 'soft',
): Property => ({
  a: 1,
  k: keyframes.map(([t, value], i) => ({
    t,
    s: toArray(value),
    ...(i < keyframes.length - 1 && EASES[ease]),
  })),
});

const property = (value: Value | Property): Property =>
  typeof value === 'object' && 'a' in value ? value : constant(value as Value);

type Transform = {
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
}: Transform) => ({
  p: property(at),
  a: constant(anchor),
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
  c: constant(color(hex)),
  o: property(opacity),
  r: 1,
});

export const stroke = (
  hex: string,
  width: number | Property,
  opacity: number | Property = 100,
): Shape => ({
  ty: 'st',
  c: constant(color(hex)),
  o: property(opacity),
  w: property(width),
  lc: 2,
  lj: 2,
});

/** Shows only a part of the preceding lines, between two percentages of their length. */
export const trim = (from: number | Property, to: number | Property): Shape => ({
  ty: 'tm',
  s: property(from),
  e: property(to),
  o: constant(0),
  m: 1,
});

export const ellipse = (
  width: number,
  height = width,
  [x, y]: readonly [number, number] = [0, 0],
): Shape => ({ ty: 'el', p: constant([x, y]), s: constant([width, height]) });

export const box = (
  width: number,
  height: number,
  radius = 0,
  [x, y]: readonly [number, number] = [0, 0],
): Shape => ({ ty: 'rc', p: constant([x, y]), s: constant([width, height]), r: constant(radius) });

type Point = [number, number];

/** Converts an SVG path to shapes, one for each `M`. */
export function lines(svg: string): Shape[] {
  const paths: { v: Point[]; i: Point[]; o: Point[]; c: boolean }[] = [];
  const roundPoint = (x: number, y: number): Point => [+x.toFixed(2), +y.toFixed(2)];
  new SvgPath(svg)
    .abs()
    .unshort()
    .unarc()
    .iterate((segment, _index, x, y) => {
      const [command, ...numbers] = segment as [string, ...number[]];
      const path = paths.at(-1);
      if (command === 'M') {
        paths.push({ v: [roundPoint(numbers[0], numbers[1])], i: [[0, 0]], o: [[0, 0]], c: false });
        return;
      }
      if (!path) throw new Error(`a path must start with M: ${svg}`);
      if (command === 'Z') {
        path.c = true;
        return;
      }
      const to: Point =
        command === 'H'
          ? [numbers[0], y]
          : command === 'V'
            ? [x, numbers[0]]
            : (numbers.slice(-2) as Point);
      let [startControl, endControl]: Point[] = [
        [x, y],
        [to[0], to[1]],
      ];
      if (command === 'C') {
        startControl = [numbers[0], numbers[1]];
        endControl = [numbers[2], numbers[3]];
      } else if (command === 'Q') {
        startControl = [x + (2 / 3) * (numbers[0] - x), y + (2 / 3) * (numbers[1] - y)];
        endControl = [
          to[0] + (2 / 3) * (numbers[0] - to[0]),
          to[1] + (2 / 3) * (numbers[1] - to[1]),
        ];
      }
      path.o[path.o.length - 1] = roundPoint(startControl[0] - x, startControl[1] - y);
      path.v.push(roundPoint(...to));
      path.i.push(roundPoint(endControl[0] - to[0], endControl[1] - to[1]));
      path.o.push([0, 0]);
    });
  return paths.map((path) => ({ ty: 'sh', ks: constant(path as never) }));
}

export const group = (shapes: Shape[], transformOptions: Transform = {}): Shape => ({
  ty: 'gr',
  it: [...shapes, { ty: 'tr', ...transform(transformOptions) }],
});

export type Layer = { name: string; shapes: Shape[]; from?: number; until?: number } & Transform;

/** The first layer is in front. */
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
    layers: layers.map(
      ({ name, shapes, from = 0, until = options.frames, ...transformOptions }, i) => ({
        ddd: 0,
        ind: i + 1,
        ty: 4,
        nm: name,
        sr: 1,
        ks: transform({ at: [w / 2, h / 2], ...transformOptions }),
        ao: 0,
        shapes: [group(shapes)],
        ip: from,
        op: until,
        st: 0,
        bm: 0,
      }),
    ),
  };
}
