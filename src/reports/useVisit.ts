import { useCallback, useEffect, useReducer, useRef } from 'react';
import { type ScreenProps, useDidFocus } from '#app/navigation/navigators/index.ts';
import { retryPause } from '#common/askAgain.ts';
import { onReturn } from '#common/onReturn.ts';
import { isWaiting } from '#common/waiting.ts';

/** Its pause is longer than the slowest answer takes: a new visit no longer waits for those of the last one. */
const FIRST = 2;

/**
 * Raised when the page comes back into view: another day, game or phone may have changed it. Also
 * while something of this phone is still on its way to the service.
 */
export function useVisit(navigation: ScreenProps['navigation']): number {
  const [visit, raise] = useReducer((count: number) => count + 1, 0);
  const tries = useRef(FIRST);
  const begin = useCallback(() => {
    tries.current = FIRST;
    raise();
  }, []);
  // A page that opens in view is told so too, while its first questions are on their way.
  const isOpening = useRef(navigation.isFocused());
  useDidFocus({ navigation }, () => {
    if (!isOpening.current) begin();
    isOpening.current = false;
  });
  useEffect(() => onReturn(begin), [begin]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every visit looks anew
  useEffect(() => {
    // What is sent too late for the answers of this visit is missing from them.
    if (!isWaiting()) return;
    const timer = setTimeout(raise, retryPause(tries.current));
    tries.current += 1;
    return () => clearTimeout(timer);
  }, [visit]);
  return visit;
}
