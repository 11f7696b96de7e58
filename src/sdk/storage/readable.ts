import { createLogger } from '../logger.ts';
import { getItem } from './keyValue.ts';

const logger = createLogger('bootstrap.cache');

/** What an older app has left may no longer be readable: it then counts as missing. */
export function readable<T>(read: () => T): T | undefined {
  try {
    return read();
  } catch (error) {
    logger.warn('unreadable cache', error);
    return undefined;
  }
}

export const parsed = <T>(text: string | null): T | undefined =>
  readable<T | null>(() => JSON.parse(text ?? 'null')) ?? undefined;

/** What is kept under a key as JSON. */
export const readableJson = <T>(key: string): T | undefined => parsed(getItem(key));
