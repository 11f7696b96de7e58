import { Translator } from './lookup.ts';

/**
 * Converts a text to capitals by the rules of the app's language. `textTransform` uses the phone's
 * language: on a Turkish phone, it would put a dot on the capital I of English words.
 */
export const inCapitals = (text: string): string =>
  (Translator.locale === 'tr' ? text.replaceAll('i', 'İ') : text).toUpperCase();
