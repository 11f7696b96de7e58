import { useEffect, useRef } from 'react';
import type { ScreenProps } from './RoutePage.tsx';

/** Runs each time the page comes into view, as the callback was when the page was made. */
export function useDidFocus({ navigation }: Partial<ScreenProps>, callback: () => void): void {
  const first = useRef({ navigation, callback });
  useEffect(() => {
    const { navigation: made, callback: run } = first.current;
    return made?.addListener?.('didFocus', run);
  }, []);
}
