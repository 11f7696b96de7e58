import { isRefusedAs } from './failure.ts';

/** How long a call may stay silent, unless its caller says otherwise. */
export const ANSWER_LIMIT = 15_000;

/** The same for an answer that grows with the content, as on the slowest of networks. */
export const CONTENT_LIMIT = 60_000;

const SIGN = 'DEADLINE_EXCEEDED';

/** Whether the work was done is not known then. */
export const noAnswer = () => new Error(`${SIGN}: no answer in time`);

export const isNoAnswer = (error: unknown): boolean => isRefusedAs(error, SIGN);

/** Fails when the work takes longer. The work itself goes on. */
export function inTime<T>(work: Promise<T>, limit = ANSWER_LIMIT): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(noAnswer()), limit);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
