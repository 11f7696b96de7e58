import { fromBase64, toBase64 } from './base64.ts';
import { put, Reader, Writer } from './wire.ts';

export type Scalar = 'string' | 'bytes' | 'bool' | 'int32' | 'int64' | 'float' | 'double';

/** What a message may be built from: any part of it, and plain numbers for 64-bit fields. */
export type Init<T> = T extends bigint
  ? bigint | number
  : T extends Uint8Array | string | number | boolean | undefined
    ? T
    : T extends (infer U)[]
      ? readonly (U | Init<U>)[]
      : { readonly [K in keyof T]?: T[K] | Init<T[K]> };

type EnumType = Readonly<Record<string, string | number>>;

/** Name, how often it may stand, kind of value, and the oneof that it belongs to. */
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
    const given = value !== undefined && value !== null;
    if (label === 'list') {
      if (given && !Array.isArray(value))
        throw new TypeError(`${typeName}.${name}: array expected`);
      message[name] = given ? (value as unknown[]).map((item) => convert(type, item)) : [];
    } else if (label === 'map') {
      if (given && !isRecord(value)) throw new TypeError(`${typeName}.${name}: object expected`);
      message[name] = given ? mapValues(value as Values, (item) => convert(type, item)) : {};
    } else if (given) message[name] = convert(type, value);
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

// written as methods, so that a `MessageType<Profile>` also serves as a `MessageType<object>`
interface Coder<T> {
  read(reader: Reader, end: number): T;
  write(message: Init<T>, writer: Writer): void;
}

/** A message type: everything that can be done with messages of that kind. */
export class MessageType<T extends object> {
  constructor(
    /** Full name, as in "apipb.Profile". */
    readonly typeName: string,
    readonly fields: readonly Field[],
    private readonly read: Coder<T>['read'],
    private readonly write: Coder<T>['write'],
  ) {}

  /** A whole message: what is not given stands at its default. */
  create(init: T | Init<T> = {} as Init<T>): T {
    return build(this, init as Values, fromInit) as T;
  }

  encode(message: T | Init<T>): Uint8Array {
    const writer = new Writer();
    this.write(message as Init<T>, writer);
    return writer.finish();
  }

  /** Throws when the bytes are no message. */
  decode(bytes: Uint8Array): T {
    const reader = new Reader(bytes);
    return this.read(reader, reader.len);
  }

  /** Plain values for JSON text: 64-bit values as texts, enum values by name, bytes as base64. */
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

  /** Throws when the value has not the form of the message. */
  fromJSON(json: unknown): T {
    if (!isRecord(json)) throw new TypeError(`${this.typeName}: object expected`);
    return build(this, json, fromJson) as T;
  }

  /** The name of the member that is set in a oneof. */
  which(message: T, oneof: string): string | undefined {
    const set = this.fields.find(
      (field) => field[3] === oneof && (message as Values)[field[0]] !== undefined,
    );
    return set?.[0];
  }
}

export interface Method<Req extends object = object, Res extends object = object> {
  /** As in "/apipb.Discovery/Get". */
  readonly path: string;
  readonly request: MessageType<Req>;
  readonly response: MessageType<Res>;
  /** The answer is a stream of responses. */
  readonly stream: boolean;
}
