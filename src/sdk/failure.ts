/** The accounts service fails with texts, everything else with errors. */
export const failureText = (error: unknown): string =>
  error instanceof Error ? error.message : String(error);

/** A code tells more than the text, which may be in the user's language. */
export function failureCode(error: unknown): string {
  const code = (error as { code?: unknown } | null | undefined)?.code;
  return typeof code === 'string' && code ? code : failureText(error);
}

/** Whether a service has refused a call with one of these, as "NOT_FOUND". */
export const isRefusedAs = (error: unknown, ...statuses: string[]): boolean =>
  statuses.some((status) => `${failureCode(error)} ${failureText(error)}`.includes(status));
