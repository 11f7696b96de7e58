import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** Has the phone's own Back do this instead of leaving the page. */
export function useBackKey(goBack: () => void, isActive = true): void {
  const press = useEffectEvent(goBack);
  useEffect(() => {
    if (!isActive) return;
    const key = BackHandler.addEventListener('hardwareBackPress', () => {
      press();
      return true;
    });
    return () => key.remove();
  }, [isActive]);
}
