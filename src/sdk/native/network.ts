import { NativeModules } from 'react-native';

/** Rejects if the system doesn't know. */
export const isConnectionExpensive = (): Promise<boolean> =>
  NativeModules.KavuniNetwork.isConnectionExpensive();
