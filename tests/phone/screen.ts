import { isUnderKeyboard, touchedIn, unreachableIn } from './layout/faults.ts';
import { createLayout } from './layout/index.ts';
import { paint } from './layout/paint.ts';
import { KEYBOARD, keyboardEvents } from './reactNative.ts';
import {
  isModal,
  isText,
  middleOf,
  NOWHERE,
  nameOf,
  type Place,
  type Props,
  type Size,
  textOf,
  type View,
} from './view.ts';

interface Around {
  text?: View;
  modal?: View;
  button?: View;
  isCovered?: boolean;
}

interface Surroundings {
  isIOS: boolean;
  /** Of the app's window, which may turn. */
  size: Size;
  tell: (fault: string) => void;
  emit: (event: string, payload: object) => void;
}

type Listener = (handle: unknown, event: string, payload: object) => void;
type Priority = keyof typeof PRIORITIES;

const PRIORITIES = {
  unstable_DefaultEventPriority: 0,
  unstable_DiscreteEventPriority: 1,
  unstable_ContinuousEventPriority: 2,
  unstable_IdleEventPriority: 3,
};
/** So long an iPhone needs to take a Modal away, in ms. */
const DISMISSAL = 500;

/** So long an animation plays that does not begin again, in ms. */
const ANIMATION = 3000;

/** What moves step by step is not measured at each, in ms. */
const FRAME = 30;

/** What a person looks for by its name or its text, where a finger can reach it. */
function findIn(view: View, wanted: string): View | undefined {
  const { testID, accessibilityLabel, pointerEvents, display, activityState } = view.props;
  if (pointerEvents === 'none' || display === 'none' || activityState === 0) return;
  // What is drawn last lies on top.
  for (const child of view.children.toReversed()) {
    const found = findIn(child, wanted);
    if (found) return found;
  }
  const isWanted = [testID, accessibilityLabel, textOf(view)].includes(wanted);
  return isWanted && view.name !== 'RCTRawText' ? view : undefined;
}

