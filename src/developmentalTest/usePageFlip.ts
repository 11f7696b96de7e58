import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { FlowPage } from './flowPages.ts';

const FLIP_MS = 500;

/** Pages are shown in two slots on top of each other. Both are in use only during a flip. */
type Slot = 0 | 1;

interface FlipState {
  /** During a flip forward the page that closes, during a flip back the page that opens. */
  currentPage: FlowPage;
  /** The other page during a flip. */
  nextPage?: FlowPage;
  history: FlowPage[];
  slots: readonly [FlowPage | undefined, FlowPage | undefined];
  activeSlot: Slot;
  isSkipValid: boolean;
}

const isQuestion = ({ type }: FlowPage) => type === 'question';

const fillSlots = (slot: Slot, page: FlowPage, other?: FlowPage): FlipState['slots'] =>
  slot ? [other, page] : [page, other];

/** Keeps the history of pages, and slides from one page to the next. */
export function usePageFlip(initialPage: () => FlowPage) {
  const [pages, setPages] = useState<FlipState>(() => {
    const currentPage = initialPage();
    return {
      currentPage,
      history: [],
      slots: [currentPage, undefined],
      activeSlot: 0,
      isSkipValid: false,
    };
  });
  // Presses need the current state, even before the next render.
  const latest = useRef(pages);
  const update = useCallback((changes: Partial<FlipState>) => {
    latest.current = { ...latest.current, ...changes };
    setPages(latest.current);
  }, []);
  // Horizontal positions in window widths: -1 is left of the window, 1 right of it.
  const [positions] = useState(() => [new Animated.Value(0), new Animated.Value(1)] as const);
  const animation = useRef<Animated.CompositeAnimation>(null);
  useEffect(() => () => animation.current?.stop(), []);

  const isFlipping = () => latest.current.nextPage !== undefined;

  const animateFlip = (toSlot: Slot, fromSide: -1 | 1, onFinish: () => void) => {
    const move = (slot: Slot, toValue: number) =>
      Animated.timing(positions[slot], {
        toValue,
        duration: FLIP_MS,
        easing: Easing.out(Easing.circle),
        useNativeDriver: true,
      });
    positions[toSlot].setValue(fromSide);
    animation.current = Animated.parallel([move(toSlot, 0), move(toSlot ? 0 : 1, -fromSide)]);
    animation.current.start(({ finished }) => {
      if (finished) onFinish();
    });
  };

  /** Does nothing and returns false while another page flip is running. */
  const openPage = (page: FlowPage): boolean => {
    if (isFlipping()) return false;
    const { currentPage, history, activeSlot } = latest.current;
    const toSlot: Slot = activeSlot ? 0 : 1;
    update({
      history: [...history, currentPage],
      nextPage: page,
      slots: fillSlots(toSlot, page, currentPage),
    });
    animateFlip(toSlot, 1, () =>
      update({
        currentPage: page,
        nextPage: undefined,
        activeSlot: toSlot,
        slots: fillSlots(toSlot, page),
        isSkipValid: isQuestion(page),
      }),
    );
    return true;
  };

  const goBack = (): boolean => {
    const { currentPage, history, activeSlot } = latest.current;
    const previousPage = history.at(-1);
    if (isFlipping() || !previousPage) return false;
    const toSlot: Slot = activeSlot ? 0 : 1;
    update({
      history: history.slice(0, -1),
      currentPage: previousPage,
      nextPage: currentPage,
      activeSlot: toSlot,
      slots: fillSlots(toSlot, previousPage, currentPage),
    });
    animateFlip(toSlot, -1, () =>
      update({
        nextPage: undefined,
        slots: fillSlots(toSlot, previousPage),
        isSkipValid: isQuestion(previousPage),
      }),
    );
    return true;
  };

  return { ...pages, positions, latest, isFlipping, openPage, goBack };
}
