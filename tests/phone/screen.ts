import { findTouchedView, findUnreachableButtons, isUnderKeyboard } from './layout/faults.ts';
import { createLayout } from './layout/index.ts';
import { paint } from './layout/paint.ts';
import { KEYBOARD_HEIGHT, keyboardEvents } from './reactNative.ts';
import {
  EMPTY_FRAME,
  isModal,
  isText,
  middleOf,
  nameOf,
  type Point,
  type Props,
  type Size,
  textOf,
  type View,
} from './view.ts';

interface Ancestors {
  text?: View;
  modal?: View;
  button?: View;
  isCovered?: boolean;
}

interface ScreenOptions {
  isIOS: boolean;
  /** The size of the app's window. The object is updated when the window rotates. */
  size: Size;
  reportFault: (fault: string) => void;
  emit: (event: string, payload: object) => void;
}

type Listener = (instanceHandle: unknown, event: string, payload: object) => void;
type Priority = keyof typeof PRIORITIES;

const PRIORITIES = {
  unstable_DefaultEventPriority: 0,
  unstable_DiscreteEventPriority: 1,
  unstable_ContinuousEventPriority: 2,
  unstable_IdleEventPriority: 3,
};
/** How long iOS takes to dismiss a Modal. */
const DISMISSAL_MS = 500;

/** How long an animation without `loop` plays. */
const ANIMATION_MS = 3000;

/** Delays layout events, so that several renders cause only one. */
const LAYOUT_DELAY_MS = 30;

/** Finds a view by its `testID`, label or text, unless it is hidden or ignores touches. */
function findView(view: View, target: string): View | undefined {
  const { testID, accessibilityLabel, pointerEvents, display, activityState } = view.props;
  if (pointerEvents === 'none' || display === 'none' || activityState === 0) return;
  // The view drawn last is on top
  for (const child of view.children.toReversed()) {
    const found = findView(child, target);
    if (found) return found;
  }
  const isWanted = [testID, accessibilityLabel, textOf(view)].includes(target);
  return isWanted && view.name !== 'RCTRawText' ? view : undefined;
}

