import { DeviceEventEmitter } from 'react-native-web';

export function emit(name: string, payload?: unknown): void {
  DeviceEventEmitter.emit(name, payload);
}
