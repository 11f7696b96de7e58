import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/** Handles Android's Back key with `onBack` instead of leaving the screen, unless it is `undefined`. */
export function useBackKey(onBack: (() => void) | undefined): void {
  const latest = useRef(onBack);
  latest.current = onBack;
  const isActive = Boolean(onBack);
  useEffect(() => {
    if (!isActive) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      latest.current?.();
      return true;
    });
    return () => subscription.remove();
  }, [isActive]);
}
