import { useEffect, useState } from 'react';
import { navigationReset, underGate } from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { url } from '#app/navigation/address.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { hasMadeTest } from '#children/flowState.ts';

function isMade(childId: string | undefined): boolean {
  const child = childId ? findChild(childId) : undefined;
  return child !== undefined && hasMadeTest(child);
}

/**
 * Leaves a test that nobody has begun here as soon as another device tells that it was made there.
 */
export function useMadeElsewhere(childId: string | undefined, isBegun: boolean): void {
  const dispatch = useAppDispatch();
  const atAccount = useAppSelector(() => childId && findChild(childId)?.childInfo.flowState);
  // One that is made once more goes on. Of the first, made here, the account may hear only now.
  const [wasMade] = useState(() => isMade(childId));
  useEffect(() => {
    if (isBegun || wasMade || !atAccount || !isMade(childId)) return;
    const { navigation } = store.getState();
    dispatch(navigationReset(underGate(url('/lp_prepare'), navigation.url), 'developmentalTest'));
  }, [childId, isBegun, wasMade, atAccount, dispatch]);
}
