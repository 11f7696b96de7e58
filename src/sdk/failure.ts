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

const STATUS =
  /CANCELLED|UNKNOWN|INVALID_ARGUMENT|DEADLINE_EXCEEDED|NOT_FOUND|ALREADY_EXISTS|PERMISSION_DENIED|RESOURCE_EXHAUSTED|FAILED_PRECONDITION|ABORTED|OUT_OF_RANGE|UNIMPLEMENTED|INTERNAL|UNAVAILABLE|DATA_LOSS|UNAUTHENTICATED/;

/**
 * Whether a call has failed with one of these, as "NOT_FOUND". Some phones word it
 * "rpc error: code = NotFound desc = …". Further on in the text another tells of a fault inside the
 * service, or is only spoken of.
 */
export function isRefusedAs(error: unknown, ...statuses: string[]): boolean {
  const text = failureText(error);
  const [, name = ''] = /^rpc error: code = (\w+)/.exec(text) ?? [];
  const told = name ? statusOf(name) : STATUS.exec(`${text} ${failureCode(error)}`)?.[0];
  return statuses.includes(told ?? '');
}
