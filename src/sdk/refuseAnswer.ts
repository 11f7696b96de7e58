import { createLogger } from './logger.ts';

const logger = createLogger('sdk');

/**
 * Fails a call whose answer cannot be the service's: some networks answer in its place. Users are
 * told to check theirs, and only the log tells what was wrong.
 */
export function refuseAnswer(why: string): never {
  logger.warn(why);
  throw new Error(`UNAVAILABLE: ${why}`);
}
