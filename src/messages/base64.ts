const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const PADDING = 61;
/** Bytes turned into text at a time; a multiple of 3. */
const PIECE = 3072;

const codes = Uint8Array.from(ALPHABET, (letter) => letter.charCodeAt(0));
const values = new Uint8Array(128).fill(255);
codes.forEach((code, value) => {
  values[code] = value;
});

/** The standard alphabet, padded: the form in which encoded messages travel as text. */
export function toBase64(bytes: Uint8Array): string {
  let text = '';
  for (let start = 0; start < bytes.length; start += PIECE) {
    const piece: number[] = [];
    const end = Math.min(start + PIECE, bytes.length);
    for (let i = start; i < end; i += 3) {
      const left = end - i;
      const first = bytes[i] as number;
      const second = left > 1 ? (bytes[i + 1] as number) : 0;
      const third = left > 2 ? (bytes[i + 2] as number) : 0;
      piece.push(
        codes[first >> 2] as number,
        codes[((first & 3) << 4) | (second >> 4)] as number,
        left > 1 ? (codes[((second & 15) << 2) | (third >> 6)] as number) : PADDING,
        left > 2 ? (codes[third & 63] as number) : PADDING,
      );
    }
    text += String.fromCharCode.apply(null, piece);
  }
  return text;
}

/** Throws when the text is no base64. Android breaks it into lines unless told otherwise. */
export function fromBase64(given: string): Uint8Array {
  const text = given.includes('\n') ? given.replace(/\s/g, '') : given;
  const padding = text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0;
  const length = text.length - padding;
  if (text.length % 4) throw new TypeError('base64 text expected');
  const bytes = new Uint8Array((length * 3) >> 2);
  let bits = 0;
  let wrong = 0;
  let at = 0;
  for (let i = 0; i < length; i++) {
    const code = text.charCodeAt(i);
    const value = code < 128 ? (values[code] as number) : 255;
    wrong |= value;
    bits = (bits << 6) | value;
    if (i & 3) bytes[at++] = bits >> (6 - 2 * (i & 3));
  }
  if (wrong > 63) throw new TypeError('base64 text expected');
  return bytes;
}