/** The native half of React Native's renderer. It lays everything out, but nothing is drawn. */
export function createScreen({ isIOS, size, tell, emit }: Surroundings) {
  let drawn: View[] = [];
  let modals: View[] = [];
  let listener: Listener = () => {};
  let priority: Priority = 'unstable_DefaultEventPriority';
  const layout = createLayout(size, isIOS);
  /** Of each view, the frame that it was told last. */
  const told = new Map<number, string>();
  let isWaiting = false;
  /** The field that the keyboard is there for. */
  let typedIn: View | undefined;
  /** The Modals on an iPhone, by their tags. */
  const presented = new Map<number, 'open' | 'leaving'>();
  /** Those whose page is out of the window: it lies under another one, or has nothing to show. */
  const covered = new Set<View>();

  function send({ tag, handle }: View, event: string, payload: object = {}): void {
    priority = 'unstable_DiscreteEventPriority';
    listener(handle, event, { target: tag, ...payload });
    priority = 'unstable_DefaultEventPriority';
  }

  /** Tells the views where they lie now. */
  function tellFrames(): void {
    for (const { view } of layout.places().values()) {
      const frame = layout.frameOf(view);
      const insets = layout.insetsOf(view);
      const news = JSON.stringify([frame, insets]);
      const isNew = !told.has(view.tag);
      if (told.get(view.tag) === news) continue;
      told.set(view.tag, news);
      if (view.props.onLayout) send(view, 'topLayout', { layout: frame });
      if (insets) send(view, 'topInsetsChange', { insets, frame });
      if (isNew && view.name === 'RCTImageView') send(view, 'topLoad', { source: size });
    }
  }

  /** Tells what a browser forgives. */
  function check(view: View, { text, modal, button, isCovered }: Around): void {
    const { name, props, children } = view;
    if (name === 'RCTRawText' && !text) tell(`a text outside of Text: ${nameOf(view)}`);
    if (isModal(view)) {
      if (modal) tell(`a Modal in another one: ${nameOf(view)}`);
      else modals.push(view);
      if (isCovered) covered.add(view);
      if (!props.supportedOrientations) tell(`a Modal that only stands upright: ${nameOf(view)}`);
    }
    const isButton = props.accessible === true && !isText(view);
    if (isIOS && isButton && button)
      tell(`VoiceOver does not reach ${nameOf(view)} in ${nameOf(button)}`);
    if (name === 'RCTImageView' && !isIOS && Array.isArray(props.source))
      if (props.source.length > 1 && props.source.some((source) => !source.width))
        tell(`pictures without a width, which end the app: ${nameOf(view)}`);
    const around = {
      isCovered: isCovered || props.activityState === 0 || props.display === 'none',
      text: isText(view) ? view : undefined,
      modal: isModal(view) ? view : modal,
      button: isButton ? view : button,
    };
    for (const child of children) check(child, around);
  }

  /** An iPhone shows one after the other, and says when one has gone. */
  function present(): void {
    const wanted = modals.filter(({ props }) => props.visible);
    for (const [tag, state] of presented) {
      if (state === 'leaving' || wanted.some((modal) => modal.tag === tag)) continue;
      presented.set(tag, 'leaving');
      setTimeout(() => {
        presented.delete(tag);
        const left = modals.find((modal) => modal.tag === tag);
        if (left) send(left, 'topDismiss');
      }, DISMISSAL);
    }
    for (const modal of wanted) {
      if (presented.get(modal.tag) === 'open' || covered.has(modal)) continue;
      if (presented.size) tell(`a Modal that never comes, as another is there: ${nameOf(modal)}`);
      presented.set(modal.tag, 'open');
    }
  }

  const copy = (view: View, children: View[], props?: Props) => ({
    ...view,
    children,
    props: { ...view.props, ...props },
  });
  const boxOf = ({ tag }: View) => layout.places().get(tag)?.box ?? NOWHERE;
  function measure(view: View, answer: (...frame: number[]) => void): void {
    const { x, y, width, height } = boxOf(view);
    const frame = layout.frameOf(view);
    answer(frame?.x ?? 0, frame?.y ?? 0, width, height, x, y);
  }
  function measureInWindow(view: View, answer: (...frame: number[]) => void): void {
    const { x, y, width, height } = boxOf(view);
    answer(x, y, width, height);
  }
  function scroll(view: View, x: number, y: number, isAnimated: boolean): void {
    const event = layout.scroll(view, x, y);
    send(view, 'topScroll', event);
    if (isIOS && isAnimated) send(view, 'topMomentumScrollEnd', event);
  }

  /** The dialog on top, or all that is drawn. */
  function shown(): View[] {
    const open = modals.findLast(({ props }) => props.visible);
    return open ? [open] : drawn;
  }

  return {
    texts: () => drawn.map(textOf).join(),
    textOf,
    find(wanted: string): View | undefined {
      for (const view of shown().toReversed()) {
        const found = findIn(view, wanted);
        if (found) return found;
      }
    },
    send,
    /** The middle of a view, as long as that is there. */
    placeOf({ tag }: View): Place | undefined {
      const placed = layout.places().get(tag);
      return placed && middleOf(placed.box);
    },
    /** Of one finger, in the middle or so far beside it. */
    touch(view: View, event: 'topTouchStart' | 'topTouchMove' | 'topTouchEnd', beside = 0): void {
      const middle = middleOf(boxOf(view));
      const [x, y] = [middle.x + beside, middle.y];
      const place = { pageX: x, pageY: y, locationX: x, locationY: y, screenX: x, screenY: y };
      const timestamp = performance.now();
      const touch = { ...place, identifier: 0, target: view.tag, timestamp, force: 0 };
      const touches = event === 'topTouchEnd' ? [] : [touch];
      send(view, event, { ...touch, changedTouches: [touch], touches, targetTouches: touches });
    },
    /** Android's key goes to what lies on top; tells whether that was a Modal. */
    closeModal(): boolean {
      const open = modals.at(-1);
      if (open) send(open, 'topRequestClose');
      return Boolean(open);
    },
    /** The window has turned. */
    turn(): void {
      layout.draw(drawn);
      tellFrames();
    },
    /** Tells of buttons that a person sees, or looks for, and can't touch, and of dialogs that don't come. */
    tryAll(): void {
      for (const modal of covered)
        if (modal.props.visible && !presented.has(modal.tag))
          tell(`a Modal on a covered page: ${nameOf(modal)}`);
      const window = { x: 0, y: 0, ...size };
      for (const fault of unreachableIn(shown(), layout, window)) tell(fault);
      if (isIOS && typedIn && isUnderKeyboard(typedIn, layout, size.height - KEYBOARD))
        tell(`the keyboard lies over ${nameOf(typedIn)}`);
    },
    /** What the phone shows, as a page for a browser. */
    paint: () => paint(drawn, layout, size),
    /** Answers where a view lies. */
    dom: {
      measure,
      measureInWindow,
      measureLayout(
        view: View,
        from: View,
        _failed: () => void,
        answer: (...frame: number[]) => void,
      ) {
        const [here, there] = [boxOf(view), boxOf(from)];
        answer(here.x - there.x, here.y - there.y, here.width, here.height);
      },
      getBoundingClientRect(view: View) {
        const { x, y, width, height } = boxOf(view);
        return [x, y, width, height];
      },
    },
    /** What the renderer calls. */
    manager: {
      ...PRIORITIES,
      measure,
      measureInWindow,
      findNodeAtPoint(_in: View, x: number, y: number, tell: (handle: unknown) => void) {
        tell(touchedIn(drawn, layout.placesToFind(), { x, y })?.handle ?? null);
      },
      setNativeProps(view: View, props: Props) {
        Object.assign(view.props, props);
        layout.draw(drawn);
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
        handle: unknown,
      ): View => ({ tag, name, props: props ?? {}, children: [], handle }),
      cloneNodeWithNewProps: (view: View, props: Props) => copy(view, view.children, props),
      cloneNodeWithNewChildren: (view: View, children: View[] = []) => copy(view, children),
      cloneNodeWithNewChildrenAndProps: (
        view: View,
        ...[first, second]: [View[], Props] | [Props]
      ) => (second ? copy(view, first as View[], second) : copy(view, [], first as Props)),
      appendChild(view: View, child: View) {
        view.children.push(child);
        return view;
      },
      createChildSet: (): View[] => [],
      appendChildToSet: (views: View[], view: View) => views.push(view),
      completeRoot(_root: number, views: View[]) {
        drawn = views;
        modals = [];
        covered.clear();
        for (const view of views) check(view, {});
        if (isIOS) present();
        layout.draw(views);
        if (isWaiting) return;
        isWaiting = true;
        setTimeout(() => {
          isWaiting = false;
          tellFrames();
        }, FRAME);
      },
      dispatchCommand(view: View, command: string, values: unknown[] = []) {
        const [x, y, isAnimated] =
          command === 'scrollToEnd' ? [Infinity, Infinity, values[0]] : values;
        if (command === 'play' && !view.props.loop)
          setTimeout(() => send(view, 'topAnimationFinish', { isCancelled: false }), ANIMATION);
        if (command.startsWith('scrollTo'))
          setTimeout(() => scroll(view, Number(x), Number(y), Boolean(isAnimated)));
        if (command !== 'focus' && command !== 'blur') return;
        typedIn = command === 'focus' ? view : undefined;
        setTimeout(() => {
          send(view, command === 'focus' ? 'topFocus' : 'topBlur');
          const events = keyboardEvents(command === 'focus', size, isIOS);
          for (const [name, event] of Object.entries(events)) emit(name, event);
        });
      },
    },
  };
}
