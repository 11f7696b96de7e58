import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { root } from '../../../scripts/prepare.mjs';
import { isField, isModal, isText, paddingsOf, SIDES, type Size, type View } from '../view.ts';
import { colorOf, escapeHtml, html, svgOf } from './drawing.ts';
import type { Layout } from './index.ts';
import { fontOf, linesOf, type Run, runsOf, sizeOf } from './text.ts';
import { fieldRuns } from './yoga.ts';

/** The paths of Android's bundled images by name. There is a folder for each screen density. */
const drawables = new Map<string, string>();
for (const density of ['mdpi', 'xhdpi', 'xxhdpi', 'xxxhdpi']) {
  const folder = `${root}build/android/drawable-${density}`;
  for (const file of existsSync(folder) ? readdirSync(folder) : [])
    drawables.set(file.replace(/\.\w+$/, ''), `${folder}/${file}`);
}

interface Source {
  uri?: string;
}
/** Returns the URI of the first source: iOS gets one or several, Android a list. */
const uriOf = ({ props: { source, src } }: View) =>
  [source, src].flat().map((one) => (one as Source)?.uri)[0] ?? '';

/** The image's server and the phone's files are gone after the test. */
async function toDataUrl(uri: string): Promise<string> {
  if (uri.startsWith('data:')) return uri;
  const path = uri.replace(/^file:\/\//, '');
  const file = drawables.get(path) ?? [`${root}build/ios${path}`, path].find(existsSync);
  const response = file ? undefined : await fetch(uri).catch(() => undefined);
  const bytes = file
    ? readFileSync(file)
    : Buffer.from((await response?.arrayBuffer()) ?? new ArrayBuffer());
  const type = bytes.subarray(0, 300).includes('<svg') ? 'image/svg+xml' : 'image/png';
  return `data:${type};base64,${bytes.toString('base64')}`;
}

function* allViews(views: View[]): Generator<View> {
  for (const view of views) {
    yield view;
    yield* allViews(view.children);
  }
}

type Css = Record<string, string | number | undefined>;

/** Numbers are sizes in points. */
function styledElement(css: Css, content = '', tag = 'div'): string {
  const style = Object.entries(css).map(([key, value]) => {
    const hasNoUnit = typeof value === 'string' || key === 'opacity' || key === 'z-index';
    return value === undefined ? '' : `${key}:${value}${hasNoUnit ? '' : 'px'};`;
  });
  return html(tag, { style: style.join('') }, content);
}

const CORNERS = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'];
const OBJECT_FITS: Record<string, string> = {
  stretch: 'fill',
  center: 'scale-down',
  contain: 'contain',
};
const pixels = (value: unknown) => (typeof value === 'number' ? `${value}px` : String(value));

interface Shadow {
  offsetX: number;
  offsetY: number;
  blurRadius?: number;
  spreadDistance?: number;
  color?: unknown;
}

function styleOf({ props, name }: View): Css {
  const radii = CORNERS.map((corner) => props[`border${corner}Radius`] ?? props.borderRadius ?? 0);
  const transforms = (props.transform ?? []) as Record<string, unknown>[];
  const origin = props.transformOrigin as unknown[] | undefined;
  const shadows = (props.boxShadow ?? []) as Shadow[];
  const isClipped = props.overflow === 'hidden' || name.endsWith('ScrollView');
  return {
    opacity: props.opacity as number,
    'z-index': props.zIndex as number,
    overflow: isClipped ? 'hidden' : undefined,
    'border-radius': radii.map(pixels).join(' '),
    background: colorOf(props.backgroundColor),
    transform: transforms
      .flatMap((step) => Object.entries(step))
      .map(([key, value]) => `${key}(${key.startsWith('translate') ? pixels(value) : value})`)
      .join(' '),
    'transform-origin': origin?.map(pixels).join(' '),
    'box-shadow': shadows
      .map(({ offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color }) =>
        [...[offsetX, offsetY, blurRadius, spreadDistance].map(pixels), colorOf(color)].join(' '),
      )
      .join(),
  };
}

function borderOf({ props }: View): string {
  const widths = SIDES.map((side) => props[`border${side}Width`] ?? props.borderWidth ?? 0);
  if (!widths.some(Boolean)) return '';
  const colours = SIDES.map(
    (side) => props[`border${side}Color`] ?? props.borderColor ?? 0xff000000,
  );
  return styledElement({
    inset: 0,
    'border-radius': 'inherit',
    'border-style': String(props.borderStyle ?? 'solid'),
    'border-width': widths.map(pixels).join(' '),
    'border-color': colours.map(colorOf).join(' '),
  });
}

/** Paints a text with the same line breaks as on a phone. */
function paintText(view: View, runs: Run[], { width, height }: Size): string {
  const { props } = view;
  const [top, right, bottom, left] = paddingsOf(props);
  const isSingleLine = isField(view) && !props.multiline;
  const lines = linesOf(runs, isSingleLine ? undefined : width - left - right + 0.5);
  const visibleLines = lines.slice(0, Number(props.numberOfLines) || undefined);
  const totalHeight = visibleLines.reduce((sum, line) => sum + line.height, 0);
  let y = isSingleLine ? top + (height - top - bottom - totalHeight) / 2 : top;
  return visibleLines
    .map((line, index) => {
      const isShortened = visibleLines.length < lines.length && index === visibleLines.length - 1;
      const words = line.runs.map(({ text, style }) =>
        styledElement(
          {
            'font-family': `'${fontOf(style)}'`,
            'font-size': sizeOf(style),
            'letter-spacing': style.letterSpacing,
            color: colorOf(
              isField(view) && !props.text
                ? props.placeholderTextColor
                : (style.color ?? 0xff000000),
            ),
          },
          escapeHtml(text),
          'span',
        ),
      );
      const css = {
        left,
        right,
        top: y,
        'line-height': line.height,
        'text-align': String(props.textAlign ?? 'left'),
      };
      y += line.height;
      return styledElement(css, words.join('') + (isShortened ? '…' : ''));
    })
    .join('');
}

/** Views that only a phone can draw. */
const NATIVE_ONLY = /Lottie|Video|WebView|Particle|Zeviru/;

/** The HTML contains the images. The fonts are loaded from `src/assets/fonts/`. */
export async function paint(rootViews: View[], layout: Layout, window: Size): Promise<string> {
  const uris = [...allViews(rootViews)].filter(({ name }) => name === 'RCTImageView').map(uriOf);
  const images = new Map<string, string>();
  for (const uri of new Set(uris)) if (uri) images.set(uri, await toDataUrl(uri));
  const dialogs: string[] = [];

  function contentOf(view: View, frame: Size): string {
    const { name, props, children } = view;
    if (isText(view)) return paintText(view, runsOf(view), frame);
    if (isField(view)) return paintText(view, fieldRuns(view), frame);
    if (name.startsWith('RNSVG')) return svgOf(view);
    if (name.endsWith('Switch'))
      return styledElement({
        inset: 0,
        'border-radius': 20,
        background: (props.value ?? props.on) ? '#3b6' : '#ccc',
      });
    if (NATIVE_ONLY.test(name))
      return styledElement({ inset: 0, outline: '1px dashed #08f' }, name);
    if (name === 'RCTImageView') {
      const image = images.get(uriOf(view));
      const fit = OBJECT_FITS[String(props.resizeMode)] ?? 'cover';
      if (props.tintColor == null) return html('img', { src: image, style: `object-fit:${fit}` });
      const mask = `url(${image}) center/${fit === 'fill' ? '100% 100%' : fit} no-repeat`;
      return styledElement({ inset: 0, background: colorOf(props.tintColor), mask });
    }
    const content = children.map(drawView).join('');
    const { x, y } = layout.offsetOf(view);
    return x || y
      ? styledElement({ inset: 0, transform: `translate(${-x}px,${-y}px)` }, content)
      : content;
  }

  function drawView(view: View): string {
    const frame = layout.frameOf(view);
    const { display, activityState, visible } = view.props;
    if (!frame || display === 'none' || activityState === 0) return '';
    const { x: left, y: top, width, height } = frame;
    const position = isModal(view) ? { left: 0, top: 0 } : { left, top };
    const css = { ...position, width, height, ...styleOf(view) };
    const element = styledElement(css, borderOf(view) + contentOf(view, frame));
    if (!isModal(view)) return element;
    if (visible) dialogs.push(element);
    return '';
  }

  const page = rootViews.map(drawView).join('');
  const fonts = readFileSync(`${root}shell/page/fonts.css`, 'utf8');
  return `<!doctype html><meta charset="utf-8"><style>
${fonts.replaceAll('../../src', `file://${root}src`)}
body { margin: 0; width: ${window.width}px; height: ${window.height}px; overflow: hidden; }
div, img, svg { position: absolute; box-sizing: border-box; white-space: pre; }
img, svg { width: 100%; height: 100%; }
</style>${[page, ...dialogs].map((layer) => styledElement({ inset: 0, isolation: 'isolate' }, layer)).join('')}`;
}
