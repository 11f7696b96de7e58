import type { PermissionAnswer } from '#sdk/native/permissions.ts';
import { ask } from './bridge.ts';

/** The page's `?permissions=denied` or `blocked` plays somebody who refuses. */
export function permissionsModule() {
  const refused =
    typeof location !== 'undefined' && new URLSearchParams(location.search).get('permissions');
  return {
    async request(what: string) {
      ask('system', 'ask for permission', what);
      return (refused || 'granted') as PermissionAnswer;
    },
  };
}
