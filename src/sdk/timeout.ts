import { hasStatus } from './failure.ts';

export const RESPONSE_TIMEOUT_MS = 15_000;

/** For large responses, so that they arrive on slow networks too. */
export const CONTENT_TIMEOUT_MS = 60_000;

const TIMEOUT_STATUS = 'DEADLINE_EXCEEDED';

/** After this error, the service may still have carried out the request. */
export const timeoutError = () => new Error(`${TIMEOUT_STATUS}: no response in time`);

export const isTimeout = (error: unknown): boolean => hasStatus(error, TIMEOUT_STATUS);

/** Doesn't stop the work after the timeout. */
export function withTimeout<T>(work: Promise<T>, timeoutMs = RESPONSE_TIMEOUT_MS): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(timeoutError()), timeoutMs);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
