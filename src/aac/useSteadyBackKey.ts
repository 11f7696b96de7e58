import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { pressGuard } from '#common/pressGuard.ts';

const BACK_EVENT = 'hardwareBackPress';

/** Ignores a quick second press. If `goBack` returns `false`, the press is passed on to other handlers. */
export function useSteadyBackKey(goBack: () => unknown): void {
  const handleBack = useEffectEvent(() => {
    if (!pressGuard.shouldAccept(BACK_EVENT)) return true;
    const isHandled = goBack() !== false;
    if (isHandled) pressGuard.recordPress(BACK_EVENT);
    return isHandled;
  });
  useEffect(() => {
    const subscription = BackHandler.addEventListener(BACK_EVENT, () => handleBack());
    return () => subscription.remove();
  }, []);
}
