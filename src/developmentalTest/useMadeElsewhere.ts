import { useEffect, useState } from 'react';
import { navigationReset, underGate } from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { url } from '#app/navigation/address.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { hasMadeTest } from '#children/flowState.ts';

/**
 * Leaves a test that nobody has begun here as soon as another device tells that it was made there.
 */
export function useMadeElsewhere(childId: string | undefined, isBegun: boolean): void {
  const dispatch = useAppDispatch();
  const state = useAppSelector(() => childId && findChild(childId)?.childInfo.flowState);
  const [before] = useState(state);
  useEffect(() => {
    const child = childId ? findChild(childId) : undefined;
    if (isBegun || state === before || !child || !hasMadeTest(child)) return;
    const { navigation } = store.getState();
    dispatch(navigationReset(underGate(url('/lp_prepare'), navigation.url), 'developmentalTest'));
  }, [childId, isBegun, state, before, dispatch]);
}
