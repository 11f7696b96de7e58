import Yoga, { type MeasureFunction, type Node } from 'yoga-layout';
import {
  type Frame,
  isField,
  isModal,
  isText,
  type Props,
  paddingsOf,
  SIDES,
  type Size,
  type View,
} from '../view.ts';
import { linesOf, type Run, runsOf } from './text.ts';

/** What the phone's bars and its notch take from each side. */
export type Insets = Record<'top' | 'right' | 'bottom' | 'left', number>;

export interface Window extends Size {
  isIOS: boolean;
  insets: Insets;
}

/** Pixels of a point. */
export const SCALE = 2;

// As React Native sets it up
const config = Yoga.Config.create();
config.setErrata(Yoga.ERRATA_ALL);
config.setPointScaleFactor(SCALE);

const EDGES: Record<string, number> = {
  '': Yoga.EDGE_ALL,
  Horizontal: Yoga.EDGE_HORIZONTAL,
  Vertical: Yoga.EDGE_VERTICAL,
  Left: Yoga.EDGE_LEFT,
  Top: Yoga.EDGE_TOP,
  Right: Yoga.EDGE_RIGHT,
  Bottom: Yoga.EDGE_BOTTOM,
  Start: Yoga.EDGE_START,
  End: Yoga.EDGE_END,
};
const GUTTERS: Record<string, number> = {
  gap: Yoga.GUTTER_ALL,
  rowGap: Yoga.GUTTER_ROW,
  columnGap: Yoga.GUTTER_COLUMN,
};
/** Whose values are words, and how Yoga's constants for them begin. */
const WORDS: Record<string, [setter: string, constants: string]> = {
  alignContent: ['setAlignContent', 'ALIGN'],
  alignItems: ['setAlignItems', 'ALIGN'],
  alignSelf: ['setAlignSelf', 'ALIGN'],
  display: ['setDisplay', 'DISPLAY'],
  flexDirection: ['setFlexDirection', 'FLEX_DIRECTION'],
  flexWrap: ['setFlexWrap', 'WRAP'],
  justifyContent: ['setJustifyContent', 'JUSTIFY'],
  overflow: ['setOverflow', 'OVERFLOW'],
  position: ['setPositionType', 'POSITION_TYPE'],
};
const SIZE = /^(flex(Grow|Shrink|Basis)?|(min|max)?([Ww]idth|[Hh]eight)|aspectRatio)$/;
const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

/** The call to a node that a property of a style stands for. */
function callFor(key: string, value: unknown): [setter: string, ...values: unknown[]] | undefined {
  if (key in GUTTERS) return ['setGap', GUTTERS[key], value];
  if (SIZE.test(key)) return [`set${capital(key)}`, value];
  if (key in WORDS) {
    const [setter, constants] = WORDS[key];
    const constant = `${constants}_${String(value).toUpperCase().replace('-', '_')}`;
    return constant in Yoga ? [setter, Yoga[constant as keyof typeof Yoga]] : undefined;
  }
  const [, box, side] = /^(margin|padding|border|inset)([A-Z]\w+?)??(?:Width)?$/.exec(key) ?? [];
  const edge = EDGES[box ? (side ?? '') : capital(key)];
  if (edge === undefined) return undefined;
  return [box && box !== 'inset' ? `set${capital(box)}` : 'setPosition', edge, value];
}

function applyStyle(node: Node, props: Props): void {
  for (const [key, value] of Object.entries(props)) {
    if (value == null || typeof value === 'boolean') continue;
    const [setter, ...values] = callFor(key, value) ?? [];
    if (setter)
      (node as unknown as Record<string, (...values: unknown[]) => void>)[setter](...values);
  }
}

/** A SafeAreaView leaves room for the bars beside its own padding. */
function clearBars(node: Node, { edges, ...props }: Props, insets: Insets): void {
  const modes = edges as Partial<Record<keyof Insets, 'off' | 'maximum' | 'additive'>> | undefined;
  for (const [at, own] of paddingsOf(props).entries()) {
    const side = SIDES[at].toLowerCase() as keyof Insets;
    const inset = insets[side];
    const paddings = { off: own, maximum: Math.max(own, inset), additive: own + inset };
    node.setPadding(EDGES[SIDES[at]], paddings[modes?.[side] ?? 'additive']);
  }
}

