import { t } from '#i18n/lookup.ts';

/** The accounts service fails with texts, everything else with errors. */
export const failureText = (error: unknown): string =>
  error instanceof Error ? error.message : String(error);

/** A code tells more than the text, which may be in the user's language. */
export function failureCode(error: unknown): string {
  const code = (error as { code?: unknown } | null | undefined)?.code;
  return typeof code === 'string' && code ? code : failureText(error);
}

export const isOffline = (failure: string): boolean =>
  ['networkError', 'Network request failed', 'UNAVAILABLE', 'DEADLINE_EXCEEDED'].some((sign) =>
    failure.includes(sign),
  );

/** Whether a service has refused a call with one of these, as "NOT_FOUND". */
export const isRefusedAs = (error: unknown, ...statuses: string[]): boolean =>
  statuses.some((status) => `${failureCode(error)} ${failureText(error)}`.includes(status));

/** The user closed a provider's dialog and needs no message about it. */
export const isCancelled = (failure: string): boolean => failure.includes('cancel');

/** What a screen of the games says of a failure. */
export const errorMessage = (text: string): string =>
  text.indexOf('"Connectivity lost."') > 0 || isOffline(text)
    ? t('no-connection')
    : `${t('no-connection')}: ${text}`;
