import { tellGrownUp } from '#common/tellGrownUp.ts';
import { t } from '#i18n/lookup.ts';
import { ACCOUNT_LEFT } from '#sdk/app.ts';
import { failureText, isOffline } from './failure.ts';

/**
 * Shows an error alert, held back while a child has the device; none if the request failed because the user
 * left the account. Pass `Alert.alert` as `showAlert` to show it at once, if the user still has the page open.
 */
export function alertFailure(error: unknown, showAlert = tellGrownUp): void {
  const text = failureText(error);
  if (text === ACCOUNT_LEFT) return;
  showAlert(t('options.failedToProcess'), isOffline(text) ? t('no-connection') : text);
}
