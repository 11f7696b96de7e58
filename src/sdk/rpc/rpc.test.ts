import { DeviceEventEmitter } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { toBase64 } from '#messages/base64.ts';
import { GetChildrenFromProfileResponse } from '#messages/generated/apipb/account.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { BatchStreamResponse } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import { type Pretend, pretend } from '../../../shell/testing/device.ts';

async function load(services: Pretend['services'] = {}) {
  vi.resetModules();
  pretend({ services });
  const { GrpcModule } = await import('#sdk/native/grpc.ts');
  return {
    opened: vi.spyOn(GrpcModule, 'connect'),
    ...(await import('./transport.ts')),
    ...(await import('./clients.ts')),
  };
}

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  DeviceEventEmitter.removeAllListeners('ServerStreamData');
});

test('clients find their address by key, else at the proxy, and keep it', async () => {
  const rpc = await load();
  expect(new rpc.ApiService().host).toBe('');
  expect(console.error).toHaveBeenCalledWith('ApiService host is undefined');

  rpc.updateServiceAddresses('proxy:1', { api: 'api:1', registry: '' });
  const early = new rpc.ApiService();
  expect(early.host).toBe('api:1');
  expect(new rpc.Speech().host).toBe('proxy:1');
  expect(new rpc.GameProvider().host).toBe('proxy:1');
  expect(new rpc.Discovery('given:1').host).toBe('given:1');

  rpc.updateServiceAddresses('proxy:2', { wiki: 'wiki:2', proxy: 'proxy:3' });
  expect(new rpc.ApiService().host).toBe('api:1');
  expect(new rpc.Speech().host).toBe('proxy:3');
  rpc.updateServiceAddresses('proxy:2', { api: 'api:2' });
  expect(new rpc.ApiService().host).toBe('api:2');
  expect(early.host).toBe('api:1');

  const api = rpc.opened.mock.calls.filter(([service]) => service === 'ApiService');
  expect(api.map(([, address]) => address)).toEqual(['api:1', 'api:2']);
});

test('a call sends its message and decodes the answer', async () => {
  const unary = vi.fn((_address, _path, message: string) => message);
  const rpc = await load({ 'grpc.unary': unary });
  const api = new rpc.ApiService('api:1');
  const answer = await api.addChild({ id: 'c1', firstName: 'Ayşe' }, { timeout: 0 });
  expect(answer).toEqual(Child.create({ id: 'c1', firstName: 'Ayşe' }));
  expect(unary).toHaveBeenCalledWith(
    'api:1',
    '/kavuni.v2.ApiService/AddChild',
    toBase64(Child.encode({ id: 'c1', firstName: 'Ayşe' })),
    0,
    {},
  );
});

test.each([
  ['a refused call', () => Promise.reject(new Error('unavailable')), 'unavailable'],
  ['an answer that is no base64', () => '?', 'base64'],
  ['an answer that is no message', () => toBase64(Uint8Array.of(10, 200)), 'cut off'],
])('%s fails with its error after a warning', async (_case, unary, message) => {
  const rpc = await load({ 'grpc.unary': unary });
  await expect(new rpc.Discovery('d:1').get({})).rejects.toThrow(message);
  expect(console.warn).toHaveBeenLastCalledWith(
    'host',
    'd:1',
    'service=Discovery method=Get failed',
  );
});

test('an empty message may come as none', async () => {
  const rpc = await load({ 'grpc.unary': () => null });
  expect(await new rpc.DigestSvc().list({})).toEqual({ list: [] });
});

const children = toBase64(
  GetChildrenFromProfileResponse.encode({ children: [{ firstName: 'A' }] }),
);

test.each([
  ['a profile', 'getProfile', '', 'without id'],
  ['a list of children', 'getChildren', children, 'without id'],
  ['nothing at all', 'getProfile', new Promise(() => {}), 'no answer in time'],
] as const)('%s that nobody can be told by is a failed call', async (_case, call, answer, why) => {
  vi.useFakeTimers();
  const rpc = await load({ 'grpc.unary': () => answer });
  const failure = expect(new rpc.ApiService('api:1')[call]({})).rejects.toThrow(why);
  await vi.advanceTimersByTimeAsync(15_000);
  await failure;
});

test('a stream may pause, but not for ever', async () => {
  vi.useFakeTimers();
  const rpc = await load({ 'grpc.stream': async () => {} });
  const take = vi.fn();
  new rpc.BatchService('b:1').getStream({}, take, {
    pause: () => (take.mock.calls.length ? 60_000 : undefined),
  });
  const noChild = toBase64(BatchStreamResponse.encode({ noChild: true }));
  const frame = () =>
    DeviceEventEmitter.emit('ServerStreamData', { streamId: 1, done: false, data: noChild });
  await vi.advanceTimersByTimeAsync(14_000);
  frame();
  // The next one may hold a whole school.
  await vi.advanceTimersByTimeAsync(59_000);
  expect(take).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1000);
  expect(take).toHaveBeenLastCalledWith(true, new Error('DEADLINE_EXCEEDED: no answer in time'));
  frame();
  expect(take).toHaveBeenCalledTimes(2);
});

test('frames reach their own stream until it is done', async () => {
  const stream = vi.fn(async () => {});
  const rpc = await load({ 'grpc.stream': stream });
  const batch = new rpc.BatchService('b:1');
  const first = vi.fn();
  const second = vi.fn();
  batch.getStream({ userId: 'p1' }, first);
  batch.getStream({ userId: 'p2' }, second);
  const [one, two] = stream.mock.calls.map((call: unknown[]) => call.at(-1) as number);
  expect(two).toBe((one as number) + 1);

  const message = BatchStreamResponse.create({ noChild: true });
  const data = toBase64(BatchStreamResponse.encode(message));
  const frame = (payload: object) => DeviceEventEmitter.emit('ServerStreamData', payload);
  frame({ streamId: one, done: false, data });
  frame({ streamId: one, done: false, error: 'hiccup' });
  frame({ streamId: one, done: false, data: '?' });
  frame({ streamId: one, done: false });
  frame({ streamId: one, done: true });
  frame({ streamId: one, done: true, data });
  frame({ streamId: two, done: true, data });

  expect(first.mock.calls).toEqual([
    [false, undefined, message],
    [false, new Error('hiccup')],
    [false, expect.any(Error)],
    [true],
  ]);
  expect(second.mock.calls).toEqual([[true, undefined, message]]);
});

test('the built-in configuration names the addresses of the build', async () => {
  vi.resetModules();
  pretend({ settings: { issuer: 'http://127.0.0.1:7', discovery: '127.0.0.1:8' } });
  const { staticData } = await import('#sdk/config.ts');
  expect(staticData()).toMatchObject({
    issuer: 'http://127.0.0.1:7',
    services: { listener: '127.0.0.1:8' },
  });
  const cloud = toBase64(KavuniServices.encode({ issuer: 'https://elsewhere' }));
  vi.resetModules();
  pretend({ settings: { cloud } });
  expect((await import('#sdk/config.ts')).staticData().issuer).toBe('https://elsewhere');
});
