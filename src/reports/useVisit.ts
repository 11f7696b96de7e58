import { useCallback, useEffect, useReducer, useRef } from 'react';
import { type ScreenProps, useDidFocus } from '#app/navigation/navigators/index.ts';
import { onForeground } from '#common/onForeground.ts';
import { retryDelay } from '#common/retryLater.ts';
import { hasUnsent } from '#common/unsentData.ts';

/**
 * If there are unsent changes, the page reloads after `retryDelay(2)`, which is 20 seconds. An earlier
 * reload could discard a response that is still on its way: sending the changes may take 3 seconds, and the
 * request 15. A token refresh can add more.
 */
const INITIAL_TRIES = 2;

/**
 * Returns a number that increases whenever the page should reload its data: each time the page or the app
 * is shown again. If this phone has unsent changes at that time, the number also increases repeatedly until
 * they are sent.
 */
export function useVisit(navigation: ScreenProps['navigation']): number {
  const [visit, startVisit] = useReducer((count: number) => count + 1, 0);
  const tries = useRef(INITIAL_TRIES);
  const restart = useCallback(() => {
    tries.current = INITIAL_TRIES;
    startVisit();
  }, []);
  // `useDidFocus` also fires when the page opens, but then its first requests are already pending.
  const isOpening = useRef(navigation.isFocused());
  useDidFocus({ navigation }, () => {
    if (!isOpening.current) restart();
    isOpening.current = false;
  });
  useEffect(() => onForeground(restart), [restart]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again for each visit
  useEffect(() => {
    // The responses of this visit may lack changes that are still unsent: reload later.
    if (!hasUnsent()) return;
    const timer = setTimeout(startVisit, retryDelay(tries.current));
    tries.current += 1;
    return () => clearTimeout(timer);
  }, [visit]);
  return visit;
}
