import { shell } from '../modules/bridge.ts';
import { createNativeModules } from '../modules/index.ts';

export const Platform = { OS: shell().device.platform };
export const NativeModules = createNativeModules();
