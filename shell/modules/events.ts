import { DeviceEventEmitter } from 'react-native-web';
import { shell } from './bridge.ts';

/** What modules tell by themselves, and whether each has been asked for it. */
const ofModules = new Map<string, boolean>();

/** The part of a module with events of its own. On an iPhone it tells them only to whoever asks it. */
export const ownEvents = (...names: string[]) => {
  for (const name of names) ofModules.set(name, false);
  return {
    addListener(name: string) {
      if (names.includes(name)) ofModules.set(name, true);
    },
    removeListeners() {},
  };
};

/** React Native's, which asks the module; react-native-web's does not. */
export class NativeEventEmitter {
  constructor(private readonly module?: Partial<ReturnType<typeof ownEvents>>) {}

  addListener(name: string, listener: (payload: unknown) => void) {
    this.module?.addListener?.(name);
    return DeviceEventEmitter.addListener(name, listener);
  }
}

export function emit(name: string, payload?: unknown): void {
  if (shell().device.platform === 'ios' && ofModules.get(name) === false) return;
  DeviceEventEmitter.emit(name, payload);
}
