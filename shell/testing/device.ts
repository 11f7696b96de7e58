import { DEFAULT_DEVICE, type Device, deviceInfoOf } from '../device.ts';
import type { Asked, Shell, ShellSettings } from '../modules/bridge.ts';

export interface Pretend extends Partial<Device> {
  settings?: Partial<ShellSettings>;
  info?: Partial<Shell['info']>;
  signIns?: Shell['signIns'];
  /** Answers what the app asks of the device's Node side, by "module.operation" or all alike. */
  services?:
    | Record<string, (...args: never[]) => unknown>
    | ((method: string, args: unknown[]) => unknown);
}

const NOWHERE = 'http://127.0.0.1:1';

/**
 * Chooses the device that a test runs on. Identity, edition and platform are read once when the
 * app's modules load, so a test of another device calls this and `vi.resetModules()` first and
 * imports the module under test afterwards.
 */
export function pretend({
  settings,
  info,
  signIns,
  services = {},
  ...device
}: Pretend = {}): Asked[] {
  const chosen: Device = { ...DEFAULT_DEVICE, ...device };
  const run = (method: string, args: unknown[]) => {
    if (typeof services === 'function') return services(method, args);
    const service = services[method];
    if (!service) throw new Error(`This test's device does not answer "${method}"`);
    return service(...(args as never[]));
  };
  const asked: Asked[] = [];
  globalThis.kavuniShell = {
    device: chosen,
    info: {
      ...deviceInfoOf(chosen, {
        uniqueId: 'test-device',
        directories: {},
        isUITesting: false,
      }),
      ...info,
    },
    settings: {
      discovery: '127.0.0.1:1',
      issuer: NOWHERE,
      accounts: NOWHERE,
      gameContent: NOWHERE,
      website: NOWHERE,
      revision: '00000000',
      cloud: '',
      ...settings,
    },
    bridge: {
      call: run,
      request: async (method, args) => run(method, args),
      subscribe() {},
    },
    silent: true,
    signIns,
    asked,
  };
  return asked;
}
