import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { root } from '../../../scripts/prepare.mjs';
import { isField, isModal, isText, paddingsOf, SIDES, type Size, type View } from '../view.ts';
import { colorOf, drawingOf, html, quoted } from './drawing.ts';
import type { Layout } from './index.ts';
import { fontOf, linesOf, type Run, runsOf, sizeOf } from './text.ts';
import { fieldRuns } from './yoga.ts';

/** Android keeps bundled pictures by their names, in a folder for each density. */
const drawables = new Map<string, string>();
for (const density of ['mdpi', 'xhdpi', 'xxhdpi', 'xxxhdpi']) {
  const folder = `${root}build/android/drawable-${density}`;
  for (const file of existsSync(folder) ? readdirSync(folder) : [])
    drawables.set(file.replace(/\.\w+$/, ''), `${folder}/${file}`);
}

interface Source {
  uri?: string;
}
/** iOS gets one or several sources, Android a list. */
const uriOf = ({ props: { source, src } }: View) =>
  [source, src].flat().map((one) => (one as Source)?.uri)[0] ?? '';

/** What a picture shows, kept in the page itself: the services and the phone's files end with the walk. */
async function load(uri: string): Promise<string> {
  if (uri.startsWith('data:')) return uri;
  const path = uri.replace(/^file:\/\//, '');
  const file = drawables.get(path) ?? [`${root}build/ios${path}`, path].find(existsSync);
  const answer = file ? undefined : await fetch(uri).catch(() => undefined);
  const bytes = file
    ? readFileSync(file)
    : Buffer.from((await answer?.arrayBuffer()) ?? new ArrayBuffer());
  const type = bytes.subarray(0, 300).includes('<svg') ? 'image/svg+xml' : 'image/png';
  return `data:${type};base64,${bytes.toString('base64')}`;
}

function* all(views: View[]): Generator<View> {
  for (const view of views) {
    yield view;
    yield* all(view.children);
  }
}

type Css = Record<string, string | number | undefined>;

/** Sizes are in points; nothing is left to a browser's own layout. */
function box(css: Css, content = '', tag = 'div'): string {
  const style = Object.entries(css).map(([key, value]) => {
    const isPlain = typeof value === 'string' || key === 'opacity' || key === 'z-index';
    return value === undefined ? '' : `${key}:${value}${isPlain ? '' : 'px'};`;
  });
  return html(tag, { style: style.join('') }, content);
}

const CORNERS = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'];
const FITS: Record<string, string> = { stretch: 'fill', center: 'scale-down', contain: 'contain' };
const pixels = (value: unknown) => (typeof value === 'number' ? `${value}px` : String(value));

interface Shadow {
  offsetX: number;
  offsetY: number;
  blurRadius?: number;
  spreadDistance?: number;
  color?: unknown;
}

function lookOf({ props, name }: View): Css {
  const radii = CORNERS.map((corner) => props[`border${corner}Radius`] ?? props.borderRadius ?? 0);
  const steps = (props.transform ?? []) as Record<string, unknown>[];
  const origin = props.transformOrigin as unknown[] | undefined;
  const shadows = (props.boxShadow ?? []) as Shadow[];
  const isCut = props.overflow === 'hidden' || name.endsWith('ScrollView');
  return {
    opacity: props.opacity as number,
    'z-index': props.zIndex as number,
    overflow: isCut ? 'hidden' : undefined,
    'border-radius': radii.map(pixels).join(' '),
    background: colorOf(props.backgroundColor),
    transform: steps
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
  return box({
    inset: 0,
    'border-radius': 'inherit',
    'border-style': String(props.borderStyle ?? 'solid'),
    'border-width': widths.map(pixels).join(' '),
    'border-color': colours.map(colorOf).join(' '),
  });
}

/** The letters of a text or a field, in the lines that a phone breaks them into. */
function lettersOf(view: View, runs: Run[], { width, height }: Size): string {
  const { props } = view;
  const [top, right, bottom, left] = paddingsOf(props);
  const isLine = isField(view) && !props.multiline;
  const lines = linesOf(runs, isLine ? undefined : width - left - right + 0.5);
  const shown = lines.slice(0, Number(props.numberOfLines) || undefined);
  const all = shown.reduce((sum, line) => sum + line.height, 0);
  let y = isLine ? top + (height - top - bottom - all) / 2 : top;
  return shown
    .map((line, at) => {
      const isShortened = shown.length < lines.length && at === shown.length - 1;
      const words = line.runs.map(({ text, look }) =>
        box(
          {
            'font-family': `'${fontOf(look)}'`,
            'font-size': sizeOf(look),
            'letter-spacing': look.letterSpacing,
            color: colorOf(
              isField(view) && !props.text
                ? props.placeholderTextColor
                : (look.color ?? 0xff000000),
            ),
          },
          quoted(text),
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
      return box(css, words.join('') + (isShortened ? '…' : ''));
    })
    .join('');
}

/** What only a phone itself can draw. */
const FOREIGN = /Lottie|Video|WebView|Particle|Zeviru/;

/** A page as a phone shows it, whole in one file. */
export async function paint(drawn: View[], layout: Layout, window: Size): Promise<string> {
  const uris = [...all(drawn)].filter(({ name }) => name === 'RCTImageView').map(uriOf);
  const pictures = new Map<string, string>();
  for (const uri of new Set(uris)) if (uri) pictures.set(uri, await load(uri));
  const dialogs: string[] = [];

  function insideOf(view: View, frame: Size): string {
    const { name, props, children } = view;
    if (isText(view)) return lettersOf(view, runsOf(view), frame);
    if (isField(view)) return lettersOf(view, fieldRuns(view), frame);
    if (name.startsWith('RNSVG')) return drawingOf(view);
    if (name.endsWith('Switch'))
      return box({
        inset: 0,
        'border-radius': 20,
        background: (props.value ?? props.on) ? '#3b6' : '#ccc',
      });
    if (FOREIGN.test(name)) return box({ inset: 0, outline: '1px dashed #08f' }, name);
    if (name === 'RCTImageView') {
      const picture = pictures.get(uriOf(view));
      const fit = FITS[String(props.resizeMode)] ?? 'cover';
      if (props.tintColor == null) return html('img', { src: picture, style: `object-fit:${fit}` });
      const mask = `url(${picture}) center/${fit === 'fill' ? '100% 100%' : fit} no-repeat`;
      return box({ inset: 0, background: colorOf(props.tintColor), mask });
    }
    const inside = children.map(draw).join('');
    const { x, y } = layout.offsetOf(view);
    return x || y ? box({ inset: 0, transform: `translate(${-x}px,${-y}px)` }, inside) : inside;
  }

  function draw(view: View): string {
    const frame = layout.frameOf(view);
    const { display, activityState, visible } = view.props;
    if (!frame || display === 'none' || activityState === 0) return '';
    const { x: left, y: top, width, height } = frame;
    const place = isModal(view) ? { left: 0, top: 0 } : { left, top };
    const css = { ...place, width, height, ...lookOf(view) };
    const drawing = box(css, borderOf(view) + insideOf(view, frame));
    if (!isModal(view)) return drawing;
    if (visible) dialogs.push(drawing);
    return '';
  }

  const page = drawn.map(draw).join('');
  const fonts = readFileSync(`${root}shell/page/fonts.css`, 'utf8');
  return `<!doctype html><meta charset="utf-8"><style>
${fonts.replaceAll('../../src', `file://${root}src`)}
body { margin: 0; width: ${window.width}px; height: ${window.height}px; overflow: hidden; }
div, img, svg { position: absolute; box-sizing: border-box; white-space: pre; }
img, svg { width: 100%; height: 100%; }
</style>${[page, ...dialogs].map((layer) => box({ inset: 0, isolation: 'isolate' }, layer)).join('')}`;
}
