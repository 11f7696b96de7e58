import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { FlowPage } from './flowPages.ts';

const DURATION = 500;

/** Two places lie on each other: one holds the page that is read, the other joins for a flip. */
type Place = 0 | 1;

interface Pages {
  /** While a flip leads on, still the page that is being left; while one leads back, the earlier. */
  currentPage: FlowPage;
  /** The other page of a flip. */
  nextPage?: FlowPage;
  history: FlowPage[];
  places: readonly [FlowPage | undefined, FlowPage | undefined];
  inUse: Place;
  isSkipValid: boolean;
}

const isQuestion = ({ type }: FlowPage) => type === 'question';

const placed = (place: Place, page: FlowPage, other?: FlowPage): Pages['places'] =>
  place ? [other, page] : [page, other];

/** The pages of a flow that slide past each other, one at a time. */
export function usePageFlip(initialPage: () => FlowPage) {
  const [pages, setPages] = useState<Pages>(() => {
    const currentPage = initialPage();
    return {
      currentPage,
      history: [],
      places: [currentPage, undefined],
      inUse: 0,
      isSkipValid: false,
    };
  });
  // What a press finds must not wait for the next drawing.
  const latest = useRef(pages);
  const change = useCallback((next: Partial<Pages>) => {
    latest.current = { ...latest.current, ...next };
    setPages(latest.current);
  }, []);
  // -1 is left of the window, 1 right of it.
  const [positions] = useState(() => [new Animated.Value(0), new Animated.Value(1)] as const);
  const flip = useRef<Animated.CompositeAnimation>(null);
  useEffect(() => () => flip.current?.stop(), []);

  const isTurning = () => latest.current.nextPage !== undefined;

  const turn = (to: Place, from: -1 | 1, settle: () => void) => {
    const move = (place: Place, toValue: number) =>
      Animated.timing(positions[place], {
        toValue,
        duration: DURATION,
        easing: Easing.out(Easing.circle),
        useNativeDriver: true,
      });
    positions[to].setValue(from);
    flip.current = Animated.parallel([move(to, 0), move(to ? 0 : 1, -from)]);
    flip.current.start(({ finished }) => {
      if (finished) settle();
    });
  };

  /** False while another flip is under way: then nothing happens. */
  const open = (page: FlowPage): boolean => {
    if (isTurning()) return false;
    const { currentPage, history, inUse } = latest.current;
    const to: Place = inUse ? 0 : 1;
    change({
      history: [...history, currentPage],
      nextPage: page,
      places: placed(to, page, currentPage),
    });
    turn(to, 1, () =>
      change({
        currentPage: page,
        nextPage: undefined,
        inUse: to,
        places: placed(to, page),
        isSkipValid: isQuestion(page),
      }),
    );
    return true;
  };

  const goBack = (): boolean => {
    const { currentPage, history, inUse } = latest.current;
    const previous = history.at(-1);
    if (isTurning() || !previous) return false;
    const to: Place = inUse ? 0 : 1;
    change({
      history: history.slice(0, -1),
      currentPage: previous,
      nextPage: currentPage,
      inUse: to,
      places: placed(to, previous, currentPage),
    });
    turn(to, -1, () =>
      change({
        nextPage: undefined,
        places: placed(to, previous),
        isSkipValid: isQuestion(previous),
      }),
    );
    return true;
  };

  return { ...pages, positions, latest, isTurning, open, goBack };
}
