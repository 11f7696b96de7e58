import { useEffect, useReducer, useRef } from 'react';
import { AppState } from 'react-native';
import { type ScreenProps, useDidFocus } from '#app/navigation/navigators/index.ts';

/** Raised when the page comes back into view: another day, game or phone may have changed it. */
export function useVisit(navigation: ScreenProps['navigation']): number {
  const [visit, raise] = useReducer((count: number) => count + 1, 0);
  // A page that opens in view is told so too, while its first questions are on their way.
  const isOpening = useRef(navigation.isFocused());
  useDidFocus({ navigation }, () => {
    if (!isOpening.current) raise();
    isOpening.current = false;
  });
  useEffect(() => {
    const app = AppState.addEventListener('change', (state) => state === 'active' && raise());
    return () => app.remove();
  }, []);
  return visit;
}
