import { alertParent } from '#common/alertParent.ts';
import { t } from '#i18n/lookup.ts';
import { ACCOUNT_LEFT } from '#sdk/app.ts';
import { failureText, isOffline } from './failure.ts';

/**
 * Does nothing if the request failed because the user left the account. While a child has the
 * device, the alert is held. Pass `Alert.alert` as `showAlert` to show it at once, when the page
 * that sent the request is still open.
 */
export function alertFailure(error: unknown, showAlert = alertParent): void {
  const text = failureText(error);
  if (text === ACCOUNT_LEFT) return;
  showAlert(t('options.failedToProcess'), isOffline(text) ? t('no-connection') : text);
}
