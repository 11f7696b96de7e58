import {
  type Frame,
  isField,
  isModal,
  isScroller,
  isText,
  middleOf,
  nameOf,
  type Place,
  type View,
} from '../view.ts';
import type { Layout } from './index.ts';
import type { Placed } from './places.ts';

const contains = ({ x, y, width, height }: Frame, at: Place) =>
  at.x >= x && at.x <= x + width && at.y >= y && at.y <= y + height;

const isButton = (view: View) =>
  view.props.onClick === true || isField(view) || view.name.endsWith('Switch');

const isGone = (view: View) =>
  view.props.display === 'none' ||
  view.props.activityState === 0 ||
  (isModal(view) && !view.props.visible);
/** Whatever covers a part of a page hides it from screen readers too. */
const isHidden = ({ props }: View) =>
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants' ||
  props.opacity === 0;

const isPage = ({ name }: View) => name === 'RNSScreen';

function* seenIn(views: View[]): Generator<View> {
  const top = views.findLast((view) => isPage(view) && !isGone(view));
  for (const view of views) {
    if (isGone(view) || isHidden(view) || (isPage(view) && view !== top)) continue;
    yield view;
    // A link in a text is as long as its words.
    if (!isText(view)) yield* seenIn(view.children);
  }
}

/** The view that takes a touch, as phones look for it: from what is drawn last. */
export function touchedIn(views: View[], places: Map<number, Placed>, at: Place): View | undefined {
  const depthOf = ({ props }: View) => Number(props.zIndex ?? 0);
  for (const view of views.toReversed().sort((a, b) => depthOf(b) - depthOf(a))) {
    const { props, children, tag } = view;
    const box = places.get(tag)?.box;
    if (!box || props.pointerEvents === 'none' || isGone(view)) continue;
    const isInside = contains(box, at);
    if (!isInside && (isScroller(view) || props.overflow === 'hidden')) continue;
    const isWhole = props.pointerEvents === 'box-only' || isText(view);
    const inner = isWhole ? undefined : touchedIn(children, places, at);
    if (inner) return inner;
    if (isInside && props.pointerEvents !== 'box-none') return view;
  }
}

/** It goes at the first touch. */
const HINT = 'tooltipPopoverContainer';

/** What of the window shows the inside of a view's lists and frames. */
function openingFor({ around }: Placed, window: Frame): Frame {
  let { x: left, y: top, width, height } = window;
  let [right, bottom] = [left + width, top + height];
  const dialog = around.findLastIndex(({ view }) => isModal(view));
  for (const { view, box } of around.slice(dialog + 1)) {
    if (!isScroller(view) && view.props.overflow !== 'hidden') continue;
    [left, top] = [Math.max(left, box.x), Math.max(top, box.y)];
    [right, bottom] = [Math.min(right, box.x + box.width), Math.min(bottom, box.y + box.height)];
  }
  return { x: left, y: top, width: right - left, height: bottom - top };
}

/** In points: a shadow or a rounded edge. */
const TRIFLE = 3;

/** Whether a part of a button is cut off. Who scrolls sees all of what is higher than the page. */
function isCut(placed: Placed, window: Frame): boolean {
  const { x, y, width, height } = openingFor(placed, window);
  const { box } = placed;
  const sticksOut = (from: number, size: number, start: number, room: number) =>
    from < start - TRIFLE || from + size > start + room + TRIFLE;
  return (
    sticksOut(box.x, box.width, x, width) ||
    (box.height < height && sticksOut(box.y, box.height, y, height))
  );
}

/** Why no finger reaches a view, if so. */
function obstacle(view: View, shown: View[], places: Map<number, Placed>, window: Frame) {
  const placed = places.get(view.tag);
  if (!placed) return 'nowhere';
  const { box } = placed;
  // What closes a dialog is as large as the page, and lies around it.
  if (box.width * box.height > 0.8 * window.width * window.height) return;
  if (!contains(window, middleOf(box))) return 'outside of the window';
  const touched = touchedIn(shown, places, middleOf(box));
  if (!touched) return 'where no touch arrives';
  const line = [...(places.get(touched.tag)?.around ?? []).map((one) => one.view), touched];
  const isHint = [...line, ...touched.children].some(({ props }) => props.testID === HINT);
  if (!line.includes(view) && !isHint) return `under ${nameOf(touched)}`;
  return isCut(placed, window) ? 'partly outside' : undefined;
}

/** The buttons that no finger reaches, also after scrolling. `shown`: the dialog on top, or all that is drawn. */
export function unreachableIn(shown: View[], layout: Layout, window: Frame): string[] {
  const faults: string[] = [];
  for (const view of seenIn(shown)) {
    if (!isButton(view) || !obstacle(view, shown, layout.places(), window)) continue;
    const found = obstacle(view, shown, layout.placesAt(view), window);
    if (found) faults.push(`${nameOf(view)} lies ${found}`);
  }
  return faults;
}

/** In points. Of a long text a person sees at least the line that is typed. */
const LINE = 44;

/** Whether an iPhone's keyboard lies over a field, also after scrolling. `top`: where it begins. */
export function isUnderKeyboard(field: View, layout: Layout, top: number): boolean {
  const placed = layout.placesAt(field).get(field.tag);
  if (!placed) return false;
  const line = Math.min(LINE, placed.box.height);
  const hasRoom = ({ box }: Placed) => box.y + line <= top;
  const scrollsOn = (one: Placed) =>
    one.view.props.automaticallyAdjustKeyboardInsets === true && hasRoom(one);
  return !hasRoom(placed) && !placed.around.some(scrollsOn);
}
