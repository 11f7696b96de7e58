import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { HANDED_OVER_KEY } from '#app/constants/storageKeys.ts';
import { store } from '#app/store/index.ts';
import { getItem, removeItem, setItem } from '#sdk/storage/index.ts';

let isSubscribed = false;

/**
 * Stores whether a child has the device, each time the parent permission is granted or revoked. If
 * a child has it, the school edition starts in child mode.
 */
export function trackHandOver(): void {
  if (isSubscribed) return;
  isSubscribed = true;
  let hadPermission = hasAuthorizationOf(AUTHORIZATION_PARENT);
  store.subscribe(() => {
    const hasPermission = hasAuthorizationOf(AUTHORIZATION_PARENT);
    if (hasPermission === hadPermission) return;
    hadPermission = hasPermission;
    if (!hasPermission && hasAuthorizationOf(AUTHORIZATION_USER)) setItem(HANDED_OVER_KEY, 'true');
    else if (getItem(HANDED_OVER_KEY)) removeItem(HANDED_OVER_KEY);
  });
}
