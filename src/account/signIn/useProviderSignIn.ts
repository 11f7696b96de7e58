import { useRef, useState } from 'react';
import { failureText, isCancelled } from '#common/failure.ts';
import { askForTrackingAuthorization } from '#common/tracking.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { createLogger } from '#sdk/logger.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { Delegate, type LoadAccount, type LoginResult } from '../delegate.ts';
import type { Provider } from '../providers.ts';

const logger = createLogger('boarding');
/** Time for iOS to close its tracking dialog before the provider's dialog opens. */
const DIALOG_CLOSE_MS = 750;

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

interface ProviderSignIn {
  loadAccount: LoadAccount;
  needsGate: boolean;
  onSuccess: (result: LoginResult) => void;
  onFailure?: (failure?: string) => void;
  /**
   * Provider for which `isLoading` stays false, unless the sign-in starts from the parental gate.
   */
  providerWithoutLoading?: Provider;
}

/** Signs in with a provider, if necessary after the parental gate and iOS's tracking dialog. */
export function useProviderSignIn({
  loadAccount,
  needsGate,
  onSuccess,
  onFailure,
  providerWithoutLoading,
}: ProviderSignIn) {
  const [isLoading, setLoading] = useState(false);
  const [isGateShown, setGateShown] = useState(false);
  const pendingProvider = useRef<Provider>(undefined);
  const hasParentAccess = useRef(false);
  /** Whether to request iOS's tracking permission before the next sign-in. */
  const askATT = useRef(false);

  async function settleTracking(where: string): Promise<void> {
    if (!askATT.current) return;
    try {
      const isShown = await askForTrackingAuthorization(true, where);
      if (isShown && where !== 'login' && where !== 'register') await wait(DIALOG_CLOSE_MS);
    } catch (error) {
      logger.warn('failed to request the tracking permission:', error);
    }
    askATT.current = false;
  }

  const signInNow = useOneAtATime(async (provider: Provider, afterGate = false) => {
    if (IS_IOS && provider !== 'corvanta') await settleTracking(provider);
    if (afterGate || provider !== providerWithoutLoading) setLoading(true);
    try {
      const result = await new Delegate().remote(provider, loadAccount);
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
      pendingProvider.current = provider;
      setGateShown(true);
      return;
    }
    signInNow(provider);
  }

  function leaveGate(passed: boolean): void {
    const provider = pendingProvider.current;
    pendingProvider.current = undefined;
    hasParentAccess.current = passed;
    setGateShown(false);
    if (passed && provider) signInNow(provider, true);
  }

  return { signIn, isLoading, setLoading, isGateShown, leaveGate, askATT, settleTracking };
}
