import { Linking, NativeModules } from 'react-native';
import { modules } from './modules.ts';
import { IS_IOS } from './platform.ts';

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

/** The system's page where a person changes what this app may use. */
export function openPermissionSettings(): void {
  if (IS_IOS) Linking.openSettings();
  else modules.KavuniUtils.openPermissionSettings();
}
