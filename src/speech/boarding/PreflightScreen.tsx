import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { optOutOfEmails } from '#account/emailOptOut.ts';
import { SPEECH_FIRST_OPEN } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { reset } from '#app/navigation/service.ts';
import { useDelay } from '#common/useDelay.ts';
import { createLogger } from '#sdk/logger.ts';
import { setItem } from '#sdk/storage/index.ts';
import { Preparing } from './Preparing.tsx';

const logger = createLogger('preflight');
const FAILURE_DELAY_MS = 2000;
const EMAIL_LABELS = ['campaign_emails', 'announce_emails'];

function openHome(): void {
  setItem(SPEECH_FIRST_OPEN, 'false');
  reset('Home', {});
}

/** Shown after every successful sign-in, until the home page opens. */
export function PreflightScreen({ params }: ScreenProps<{ unsubscribeEmails?: boolean }>) {
  const delay = useDelay();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    StatusBar.setBarStyle('default');
    StatusBar.setHidden(false);
    try {
      if (params.unsubscribeEmails === true) optOutOfEmails(EMAIL_LABELS);
      openHome();
    } catch (error) {
      logger.error(error);
      delay(openHome, FAILURE_DELAY_MS);
    }
  }, []);
  return <Preparing />;
}
