import { t } from '#i18n/lookup.ts';
import { failureCode, failureText, isRefusedAs } from '#sdk/failure.ts';

export { failureCode, failureText, isRefusedAs } from '#sdk/failure.ts';

export const isOffline = (failure: string): boolean =>
  ['networkError', 'Network request failed'].some((sign) => failure.includes(sign)) ||
  isRefusedAs(failure, 'UNAVAILABLE', 'DEADLINE_EXCEEDED');

/** Whether the service rejected the request itself, so that a retry would fail too. */
export const isRefusedForGood = (error: unknown): boolean =>
  isRefusedAs(error, 'NOT_FOUND', 'INVALID_ARGUMENT');

/** Whether the user cancelled a sign-in dialog, which needs no message. Some providers only set the code. */
export const isCancelled = (error: unknown): boolean =>
  /cancel/i.test(`${failureCode(error)} ${failureText(error)}`);

/** Returns the message to show for a failure, which is passed as `String(error)`. */
export const errorMessage = (text: string): string =>
  text.indexOf('"Connectivity lost."') > 0 || isOffline(text.replace(/^Error: /, ''))
    ? t('no-connection')
    : `${t('no-connection')}: ${text}`;
