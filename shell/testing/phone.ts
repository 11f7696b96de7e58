import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DeviceEventEmitter } from 'react-native';
import { afterAll, afterEach, vi } from 'vitest';
import type { StreamFrame } from '#sdk/native/grpc.ts';
import { withBackend } from '../../backend/testing.ts';
import { createServices } from '../services/index.ts';
import { type Pretend, pretend } from './device.ts';
import { installTestHost } from './host.ts';
import { createNetwork } from './network.ts';
import { rewordAnswers, rewordFailure, rewordHost } from './otherForms.ts';

export interface Restart extends Omit<Pretend, 'services' | 'settings'> {
  /** Answers in the phone's place, unless with undefined. */
  answer?: (method: string, args: unknown[]) => unknown;
}

/**
 * A phone that keeps its data for the tests of one file, with a backend of its own. On request its
 * native side answers in the other forms that the app has to take.
 */
export function withPhone({ inOtherForms = false } = {}) {
  const held = withBackend();
  const host = installTestHost();
  if (inOtherForms) globalThis.$kavuni = rewordHost(host);
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const { carry, ...network } = createNetwork();
  const streams = new Map<unknown, () => void>();
  const phone = createServices(folder, (name, payload) => {
    const { streamId, done, error } = payload as StreamFrame;
    if (done) streams.get(streamId)?.();
    const isReworded = inOtherForms && error;
    DeviceEventEmitter.emit(
      name,
      isReworded ? { streamId, done, error: rewordFailure(error) } : payload,
    );
  });
  const ask = (method: string, args: unknown[]) => {
    if (!method.startsWith('grpc.')) return phone.run(method, args);
    const [, path, , , , streamId] = args;
    return carry(String(path), async () => {
      if (method !== 'grpc.stream') return phone.run(method, args);
      const end = new Promise<void>((resolve) => streams.set(streamId, resolve));
      const answer = await phone.run(method, args);
      await end;
      return answer;
    });
  };
  const run = inOtherForms ? rewordAnswers(ask) : ask;
  afterEach(() => {
    vi.useRealTimers();
  });
  afterAll(() => {
    phone.close();
    rmSync(folder, { recursive: true });
  });
  return {
    ...network,
    get backend() {
      return held.backend;
    },
    /**
     * What is imported from now on is a fresh process: nothing in memory, all still on the phone.
     * The app's timers rest until the test waits with `within`, `waitFor` or the like.
     */
    restart({ answer, ...device }: Restart = {}) {
      if (!vi.isFakeTimers()) vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
      vi.resetModules();
      DeviceEventEmitter.removeAllListeners();
      const { httpAddress, rpcAddress } = held.backend;
      const issuer = `http://${httpAddress}`;
      return pretend({
        ...device,
        info: { ...host.directories, ...device.info },
        services: (method, args) => answer?.(method, args) ?? run(method, args),
        settings: { issuer, accounts: `${issuer}/accounts`, discovery: rpcAddress },
      });
    },
  };
}
