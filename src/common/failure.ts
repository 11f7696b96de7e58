import { t } from '#i18n/lookup.ts';
import { failureCode, failureText, isRefusedAs } from '#sdk/failure.ts';

export { failureCode, failureText, isRefusedAs } from '#sdk/failure.ts';

export const isOffline = (failure: string): boolean =>
  ['networkError', 'Network request failed'].some((sign) => failure.includes(sign)) ||
  isRefusedAs(failure, 'UNAVAILABLE', 'DEADLINE_EXCEEDED');

/** Whether the service would refuse it again, however often it is sent. */
export const isRefusedForGood = (error: unknown): boolean =>
  isRefusedAs(error, 'NOT_FOUND', 'INVALID_ARGUMENT');

/** The user closed a provider's dialog and needs no message about it. Some tell it by the code alone. */
export const isCancelled = (error: unknown): boolean =>
  /cancel/i.test(`${failureCode(error)} ${failureText(error)}`);

/** What a screen of the games says of a failure, given as `String(error)`. */
export const errorMessage = (text: string): string =>
  text.indexOf('"Connectivity lost."') > 0 || isOffline(text.replace(/^Error: /, ''))
    ? t('no-connection')
    : `${t('no-connection')}: ${text}`;
