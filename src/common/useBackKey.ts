import { useEffect } from 'react';
import { BackHandler } from 'react-native';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';

/** While `onBack` is defined, Android's Back key calls it instead of leaving the screen. */
export function useBackKey(onBack: (() => void) | undefined): void {
  const latest = useLatest(onBack);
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
