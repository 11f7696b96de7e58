import { expect, test, vi } from 'vitest';
import { fromBase64, toBase64 } from './base64.ts';
import { GameEntryRequest } from './generated/apipb/account.ts';
import { DataSet, RowValue } from './generated/apipb/analytics.ts';
import { Child, Gender } from './generated/apipb/child.ts';
import { Event, EventType } from './generated/apipb/event.ts';
import { GameRelease } from './generated/apipb/game.ts';
import { IndexRequest, SearchResult } from './generated/apipb/registry.ts';
import { StartGame } from './generated/family/game_bridge.ts';
import { AACUserOptions, GetUsersReq, PageList, WordType } from './generated/kavuni/aac/v1/aac.ts';
import { UserConfig, UserStatus } from './generated/kavuni/ab/v1/ab.ts';
import { BatchLabelsRes } from './generated/kavuni/file_store.ts';
import { StartNativeExercise } from './generated/kavuni/speech/v1/local/exercise_screen.ts';
import { Category, FetchReq } from './generated/kavuni/speech/v1/speech.ts';
import { services } from './generated/services.ts';
import type { Field, Init, MessageType } from './message.ts';
import { loadReferenceSchema } from './referenceSchema.ts';
import { fromUtf8 } from './text.ts';
import { now, toMs, toMsOptional, toTimestamp } from './time.ts';

const row = <T extends object>(type: MessageType<T>, message: Init<T>, bytes: number[]) =>
  [type.typeName, type as MessageType<object>, message, bytes] as const;
const minusOne = [255, 255, 255, 255, 255, 255, 255, 255, 255, 1];

test.each([
  row(IndexRequest, {}, []),
  row(Event, { eventType: EventType.APP_EVENT }, [128, 1, 1]),
  row(FetchReq, { revisionGt: -1, includeTracks: true }, [16, ...minusOne, 40, 1]),
  row(GetUsersReq, { parentId: 'p' }, [18, 1, 112]),
  row(AACUserOptions, { grammar: [WordType.VERB, WordType.NOUN] }, [18, 2, 1, 2]),
  row(AACUserOptions, { other: { a: '' } }, [154, 6, 5, 10, 1, 97, 18, 0]),
  row(SearchResult, { score: 0.5 }, [17, 0, 0, 0, 0, 0, 0, 224, 63]),
  row(StartNativeExercise, { videoRate: 0.5 }, [93, 0, 0, 0, 63]),
  row(RowValue, { int: 0 }, [16, 0]),
  row(Child, { birthDay: 1.9, createdAt: 2n ** 62n }, [40, 1, 120, ...Array(8).fill(128), 64]),
])('encodes %s as the expected bytes', (_, type, message, bytes) => {
  expect([...type.encode(message)]).toEqual(bytes);
});

test.each([
  ['an unpacked list', AACUserOptions, [16, 1, 16, 2], { grammar: [1, 2] }],
  [
    'a message with unknown fields',
    BatchLabelsRes,
    [10, 1, 97, 16, 5, 26, 3, 10, 1, 98],
    { files: { b: '' } },
  ],
  [
    'a message with an unknown group and an unknown fixed-size number',
    Child,
    [11, 8, 1, 12, 61, 1, 2, 3, 4, 10, 1, 99],
    { id: 'c' },
  ],
  [
    'the last value of a duplicate map key',
    UserConfig,
    [34, 6, 10, 1, 97, 18, 1, 49, 34, 6, 10, 1, 97, 18, 1, 50],
    { config: { a: '2' } },
  ],
  ['an enum value without a name', Child, [56, 7], { gender: 7 as Gender }],
  ['only the last field of a oneof', RowValue, [10, 1, 97, 16, 0], { int: 0 }],
] as [string, MessageType<object>, number[], object][])('reads %s', (_, type, bytes, message) => {
  expect(type.decode(Uint8Array.from(bytes))).toEqual(type.create(message));
});

test.each([
  ['a truncated text', [10, 5, 97]],
  ['a truncated number', [40, 128]],
  ['a number that is too long', [40, ...Array(11).fill(128)]],
  ['an unknown wire type', [15]],
  ['a map entry longer than its stated length', [138, 1, 3, 10, 5, 97, 97, 97, 97, 97]],
  ['a group without an end', [11, 8, 1]],
])('throws when decoding %s', (_, bytes) => {
  expect(() => Child.decode(Uint8Array.from(bytes))).toThrow('damaged');
});

function sampleValue(type: Field[2], name: string): unknown {
  if (typeof type === 'function') return fillMessage(type() as MessageType<object>);
  if (typeof type === 'object') {
    return Object.values(type).findLast((value) => typeof value === 'number');
  }
  return {
    string: `${name} ığş € 🎈`,
    bytes: Uint8Array.of(0, 255, name.length),
    bool: true,
    int32: -name.length,
    int64: 2n ** 60n + BigInt(name.length),
    float: 0.5,
    double: 0.1,
  }[type];
}

