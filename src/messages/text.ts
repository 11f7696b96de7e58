const REPLACEMENT = 0xfffd;
const MAX_SHORT_LENGTH = 64;
const CHUNK_LENGTH = 4096;

// `TextDecoder` and `TextEncoder` are fastest for long texts, but some JavaScript engines lack them.
const decoder =
  typeof TextDecoder === 'undefined' ? undefined : new TextDecoder('utf-8', { ignoreBOM: true });

export const encoder = typeof TextEncoder === 'undefined' ? undefined : new TextEncoder();

const units: number[] = new Array(CHUNK_LENGTH + 2).fill(0);
// Arrays to reuse, one of each length: `String.fromCharCode.apply` always converts a whole array.
const listsByLength: number[][] = Array.from({ length: MAX_SHORT_LENGTH + 1 }, (_, n) =>
  new Array(n).fill(0),
);

function fromUnits(count: number): string {
  if (count > MAX_SHORT_LENGTH) return String.fromCharCode.apply(null, units.slice(0, count));
  const charCodes = listsByLength[count];
  for (let i = 0; i < count; i++) charCodes[i] = units[i];
  return String.fromCharCode.apply(null, charCodes);
}

/**
 * Decodes a character from its first byte `lead` and the bytes from `offset` on. Returns -1 if it is
 * invalid.
 */
function readCharacter(bytes: Uint8Array, lead: number, offset: number, end: number): number {
  const extraBytes = lead >= 0xf0 ? 3 : lead >= 0xe0 ? 2 : 1;
  if (lead < 0xc2 || lead > 0xf4 || offset + extraBytes > end) return -1;
  let code = lead & (0x3f >> extraBytes);
  for (let i = offset; i < offset + extraBytes; i++) {
    const next = bytes[i];
    if ((next & 0xc0) !== 0x80) return -1;
    code = (code << 6) | (next & 0x3f);
  }
  const isOverlong = code < (extraBytes === 3 ? 0x10000 : extraBytes === 2 ? 0x800 : 0x80);
  return isOverlong || code > 0x10ffff || (code >= 0xd800 && code < 0xe000) ? -1 : code;
}

/**
 * Decodes long texts in engines without `TextDecoder`, many times faster than byte by byte. Returns
 * `undefined` if the text is damaged. Works in chunks, because decoding temporarily needs ten times
 * the memory of the text.
 */
function readLongText(bytes: Uint8Array): string | undefined {
  let text = '';
  try {
    for (let start = 0, end = 0; start < bytes.length; start = end) {
      end = start + CHUNK_LENGTH;
      // Don't split a character between two chunks.
      for (let i = 0; i < 3 && ((bytes[end] ?? 0) & 0xc0) === 0x80; i++) end--;
      const chunk = Reflect.apply(String.fromCharCode, null, bytes.subarray(start, end));
      text += decodeURIComponent(escape(chunk));
    }
    return text;
  } catch {
    return undefined;
  }
}

/** Decodes UTF-8. Replaces invalid bytes with U+FFFD. */
export function readText(bytes: Uint8Array, start: number, end: number): string {
  const length = end - start;
  if (length <= MAX_SHORT_LENGTH) {
    const charCodes = listsByLength[length];
    let i = 0;
    for (; i < length; i++) {
      const byte = bytes[start + i];
      if (byte > 127) break;
      charCodes[i] = byte;
    }
    if (i === length) return String.fromCharCode.apply(null, charCodes);
  } else {
    const part = bytes.subarray(start, end);
    const decoded = decoder ? decoder.decode(part) : readLongText(part);
    if (decoded !== undefined) return decoded;
  }
  let text = '';
  let count = 0;
  let offset = start;
  while (offset < end) {
    const lead = bytes[offset++];
    if (lead < 128) units[count++] = lead;
    else {
      const code = readCharacter(bytes, lead, offset, end);
      if (code > 0xffff) {
        units[count++] = 0xd7c0 + (code >> 10);
        units[count++] = 0xdc00 | (code & 0x3ff);
        offset += 3;
      } else {
        units[count++] = code < 0 ? REPLACEMENT : code;
        if (code >= 0) offset += code < 0x800 ? 1 : 2;
      }
    }
    if (count >= CHUNK_LENGTH) {
      text += fromUnits(count);
      count = 0;
    }
  }
  return text ? text + fromUnits(count) : fromUnits(count);
}

const CACHE_SIZE = 2048;
const cache: string[] = new Array(CACHE_SIZE).fill('');

/**
 * Like `readText`, but caches short texts, since many repeat, such as map keys and language codes.
 * A cached string needs no new memory and is faster as an object key.
 */
export function readRepeated(bytes: Uint8Array, start: number, end: number): string {
  const length = end - start;
  if (length === 0) return '';
  if (length > 20) return readText(bytes, start, end);
  const firstByte = bytes[start];
  const middle = bytes[(start + end) >> 1];
  const quarter = bytes[start + (length >> 2)];
  const lastByte = bytes[end - 1];
  const slot =
    (length * 31 + firstByte * 7 + lastByte * 131 + middle * 1031 + quarter * 257) % CACHE_SIZE;
  const text = cache[slot];
  if (text.length === length) {
    let matching = 0;
    while (matching < length && text.charCodeAt(matching) === bytes[start + matching]) matching++;
    if (matching === length) return text;
  }
  const decoded = readText(bytes, start, end);
  if (decoded.length === length) cache[slot] = decoded;
  return decoded;
}

/** Writes UTF-8 and returns its end offset. `bytes` must have room for 3 bytes per character. */
export function writeText(text: string, bytes: Uint8Array, start: number): number {
  if (encoder && text.length > MAX_SHORT_LENGTH)
    return start + encoder.encodeInto(text, bytes.subarray(start)).written;
  let offset = start;
  for (let i = 0; i < text.length; i++) {
    let code = text.charCodeAt(i);
    if (code < 128) {
      bytes[offset++] = code;
      continue;
    }
    if (code < 0x800) {
      bytes[offset++] = 0xc0 | (code >> 6);
      bytes[offset++] = 0x80 | (code & 63);
      continue;
    }
    if ((code & 0xf800) === 0xd800) {
      const low = code < 0xdc00 ? text.charCodeAt(i + 1) : 0;
      if ((low & 0xfc00) === 0xdc00) {
        code = 0x10000 + ((code & 0x3ff) << 10) + (low & 0x3ff);
        i++;
        bytes[offset++] = 0xf0 | (code >> 18);
        bytes[offset++] = 0x80 | ((code >> 12) & 63);
        bytes[offset++] = 0x80 | ((code >> 6) & 63);
        bytes[offset++] = 0x80 | (code & 63);
        continue;
      }
      code = REPLACEMENT;
    }
    bytes[offset++] = 0xe0 | (code >> 12);
    bytes[offset++] = 0x80 | ((code >> 6) & 63);
    bytes[offset++] = 0x80 | (code & 63);
  }
  return offset;
}

export function toUtf8(text: string): Uint8Array {
  const bytes = new Uint8Array(text.length * 3);
  return bytes.slice(0, writeText(text, bytes, 0));
}

export const fromUtf8 = (bytes: Uint8Array): string => readText(bytes, 0, bytes.length);
