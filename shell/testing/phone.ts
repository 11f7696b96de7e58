import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DeviceEventEmitter } from 'react-native';
import { afterAll, afterEach, vi } from 'vitest';
import type { StreamFrame } from '#sdk/native/grpc.ts';
import { withBackend } from '../../backend/testing.ts';
import { createServices } from '../services/index.ts';
import { type DeviceOptions, mockDevice } from './device.ts';
import { installTestHost } from './host.ts';
import { createNetwork } from './network.ts';
import { reformatError, reformatHost, reformatResults } from './otherForms.ts';

export interface RestartOptions extends Omit<DeviceOptions, 'services' | 'settings'> {
  /** Responds to a native call instead of the phone, unless it returns `undefined`. */
  respond?: (method: string, args: unknown[]) => unknown;
}

/**
 * Creates a phone and a backend for the tests of one file. Both keep their data from test to test. With
 * `inOtherForms`, the phone returns results in the other formats that real phones may use.
 */
export function withPhone({ inOtherForms = false } = {}) {
  const server = withBackend();
  const host = installTestHost();
  if (inOtherForms) globalThis.$kavuni = reformatHost(host);
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const { sendRequest, ...network } = createNetwork();
  const streamEnds = new Map<unknown, () => void>();
  const services = createServices(folder, (name, payload) => {
    const { streamId, done, error } = payload as StreamFrame;
    if (done) streamEnds.get(streamId)?.();
    const isReformatted = inOtherForms && error;
    DeviceEventEmitter.emit(
      name,
      isReformatted ? { streamId, done, error: reformatError(error) } : payload,
    );
  });
  const callTracked = (method: string, args: unknown[]) => {
    if (!method.startsWith('grpc.')) return services.run(method, args);
    const [, path, , , , streamId] = args;
    return sendRequest(String(path), async () => {
      if (method !== 'grpc.stream') return services.run(method, args);
      const streamEnd = new Promise<void>((resolve) => streamEnds.set(streamId, resolve));
      const result = await services.run(method, args);
      await streamEnd;
      return result;
    });
  };
  const callService = inOtherForms ? reformatResults(callTracked) : callTracked;
  afterEach(() => {
    vi.useRealTimers();
  });
  afterAll(() => {
    services.close();
    rmSync(folder, { recursive: true });
  });
  return {
    ...network,
    get backend() {
      return server.backend;
    },
    /**
     * Modules that are imported afterwards start with an empty memory, but with the phone's stored data. The
     * app's timers are paused until the test waits with `finishWithin`, `vi.waitFor` or similar.
     */
    restart({ respond, ...device }: RestartOptions = {}) {
      if (!vi.isFakeTimers()) vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
      vi.resetModules();
      DeviceEventEmitter.removeAllListeners();
      const { httpAddress, rpcAddress } = server.backend;
      const backendUrl = `http://${httpAddress}`;
      return mockDevice({
        ...device,
        info: { ...host.directories, ...device.info },
        services: (method, args) => respond?.(method, args) ?? callService(method, args),
        settings: { issuer: backendUrl, accounts: `${backendUrl}/accounts`, discovery: rpcAddress },
      });
    },
  };
}