/** The native side of React Native's renderer. It calculates the layout, but draws nothing. */
export function createScreen({ isIOS, size, reportFault, emit }: ScreenOptions) {
  let rootViews: View[] = [];
  let modals: View[] = [];
  let listener: Listener = () => {};
  let priority: Priority = 'unstable_DefaultEventPriority';
  const layout = createLayout(size, isIOS);
  /** The frame and insets that were last sent to each view, by its tag. */
  const sentFrames = new Map<number, string>();
  let isScheduled = false;
  /** The text field for which the keyboard is open. */
  let focusedField: View | undefined;
  /** The Modals that iOS presents, by their tags. */
  const presentedModals = new Map<number, 'open' | 'leaving'>();
  /** Modals on hidden pages, which iOS does not present. */
  const coveredModals = new Set<View>();

  function send({ tag, instanceHandle }: View, event: string, payload: object = {}): void {
    priority = 'unstable_DiscreteEventPriority';
    listener(instanceHandle, event, { target: tag, ...payload });
    priority = 'unstable_DefaultEventPriority';
  }

  /** Sends layout events to views with a changed frame or insets. */
  function sendFrames(): void {
    for (const { view } of layout.places().values()) {
      const frame = layout.frameOf(view);
      const insets = layout.insetsOf(view);
      const newState = JSON.stringify([frame, insets]);
      const isNew = !sentFrames.has(view.tag);
      if (sentFrames.get(view.tag) === newState) continue;
      sentFrames.set(view.tag, newState);
      if (view.props.onLayout) send(view, 'topLayout', { layout: frame });
      if (insets) send(view, 'topInsetsChange', { insets, frame });
      if (isNew && view.name === 'RCTImageView') send(view, 'topLoad', { source: size });
    }
  }

  /** Collects the Modals in a view, and reports mistakes that a browser would tolerate. */
  function checkTree(view: View, { text, modal, button, isCovered }: Ancestors): void {
    const { name, props, children } = view;
    if (name === 'RCTRawText' && !text) reportFault(`text outside of a Text: ${nameOf(view)}`);
    if (isModal(view)) {
      if (modal) reportFault(`a Modal inside another Modal: ${nameOf(view)}`);
      else modals.push(view);
      if (isCovered) coveredModals.add(view);
      if (!props.supportedOrientations)
        reportFault(`a Modal without supportedOrientations can't rotate: ${nameOf(view)}`);
    }
    const isButton = props.accessible === true && !isText(view);
    if (isIOS && isButton && button)
      reportFault(`VoiceOver can't reach ${nameOf(view)} inside ${nameOf(button)}`);
    if (name === 'RCTImageView' && !isIOS && Array.isArray(props.source))
      if (props.source.length > 1 && props.source.some((source) => !source.width))
        reportFault(`image sources without a width crash the app: ${nameOf(view)}`);
    const ancestors = {
      isCovered: isCovered || props.activityState === 0 || props.display === 'none',
      text: isText(view) ? view : undefined,
      modal: isModal(view) ? view : modal,
      button: isButton ? view : button,
    };
    for (const child of children) checkTree(child, ancestors);
  }

  /** Presents Modals as iOS does: one at a time, with an event after each dismissal. */
  function presentModals(): void {
    const visibleModals = modals.filter(({ props }) => props.visible);
    for (const [tag, state] of presentedModals) {
      if (state === 'leaving' || visibleModals.some((modal) => modal.tag === tag)) continue;
      presentedModals.set(tag, 'leaving');
      setTimeout(() => {
        presentedModals.delete(tag);
        const dismissedModal = modals.find((modal) => modal.tag === tag);
        if (dismissedModal) send(dismissedModal, 'topDismiss');
      }, DISMISSAL_MS);
    }
    for (const modal of visibleModals) {
      if (presentedModals.get(modal.tag) === 'open' || coveredModals.has(modal)) continue;
      if (presentedModals.size)
        reportFault(`a Modal can't open while another one is shown: ${nameOf(modal)}`);
      presentedModals.set(modal.tag, 'open');
    }
  }

  const cloneView = (view: View, children: View[], props?: Props) => ({
    ...view,
    children,
    props: { ...view.props, ...props },
  });
  const boxOf = ({ tag }: View) => layout.places().get(tag)?.box ?? EMPTY_FRAME;
  function measure(view: View, callback: (...frame: number[]) => void): void {
    const { x, y, width, height } = boxOf(view);
    const frame = layout.frameOf(view);
    callback(frame?.x ?? 0, frame?.y ?? 0, width, height, x, y);
  }
  function measureInWindow(view: View, callback: (...frame: number[]) => void): void {
    const { x, y, width, height } = boxOf(view);
    callback(x, y, width, height);
  }
  function scroll(view: View, x: number, y: number, isAnimated: boolean): void {
    const event = layout.scroll(view, x, y);
    send(view, 'topScroll', event);
    if (isIOS && isAnimated) send(view, 'topMomentumScrollEnd', event);
  }

  /** Returns the topmost Modal, or all views if no Modal is open. */
  function viewsOnTop(): View[] {
    const openModal = modals.findLast(({ props }) => props.visible);
    return openModal ? [openModal] : rootViews;
  }

  return {
    allText: () => rootViews.map(textOf).join(),
    textOf,
    find(target: string): View | undefined {
      for (const view of viewsOnTop().toReversed()) {
        const found = findView(view, target);
        if (found) return found;
      }
    },
    send,
    /** Returns `undefined` if the view is unmounted. */
    middleOf({ tag }: View): Point | undefined {
      const placedView = layout.places().get(tag);
      return placedView && middleOf(placedView.box);
    },
    /** Sends a touch event of a single finger, `offsetX` points beside the middle of the view. */
    touch(view: View, event: 'topTouchStart' | 'topTouchMove' | 'topTouchEnd', offsetX = 0): void {
      const middle = middleOf(boxOf(view));
      const [x, y] = [middle.x + offsetX, middle.y];
      const position = { pageX: x, pageY: y, locationX: x, locationY: y, screenX: x, screenY: y };
      const timestamp = performance.now();
      const touch = { ...position, identifier: 0, target: view.tag, timestamp, force: 0 };
      const touches = event === 'topTouchEnd' ? [] : [touch];
      send(view, event, { ...touch, changedTouches: [touch], touches, targetTouches: touches });
    },
    /** Sends Android's back key to the topmost Modal. Returns false if there is none. */
    closeModal(): boolean {
      const openModal = modals.at(-1);
      if (openModal) send(openModal, 'topRequestClose');
      return Boolean(openModal);
    },
    /** Call after the size of the window has changed. */
    updateLayout(): void {
      layout.setViews(rootViews);
      sendFrames();
    },
    /** Reports untouchable buttons, Modals that can't open, and a field under the keyboard. */
    checkReachability(): void {
      for (const modal of coveredModals)
        if (modal.props.visible && !presentedModals.has(modal.tag))
          reportFault(`a Modal can't open on a hidden page: ${nameOf(modal)}`);
      const window = { x: 0, y: 0, ...size };
      for (const fault of findUnreachableButtons(viewsOnTop(), layout, window)) reportFault(fault);
      if (
        isIOS &&
        focusedField &&
        isUnderKeyboard(focusedField, layout, size.height - KEYBOARD_HEIGHT)
      )
        reportFault(`the keyboard covers ${nameOf(focusedField)}`);
    },
    paint: () => paint(rootViews, layout, size),
    /** The native module `NativeDOMCxx`, which measures views. */
    dom: {
      measure,
      measureInWindow,
      measureLayout(
        view: View,
        from: View,
        _failed: () => void,
        callback: (...frame: number[]) => void,
      ) {
        const [viewBox, fromBox] = [boxOf(view), boxOf(from)];
        callback(viewBox.x - fromBox.x, viewBox.y - fromBox.y, viewBox.width, viewBox.height);
      },
      getBoundingClientRect(view: View) {
        const { x, y, width, height } = boxOf(view);
        return [x, y, width, height];
      },
    },
    /** The functions that React Native's renderer calls. */
    manager: {
      ...PRIORITIES,
      measure,
      measureInWindow,
      findNodeAtPoint(
        _in: View,
        x: number,
        y: number,
        callback: (instanceHandle: unknown) => void,
      ) {
        callback(
          findTouchedView(rootViews, layout.placesForHitTest(), { x, y })?.instanceHandle ?? null,
        );
      },
      setNativeProps(view: View, props: Props) {
        Object.assign(view.props, props);
        layout.setViews(rootViews);
      },
      unstable_getCurrentEventPriority: () => PRIORITIES[priority],
      registerEventHandler(handler: Listener) {
        listener = handler;
      },
      createNode: (
        tag: number,
        name: string,
        _root: number,
        props: Props | null,
        instanceHandle: unknown,
      ): View => ({ tag, name, props: props ?? {}, children: [], instanceHandle }),
      cloneNodeWithNewProps: (view: View, props: Props) => cloneView(view, view.children, props),
      cloneNodeWithNewChildren: (view: View, children: View[] = []) => cloneView(view, children),
      cloneNodeWithNewChildrenAndProps: (
        view: View,
        ...[first, second]: [View[], Props] | [Props]
      ) =>
        second ? cloneView(view, first as View[], second) : cloneView(view, [], first as Props),
      appendChild(view: View, child: View) {
        view.children.push(child);
        return view;
      },
      createChildSet: (): View[] => [],
      appendChildToSet: (views: View[], view: View) => views.push(view),
      completeRoot(_root: number, views: View[]) {
        rootViews = views;
        modals = [];
        coveredModals.clear();
        for (const view of views) checkTree(view, {});
        if (isIOS) presentModals();
        layout.setViews(views);
        if (isScheduled) return;
        isScheduled = true;
        setTimeout(() => {
          isScheduled = false;
          sendFrames();
        }, LAYOUT_DELAY_MS);
      },
      dispatchCommand(view: View, command: string, values: unknown[] = []) {
        const [x, y, isAnimated] =
          command === 'scrollToEnd' ? [Infinity, Infinity, values[0]] : values;
        if (command === 'play' && !view.props.loop)
          setTimeout(() => send(view, 'topAnimationFinish', { isCancelled: false }), ANIMATION_MS);
        if (command.startsWith('scrollTo'))
          setTimeout(() => scroll(view, Number(x), Number(y), Boolean(isAnimated)));
        if (command !== 'focus' && command !== 'blur') return;
        focusedField = command === 'focus' ? view : undefined;
        setTimeout(() => {
          send(view, command === 'focus' ? 'topFocus' : 'topBlur');
          const events = keyboardEvents(command === 'focus', size, isIOS);
          for (const [name, event] of Object.entries(events)) emit(name, event);
        });
      },
    },
  };
}
