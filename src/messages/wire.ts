import { readRepeated, writeText } from './text.ts';

const TWO_32 = 4294967296;

export class Reader {
  pos = 0;
  readonly len: number;
  private view: DataView | undefined;

  constructor(readonly buf: Uint8Array) {
    this.len = buf.length;
  }

  uint32(): number {
    const { buf } = this;
    let b = buf[this.pos++];
    if (b < 128) return b;
    let value = b & 127;
    for (let shift = 7; shift < 35; shift += 7) {
      b = buf[this.pos++];
      value |= (b & 127) << shift;
      if (b < 128) return value >>> 0;
    }
    // Negative 32-bit values are encoded as ten bytes.
    for (let i = 0; i < 5; i++) if (buf[this.pos++] < 128) return value >>> 0;
    throw this.broken();
  }

  int32(): number {
    return this.uint32() | 0;
  }

  bool(): boolean {
    let bits = 0;
    let b: number;
    do {
      b = this.buf[this.pos++];
      bits |= b & 127;
    } while (b > 127);
    return bits !== 0;
  }

  int64(): bigint {
    const { buf } = this;
    let low = 0;
    let high = 0;
    for (let shift = 0; shift < 70; shift += 7) {
      const b = buf[this.pos++];
      const bits = b & 127;
      if (shift < 28) low |= bits << shift;
      else if (shift === 28) {
        low |= bits << 28;
        high = bits >>> 4;
      } else high |= bits << (shift - 32);
      if (b < 128) {
        return high >>> 21 === 0
          ? BigInt(high * TWO_32 + (low >>> 0))
          : (BigInt(high) << 32n) | BigInt(low >>> 0);
      }
    }
    throw this.broken();
  }

  float(): number {
    return this.fixed(4).getFloat32(this.pos - 4, true);
  }

  double(): number {
    return this.fixed(8).getFloat64(this.pos - 8, true);
  }

  string(): string {
    const end = this.end();
    const start = this.pos;
    this.pos = end;
    return readRepeated(this.buf, start, end);
  }

  bytes(): Uint8Array {
    const end = this.end();
    const start = this.pos;
    this.pos = end;
    // Don't use `slice`: in Node, a `Buffer` would share its memory with the result.
    const copy = new Uint8Array(end - start);
    copy.set(this.buf.subarray(start, end));
    return copy;
  }

  /** Reads the length of a field and returns the position of its end. */
  end(): number {
    const end = this.uint32() + this.pos;
    if (!(end <= this.len)) throw this.broken();
    return end;
  }

  skip(tag: number): void {
    let depth = 0;
    let next = tag;
    do {
      if (next >>> 3 === 0) throw this.broken();
      // Wire types: 0 varint, 1 64-bit, 2 length-delimited, 3 group start, 4 group end, 5 32-bit.
      switch (next & 7) {
        case 0:
          while (this.buf[this.pos++] >= 128);
          break;
        case 1:
          this.pos += 8;
          break;
        case 2:
          this.pos = this.end();
          break;
        case 3:
          depth++;
          break;
        case 4:
          depth--;
          break;
        case 5:
          this.pos += 4;
          break;
        default:
          throw this.broken();
      }
      if (this.pos > this.len || depth < 0) throw this.broken();
      if (depth > 0) next = this.uint32();
    } while (depth > 0);
  }

  broken(): Error {
    return new RangeError(`message is cut off or damaged near byte ${this.pos}`);
  }

  private fixed(size: number): DataView {
    const { buf } = this;
    this.pos += size;
    if (this.pos > this.len) throw this.broken();
    this.view ??= new DataView(buf.buffer, buf.byteOffset, buf.byteLength);
    return this.view;
  }
}

const MAX_SPARE_BYTES = 1 << 20;

/** Buffer of the previous writer, reused so that not every writer has to enlarge its own. */
let spareBuffer: Uint8Array | undefined;

export class Writer {
  private buf = spareBuffer ?? new Uint8Array(256);
  private view = new DataView(this.buf.buffer);
  private pos = 0;

  constructor() {
    spareBuffer = undefined;
  }

  /** Returns the written bytes. Don't use this writer any more: the next one gets its buffer. */
  finish(): Uint8Array {
    const written = this.buf.slice(0, this.pos);
    if (this.buf.length <= MAX_SPARE_BYTES) spareBuffer = this.buf;
    return written;
  }

  uint32(value: number): this {
    this.reserve(5);
    let remaining = value >>> 0;
    while (remaining > 127) {
      this.buf[this.pos++] = (remaining & 127) | 128;
      remaining >>>= 7;
    }
    this.buf[this.pos++] = remaining;
    return this;
  }

  int32(value: number): this {
    const integer = value | 0;
    return integer < 0 ? this.varint64(integer >>> 0, 0xffffffff) : this.uint32(integer);
  }

  bool(value: boolean): this {
    return this.uint32(value ? 1 : 0);
  }

  int64(value: bigint | number): this {
    if (typeof value === 'bigint') {
      return this.varint64(
        Number(BigInt.asUintN(32, value)),
        Number(BigInt.asUintN(32, value >> 32n)),
      );
    }
    const integer = Math.trunc(value);
    return this.varint64(integer >>> 0, Math.floor(integer / TWO_32) >>> 0);
  }

  float(value: number): this {
    this.reserve(4);
    this.view.setFloat32(this.pos, value, true);
    this.pos += 4;
    return this;
  }

  double(value: number): this {
    this.reserve(8);
    this.view.setFloat64(this.pos, value, true);
    this.pos += 8;
    return this;
  }

  string(value: string): this {
    this.reserve(value.length * 3 + 5);
    const start = this.open();
    this.pos = writeText(value, this.buf, this.pos);
    return this.close(start);
  }

  bytes(value: Uint8Array): this {
    this.uint32(value.length).reserve(value.length);
    this.buf.set(value, this.pos);
    this.pos += value.length;
    return this;
  }

  /** Starts a field of unknown length. Pass the result to `close`, which writes the length. */
  open(): number {
    this.reserve(5);
    return ++this.pos;
  }

  close(start: number): this {
    const length = this.pos - start;
    if (length < 128) {
      this.buf[start - 1] = length;
      return this;
    }
    this.reserve(4);
    const size = length < 16384 ? 2 : length < 2097152 ? 3 : length < 268435456 ? 4 : 5;
    this.buf.copyWithin(start + size - 1, start, this.pos);
    this.pos = start - 1;
    this.uint32(length);
    this.pos += length;
    return this;
  }

  private varint64(low: number, high: number): this {
    this.reserve(10);
    let lo = low;
    let hi = high;
    while (hi > 0 || lo > 127) {
      this.buf[this.pos++] = (lo & 127) | 128;
      lo = ((lo >>> 7) | (hi << 25)) >>> 0;
      hi >>>= 7;
    }
    this.buf[this.pos++] = lo;
    return this;
  }

  private reserve(size: number): void {
    const neededLength = this.pos + size;
    if (neededLength <= this.buf.length) return;
    const grown = new Uint8Array(Math.max(neededLength, this.buf.length * 2));
    grown.set(this.buf.subarray(0, this.pos));
    this.buf = grown;
    this.view = new DataView(grown.buffer);
  }
}

/** Sets a map entry. An ordinary assignment to the key "__proto__" would not create an entry. */
export function put<V>(map: Record<string, V>, key: string | number, value: V): void {
  if (key === '__proto__') {
    Object.defineProperty(map, key, {
      value,
      enumerable: true,
      configurable: true,
      writable: true,
    });
  } else map[key] = value;
}
