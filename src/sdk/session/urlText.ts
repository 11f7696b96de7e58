import { fromBase64, toBase64 } from '#messages/base64.ts';
import { fromUtf8, toUtf8 } from '#messages/text.ts';

const URL_CHARACTERS: Record<string, string> = { '+': '.', '=': '-', '/': '_' };
const BASE64_CHARACTERS: Record<string, string> = { '.': '+', '-': '=', _: '/' };

/**
 * Encodes text for a URL. Differs from the base64url of tokens: here "-" replaces the padding "=".
 */
export const encode = (text: string): string =>
  toBase64(toUtf8(text)).replace(/[+=/]/g, (character) => URL_CHARACTERS[character]);

/** Throws if the text is not valid base64. */
export const decode = (text: string): string =>
  fromUtf8(fromBase64(text.replace(/[.\-_]/g, (character) => BASE64_CHARACTERS[character])));
