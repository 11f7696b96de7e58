import { createLogger } from '../logger.ts';
import { getItem } from './keyValue.ts';

const logger = createLogger('bootstrap.cache');

/** Returns `undefined` if `read` throws: data stored by an earlier version may no longer be readable. */
export function tryRead<T>(read: () => T): T | undefined {
  try {
    return read();
  } catch (error) {
    logger.warn('unreadable cache', error);
    return undefined;
  }
}

export const tryParse = <T>(text: string | null): T | undefined =>
  tryRead<T | null>(() => JSON.parse(text ?? 'null')) ?? undefined;

/** Returns `undefined` if the value is missing or unreadable. */
export const getJsonItem = <T>(key: string): T | undefined => tryParse(getItem(key));
