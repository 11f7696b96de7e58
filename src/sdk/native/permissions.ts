import { NativeModules } from 'react-native';

/** "blocked": the system asks no more, and only its settings can change it. */
export type PermissionAnswer = 'granted' | 'denied' | 'blocked' | 'unavailable';

interface PermissionsModule {
  /** Answers at once when the person has decided before. */
  request(what: 'camera' | 'microphone'): Promise<PermissionAnswer>;
}

export const permissions: PermissionsModule = NativeModules.KavuniPermissions;
