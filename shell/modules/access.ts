import type { Permission, PermissionAnswer } from '#sdk/native/permissions.ts';
import { ask, shell } from './bridge.ts';

const key = (what: Permission) => `access-${what}-${shell().info.uniqueId}`;

/** The page's `?permissions=denied` or `blocked` plays somebody who refuses. */
export function permissionsModule() {
  const refused =
    typeof location !== 'undefined' && new URLSearchParams(location.search).get('permissions');
  return {
    async check(what: Permission) {
      return (refused ||
        globalThis.localStorage?.getItem(key(what)) ||
        'denied') as PermissionAnswer;
    },
    /** The browser has a question of its own, and asks it when the device is used. */
    async request(what: Permission) {
      ask('system', 'ask for permission', what);
      const answer = (refused || 'granted') as PermissionAnswer;
      globalThis.localStorage?.setItem(key(what), answer);
      return answer;
    },
  };
}
