const REPLACEMENT = 0xfffd;
const SHORT = 64;
const PIECE = 4096;

// Where there are these, they are the fastest for long texts.
const decoder =
  typeof TextDecoder === 'undefined' ? undefined : new TextDecoder('utf-8', { ignoreBOM: true });

export const encoder = typeof TextEncoder === 'undefined' ? undefined : new TextEncoder();

const units: number[] = new Array(PIECE + 2).fill(0);
// `String.fromCharCode` takes a list whole: one of each length, used again and again
const lists: number[][] = Array.from({ length: SHORT + 1 }, (_, n) => new Array(n).fill(0));

function fromUnits(count: number): string {
  if (count > SHORT) return String.fromCharCode.apply(null, units.slice(0, count));
  const list = lists[count] as number[];
  for (let i = 0; i < count; i++) list[i] = units[i] as number;
  return String.fromCharCode.apply(null, list);
}

/** The character that begins with the byte `lead` and goes on at `at`; -1 when it is none. */
function readCharacter(bytes: Uint8Array, lead: number, at: number, end: number): number {
  const more = lead >= 0xf0 ? 3 : lead >= 0xe0 ? 2 : 1;
  if (lead < 0xc2 || lead > 0xf4 || at + more > end) return -1;
  let code = lead & (0x3f >> more);
  for (let i = at; i < at + more; i++) {
    const next = bytes[i] as number;
    if ((next & 0xc0) !== 0x80) return -1;
    code = (code << 6) | (next & 0x3f);
  }
  const tooLong = code < (more === 3 ? 0x10000 : more === 2 ? 0x800 : 0x80);
  return tooLong || code > 0x10ffff || (code >= 0xd800 && code < 0xe000) ? -1 : code;
}

/**
 * Without a `TextDecoder` still many times faster than byte by byte. Refuses damaged text. In pieces, as
 * the engine needs ten times the room of what it reads.
 */
function readWhole(bytes: Uint8Array): string | undefined {
  let text = '';
  try {
    for (let start = 0, end = 0; start < bytes.length; start = end) {
      end = start + PIECE;
      // No character is cut in two
      for (let i = 0; i < 3 && ((bytes[end] ?? 0) & 0xc0) === 0x80; i++) end--;
      const letters = Reflect.apply(String.fromCharCode, null, bytes.subarray(start, end));
      text += decodeURIComponent(escape(letters));
    }
    return text;
  } catch {
    return undefined;
  }
}

/** UTF-8 in `bytes` from `start` to `end` as text; each byte that fits nowhere becomes U+FFFD. */
export function readText(bytes: Uint8Array, start: number, end: number): string {
  const length = end - start;
  if (length <= SHORT) {
    const list = lists[length] as number[];
    let i = 0;
    for (; i < length; i++) {
      const byte = bytes[start + i] as number;
      if (byte > 127) break;
      list[i] = byte;
    }
    if (i === length) return String.fromCharCode.apply(null, list);
  } else {
    const part = bytes.subarray(start, end);
    const whole = decoder ? decoder.decode(part) : readWhole(part);
    if (whole !== undefined) return whole;
  }
  let text = '';
  let count = 0;
  let at = start;
  while (at < end) {
    const lead = bytes[at++] as number;
    if (lead < 128) units[count++] = lead;
    else {
      const code = readCharacter(bytes, lead, at, end);
      if (code > 0xffff) {
        units[count++] = 0xd7c0 + (code >> 10);
        units[count++] = 0xdc00 | (code & 0x3ff);
        at += 3;
      } else {
        units[count++] = code < 0 ? REPLACEMENT : code;
        if (code >= 0) at += code < 0x800 ? 1 : 2;
      }
    }
    if (count >= PIECE) {
      text += fromUnits(count);
      count = 0;
    }
  }
  return text ? text + fromUnits(count) : fromUnits(count);
}

const SLOTS = 2048;
const known: string[] = new Array(SLOTS).fill('');

/**
 * Like `readText`, but gives short texts that keep coming back (map keys, languages, kinds) as the
 * same string each time: no copy to make, nothing for the garbage collector, quick as a key.
 */
export function readRepeated(bytes: Uint8Array, start: number, end: number): string {
  const length = end - start;
  if (length === 0) return '';
  if (length > 20) return readText(bytes, start, end);
  const first = bytes[start] as number;
  const middle = bytes[(start + end) >> 1] as number;
  const quarter = bytes[start + (length >> 2)] as number;
  const last = bytes[end - 1] as number;
  const slot = (length * 31 + first * 7 + last * 131 + middle * 1031 + quarter * 257) % SLOTS;
  const text = known[slot] as string;
  if (text.length === length) {
    let same = 0;
    while (same < length && text.charCodeAt(same) === bytes[start + same]) same++;
    if (same === length) return text;
  }
  const read = readText(bytes, start, end);
  if (read.length === length) known[slot] = read;
  return read;
}

/** Writes UTF-8 at `at`, where there must be room for three bytes a character; gives the end. */
export function writeText(text: string, bytes: Uint8Array, at: number): number {
  if (encoder && text.length > SHORT)
    return at + (encoder.encodeInto(text, bytes.subarray(at)).written as number);
  let pos = at;
  for (let i = 0; i < text.length; i++) {
    let code = text.charCodeAt(i);
    if (code < 128) {
      bytes[pos++] = code;
      continue;
    }
    if (code < 0x800) {
      bytes[pos++] = 0xc0 | (code >> 6);
      bytes[pos++] = 0x80 | (code & 63);
      continue;
    }
    if ((code & 0xf800) === 0xd800) {
      const low = code < 0xdc00 ? text.charCodeAt(i + 1) : 0;
      if ((low & 0xfc00) === 0xdc00) {
        code = 0x10000 + ((code & 0x3ff) << 10) + (low & 0x3ff);
        i++;
        bytes[pos++] = 0xf0 | (code >> 18);
        bytes[pos++] = 0x80 | ((code >> 12) & 63);
        bytes[pos++] = 0x80 | ((code >> 6) & 63);
        bytes[pos++] = 0x80 | (code & 63);
        continue;
      }
      code = REPLACEMENT;
    }
    bytes[pos++] = 0xe0 | (code >> 12);
    bytes[pos++] = 0x80 | ((code >> 6) & 63);
    bytes[pos++] = 0x80 | (code & 63);
  }
  return pos;
}

export function toUtf8(text: string): Uint8Array {
  const bytes = new Uint8Array(text.length * 3);
  return bytes.slice(0, writeText(text, bytes, 0));
}

export const fromUtf8 = (bytes: Uint8Array): string => readText(bytes, 0, bytes.length);
