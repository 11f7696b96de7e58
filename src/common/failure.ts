import { t } from '#i18n/lookup.ts';
import { failureCode, failureText, hasStatus } from '#sdk/failure.ts';

export { failureCode, failureText, hasStatus } from '#sdk/failure.ts';

export const isOffline = (errorText: string): boolean =>
  ['networkError', 'Network request failed'].some((text) => errorText.includes(text)) ||
  hasStatus(errorText, 'UNAVAILABLE', 'DEADLINE_EXCEEDED');

/** Whether the service rejected the request for good: a retry would fail too. */
export const isRefusedForGood = (error: unknown): boolean =>
  hasStatus(error, 'NOT_FOUND', 'INVALID_ARGUMENT');

/** Whether the user cancelled a sign-in dialog. Some providers set only the error's code. */
export const isCancelled = (error: unknown): boolean =>
  /cancel/i.test(`${failureCode(error)} ${failureText(error)}`);

/** `text` is `String(error)`. */
export const errorMessage = (text: string): string =>
  text.indexOf('"Connectivity lost."') > 0 || isOffline(text.replace(/^Error: /, ''))
    ? t('no-connection')
    : `${t('no-connection')}: ${text}`;
