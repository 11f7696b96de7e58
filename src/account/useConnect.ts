import { useState } from 'react';
import { alertParent } from '#common/alertParent.ts';
import { failureText } from '#common/failure.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { t } from '#i18n/lookup.ts';
import { watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { Delegate } from './delegate.ts';
import type { Provider } from './providers.ts';
import { refreshAccount } from './refreshAccount.ts';
import { isEmailTaken } from './signIn/failures.ts';
import { markSignInMethodAdded } from './signInMethod.ts';
import { confirmAccountSwitch, switchAccount } from './switchAccount.ts';

const logger = createLogger('settings.account');

/** Links a provider to the account, or offers to switch accounts. Returns whether it was linked. */
async function linkProvider(provider: Provider): Promise<boolean> {
  const delegate = new Delegate();
  const { success, error, action, token } = await delegate.addRemoteIdentity(provider);
  if (success) {
    markSignInMethodAdded();
    await refreshAccount();
    return true;
  }
  logger.warn('the account was not connected with', provider, error, action);
  if (action !== 'switch-account' || !token || !(await confirmAccountSwitch())) return false;
  const result = await switchAccount(delegate, (loadAccount) =>
    delegate.completeSocialLogin(provider, token, loadAccount),
  );
  // The parent expects to be in the other account now, so say that the switch failed.
  if (!result.success) alertParent(t('options.failedToProcess'));
  return false;
}

export function useConnectProvider(onConnected?: () => void) {
  const [isConnecting, setIsConnecting] = useState(false);
  const connect = useOneAtATime(async (provider: Provider) => {
    setIsConnecting(true);
    const hasLeftAccount = watchAccount();
    let isConnected = false;
    try {
      isConnected = await linkProvider(provider);
    } catch (error) {
      const failure = failureText(error);
      logger.warn('failed to connect the account with', provider, failure);
      if (isEmailTaken(failure) && !hasLeftAccount()) alertParent(t('boarding.emailNotAvailable'));
    }
    setIsConnecting(false);
    if (isConnected) onConnected?.();
  });
  return { connect, isConnecting };
}
