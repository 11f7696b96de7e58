import { DeviceEventEmitter } from 'react-native-web';
import { shell } from './bridge.ts';

/** For each event of a native module, whether the app has called `addListener` on the module. */
const hasListenerByEvent = new Map<string, boolean>();

/**
 * Returns the methods that a native module needs to emit these events. On iOS, an event is only emitted after
 * `addListener` was called on its module.
 */
export const moduleEvents = (...names: string[]) => {
  for (const name of names) hasListenerByEvent.set(name, false);
  return {
    addListener(name: string) {
      if (names.includes(name)) hasListenerByEvent.set(name, true);
    },
    removeListeners() {},
  };
};

/** Calls the module's `addListener`, like React Native's emitter but unlike react-native-web's. */
export class NativeEventEmitter {
  constructor(private readonly module?: Partial<ReturnType<typeof moduleEvents>>) {}

  addListener(name: string, listener: (payload: unknown) => void) {
    this.module?.addListener?.(name);
    return DeviceEventEmitter.addListener(name, listener);
  }
}

export function emit(name: string, payload?: unknown): void {
  if (shell().device.platform === 'ios' && hasListenerByEvent.get(name) === false) return;
  DeviceEventEmitter.emit(name, payload);
}
