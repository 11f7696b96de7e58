import { getItem, setItem } from '#sdk/storage/index.ts';

/** Whether a hint may still be shown: those that were never decided on may. */
export const isEnabled = (key: string): boolean => getItem(key) !== '0';
export const enable = (key: string, on = true): void => setItem(key, on ? '1' : '0');
export const disable = (key: string): void => enable(key, false);
