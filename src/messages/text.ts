const REPLACEMENT = 0xfffd;

/** UTF-8 in `bytes` from `start` to `end` as text; what is no UTF-8 becomes U+FFFD. */
export function readText(bytes: Uint8Array, start: number, end: number): string {
  let text = '';
  let units: number[] = [];
  let at = start;
  while (at < end) {
    const lead = bytes[at++] as number;
    let code = lead;
    if (lead > 127) {
      const more = lead >= 0xf0 ? 3 : lead >= 0xe0 ? 2 : 1;
      code = lead < 0xc2 || lead > 0xf4 ? -1 : lead & (0x3f >> more);
      for (let i = 0; i < more && code >= 0; i++) {
        const next = at < end ? (bytes[at] as number) : 0;
        if ((next & 0xc0) !== 0x80) code = -1;
        else {
          code = (code << 6) | (next & 0x3f);
          at++;
        }
      }
      const least = more === 3 ? 0x10000 : more === 2 ? 0x800 : 0x80;
      if (code < least || code > 0x10ffff || (code >= 0xd800 && code < 0xe000)) code = REPLACEMENT;
    }
    if (code > 0xffff) units.push(0xd7c0 + (code >> 10), 0xdc00 | (code & 0x3ff));
    else units.push(code);
    if (units.length > 8190) {
      text += String.fromCharCode(...units);
      units = [];
    }
  }
  return text + String.fromCharCode(...units);
}

/** Writes UTF-8 at `at`, where there must be room for three bytes a character; gives the end. */
export function writeText(text: string, bytes: Uint8Array, at: number): number {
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
