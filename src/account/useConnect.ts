import { useState } from 'react';
import { failureText } from '#common/failure.ts';
import { tellGrownUp } from '#common/tellGrownUp.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { t } from '#i18n/lookup.ts';
import { watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { noteAddress } from './address.ts';
import { Delegate } from './delegate.ts';
import type { Provider } from './providers.ts';
import { refreshAccount } from './refreshAccount.ts';
import { isTaken } from './signIn/failures.ts';
import { askToSwitch, switchAccount } from './switchAccount.ts';

const logger = createLogger('settings.account');

/** True when the account now has the provider's identity. */
async function link(provider: Provider): Promise<boolean> {
  const delegate = new Delegate();
  const { success, error, action, token } = await delegate.addRemoteIdentity(provider);
  if (success) {
    noteAddress();
    await refreshAccount();
    return true;
  }
  logger.warn('not connected', provider, error, action);
  if (action !== 'switch-account' || !token || !(await askToSwitch())) return false;
  const answer = await switchAccount(delegate, (init) =>
    delegate.completeSocialLogin(provider, token, init),
  );
  // Whoever has agreed to leave an account must know in which one they are.
  if (!answer.success) tellGrownUp(t('options.failedToProcess'));
  return false;
}

/** Connects the account with a provider, or offers the account that the provider's user has. */
export function useConnect(onConnected?: () => void) {
  const [isConnecting, setIsConnecting] = useState(false);
  const connect = useOneAtATime(async (provider: Provider) => {
    setIsConnecting(true);
    const hasLeft = watchAccount();
    let isConnected = false;
    try {
      isConnected = await link(provider);
    } catch (error) {
      const failure = failureText(error);
      logger.warn('not connected', provider, failure);
      if (isTaken(failure) && !hasLeft()) tellGrownUp(t('boarding.emailNotAvailable'));
    }
    setIsConnecting(false);
    if (isConnected) onConnected?.();
  });
  return { connect, isConnecting };
}
