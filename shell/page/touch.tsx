import type { ComponentType, KeyboardEvent } from 'react';
import type { AccessibilityActionEvent, PressableProps } from 'react-native';
import {
  TouchableHighlight as WebHighlight,
  TouchableOpacity as WebOpacity,
} from 'react-native-web';
import { Alert } from './alert.ts';

type ActionProps = Pick<PressableProps, 'accessibilityActions' | 'onAccessibilityAction'>;
type TouchProps = ActionProps &
  Pick<
    PressableProps,
    'accessible' | 'accessibilityRole' | 'accessibilityState' | 'focusable' | 'hitSlop' | 'tabIndex'
  >;

/**
 * Creates a key handler: the context menu key lists an element's actions, as a phone's screen reader does.
 */
const openActionsByKey =
  ({ accessibilityActions = [], onAccessibilityAction }: ActionProps) =>
  (event: KeyboardEvent) => {
    if (event.key !== 'ContextMenu') return;
    event.preventDefault();
    const buttons = accessibilityActions.map(({ name, label }) => ({
      text: label,
      onPress: () =>
        onAccessibilityAction?.({ nativeEvent: { actionName: name } } as AccessibilityActionEvent),
    }));
    Alert.alert('Actions', '', buttons, { cancelable: true });
  };

/** Adds web props for those props of a touchable that react-native-web ignores. */
export function toWebProps<P extends TouchProps>({ hitSlop, ...props }: P) {
  const { accessible, accessibilityRole, accessibilityState, focusable, tabIndex } = props;
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof hitSlop === 'number'
    ? { top: hitSlop, right: hitSlop, bottom: hitSlop, left: hitSlop }
    : (hitSlop ?? {});
  const isUnfocusable = accessible === false || focusable === false;
  return {
    ...props,
    ...(props.accessibilityActions?.length && { onKeyDown: openActionsByKey(props) }),
    ...(hitSlop && { dataSet: { hitSlop: [top, right, bottom, left].join() } }),
    ...(isUnfocusable && { focusable: false, tabIndex: tabIndex ?? (-1 as const) }),
    // In browsers, a button can't be "selected", only "pressed"
    ...(accessibilityRole === 'button' && { 'aria-pressed': accessibilityState?.selected }),
  };
}

/** Returns the nearest element whose `hitSlop` covers the point. */
function findByHitSlop(target: Element, x: number, y: number): HTMLElement | undefined {
  const hits = [...target.querySelectorAll<HTMLElement>('[data-hit-slop]')].flatMap((element) => {
    const [top = 0, right = 0, bottom = 0, left = 0] =
      element.dataset.hitSlop?.split(',').map(Number) ?? [];
    const box = element.getBoundingClientRect();
    const dx = Math.max(box.left - x, x - box.right, 0);
    const dy = Math.max(box.top - y, y - box.bottom, 0);
    const isHit = dx <= (x < box.left ? left : right) && dy <= (y < box.top ? top : bottom);
    const isTouchable = getComputedStyle(element).pointerEvents !== 'none';
    return isHit && isTouchable && box.width > 0 ? [{ element, distance: Math.hypot(dx, dy) }] : [];
  });
  return hits.sort((a, b) => a.distance - b.distance)[0]?.element;
}

/** The element where the last touch began; `undefined` after a mouse press. */
let touchedElement: Element | undefined;

const closestButton = (element: Element) => element.closest('[role],[tabindex],button,a,input');

/**
 * Ignores a click on a button where the touch didn't begin. Browsers click whatever is under the finger when
 * it is lifted, so a long press could also press a button of the menu that it has just opened.
 */
function ignoreForeignClick(event: MouseEvent) {
  const { detail, isTrusted, target } = event;
  // A click by keyboard (`detail` is 0) presses the focused element, wherever the last touch was
  if (!touchedElement || !isTrusted || detail === 0 || !(target instanceof Element)) return;
  const button = closestButton(target);
  if (!button || button.contains(touchedElement)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** React Native's touch events have a `timestamp`, while browsers call it `timeStamp`. */
Object.defineProperty(globalThis.Event.prototype, 'timestamp', {
  configurable: true,
  get(this: Event) {
    return this.timeStamp;
  },
});

// There is no document where tests run in Node
globalThis.document?.addEventListener(
  'pointerdown',
  ({ pointerType, target }) => {
    touchedElement = pointerType === 'touch' && target instanceof Element ? target : undefined;
  },
  true,
);
for (const type of ['mousedown', 'click'] as const)
  globalThis.document?.addEventListener(type, ignoreForeignClick, true);

globalThis.document?.addEventListener(
  'click',
  (event) => {
    const { target, detail, clientX, clientY } = event;
    // Clicks by keyboard have no position, and clicks by script already have the right element
    if (!event.isTrusted || detail === 0 || !(target instanceof Element)) return;
    const element = findByHitSlop(target, clientX, clientY);
    if (!element) return;
    event.stopPropagation();
    element.focus({ preventScroll: true });
    element.click();
  },
  true,
);

const withWebProps =
  <P extends TouchProps>(WebTouchable: ComponentType<P>) =>
  (props: P) => <WebTouchable {...(toWebProps(props) as unknown as P)} />;

export const TouchableHighlight = withWebProps(WebHighlight as ComponentType<TouchProps>);
export const TouchableOpacity = withWebProps(WebOpacity as ComponentType<TouchProps>);
