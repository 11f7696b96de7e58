import { encoder } from './text.ts';

/** So many bytes are turned into so many letters at a time, and back. */
const PIECE = 3072;
const LETTERS = 4096;

/** The standard alphabet, padded: the form in which encoded messages travel as text. */
export function toBase64(bytes: Uint8Array): string {
  let text = '';
  for (let start = 0; start < bytes.length; start += PIECE) {
    const piece = bytes.subarray(start, start + PIECE);
    text += btoa(Reflect.apply(String.fromCharCode, null, piece));
  }
  return text;
}

/** Throws when the text is no base64. Android breaks it into lines unless told otherwise. */
export function fromBase64(given: string): Uint8Array {
  const text = given.includes('\n') ? given.replace(/\s/g, '') : given;
  const padding = text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0;
  const bytes = new Uint8Array(((text.length - padding) * 3) >> 2);
  let at = 0;
  try {
    for (let start = 0; start < text.length; start += LETTERS) {
      const piece = atob(text.slice(start, start + LETTERS));
      const room = bytes.subarray(at, at + piece.length);
      // Plain text fits in as it is. Letter by letter, a large drawing takes a phone seconds.
      if (encoder?.encodeInto(piece, room).read !== piece.length)
        for (let i = 0; i < piece.length; i++) room[i] = piece.charCodeAt(i);
      at += piece.length;
    }
  } catch {
    at = -1;
  }
  if (text.length % 4 || at !== bytes.length) throw new TypeError('base64 text expected');
  return bytes;
}
