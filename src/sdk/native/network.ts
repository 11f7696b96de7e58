import { NativeModules } from 'react-native';

/** Fails when the system does not tell. */
export const isConnectionExpensive = (): Promise<boolean> =>
  NativeModules.KavuniNetwork.isConnectionExpensive();
