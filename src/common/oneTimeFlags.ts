import { getItem, setItem } from '#sdk/storage/index.ts';

/** Whether a one-time hint may still be shown: true until it is disabled. */
export const isEnabled = (key: string): boolean => getItem(key) !== '0';
export const enable = (key: string, isOn = true): void => setItem(key, isOn ? '1' : '0');
export const disable = (key: string): void => enable(key, false);
