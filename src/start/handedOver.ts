import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { CHILD_HAS_DEVICE_KEY } from '#app/constants/storageKeys.ts';
import { store } from '#app/store/index.ts';
import { getItem, removeItem, setItem } from '#sdk/storage/index.ts';

/** Stores whether a child has the device, each time the parent permission is granted or revoked. */
export function trackHandOver(): void {
  let hadPermission = hasAuthorizationOf(AUTHORIZATION_PARENT);
  store.subscribe(() => {
    const hasPermission = hasAuthorizationOf(AUTHORIZATION_PARENT);
    if (hasPermission === hadPermission) return;
    hadPermission = hasPermission;
    if (!hasPermission && hasAuthorizationOf(AUTHORIZATION_USER))
      setItem(CHILD_HAS_DEVICE_KEY, 'true');
    else if (getItem(CHILD_HAS_DEVICE_KEY)) removeItem(CHILD_HAS_DEVICE_KEY);
  });
}
