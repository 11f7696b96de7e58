import { shell } from '../modules/bridge.ts';
import { createNativeModules } from '../modules/index.ts';

const { platform, form } = shell().device;

export const Platform = {
  OS: platform,
  Version: platform === 'ios' ? '18.0' : 35,
  isPad: platform === 'ios' && form === 'tablet',
  select<T>(choices: Record<string, T>): T | undefined {
    if (platform in choices) return choices[platform];
    return 'native' in choices ? choices.native : choices.default;
  },
};
export const NativeModules = createNativeModules();
