import { fromBase64, toBase64 } from './base64.ts';
import { put, Reader, Writer } from './wire.ts';

type Scalar = 'string' | 'bytes' | 'bool' | 'int32' | 'int64' | 'float' | 'double';

/** A partial message, whose 64-bit fields may also be plain numbers. */
export type Init<T> = T extends bigint
  ? bigint | number
  : T extends Uint8Array | string | number | boolean | undefined
    ? T
    : T extends (infer U)[]
      ? readonly (U | Init<U>)[]
      : { readonly [K in keyof T]?: T[K] | Init<T[K]> };

type EnumType = Readonly<Record<string, string | number>>;

/** `oneof` names the oneof that the field belongs to, if any. */
export type Field = readonly [
  name: string,
  label: 'one' | 'list' | 'map',
  type: Scalar | EnumType | (() => unknown),
  oneof?: string,
];

type Values = Record<string, unknown>;
type AnyType = MessageType<object>;
type Convert = (type: Field[2], value: unknown) => unknown;

const zeros: Record<Scalar, unknown> = {
  string: '',
  bytes: new Uint8Array(0),
  bool: false,
  int32: 0,
  int64: 0n,
  float: 0,
  double: 0,
};

const isRecord = (value: unknown): value is Values =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const messageOf = (type: Field[2]): AnyType | undefined =>
  typeof type === 'function' ? (type() as AnyType) : undefined;

const mapValues = (map: Values, convert: (value: unknown) => unknown): Values => {
  const result: Values = {};
  for (const key of Object.keys(map)) put(result, key, convert(map[key]));
  return result;
};

const zeroOf = (type: Field[2]) =>
  typeof type === 'string' ? zeros[type] : typeof type === 'function' ? undefined : 0;

function build({ typeName, fields }: AnyType, from: Values, convert: Convert): Values {
  const message: Values = {};
  for (const [name, label, type, oneof] of fields) {
    const value = from[name];
    const isGiven = value !== undefined && value !== null;
    if (label === 'list') {
      if (isGiven && !Array.isArray(value))
        throw new TypeError(`${typeName}.${name}: array expected`);
      message[name] = isGiven ? (value as unknown[]).map((item) => convert(type, item)) : [];
    } else if (label === 'map') {
      if (isGiven && !isRecord(value)) throw new TypeError(`${typeName}.${name}: object expected`);
      message[name] = isGiven ? mapValues(value, (item) => convert(type, item)) : {};
    } else if (isGiven) message[name] = convert(type, value);
    else message[name] = oneof ? undefined : zeroOf(type);
  }
  return message;
}

const fromInit: Convert = (type, value) => {
  const message = messageOf(type);
  if (message) return message.create(value as object);
  return type === 'int64' && typeof value === 'number' ? BigInt(Math.trunc(value)) : value;
};

const fromJson: Convert = (type, value) => {
  const message = messageOf(type);
  if (message) return message.fromJSON(value);
  switch (type) {
    case 'string':
      return String(value);
    case 'bool':
      return Boolean(value);
    case 'bytes':
      return fromBase64(String(value));
    case 'int32':
      return Number(value) | 0;
    case 'int64':
      return BigInt(typeof value === 'number' ? Math.trunc(value) : (value as string));
    case 'float':
    case 'double':
      return Number(value);
    default:
      return typeof value === 'number' ? value : ((type as EnumType)[String(value)] ?? 0);
  }
};

const toJson: Convert = (type, value) => {
  const message = messageOf(type);
  if (message) return message.toJSON(value as object);
  switch (type) {
    case 'string':
    case 'bool':
    case 'int32':
      return value;
    case 'bytes':
      return toBase64(value as Uint8Array);
    case 'int64':
      return String(value);
    case 'float':
    case 'double':
      return Number.isFinite(value) ? value : String(value);
    default:
      return (type as EnumType)[value as number] ?? value;
  }
};

// Keep these as methods: with function properties, TypeScript would not accept a
// `MessageType<Profile>` as a `MessageType<object>`.
interface Coder<T> {
  read(reader: Reader, end: number): T;
  write(message: Init<T>, writer: Writer): void;
}

export class MessageType<T extends object> {
  constructor(
    /** Full name, such as "apipb.Profile". */
    readonly typeName: string,
    readonly fields: readonly Field[],
    private readonly read: Coder<T>['read'],
    private readonly write: Coder<T>['write'],
  ) {}

  /** Sets missing fields to their default values. */
  create(init: T | Init<T> = {} as Init<T>): T {
    return build(this, init as Values, fromInit) as T;
  }

  encode(message: T | Init<T>): Uint8Array {
    const writer = new Writer();
    this.write(message as Init<T>, writer);
    return writer.finish();
  }

  /** Throws if the bytes are not a valid message. */
  decode(bytes: Uint8Array): T {
    const reader = new Reader(bytes);
    return this.read(reader, reader.len);
  }

  /**
   * Returns an object for `JSON.stringify`. 64-bit numbers and bytes become text, and enum values
   * become names. Fields with their default value are left out.
   */
  toJSON(message: T): Record<string, unknown> {
    const json: Values = {};
    for (const [name, label, type, oneof] of this.fields) {
      const value = (message as Values)[name];
      if (value === undefined || value === null) continue;
      if (label === 'list') {
        const list = value as unknown[];
        if (list.length) json[name] = list.map((item) => toJson(type, item));
      } else if (label === 'map') {
        const map = mapValues(value as Values, (item) => toJson(type, item));
        if (Object.keys(map).length) json[name] = map;
      } else if (oneof || value !== zeroOf(type)) {
        if (type !== 'bytes' || oneof || (value as Uint8Array).length)
          json[name] = toJson(type, value);
      }
    }
    return json;
  }

  /** Reads the result of `toJSON`. Throws if the value doesn't have the message's structure. */
  fromJSON(json: unknown): T {
    if (!isRecord(json)) throw new TypeError(`${this.typeName}: object expected`);
    return build(this, json, fromJson) as T;
  }

  /** Returns the name of the field set in a oneof, or `undefined` if none is. */
  which(message: T, oneof: string): string | undefined {
    const setField = this.fields.find(
      (field) => field[3] === oneof && (message as Values)[field[0]] !== undefined,
    );
    return setField?.[0];
  }
}

export interface Method<Req extends object = object, Res extends object = object> {
  /** Such as "/apipb.Discovery/Get". */
  readonly path: string;
  readonly request: MessageType<Req>;
  readonly response: MessageType<Res>;
  /** Whether the response is a stream of messages. */
  readonly stream: boolean;
}