/** Letters take what they need; those that wrap fill the width. */
const measuring =
  (runs: Run[], { numberOfLines }: Props): MeasureFunction =>
  (width, widthMode, height, heightMode) => {
    const room = widthMode === Yoga.MEASURE_MODE_UNDEFINED ? Number.POSITIVE_INFINITY : width;
    const all = linesOf(runs, room);
    const lines = all.slice(0, Number(numberOfLines) || undefined);
    const wraps = all.length > linesOf(runs).length;
    const wide = wraps ? room : Math.max(...lines.map((line) => line.width));
    const high = lines.reduce((sum, line) => sum + line.height, 0);
    const sizeIn = (needed: number, given: number, mode: number) => {
      if (mode === Yoga.MEASURE_MODE_EXACTLY) return given;
      const size = Math.ceil(needed * SCALE - 0.001) / SCALE;
      return mode === Yoga.MEASURE_MODE_AT_MOST ? Math.min(given, size) : size;
    };
    return { width: sizeIn(wide, width, widthMode), height: sizeIn(high, height, heightMode) };
  };

const SWITCH = { ios: { width: 51, height: 31 }, android: { width: 47, height: 27 } };
/** Of a text field, unless the app gives some. */
const ANDROID_PADDING = { Horizontal: 4, Top: 10, Bottom: 11 };

/** A field's own text, or what stands in an empty one. */
export const fieldRuns = ({ props }: View): Run[] => [
  { text: String(props.text || props.placeholder || ' '), look: props },
];

function nodeOf(view: View, window: Window, insets: Insets, insetsOf: Map<number, Insets>): Node {
  const { name, props, children, tag } = view;
  const node = Yoga.Node.create(config);
  applyStyle(node, props);
  if (isText(view)) {
    node.setMeasureFunc(measuring(runsOf(view), props));
    return node;
  }
  if (isField(view)) {
    if (!window.isIOS && !Object.keys(props).some((key) => key.startsWith('padding')))
      for (const [side, size] of Object.entries(ANDROID_PADDING))
        node.setPadding(EDGES[side], size);
    node.setMeasureFunc(measuring(fieldRuns(view), { numberOfLines: props.multiline ? 0 : 1 }));
    return node;
  }
  if (name.endsWith('Switch')) {
    node.setMeasureFunc(() => SWITCH[window.isIOS ? 'ios' : 'android']);
    return node;
  }
  if (isModal(view)) {
    node.setPositionType(Yoga.POSITION_TYPE_ABSOLUTE);
    node.setWidth(window.width);
    node.setHeight(window.height);
  }
  if (name === 'RNCSafeAreaView') clearBars(node, props, insets);
  // Drawings have a space of their own.
  if (name.startsWith('RNSVG')) return node;
  const inside = insetsOf.get(tag) ?? insets;
  for (const [at, child] of children.entries())
    node.insertChild(nodeOf(child, window, inside, insetsOf), at);
  return node;
}

/**
 * Where each view lies in the one around it, by React Native's own layout engine. `insetsOf`: what
 * the bars take from each SafeAreaProvider.
 */
export function layOut(
  drawn: View[],
  window: Window,
  insetsOf: Map<number, Insets>,
): Map<number, Frame> {
  const frames = new Map<number, Frame>();
  function read({ tag, children }: View, node: Node): void {
    const { left: x, top: y, width, height } = node.getComputedLayout();
    frames.set(tag, { x, y, width, height });
    for (let at = 0; at < node.getChildCount(); at += 1) read(children[at], node.getChild(at));
  }
  for (const view of drawn) {
    const root = Yoga.Node.create(config);
    root.insertChild(nodeOf(view, window, window.insets, insetsOf), 0);
    root.calculateLayout(window.width, window.height, Yoga.DIRECTION_LTR);
    read(view, root.getChild(0));
    root.freeRecursive();
  }
  return frames;
}