/** Sets all fields, but only the last one of each oneof. */
function fillMessage(type: MessageType<object>): object {
  const message: Record<string, unknown> = {};
  for (const [name, label, kind, oneof] of type.fields) {
    const value = sampleValue(kind, name);
    // This map has numeric keys.
    const key = name === 'terminationNotifications' ? '7' : name;
    if (oneof) for (const field of type.fields) if (field[3] === oneof) delete message[field[0]];
    message[name] = label === 'list' ? [value, value] : label === 'map' ? { [key]: value } : value;
  }
  return type.create(message);
}

const types = Object.values(services)
  .flatMap((service): { request: object; response: object }[] => Object.values(service))
  .flatMap(({ request, response }) => [request, response])
  .concat(StartGame, StartNativeExercise, PageList) as MessageType<object>[];

test('encodes and decodes the messages of all services like another protobuf library', () => {
  const referenceSchema = loadReferenceSchema();
  for (const type of new Set(types)) {
    const referenceType = referenceSchema.lookupType(type.typeName);
    const message = fillMessage(type);
    const json = type.toJSON(message);
    const decoded = referenceType.decode(type.encode(message));
    expect(
      referenceType.toObject(decoded, { longs: String, enums: String, bytes: String }),
    ).toEqual(json);
    expect(type.decode(referenceType.encode(decoded).finish())).toEqual(message);
    expect(type.fromJSON(JSON.parse(JSON.stringify(json)))).toEqual(message);
  }
});

test('fills missing fields with defaults, and gives each message its own map', () => {
  const release = GameRelease.decode(new Uint8Array());
  expect(release.gameManifest).toBeUndefined();
  release.packages.a = 'b';
  expect(GameRelease.create()).toEqual(GameRelease.decode(new Uint8Array()));
  expect(Category.create({ title: undefined }).title).toBe('');
});

test('decodes "__proto__" as an ordinary map key', () => {
  const message = { config: JSON.parse('{"__proto__":"x"}') as Record<string, string> };
  const { config } = UserConfig.decode(UserConfig.encode(message));
  expect(Object.entries(config)).toEqual([['__proto__', 'x']]);
});

test('leaves unset fields out of JSON, and throws if JSON has the wrong structure', () => {
  const table = DataSet.create({ rows: [{ values: [{ int: 0 }, { date: 5 }, {}] }] });
  expect(DataSet.toJSON(table)).toEqual({ rows: [{ values: [{ int: 0 }, { date: '5' }, {}] }] });
  expect(() => UserStatus.fromJSON({ general: 'x' })).toThrow(
    'kavuni.ab.v1.UserStatus.general: array expected',
  );
  expect(Child.fromJSON({ gender: 'FEMALE' }).gender).toBe(Gender.FEMALE);
});

test('returns the name of the field that is set in a oneof', () => {
  expect(RowValue.which(RowValue.create({ int: 0 }), 'value')).toBe('int');
  expect(RowValue.which(RowValue.create(), 'value')).toBeUndefined();
});

test('converts standard base64, with or without line breaks, and throws for other text', () => {
  for (const length of [0, 1, 2, 3, 3071, 3072, 3073, 10_000]) {
    const bytes = Uint8Array.from({ length }, (_, i) => (i * 89) ^ (i >> 3));
    const text = toBase64(bytes);
    expect(text).toBe(Buffer.from(bytes).toString('base64'));
    expect(fromBase64(text)).toEqual(bytes);
    expect(fromBase64(text.replace(/.{1,76}/g, '$&\n'))).toEqual(bytes);
  }
  for (const text of ['a', 'ab=', 'a b=', 'é===', 'ab-_', `${'a'.repeat(4094)}==abcd`]) {
    expect(() => fromBase64(text)).toThrow('base64');
  }
});

test('replaces invalid UTF-8 in texts, but keeps the bytes of bytes fields', () => {
  expect(fromUtf8(Uint8Array.of(97, 0xc3, 98, 0xed, 0xa0, 0x80, 0xff))).toMatch(
    /^a\ufffdb\ufffd+$/,
  );
  const settings = new TextEncoder().encode('ğ'.repeat(5000));
  expect(GameEntryRequest.decode(GameEntryRequest.encode({ settings })).settings).toEqual(settings);
});

test('converts long texts in an engine without TextDecoder', async () => {
  const text = 'Çocuklar için 🎈 kelimeler. '.repeat(900);
  vi.stubGlobal('TextDecoder', undefined);
  vi.resetModules();
  const { fromUtf8, toUtf8 } = await import('./text.ts');
  vi.unstubAllGlobals();
  expect(Buffer.from(toUtf8(text)).toString()).toBe(text);
  expect(fromUtf8(toUtf8(text))).toBe(text);
});

test('converts timestamps to milliseconds and back', () => {
  expect(toTimestamp(1500)).toEqual({ seconds: 1n, nanos: 500_000_000 });
  expect(toMs(toTimestamp(1500))).toBe(1500);
  expect(toTimestamp(-1)).toEqual({ seconds: -1n, nanos: 999_000_000 });
  expect(toMs({ seconds: 2n, nanos: 1_500_000 })).toBe(2001.5);
  expect(toMsOptional(undefined)).toBe(0);
  expect(Math.abs(toMs(now()) - Date.now())).toBeLessThan(1000);
});
