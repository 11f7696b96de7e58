/** Serialises a value as JSON, and preserves `Uint8Array` and `bigint`. */
export function pack(value: unknown): string {
  return JSON.stringify(wrap(value)) ?? 'null';
}

export function unpack(text: string): unknown {
  return unwrap(JSON.parse(text));
}

function wrap(value: unknown): unknown {
  if (value instanceof Uint8Array) return { $bytes: toBase64(value) };
  if (typeof value === 'bigint') return { $int: String(value) };
  if (Array.isArray(value)) return value.map(wrap);
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, wrap(entry)]));
  return value;
}

function unwrap(value: unknown): unknown {
  if (Array.isArray(value)) {
    for (let i = 0; i < value.length; i++) {
      const entry = value[i];
      if (typeof entry === 'object' && entry !== null) value[i] = unwrap(entry);
    }
    return value;
  }
  if (value && typeof value === 'object') {
    const record = value as Record<string, unknown>;
    if (typeof record.$bytes === 'string') return fromBase64(record.$bytes);
    if (typeof record.$int === 'string') return BigInt(record.$int);
    for (const key in record) {
      const entry = record[key];
      if (typeof entry === 'object' && entry !== null) record[key] = unwrap(entry);
    }
  }
  return value;
}

function toBase64(bytes: Uint8Array): string {
  if (typeof Buffer !== 'undefined')
    return Buffer.from(bytes.buffer, bytes.byteOffset, bytes.byteLength).toString('base64');
  let text = '';
  for (let i = 0; i < bytes.length; i += 0x8000)
    text += String.fromCharCode(...bytes.subarray(i, i + 0x8000));
  return btoa(text);
}

function fromBase64(text: string): Uint8Array {
  if (typeof Buffer !== 'undefined') return new Uint8Array(Buffer.from(text, 'base64'));
  // Only newer browsers have `Uint8Array.fromBase64`, which is faster.
  const { fromBase64: builtIn } = Uint8Array as { fromBase64?: (text: string) => Uint8Array };
  if (builtIn) return builtIn.call(Uint8Array, text);
  const binary = atob(text);
  const bytes = new Uint8Array(binary.length);
  for (let i = 0; i < binary.length; i++) bytes[i] = binary.charCodeAt(i);
  return bytes;
}
