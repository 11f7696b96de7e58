import { Linking, NativeModules } from 'react-native';
import { modules } from './modules.ts';
import { IS_IOS } from './platform.ts';

/** "blocked": the system won't ask again, and only its settings can change the permission. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable';

export type Permission = 'camera' | 'microphone';

interface PermissionsModule {
  /** Doesn't ask the person. */
  check(permission: Permission): Promise<PermissionStatus>;
  /** Asks the person, if the system still allows that. Returns the new status. */
  request(permission: Permission): Promise<PermissionStatus>;
}

export const permissions: PermissionsModule = NativeModules.KavuniPermissions;

export function openPermissionSettings(): void {
  if (IS_IOS) Linking.openSettings();
  else modules.KavuniUtils.openPermissionSettings();
}
