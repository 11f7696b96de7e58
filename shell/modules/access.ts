import type { Permission, PermissionStatus } from '#sdk/native/permissions.ts';
import { recordCall, shell } from './bridge.ts';

const storageKey = (permission: Permission) => `access-${permission}-${shell().info.uniqueId}`;

/**
 * With `permissions=denied` or `permissions=blocked` in the URL of `/app`, every permission has that status.
 */
export function permissionsModule() {
  const refusal =
    typeof location !== 'undefined' && new URLSearchParams(location.search).get('permissions');
  return {
    async check(permission: Permission) {
      return (refusal ||
        globalThis.localStorage?.getItem(storageKey(permission)) ||
        'denied') as PermissionStatus;
    },
    /** The browser shows its own dialog when the microphone or camera is used. */
    async request(permission: Permission) {
      recordCall('system', 'ask for permission', permission);
      const status = (refusal || 'granted') as PermissionStatus;
      globalThis.localStorage?.setItem(storageKey(permission), status);
      return status;
    },
  };
}
