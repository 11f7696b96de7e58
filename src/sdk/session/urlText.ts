import { fromBase64, toBase64 } from '#messages/base64.ts';
import { fromUtf8, toUtf8 } from '#messages/text.ts';

const SAFE: Record<string, string> = { '+': '.', '=': '-', '/': '_' };
const STANDARD: Record<string, string> = { '.': '+', '-': '=', _: '/' };

/** A text that can stand in a URL as it is. Not the base64url of tokens: here "-" is the padding. */
export const encode = (text: string): string =>
  toBase64(toUtf8(text)).replace(/[+=/]/g, (mark) => SAFE[mark] as string);

/** Throws when the text was not made by `encode`. */
export const decode = (text: string): string =>
  fromUtf8(fromBase64(text.replace(/[.\-_]/g, (mark) => STANDARD[mark] as string)));
