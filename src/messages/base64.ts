import { encoder } from './text.ts';

/** Size of a chunk, and of its base64 text. */
const CHUNK_BYTES = 3072;
const CHUNK_CHARACTERS = 4096;

/** Returns standard base64 with padding. */
export function toBase64(bytes: Uint8Array): string {
  let text = '';
  for (let start = 0; start < bytes.length; start += CHUNK_BYTES) {
    const chunk = bytes.subarray(start, start + CHUNK_BYTES);
    text += btoa(Reflect.apply(String.fromCharCode, null, chunk));
  }
  return text;
}

/** Throws if the text is not standard base64. Accepts the line breaks that Android's encoder adds. */
export function fromBase64(input: string): Uint8Array {
  const text = input.includes('\n') ? input.replace(/\s/g, '') : input;
  const padding = text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0;
  const bytes = new Uint8Array(((text.length - padding) * 3) >> 2);
  let offset = 0;
  try {
    for (let start = 0; start < text.length; start += CHUNK_CHARACTERS) {
      const chunk = atob(text.slice(start, start + CHUNK_CHARACTERS));
      const target = bytes.subarray(offset, offset + chunk.length);
      // `encodeInto` copies ASCII in one call. Byte by byte, a large drawing takes a phone seconds.
      if (encoder?.encodeInto(chunk, target).read !== chunk.length)
        for (let i = 0; i < chunk.length; i++) target[i] = chunk.charCodeAt(i);
      offset += chunk.length;
    }
  } catch {
    offset = -1;
  }
  if (text.length % 4 || offset !== bytes.length) throw new TypeError('base64 text expected');
  return bytes;
}
