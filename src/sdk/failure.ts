/** Refusals by the accounts service are strings, not `Error`s. */
export const failureText = (error: unknown): string =>
  error instanceof Error ? error.message : String(error);

/** React Native's code for native errors that have none. */
const NO_CODE = 'EUNSPECIFIED';

/** Returns the error's code, or its text if it has none. The text may be in the user's language. */
export function failureCode(error: unknown): string {
  const code = (error as { code?: unknown } | null | undefined)?.code;
  return typeof code === 'string' && code && code !== NO_CODE ? code : failureText(error);
}

/** Converts "NotFound" to "NOT_FOUND". */
const toStatus = (name: string) => name.replace(/(?<=.)[A-Z]/g, '_$&').toUpperCase();

const STATUS_PATTERN =
  /CANCELLED|UNKNOWN|INVALID_ARGUMENT|DEADLINE_EXCEEDED|NOT_FOUND|ALREADY_EXISTS|PERMISSION_DENIED|RESOURCE_EXHAUSTED|FAILED_PRECONDITION|ABORTED|OUT_OF_RANGE|UNIMPLEMENTED|INTERNAL|UNAVAILABLE|DATA_LOSS|UNAUTHENTICATED/;

/**
 * Whether a call failed with one of the given gRPC statuses, such as "NOT_FOUND". On some phones the
 * text is "rpc error: code = NotFound desc = …". Only the first status in the text counts: a later
 * one belongs to an error inside the service, or is only mentioned.
 */
export function hasStatus(error: unknown, ...statuses: string[]): boolean {
  const text = failureText(error);
  const [, name = ''] = /^rpc error: code = (\w+)/.exec(text) ?? [];
  const status = name ? toStatus(name) : STATUS_PATTERN.exec(`${text} ${failureCode(error)}`)?.[0];
  return statuses.includes(status ?? '');
}
