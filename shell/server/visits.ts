import { randomUUID } from 'node:crypto';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { type Device, installationOf } from '../device.ts';
import { createHost, type DeviceHost } from '../host/index.ts';
import { createServices, type Emit } from '../services/index.ts';
import { privateFile } from '../services/privateFile.ts';

export interface Visit {
  id: string;
  installation: string;
  host: DeviceHost;
  run(method: string, args: unknown[]): unknown;
  listen(emit: Emit): void;
  end(): void;
}

/** Far longer than a page takes to ask for its events, on a busy machine too. */
const UNHEARD_LIMIT = 120_000;

/** One opened page of the app: its connections, calls and events end with it. */
export function createVisits(dataDir: string) {
  const visits = new Map<string, Visit>();

  function open(device: Device): Visit {
    const installation = installationOf(device);
    const host = createHost({ dataDir, device: installation });
    const waiting: Array<[string, unknown]> = [];
    let emit: Emit = (name, payload) => waiting.push([name, payload]);
    const services = createServices(join(dataDir, installation), (...event) => emit(...event));
    const visit: Visit = {
      id: randomUUID(),
      installation,
      host,
      run(method, args) {
        if (!method.startsWith('host.')) return services.run(method, args);
        let owner: unknown = host;
        for (const name of method.split('.').slice(1)) {
          if (typeof owner !== 'object' || owner === null || !Object.hasOwn(owner, name))
            throw new Error(`The host has no operation "${method}"`);
          owner = (owner as Record<string, unknown>)[name];
        }
        return typeof owner === 'function' ? owner(...args) : owner;
      },
      listen(listener) {
        clearTimeout(unheard);
        emit = listener;
        for (const event of waiting.splice(0)) emit(...event);
      },
      end() {
        clearTimeout(unheard);
        visits.delete(visit.id);
        services.close();
        host.close();
      },
    };
    const unheard = setTimeout(() => visit.end(), UNHEARD_LIMIT).unref();
    visits.set(visit.id, visit);
    return visit;
  }

  /**
   * A page's transaction spans several calls. Another page of the same installation waits for its
   * end, since a write in between would block this process and so the transaction's own end.
   */
  async function turn({ id, installation }: Visit): Promise<void> {
    const until = Date.now() + 3000;
    const isTaken = () =>
      [...visits.values()].some(
        (other) =>
          other.id !== id && other.installation === installation && other.host.isInTransaction(),
      );
    while (isTaken() && Date.now() < until) await new Promise((resolve) => setTimeout(resolve, 2));
  }

  return {
    open,
    turn,
    get: (id: string) => visits.get(id),
    erase(device: Device) {
      const installation = installationOf(device);
      for (const visit of [...visits.values()])
        if (visit.installation === installation) visit.end();
      rmSync(join(dataDir, installation), { recursive: true, force: true });
    },
    uniqueId(device: Device): string {
      const file = privateFile<string>(join(dataDir, installationOf(device), 'system', 'id.json'));
      const known = file.read();
      if (known) return known;
      const made = randomUUID();
      file.write(made);
      return made;
    },
    endAll() {
      for (const visit of [...visits.values()]) visit.end();
    },
  };
}
