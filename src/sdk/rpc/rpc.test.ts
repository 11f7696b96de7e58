import { DeviceEventEmitter } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { toBase64 } from '#messages/base64.ts';
import { GetChildrenFromProfileResponse } from '#messages/generated/apipb/account.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { BatchStreamResponse } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import { type DeviceOptions, mockDevice } from '../../../shell/testing/device.ts';

async function loadRpc(services: DeviceOptions['services'] = {}) {
  vi.resetModules();
  mockDevice({ services });
  const { GrpcModule } = await import('#sdk/native/grpc.ts');
  return {
    connectSpy: vi.spyOn(GrpcModule, 'connect'),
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

test('creates clients with the current address of their service, or else of the proxy', async () => {
  const rpc = await loadRpc();
  expect(new rpc.ApiService().host).toBe('');
  expect(console.error).toHaveBeenCalledWith('ApiService host is undefined');

  rpc.updateServiceAddresses('proxy:1', { api: 'api:1', registry: '' });
  const firstClient = new rpc.ApiService();
  expect(firstClient.host).toBe('api:1');
  expect(new rpc.Speech().host).toBe('proxy:1');
  expect(new rpc.GameProvider().host).toBe('proxy:1');
  expect(new rpc.Discovery('given:1').host).toBe('given:1');

  rpc.updateServiceAddresses('proxy:2', { wiki: 'wiki:2', proxy: 'proxy:3' });
  expect(new rpc.ApiService().host).toBe('api:1');
  expect(new rpc.Speech().host).toBe('proxy:3');
  rpc.updateServiceAddresses('proxy:2', { api: 'api:2' });
  expect(new rpc.ApiService().host).toBe('api:2');
  expect(firstClient.host).toBe('api:1');

  const apiConnections = rpc.connectSpy.mock.calls.filter(([service]) => service === 'ApiService');
  expect(apiConnections.map(([, address]) => address)).toEqual(['api:1', 'api:2']);
});

test('sends a request as base64 and decodes the response', async () => {
  const unary = vi.fn((_address, _path, message: string) => message);
  const rpc = await loadRpc({ 'grpc.unary': unary });
  const api = new rpc.ApiService('api:1');
  const child = await api.addChild({ id: 'c1', firstName: 'Ayşe' }, { timeout: 0 });
  expect(child).toEqual(Child.create({ id: 'c1', firstName: 'Ayşe' }));
  expect(unary).toHaveBeenCalledWith(
    'api:1',
    '/kavuni.v2.ApiService/AddChild',
    toBase64(Child.encode({ id: 'c1', firstName: 'Ayşe' })),
    0,
    {},
  );
});

test.each([
  ['the native call fails', () => Promise.reject(new Error('unavailable')), 'unavailable'],
  ['the response is not base64', () => '?', 'base64'],
  ['the response is not a valid message', () => toBase64(Uint8Array.of(10, 200)), 'cut off'],
])('logs a warning and throws when %s', async (_case, unary, message) => {
  const rpc = await loadRpc({ 'grpc.unary': unary });
  await expect(new rpc.Discovery('d:1').get({})).rejects.toThrow(message);
  expect(console.warn).toHaveBeenLastCalledWith(
    'host',
    'd:1',
    'service=Discovery method=Get failed',
  );
});

test('decodes a response of null as an empty message', async () => {
  const rpc = await loadRpc({ 'grpc.unary': () => null });
  expect(await new rpc.DigestSvc().list({})).toEqual({ list: [] });
});

const children = toBase64(
  GetChildrenFromProfileResponse.encode({ children: [{ firstName: 'A' }] }),
);

test.each([
  ['a profile has no id', 'getProfile', '', 'without id'],
  ['a child in a list has no id', 'getChildren', children, 'without id'],
  ['no response arrives in time', 'getProfile', new Promise(() => {}), 'no response in time'],
] as const)('throws when %s', async (_case, call, response, reason) => {
  vi.useFakeTimers();
  const rpc = await loadRpc({ 'grpc.unary': () => response });
  const failure = expect(new rpc.ApiService('api:1')[call]({})).rejects.toThrow(reason);
  await vi.advanceTimersByTimeAsync(15_000);
  await failure;
});

test('ends a stream with an error when its next message takes too long', async () => {
  vi.useFakeTimers();
  const rpc = await loadRpc({ 'grpc.stream': async () => {} });
  const callback = vi.fn();
  new rpc.BatchService('b:1').getStream({}, callback, {
    getNextTimeout: () => (callback.mock.calls.length ? 60_000 : undefined),
  });
  const noChild = toBase64(BatchStreamResponse.encode({ noChild: true }));
  const emitFrame = () =>
    DeviceEventEmitter.emit('ServerStreamData', { streamId: 1, done: false, data: noChild });
  await vi.advanceTimersByTimeAsync(14_000);
  emitFrame();
  // After the first message, the timeout is 60 seconds.
  await vi.advanceTimersByTimeAsync(59_000);
  expect(callback).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1000);
  expect(callback).toHaveBeenLastCalledWith(
    true,
    new Error('DEADLINE_EXCEEDED: no response in time'),
  );
  emitFrame();
  expect(callback).toHaveBeenCalledTimes(2);
});

test('passes frames to the callback of their own stream until it is done', async () => {
  const stream = vi.fn(async () => {});
  const rpc = await loadRpc({ 'grpc.stream': stream });
  const batch = new rpc.BatchService('b:1');
  const firstCallback = vi.fn();
  const secondCallback = vi.fn();
  batch.getStream({ userId: 'p1' }, firstCallback);
  batch.getStream({ userId: 'p2' }, secondCallback);
  const [firstId, secondId] = stream.mock.calls.map((call: unknown[]) => call.at(-1) as number);
  expect(secondId).toBe(firstId + 1);

  const message = BatchStreamResponse.create({ noChild: true });
  const data = toBase64(BatchStreamResponse.encode(message));
  const emitFrame = (payload: object) => DeviceEventEmitter.emit('ServerStreamData', payload);
  emitFrame({ streamId: firstId, done: false, data });
  emitFrame({ streamId: firstId, done: false, error: 'hiccup' });
  emitFrame({ streamId: firstId, done: false, data: '?' });
  emitFrame({ streamId: firstId, done: false });
  emitFrame({ streamId: firstId, done: true });
  emitFrame({ streamId: firstId, done: true, data });
  emitFrame({ streamId: secondId, done: true, data });

  expect(firstCallback.mock.calls).toEqual([
    [false, undefined, message],
    [false, new Error('hiccup')],
    [false, expect.any(Error)],
    [true],
  ]);
  expect(secondCallback.mock.calls).toEqual([[true, undefined, message]]);
});

test('takes the initial remote configuration from CLOUD, or else from the URLs in the settings', async () => {
  vi.resetModules();
  mockDevice({ settings: { issuer: 'http://127.0.0.1:7', discovery: '127.0.0.1:8' } });
  const { staticData } = await import('#sdk/config.ts');
  expect(staticData()).toMatchObject({
    issuer: 'http://127.0.0.1:7',
    services: { listener: '127.0.0.1:8' },
  });
  const cloud = toBase64(KavuniServices.encode({ issuer: 'https://elsewhere' }));
  vi.resetModules();
  mockDevice({ settings: { cloud } });
  expect((await import('#sdk/config.ts')).staticData().issuer).toBe('https://elsewhere');
});
