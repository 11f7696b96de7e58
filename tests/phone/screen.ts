import { keyboardEvents } from './reactNative.ts';

type Props = Record<string, unknown>;

/** A part of what React Native's renderer has drawn, as it hands it to a phone. */
export interface View {
  tag: number;
  name: string;
  props: Props;
  children: View[];
  /** Whom its events are for. */
  handle: unknown;
}

interface Around {
  text?: View;
  modal?: View;
  button?: View;
  /** Whether its page lies under another one, which takes it out of the window. */
  isCovered?: boolean;
}

export interface Size {
  width: number;
  height: number;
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
const INSETS = { top: 24, left: 0, right: 0, bottom: 0 };
/** So long an iPhone needs to take a Modal away, in ms. */
const DISMISSAL = 500;

const isText = ({ name }: View) => /^RCT.*Text/.test(name);
const isModal = ({ name }: View) => name.endsWith('ModalHostView');
const textOf = ({ props, children }: View): string =>
  String(props.text ?? children.map(textOf).join(''));
const nameOf = (view: View) =>
  `"${view.props.testID ?? view.props.accessibilityLabel ?? textOf(view).slice(0, 60)}"`;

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

/** The native half of React Native's renderer. Nothing is drawn: each view is as large as the window. */
export function createScreen({ isIOS, size, tell, emit }: Surroundings) {
  let drawn: View[] = [];
  let modals: View[] = [];
  let listener: Listener = () => {};
  let priority: Priority = 'unstable_DefaultEventPriority';
  /** Of each view, as it was told last. */
  const widths = new Map<number, number>();
  /** The Modals on an iPhone, by their tags. */
  const presented = new Map<number, 'open' | 'leaving'>();

  function send({ tag, handle }: View, event: string, payload: object = {}): void {
    priority = 'unstable_DiscreteEventPriority';
    listener(handle, event, { target: tag, ...payload });
    priority = 'unstable_DefaultEventPriority';
  }

  function layOut(view: View): void {
    const { tag, name, props, children } = view;
    if (widths.get(tag) !== size.width) {
      widths.set(tag, size.width);
      const frame = { x: 0, y: 0, ...size };
      if (props.onLayout) send(view, 'topLayout', { layout: frame });
      if (props.onInsetsChange) send(view, 'topInsetsChange', { insets: INSETS, frame });
      if (props.onLoad && name === 'RCTImageView') send(view, 'topLoad', { source: size });
    }
    children.forEach(layOut);
  }

  /** Tells what a browser forgives. */
  function check(view: View, { text, modal, button, isCovered }: Around): void {
    const { name, props, children } = view;
    if (name === 'RCTRawText' && !text) tell(`a text outside of Text: ${nameOf(view)}`);
    if (isModal(view)) {
      if (modal) tell(`a Modal in another one: ${nameOf(view)}`);
      else modals.push(view);
      if (isCovered && props.visible) tell(`a Modal on a covered page: ${nameOf(view)}`);
      if (!props.supportedOrientations) tell(`a Modal that only stands upright: ${nameOf(view)}`);
    }
    const isButton = props.accessible === true && !isText(view);
    if (isIOS && isButton && button)
      tell(`VoiceOver does not reach ${nameOf(view)} in ${nameOf(button)}`);
    if (name === 'RCTImageView' && !isIOS && Array.isArray(props.source))
      if (props.source.length > 1 && props.source.some((source) => !source.width))
        tell(`pictures without a width, which end the app: ${nameOf(view)}`);
    const around = {
      isCovered: isCovered || props.activityState === 0,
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
      if (presented.get(modal.tag) === 'open') continue;
      if (presented.size) tell(`a Modal that never comes, as another is there: ${nameOf(modal)}`);
      presented.set(modal.tag, 'open');
    }
  }

  const copy = (view: View, children: View[], props?: Props) => ({
    ...view,
    children,
    props: { ...view.props, ...props },
  });
  /** Where React drew it, whatever moves it meanwhile. */
  function topOf({ tag }: View, views = drawn, top = 0): number | undefined {
    for (const view of views) {
      const moves = (view.props.transform ?? []) as { translateY?: number }[];
      const here = moves.reduce((sum, { translateY = 0 }) => sum + translateY, top);
      const found = view.tag === tag ? here : topOf({ tag } as View, view.children, here);
      if (found !== undefined) return found;
    }
    return undefined;
  }
  const measure = (view: View, answer: (...frame: number[]) => void) =>
    answer(0, 0, size.width, size.height, 0, topOf(view) ?? 0);

  return {
    texts: () => drawn.map(textOf).join(),
    textOf,
    find(wanted: string): View | undefined {
      const open = modals.filter(({ props }) => props.visible).slice(-1);
      for (const view of open.length ? open : drawn.toReversed()) {
        const found = findIn(view, wanted);
        if (found) return found;
      }
    },
    send,
    /** Of one finger, in the middle or so far beside it. */
    touch(view: View, event: 'topTouchStart' | 'topTouchMove' | 'topTouchEnd', beside = 0): void {
      const [x, y] = [size.width / 2 + beside, size.height / 2];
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
    layOut: () => drawn.forEach(layOut),
    /** Answers where a view lies. */
    dom: {
      measure,
      measureInWindow: measure,
      measureLayout: (view: View, _from: View, _failed: () => void, answer: () => void) =>
        measure(view, answer),
    },
    /** What the renderer calls. */
    manager: {
      ...PRIORITIES,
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
        for (const view of views) check(view, {});
        if (isIOS) present();
        setTimeout(() => drawn.forEach(layOut));
      },
      dispatchCommand(view: View, command: string) {
        if (command !== 'focus' && command !== 'blur') return;
        setTimeout(() => {
          send(view, command === 'focus' ? 'topFocus' : 'topBlur');
          const events = keyboardEvents(command === 'focus', size, isIOS);
          for (const [name, event] of Object.entries(events)) emit(name, event);
        });
      },
    },
  };
}
