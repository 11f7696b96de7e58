import { Translator } from './lookup.ts';

/**
 * `textTransform` uses the phone's language, not the app's: on a Turkish phone, it would put a dot
 * on the capital I of English words.
 */
export const inCapitals = (text: string): string =>
  (Translator.locale === 'tr' ? text.replaceAll('i', 'İ') : text).toUpperCase();
