import { useEffect, useRef } from 'react';
import type { ScreenProps } from './RoutePage.tsx';

/** Ignores later changes of `callback`. */
export function useDidFocus({ navigation }: Partial<ScreenProps>, callback: () => void): void {
  const initial = useRef({ navigation, callback });
  useEffect(() => {
    const { navigation: initialNavigation, callback: initialCallback } = initial.current;
    return initialNavigation?.addListener?.('didFocus', initialCallback);
  }, []);
}
