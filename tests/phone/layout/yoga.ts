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

/** Points that the system bars and the notch cover on each side. */
export type Insets = Record<'top' | 'right' | 'bottom' | 'left', number>;

export interface Window extends Size {
  isIOS: boolean;
  insets: Insets;
}

/** Pixels per point. */
export const SCALE = 2;

// The same configuration as in React Native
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
/** Style properties with keyword values: Yoga's setter, and the prefix of its constants. */
const KEYWORDS: Record<string, [setter: string, constants: string]> = {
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
const SIZE_PROPERTY = /^(flex(Grow|Shrink|Basis)?|(min|max)?([Ww]idth|[Hh]eight)|aspectRatio)$/;
const capitalise = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

function setterFor(
  key: string,
  value: unknown,
): [setter: string, ...values: unknown[]] | undefined {
  if (key in GUTTERS) return ['setGap', GUTTERS[key], value];
  if (SIZE_PROPERTY.test(key)) return [`set${capitalise(key)}`, value];
  if (key in KEYWORDS) {
    const [setter, constants] = KEYWORDS[key];
    const constant = `${constants}_${String(value).toUpperCase().replace('-', '_')}`;
    return constant in Yoga ? [setter, Yoga[constant as keyof typeof Yoga]] : undefined;
  }
  const [, box, side] = /^(margin|padding|border|inset)([A-Z]\w+?)??(?:Width)?$/.exec(key) ?? [];
  const edge = EDGES[box ? (side ?? '') : capitalise(key)];
  if (edge === undefined) return undefined;
  return [box && box !== 'inset' ? `set${capitalise(box)}` : 'setPosition', edge, value];
}

function applyStyle(node: Node, props: Props): void {
  for (const [key, value] of Object.entries(props)) {
    if (value == null || typeof value === 'boolean') continue;
    const [setter, ...values] = setterFor(key, value) ?? [];
    if (setter)
      (node as unknown as Record<string, (...values: unknown[]) => void>)[setter](...values);
  }
}

/** Combines a SafeAreaView's padding with the insets, by the mode of each edge. */
function addInsets(node: Node, { edges, ...props }: Props, insets: Insets): void {
  const modes = edges as Partial<Record<keyof Insets, 'off' | 'maximum' | 'additive'>> | undefined;
  for (const [index, padding] of paddingsOf(props).entries()) {
    const side = SIDES[index].toLowerCase() as keyof Insets;
    const inset = insets[side];
    const paddings = { off: padding, maximum: Math.max(padding, inset), additive: padding + inset };
    node.setPadding(EDGES[SIDES[index]], paddings[modes?.[side] ?? 'additive']);
  }
}

/** A text is as wide as its longest line, or takes the whole width if it wraps. */
const createMeasureFunction =
  (runs: Run[], { numberOfLines }: Props): MeasureFunction =>
  (width, widthMode, height, heightMode) => {
    const maxWidth = widthMode === Yoga.MEASURE_MODE_UNDEFINED ? Number.POSITIVE_INFINITY : width;
    const allLines = linesOf(runs, maxWidth);
    const lines = allLines.slice(0, Number(numberOfLines) || undefined);
    const wraps = allLines.length > linesOf(runs).length;
    const textWidth = wraps ? maxWidth : Math.max(...lines.map((line) => line.width));
    const textHeight = lines.reduce((sum, line) => sum + line.height, 0);
    const limitSize = (needed: number, given: number, mode: number) => {
      if (mode === Yoga.MEASURE_MODE_EXACTLY) return given;
      const size = Math.ceil(needed * SCALE - 0.001) / SCALE;
      return mode === Yoga.MEASURE_MODE_AT_MOST ? Math.min(given, size) : size;
    };
    return {
      width: limitSize(textWidth, width, widthMode),
      height: limitSize(textHeight, height, heightMode),
    };
  };

const SWITCH_SIZE = { ios: { width: 51, height: 31 }, android: { width: 47, height: 27 } };
/** Android's default padding of a text field. */
const ANDROID_PADDING = { Horizontal: 4, Top: 10, Bottom: 11 };

/** Returns the text of a field, or its placeholder if it is empty. */
export const fieldRuns = ({ props }: View): Run[] => [
  { text: String(props.text || props.placeholder || ' '), style: props },
];

function createNode(
  view: View,
  window: Window,
  insets: Insets,
  insetsByTag: Map<number, Insets>,
): Node {
  const { name, props, children, tag } = view;
  const node = Yoga.Node.create(config);
  applyStyle(node, props);
  if (isText(view)) {
    node.setMeasureFunc(createMeasureFunction(runsOf(view), props));
    return node;
  }
  if (isField(view)) {
    if (!window.isIOS && !Object.keys(props).some((key) => key.startsWith('padding')))
      for (const [side, size] of Object.entries(ANDROID_PADDING))
        node.setPadding(EDGES[side], size);
    node.setMeasureFunc(
      createMeasureFunction(fieldRuns(view), { numberOfLines: props.multiline ? 0 : 1 }),
    );
    return node;
  }
  if (name.endsWith('Switch')) {
    node.setMeasureFunc(() => SWITCH_SIZE[window.isIOS ? 'ios' : 'android']);
    return node;
  }
  if (isModal(view)) {
    node.setPositionType(Yoga.POSITION_TYPE_ABSOLUTE);
    node.setWidth(window.width);
    node.setHeight(window.height);
  }
  if (name === 'RNCSafeAreaView') addInsets(node, props, insets);
  // The shapes of an SVG have no layout
  if (name.startsWith('RNSVG')) return node;
  const childInsets = insetsByTag.get(tag) ?? insets;
  for (const [index, child] of children.entries())
    node.insertChild(createNode(child, window, childInsets, insetsByTag), index);
  return node;
}

/**
 * Calculates the frame of each view relative to its parent with Yoga, React Native's layout engine.
 * `insetsByTag`: the insets within each SafeAreaProvider.
 */
export function layOut(
  rootViews: View[],
  window: Window,
  insetsByTag: Map<number, Insets>,
): Map<number, Frame> {
  const frames = new Map<number, Frame>();
  function readFrames({ tag, children }: View, node: Node): void {
    const { left: x, top: y, width, height } = node.getComputedLayout();
    frames.set(tag, { x, y, width, height });
    for (let index = 0; index < node.getChildCount(); index += 1)
      readFrames(children[index], node.getChild(index));
  }
  for (const view of rootViews) {
    const root = Yoga.Node.create(config);
    root.insertChild(createNode(view, window, window.insets, insetsByTag), 0);
    root.calculateLayout(window.width, window.height, Yoga.DIRECTION_LTR);
    readFrames(view, root.getChild(0));
    root.freeRecursive();
  }
  return frames;
}
