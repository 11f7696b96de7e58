import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** Has the phone's own Back do this instead of leaving the page; `false` leaves it to others. */
export function useBackKey(goBack: () => unknown): void {
  const press = useEffectEvent(goBack);
  useEffect(() => {
    const key = BackHandler.addEventListener('hardwareBackPress', () => press() !== false);
    return () => key.remove();
  }, []);
}
