import { useRef, useState } from 'react';
import { failureText, isCancelled } from '#common/failure.ts';
import { askForTrackingAuthorization } from '#common/tracking.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { createLogger } from '#sdk/logger.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { Delegate, type Init, type LoginResult } from '../delegate.ts';
import type { Provider } from '../providers.ts';

const logger = createLogger('boarding');
/** The provider's dialog must not open while the system's question is still leaving. */
const AFTER_QUESTION = 750;

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

interface ProviderSignIn {
  init: Init;
  /** Whether a grown-up has to be there first. */
  needsGate: boolean;
  onSuccess: (result: LoginResult) => void;
  onFailure?: (failure?: string) => void;
  /** A provider whose sign-in is shown as running only after the gate, by the answer to it. */
  quiet?: Provider;
}

/** Signing in with a provider, and what stands before it: the parental gate and iOS's question. */
export function useProviderSignIn({
  init,
  needsGate,
  onSuccess,
  onFailure,
  quiet,
}: ProviderSignIn) {
  const [isLoading, setLoading] = useState(false);
  const [isGateShown, setGateShown] = useState(false);
  const waiting = useRef<Provider>(undefined);
  const hasParentAccess = useRef(false);
  /** Whether iOS's question about tracking is still to come before the next sign-in. */
  const askATT = useRef(false);

  async function settleTracking(where: string): Promise<void> {
    if (!askATT.current) return;
    try {
      const isShown = await askForTrackingAuthorization(true, where);
      if (isShown && where !== 'login' && where !== 'register') await wait(AFTER_QUESTION);
    } catch (error) {
      logger.warn('the question about tracking failed', error);
    }
    askATT.current = false;
  }

  const signInNow = useOneAtATime(async (provider: Provider, afterGate = false) => {
    if (IS_IOS && provider !== 'corvanta') await settleTracking(provider);
    if (afterGate || provider !== quiet) setLoading(true);
    try {
      const result = await new Delegate().remote(provider, init);
      if (result.success) onSuccess(result);
      else {
        logger.info('sign-in failed', provider, result.error);
        onFailure?.(result.error);
      }
    } catch (error) {
      logger.warn('sign-in failed', provider, failureText(error));
      onFailure?.(isCancelled(error) ? undefined : failureText(error));
    }
    setLoading(false);
  });

  function signIn(provider: Provider): void {
    if (needsGate && !hasParentAccess.current) {
      waiting.current = provider;
      setGateShown(true);
      return;
    }
    signInNow(provider);
  }

  function leaveGate(passed: boolean): void {
    const provider = waiting.current;
    waiting.current = undefined;
    hasParentAccess.current = passed;
    setGateShown(false);
    if (passed && provider) signInNow(provider, true);
  }

  return { signIn, isLoading, setLoading, isGateShown, leaveGate, askATT, settleTracking };
}
