import type { Props, View } from '../view.ts';

export const escapeHtml = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/"/g, '&quot;');
const kebab = (key: string) => key.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

/** Leaves out attributes without a value. */
export function html(tag: string, attributes: Props, content = ''): string {
  const definedAttributes = Object.entries(attributes).filter(([, value]) => value != null);
  const attributeText = definedAttributes
    .map(([key, value]) => ` ${key}="${escapeHtml(String(value))}"`)
    .join('');
  return `<${tag}${attributeText}>${content}</${tag}>`;
}

/** React Native passes colours to native views as 0xAARRGGBB. */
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

/** Converts the props for which react-native-svg has its own format. */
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
/** These props have values even if a shape inherits them from its group. */
const INHERITED = ['fill', 'stroke', 'strokeWidth', 'strokeLinecap', 'strokeLinejoin'];

function shapeOf({ name, props, children }: View): string {
  const ownProps = props.propList as string[] | undefined;
  const attributes = Object.entries(props).map(([key, value]): Props => {
    // For an inheritable prop that the shape sets itself, `null` means "none"
    if (INHERITED.includes(key) ? !ownProps?.includes(key) : value == null) return {};
    if (key in ATTRIBUTES) return ATTRIBUTES[key](value as never);
    return typeof value === 'object' ? {} : { [kebab(key)]: value };
  });
  const gradientStops = (props.gradient ?? []) as number[];
  const stopElements = gradientStops.map((offset, index) =>
    index % 2 ? '' : html('stop', { offset, 'stop-color': colorOf(gradientStops[index + 1]) }),
  );
  const tag = name === 'RNSVGGroup' ? 'g' : name.charAt(5).toLowerCase() + name.slice(6);
  return html(
    tag,
    Object.assign({}, ...attributes),
    children.map(shapeOf).join('') + stopElements.join(''),
  );
}

export function svgOf({ props, children }: View): string {
  const { minX = 0, minY = 0, vbWidth, vbHeight, align, meetOrSlice } = props;
  const viewBox = vbWidth ? `${minX} ${minY} ${vbWidth} ${vbHeight}` : undefined;
  const fit = ['meet', 'slice', 'none'][Number(meetOrSlice ?? 0)];
  const preserveAspectRatio = `${align ?? 'xMidYMid'} ${fit}`;
  return html('svg', { viewBox, preserveAspectRatio }, children.map(shapeOf).join(''));
}
