import { tellGrownUp } from '#common/tellGrownUp.ts';
import { t } from '#i18n/lookup.ts';
import { ACCOUNT_LEFT } from '#sdk/app.ts';
import { failureText, isOffline } from './failure.ts';

export function alertFailure(error: unknown): void {
  const text = failureText(error);
  if (text === ACCOUNT_LEFT) return;
  tellGrownUp(t('options.failedToProcess'), isOffline(text) ? t('no-connection') : text);
}
