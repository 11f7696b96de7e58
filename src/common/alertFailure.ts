import { tellGrownUp } from '#common/tellGrownUp.ts';
import { t } from '#i18n/lookup.ts';
import { ACCOUNT_LEFT } from '#sdk/app.ts';
import { failureText, isOffline } from './failure.ts';

/** Whoever is known to have the page open still is told at once, by `Alert.alert`. */
export function alertFailure(error: unknown, tell = tellGrownUp): void {
  const text = failureText(error);
  if (text === ACCOUNT_LEFT) return;
  tell(t('options.failedToProcess'), isOffline(text) ? t('no-connection') : text);
}
