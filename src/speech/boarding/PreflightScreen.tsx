import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { SPEECH_FIRST_OPEN } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { reset } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { failureText } from '#common/failure.ts';
import { useDelay } from '#common/useDelay.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { setItem } from '#sdk/storage/index.ts';
import { Preparing } from './Preparing.tsx';

const logger = createLogger('preflight');
const AFTER_FAILURE = 2000;

function refuseEmails(): void {
  const { profile } = store.getState().common;
  if (!profile) throw new Error('no profile to refuse e-mails for');
  const labels = { campaign_emails: 'false', announce_emails: 'false' };
  newAccountsApi()
    .updateProfile({ id: profile.id, labels }, ['labels.campaign_emails', 'labels.announce_emails'])
    .then(
      () => logger.warn('unsubscribed!'),
      (error) => logger.error('e-mails were not refused', failureText(error)),
    );
}

function openHome(): void {
  setItem(SPEECH_FIRST_OPEN, 'false');
  reset('Home', {});
}

/** The end of every way to sign in. */
export function PreflightScreen({ params }: ScreenProps<{ unsubscribeEmails?: boolean }>) {
  const delay = useDelay();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    StatusBar.setBarStyle('default');
    StatusBar.setHidden(false);
    try {
      if (params.unsubscribeEmails === true) refuseEmails();
      openHome();
    } catch (error) {
      logger.error(error);
      delay(openHome, AFTER_FAILURE);
    }
  }, []);
  return <Preparing />;
}
