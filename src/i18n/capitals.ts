import { Translator } from './lookup.ts';

/**
 * By the rules of the app's language. The phone's own, which `textTransform` goes by, would dot
 * English capitals on a Turkish phone.
 */
export const inCapitals = (text: string): string =>
  (Translator.locale === 'tr' ? text.replaceAll('i', 'İ') : text).toUpperCase();
