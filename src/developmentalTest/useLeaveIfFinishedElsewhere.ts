import { useEffect, useState } from 'react';
import { keepGateOpen, navigationReset } from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { url } from '#app/navigation/address.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { hasFinishedTest } from '#children/flowState.ts';

function isTestCompleted(childId: string | undefined): boolean {
  const child = childId ? findChild(childId) : undefined;
  return child !== undefined && hasFinishedTest(child);
}

/** Closes a test that is not started yet when the account reports that another device has finished it. */
export function useLeaveIfFinishedElsewhere(childId: string | undefined, isStarted: boolean): void {
  const dispatch = useAppDispatch();
  const accountFlowState = useAppSelector(() => childId && findChild(childId)?.childInfo.flowState);
  // Keep a repeated test open. The account may report the first one, made on this device, only now.
  const [wasCompleted] = useState(() => isTestCompleted(childId));
  useEffect(() => {
    if (isStarted || wasCompleted || !accountFlowState || !isTestCompleted(childId)) return;
    const { navigation } = store.getState();
    dispatch(
      navigationReset(keepGateOpen(url('/lp_prepare'), navigation.url), 'developmentalTest'),
    );
  }, [childId, isStarted, wasCompleted, accountFlowState, dispatch]);
}
