import { NativeModules } from 'react-native';

/** "blocked": the system asks no more, and only its settings can change it. */
export type PermissionAnswer = 'granted' | 'denied' | 'blocked' | 'unavailable';

export type Permission = 'camera' | 'microphone';

interface PermissionsModule {
  /** The answer of before, without asking. */
  check(what: Permission): Promise<PermissionAnswer>;
  /** Answers at once when the person has decided before. */
  request(what: Permission): Promise<PermissionAnswer>;
}

export const permissions: PermissionsModule = NativeModules.KavuniPermissions;
