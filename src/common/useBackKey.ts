import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/** What the phone's own Back key does instead of leaving the screen, while there is something. */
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
