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

/** Plays the menu in which a phone's switch control or screen reader lists an element's actions. */
const menuKey =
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

/** What react-native-web does not read of a touchable's props, in words that it does. */
export function forBrowser<P extends TouchProps>({ hitSlop: slop, ...props }: P) {
  const { accessible, accessibilityRole, accessibilityState, focusable, tabIndex } = props;
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number'
    ? { top: slop, right: slop, bottom: slop, left: slop }
    : (slop ?? {});
  const isOut = accessible === false || focusable === false;
  return {
    ...props,
    ...(props.accessibilityActions?.length && { onKeyDown: menuKey(props) }),
    ...(slop && { dataSet: { hitSlop: [top, right, bottom, left].join() } }),
    ...(isOut && { focusable: false, tabIndex: tabIndex ?? (-1 as const) }),
    // Browsers know no chosen buttons, only pressed ones
    ...(accessibilityRole === 'button' && { 'aria-pressed': accessibilityState?.selected }),
  };
}

/** The element whose surroundings were touched, the nearest if there are several. */
function besideTouch(within: Element, x: number, y: number): HTMLElement | undefined {
  const near = [...within.querySelectorAll<HTMLElement>('[data-hit-slop]')].flatMap((element) => {
    const [top = 0, right = 0, bottom = 0, left = 0] =
      element.dataset.hitSlop?.split(',').map(Number) ?? [];
    const box = element.getBoundingClientRect();
    const dx = Math.max(box.left - x, x - box.right, 0);
    const dy = Math.max(box.top - y, y - box.bottom, 0);
    const isHit = dx <= (x < box.left ? left : right) && dy <= (y < box.top ? top : bottom);
    const isTouchable = getComputedStyle(element).pointerEvents !== 'none';
    return isHit && isTouchable && box.width > 0 ? [{ element, distance: Math.hypot(dx, dy) }] : [];
  });
  return near.sort((a, b) => a.distance - b.distance)[0]?.element;
}

/** Where the finger came down; nothing for a mouse. */
let touched: Element | undefined;

const buttonAround = (element: Element) => element.closest('[role],[tabindex],button,a,input');

/**
 * A browser clicks whatever lies under a finger that leaves. On a phone it presses only what it has
 * come down on, so what a long press has opened stays untouched.
 */
function dropForeign(event: MouseEvent) {
  const { detail, isTrusted, target } = event;
  // A key presses what has the focus, wherever the last touch was
  if (!touched || !isTrusted || detail === 0 || !(target instanceof Element)) return;
  const button = buttonAround(target);
  if (!button || button.contains(touched)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** When the finger was there, as React Native names it. */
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
    touched = pointerType === 'touch' && target instanceof Element ? target : undefined;
  },
  true,
);
for (const type of ['mousedown', 'click'] as const)
  globalThis.document?.addEventListener(type, dropForeign, true);

globalThis.document?.addEventListener(
  'click',
  (event) => {
    const { target, detail, clientX, clientY } = event;
    // Clicks by key have no place, and those by script know their element
    if (!event.isTrusted || detail === 0 || !(target instanceof Element)) return;
    const element = besideTouch(target, clientX, clientY);
    if (!element) return;
    event.stopPropagation();
    element.focus({ preventScroll: true });
    element.click();
  },
  true,
);

const touchable =
  <P extends TouchProps>(Web: ComponentType<P>) =>
  (props: P) => <Web {...(forBrowser(props) as unknown as P)} />;

export const TouchableHighlight = touchable(WebHighlight as ComponentType<TouchProps>);
export const TouchableOpacity = touchable(WebOpacity as ComponentType<TouchProps>);
