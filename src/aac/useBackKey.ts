import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { pressGuard } from '#common/pressGuard.ts';

const KEY = 'hardwareBackPress';

/** Has the phone's own Back do this instead of leaving the page; `false` leaves it to others. */
export function useBackKey(goBack: () => unknown): void {
  const press = useEffectEvent(() => {
    if (!pressGuard.isMeant(KEY)) return true;
    const isDone = goBack() !== false;
    if (isDone) pressGuard.pressed(KEY);
    return isDone;
  });
  useEffect(() => {
    const key = BackHandler.addEventListener(KEY, () => press());
    return () => key.remove();
  }, []);
}
