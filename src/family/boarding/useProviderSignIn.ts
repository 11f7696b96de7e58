import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { Delegate } from '#account/delegate.ts';
import type { Provider } from '#account/providers.ts';
import { completeBoarding, openConsent } from '#app/actions.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { failureText, isCancelled } from '#common/failure.ts';
import { askForTrackingAuthorization } from '#common/tracking.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { t } from '#i18n/lookup.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { initFamilyAccount } from './account.ts';

const logger = createLogger('boarding');
const REF = 'boarding';
/** The provider's dialog must not open while the system's question is still leaving. */
const AFTER_QUESTION = 750;

const needsGate = IS_ANDROID && deviceinfo.edition === 'kavuni';

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

export function alertLoginFailure(failure = ''): void {
  if (failure && !isCancelled(failure)) Alert.alert(t('error.loginFail'), failure);
}

/** Signing in with a provider, and what stands before it: the parental gate and iOS's question. */
export function useProviderSignIn() {
  const dispatch = useAppDispatch();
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

  const signInNow = useOneAtATime(async (provider: Provider) => {
    if (IS_IOS && provider !== 'corvanta') await settleTracking(provider);
    setLoading(true);
    try {
      const { success, consent, extra, error } = await new Delegate().remote(
        provider,
        initFamilyAccount,
      );
      if (!success) {
        logger.info('sign-in failed', provider, error);
        alertLoginFailure(error);
      } else if (consent) {
        dispatch(openConsent(true, REF, consent));
        dispatch({ type: 'AuthConsentExtra', extra });
      } else dispatch(completeBoarding(REF));
    } catch (error) {
      alertLoginFailure(failureText(error));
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
    if (passed && provider) signIn(provider);
  }

  return { signIn, isLoading, setLoading, isGateShown, leaveGate, askATT, settleTracking };
}
