import { join } from 'node:path';
import { createAccounts } from './accounts.ts';
import { createGrpc } from './grpc.ts';
import { createNotifications } from './notifications.ts';

export type Emit = (name: string, payload: unknown) => void;

type Services = Record<string, Record<string, (...args: never[]) => unknown>>;

/** Native modules that need Node. Their methods are called by names like "accounts.getSession". */
export function createServices(installationDir: string, emit: Emit) {
  const grpc = createGrpc(emit);
  const services: Services = {
    grpc,
    accounts: createAccounts(join(installationDir, 'system', 'account.json'), emit),
    notifications: createNotifications(join(installationDir, 'system', 'notifications.json')),
  };
  return {
    run(method: string, args: unknown[]): unknown {
      const [name, operation] = method.split('.');
      const service = Object.hasOwn(services, name) ? services[name] : undefined;
      if (!service || !Object.hasOwn(service, operation))
        throw new Error(`The device has no operation "${method}"`);
      return service[operation](...(args as never[]));
    },
    close: () => grpc.close(),
  };
}
