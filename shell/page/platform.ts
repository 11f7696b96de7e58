import { shell } from '../modules/bridge.ts';
import { createNativeModules } from '../modules/index.ts';

const { device } = shell();

export const Platform = {
  OS: device.platform,
  Version: device.platform === 'ios' ? '18.0' : 35,
  isPad: device.platform === 'ios' && device.form === 'tablet',
  isTV: false,
  isTesting: false,
  constants: {},
  select<T>(choices: Record<string, T>): T | undefined {
    if (device.platform in choices) return choices[device.platform];
    return 'native' in choices ? choices.native : choices.default;
  },
};

export const NativeModules = createNativeModules();
