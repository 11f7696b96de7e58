import {
  type Frame,
  isField,
  isModal,
  isScroller,
  isText,
  middleOf,
  nameOf,
  type Point,
  type View,
} from '../view.ts';
import type { Layout } from './index.ts';
import type { PlacedView } from './places.ts';

const contains = ({ x, y, width, height }: Frame, point: Point) =>
  point.x >= x && point.x <= x + width && point.y >= y && point.y <= y + height;

const isButton = (view: View) =>
  view.props.onClick === true || isField(view) || view.name.endsWith('Switch');

const isGone = (view: View) =>
  view.props.display === 'none' ||
  view.props.activityState === 0 ||
  (isModal(view) && !view.props.visible);
/** Includes views under an overlay, since the app hides them from screen readers. */
const isHidden = ({ props }: View) =>
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants' ||
  props.opacity === 0;

const isPage = ({ name }: View) => name === 'RNSScreen';

function* visibleViews(views: View[]): Generator<View> {
  const topPage = views.findLast((view) => isPage(view) && !isGone(view));
  for (const view of views) {
    if (isGone(view) || isHidden(view) || (isPage(view) && view !== topPage)) continue;
    yield view;
    // Skips links inside a text, which are only as large as their words
    if (!isText(view)) yield* visibleViews(view.children);
  }
}

/** Returns the view that receives a touch. Like phones, it searches the views drawn last first. */
export function findTouchedView(
  views: View[],
  places: Map<number, PlacedView>,
  point: Point,
): View | undefined {
  const depthOf = ({ props }: View) => Number(props.zIndex ?? 0);
  for (const view of views.toReversed().sort((a, b) => depthOf(b) - depthOf(a))) {
    const { props, children, tag } = view;
    const box = places.get(tag)?.box;
    if (!box || props.pointerEvents === 'none' || isGone(view)) continue;
    const isInside = contains(box, point);
    if (!isInside && (isScroller(view) || props.overflow === 'hidden')) continue;
    const ignoresChildren = props.pointerEvents === 'box-only' || isText(view);
    const touchedChild = ignoresChildren ? undefined : findTouchedView(children, places, point);
    if (touchedChild) return touchedChild;
    if (isInside && props.pointerEvents !== 'box-none') return view;
  }
}

/** Tooltips may cover buttons, since they close at the first touch. */
const TOOLTIP_TEST_ID = 'tooltipPopoverContainer';

/** Returns where a view is not clipped by its ancestors. */
function visibleArea({ ancestors }: PlacedView, window: Frame): Frame {
  let { x: left, y: top, width, height } = window;
  let [right, bottom] = [left + width, top + height];
  const dialogIndex = ancestors.findLastIndex(({ view }) => isModal(view));
  for (const { view, box } of ancestors.slice(dialogIndex + 1)) {
    if (!isScroller(view) && view.props.overflow !== 'hidden') continue;
    [left, top] = [Math.max(left, box.x), Math.max(top, box.y)];
    [right, bottom] = [Math.min(right, box.x + box.width), Math.min(bottom, box.y + box.height)];
  }
  return { x: left, y: top, width: right - left, height: bottom - top };
}

/** How much of a button may be clipped on each side, in points: its shadow or a rounded edge. */
const TOLERANCE = 3;

/** Whether a button is partly clipped. One that is too high to fit is only checked horizontally. */
function isClipped(placedView: PlacedView, window: Frame): boolean {
  const { x, y, width, height } = visibleArea(placedView, window);
  const { box } = placedView;
  const exceeds = (from: number, size: number, start: number, length: number) =>
    from < start - TOLERANCE || from + size > start + length + TOLERANCE;
  return (
    exceeds(box.x, box.width, x, width) ||
    (box.height < height && exceeds(box.y, box.height, y, height))
  );
}

/** Returns why a view can't be touched; `undefined` if it can. */
function findObstacle(view: View, views: View[], places: Map<number, PlacedView>, window: Frame) {
  const placedView = places.get(view.tag);
  if (!placedView) return 'it has no position';
  const { box } = placedView;
  // A backdrop that closes a dialog is as large as the page, and the dialog covers its middle
  if (box.width * box.height > 0.8 * window.width * window.height) return;
  if (!contains(window, middleOf(box))) return 'it is outside of the window';
  const touchedView = findTouchedView(views, places, middleOf(box));
  if (!touchedView) return 'no view receives touches there';
  const touchedPath = [
    ...(places.get(touchedView.tag)?.ancestors ?? []).map((ancestor) => ancestor.view),
    touchedView,
  ];
  const isTooltip = [...touchedPath, ...touchedView.children].some(
    ({ props }) => props.testID === TOOLTIP_TEST_ID,
  );
  if (!touchedPath.includes(view) && !isTooltip) return `it is covered by ${nameOf(touchedView)}`;
  return isClipped(placedView, window) ? 'it is partly clipped' : undefined;
}

/** Returns a message for each button that can't be touched, even after scrolling. */
export function findUnreachableButtons(views: View[], layout: Layout, window: Frame): string[] {
  const faults: string[] = [];
  for (const view of visibleViews(views)) {
    if (!isButton(view) || !findObstacle(view, views, layout.places(), window)) continue;
    const obstacle = findObstacle(view, views, layout.placesScrolledTo(view), window);
    if (obstacle) faults.push(`${nameOf(view)} can't be touched: ${obstacle}`);
  }
  return faults;
}

/** Height that must stay visible when somebody types in a field, in points: at least one line. */
const MIN_FIELD_HEIGHT = 44;

/** Whether the keyboard of iOS covers a field, even after scrolling. */
export function isUnderKeyboard(field: View, layout: Layout, keyboardTop: number): boolean {
  const placedField = layout.placesScrolledTo(field).get(field.tag);
  if (!placedField) return false;
  const neededHeight = Math.min(MIN_FIELD_HEIGHT, placedField.box.height);
  const isAboveKeyboard = ({ box }: PlacedView) => box.y + neededHeight <= keyboardTop;
  const canScrollIntoView = (ancestor: PlacedView) =>
    ancestor.view.props.automaticallyAdjustKeyboardInsets === true && isAboveKeyboard(ancestor);
  return !isAboveKeyboard(placedField) && !placedField.ancestors.some(canScrollIntoView);
}
