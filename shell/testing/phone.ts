import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DeviceEventEmitter } from 'react-native';
import { afterAll, vi } from 'vitest';
import { withBackend } from '../../backend/testing.ts';
import { createServices } from '../services/index.ts';
import { type Pretend, pretend } from './device.ts';
import { installTestHost } from './host.ts';

export interface Restart extends Omit<Pretend, 'services' | 'settings'> {
  /** Answers in the phone's place, unless with undefined. */
  answer?: (method: string, args: unknown[]) => unknown;
}

/** A phone that keeps its data for the tests of one file, with a backend of its own. */
export function withPhone() {
  const held = withBackend();
  const { directories } = installTestHost();
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const phone = createServices(folder, (name, payload) => DeviceEventEmitter.emit(name, payload));
  afterAll(() => {
    phone.close();
    rmSync(folder, { recursive: true });
  });
  return {
    get backend() {
      return held.backend;
    },
    /** What is imported from now on is a fresh process: nothing in memory, all still on the phone. */
    restart({ answer, ...device }: Restart = {}) {
      vi.resetModules();
      DeviceEventEmitter.removeAllListeners();
      const { httpAddress, rpcAddress } = held.backend;
      const issuer = `http://${httpAddress}`;
      return pretend({
        ...device,
        info: { ...directories, ...device.info },
        services: (method, args) => answer?.(method, args) ?? phone.run(method, args),
        settings: { issuer, accounts: `${issuer}/accounts`, discovery: rpcAddress },
      });
    },
  };
}
