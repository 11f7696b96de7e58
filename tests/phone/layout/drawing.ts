import type { Props, View } from '../view.ts';

export const quoted = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/"/g, '&quot;');
const kebab = (key: string) => key.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

/** An element with those of its attributes that have a value. */
export function html(tag: string, attributes: Props, content = ''): string {
  const given = Object.entries(attributes).filter(([, value]) => value != null);
  const all = given.map(([key, value]) => ` ${key}="${quoted(String(value))}"`).join('');
  return `<${tag}${all}>${content}</${tag}>`;
}

/** React Native hands colours on as 0xAARRGGBB. */
export function colorOf(value: unknown): string {
  if (typeof value !== 'number') return 'transparent';
  const [alpha, red, green, blue] = [24, 16, 8, 0].map((bits) => (value >>> bits) & 255);
  return `rgba(${red},${green},${blue},${alpha / 255})`;
}

interface Brush {
  payload?: number;
  brushRef?: string;
}
function brushOf(value: unknown): string {
  if (value == null) return 'none';
  const { payload = value, brushRef } = value as Brush;
  return brushRef ? `url(#${brushRef})` : colorOf(payload);
}

/** What react-native-svg hands on in a form of its own. */
const ATTRIBUTES: Record<string, (value: never) => Props> = {
  fill: (value) => ({ fill: brushOf(value) }),
  stroke: (value) => ({ stroke: brushOf(value) }),
  strokeLinecap: (value: number) => ({ 'stroke-linecap': ['butt', 'round', 'square'][value] }),
  strokeLinejoin: (value: number) => ({ 'stroke-linejoin': ['miter', 'round', 'bevel'][value] }),
  matrix: (value: number[]) => ({ transform: `matrix(${value.join(' ')})` }),
  name: (value) => ({ id: value }),
  clipPath: (value) => ({ 'clip-path': `url(#${value})` }),
  gradientUnits: (value) => ({
    gradientUnits: value === 1 ? 'userSpaceOnUse' : 'objectBoundingBox',
  }),
};
/** They have values when a shape leaves them to the group around it. */
const INHERITED = ['fill', 'stroke', 'strokeWidth', 'strokeLinecap', 'strokeLinejoin'];

function shapeOf({ name, props, children }: View): string {
  const own = props.propList as string[] | undefined;
  const attributes = Object.entries(props).map(([key, value]): Props => {
    // A shape's own "none" comes as null.
    if (INHERITED.includes(key) ? !own?.includes(key) : value == null) return {};
    if (key in ATTRIBUTES) return ATTRIBUTES[key](value as never);
    return typeof value === 'object' ? {} : { [kebab(key)]: value };
  });
  const stops = (props.gradient ?? []) as number[];
  const colours = stops.map((offset, at) =>
    at % 2 ? '' : html('stop', { offset, 'stop-color': colorOf(stops[at + 1]) }),
  );
  const tag = name === 'RNSVGGroup' ? 'g' : name.charAt(5).toLowerCase() + name.slice(6);
  return html(
    tag,
    Object.assign({}, ...attributes),
    children.map(shapeOf).join('') + colours.join(''),
  );
}

/** A drawing of react-native-svg. */
export function drawingOf({ props, children }: View): string {
  const { minX = 0, minY = 0, vbWidth, vbHeight, align, meetOrSlice } = props;
  const viewBox = vbWidth ? `${minX} ${minY} ${vbWidth} ${vbHeight}` : undefined;
  const fit = ['meet', 'slice', 'none'][Number(meetOrSlice ?? 0)];
  const preserveAspectRatio = `${align ?? 'xMidYMid'} ${fit}`;
  return html('svg', { viewBox, preserveAspectRatio }, children.map(shapeOf).join(''));
}
