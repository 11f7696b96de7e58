/** The accounts service fails with texts, everything else with errors. */
export const failureText = (error: unknown): string =>
  error instanceof Error ? error.message : String(error);

/** React Native's own, for a failure that the native side gave none. */
const NO_CODE = 'EUNSPECIFIED';

/** A code tells more than the text, which may be in the user's language. */
export function failureCode(error: unknown): string {
  const code = (error as { code?: unknown } | null | undefined)?.code;
  return typeof code === 'string' && code && code !== NO_CODE ? code : failureText(error);
}

/** "NotFound" as "NOT_FOUND". */
const statusOf = (name: string) => name.replace(/(?<=.)[A-Z]/g, '_$&').toUpperCase();

/**
 * Whether a call has failed with one of these, as "NOT_FOUND". Some phones word it
 * "rpc error: code = NotFound desc = …"; further on in the text the same tells of a fault inside the
 * service.
 */
export function isRefusedAs(error: unknown, ...statuses: string[]): boolean {
  const text = failureText(error);
  const [, name = ''] = /^rpc error: code = (\w+)/.exec(text) ?? [];
  const told = name ? statusOf(name) : `${failureCode(error)} ${text}`;
  return statuses.some((status) => told.includes(status));
}
