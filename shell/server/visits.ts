import { randomUUID } from 'node:crypto';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { type Device, installationOf } from '../device.ts';
import { createHost, type DeviceHost } from '../host/index.ts';
import { createServices, type Emit } from '../services/index.ts';
import { createPrivateFile } from '../services/privateFile.ts';

/** An open page of the app, with its own database connections, service calls and events. */
export interface Visit {
  id: string;
  installation: string;
  host: DeviceHost;
  run(method: string, args: unknown[]): unknown;
  subscribe(emit: Emit): void;
  end(): void;
}

/** A page that has not subscribed to its events after this time is closed. */
const ABANDONED_MS = 120_000;

export function createVisits(dataDir: string) {
  const visits = new Map<string, Visit>();

  function open(device: Device): Visit {
    const installation = installationOf(device);
    const host = createHost({ dataDir, device: installation });
    const queuedEvents: Array<[string, unknown]> = [];
    let emit: Emit = (name, payload) => queuedEvents.push([name, payload]);
    const services = createServices(join(dataDir, installation), (...event) => emit(...event));
    const visit: Visit = {
      id: randomUUID(),
      installation,
      host,
      run(method, args) {
        if (!method.startsWith('host.')) return services.run(method, args);
        let target: unknown = host;
        for (const name of method.split('.').slice(1)) {
          if (typeof target !== 'object' || target === null || !Object.hasOwn(target, name))
            throw new Error(`The host has no operation "${method}"`);
          target = (target as Record<string, unknown>)[name];
        }
        return typeof target === 'function' ? target(...args) : target;
      },
      subscribe(listener) {
        clearTimeout(abandonTimer);
        emit = listener;
        for (const event of queuedEvents.splice(0)) emit(...event);
      },
      end() {
        clearTimeout(abandonTimer);
        visits.delete(visit.id);
        services.close();
        host.close();
      },
    };
    const abandonTimer = setTimeout(() => visit.end(), ABANDONED_MS).unref();
    visits.set(visit.id, visit);
    return visit;
  }

  /**
   * Waits up to 3 seconds while another page of the same installation has an open transaction. A write during
   * that transaction would block this process, and so the calls that end the transaction.
   */
  async function waitForTurn({ id, installation }: Visit): Promise<void> {
    const deadline = Date.now() + 3000;
    const hasOtherTransaction = () =>
      [...visits.values()].some(
        (other) =>
          other.id !== id && other.installation === installation && other.host.isInTransaction(),
      );
    while (hasOtherTransaction() && Date.now() < deadline)
      await new Promise((resolve) => setTimeout(resolve, 2));
  }

  return {
    open,
    waitForTurn,
    get: (id: string) => visits.get(id),
    erase(device: Device) {
      const installation = installationOf(device);
      for (const visit of [...visits.values()])
        if (visit.installation === installation) visit.end();
      rmSync(join(dataDir, installation), { recursive: true, force: true });
    },
    uniqueId(device: Device): string {
      const file = createPrivateFile<string>(
        join(dataDir, installationOf(device), 'system', 'id.json'),
      );
      const savedId = file.read();
      if (savedId) return savedId;
      const newId = randomUUID();
      file.write(newId);
      return newId;
    },
    endAll() {
      for (const visit of [...visits.values()]) visit.end();
    },
  };
}
