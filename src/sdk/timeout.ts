import { hasStatus } from './failure.ts';

/** Default time limit for a response, in milliseconds. */
export const RESPONSE_TIMEOUT_MS = 15_000;

/** Time limit for large responses, in milliseconds, so that they arrive on slow networks too. */
export const CONTENT_TIMEOUT_MS = 60_000;

const TIMEOUT_STATUS = 'DEADLINE_EXCEEDED';

/** After this error, the service may still have carried out the request. */
export const timeoutError = () => new Error(`${TIMEOUT_STATUS}: no response in time`);

export const isTimeout = (error: unknown): boolean => hasStatus(error, TIMEOUT_STATUS);

/** Rejects if the work takes longer than the limit. Doesn't stop the work. */
export function withTimeout<T>(work: Promise<T>, timeoutMs = RESPONSE_TIMEOUT_MS): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(timeoutError()), timeoutMs);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
