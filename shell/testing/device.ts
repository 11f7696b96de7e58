import { DEFAULT_DEVICE, type Device, deviceInfoOf } from '../device.ts';
import type { DeviceCall, Shell, ShellSettings } from '../modules/bridge.ts';

export interface DeviceOptions extends Partial<Device> {
  settings?: Partial<ShellSettings>;
  info?: Partial<Shell['info']>;
  signIns?: Shell['signIns'];
  /** Replaces the native modules that run in Node: a function for each "module.method", or one for all. */
  services?:
    | Record<string, (...args: never[]) => unknown>
    | ((method: string, args: unknown[]) => unknown);
}

const UNREACHABLE_URL = 'http://127.0.0.1:1';

/**
 * Sets the device for a test or the gallery, and returns the list of its recorded calls. The app's modules
 * read the device when they load. To test another device, call this and `vi.resetModules()` before you import
 * them.
 */
export function mockDevice({
  settings,
  info,
  signIns,
  services = {},
  ...device
}: DeviceOptions = {}): DeviceCall[] {
  const fullDevice: Device = { ...DEFAULT_DEVICE, ...device };
  const callService = (method: string, args: unknown[]) => {
    if (typeof services === 'function') return services(method, args);
    const service = services[method];
    if (!service) throw new Error(`This test has no service "${method}"`);
    return service(...(args as never[]));
  };
  const calls: DeviceCall[] = [];
  globalThis.kavuniShell = {
    device: fullDevice,
    info: {
      ...deviceInfoOf(fullDevice, {
        uniqueId: 'test-device',
        directories: {},
      }),
      ...info,
    },
    settings: {
      discovery: '127.0.0.1:1',
      issuer: UNREACHABLE_URL,
      accounts: UNREACHABLE_URL,
      gameContent: UNREACHABLE_URL,
      website: UNREACHABLE_URL,
      revision: '00000000',
      cloud: '',
      ...settings,
    },
    bridge: {
      call: callService,
      request: async (method, args) => callService(method, args),
      subscribe() {},
    },
    silent: true,
    signIns,
    deviceCalls: calls,
  };
  return calls;
}
