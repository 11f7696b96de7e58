import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { HANDED_OVER_KEY } from '#app/constants/storageKeys.ts';
import { store } from '#app/store/index.ts';
import { getItem, removeItem, setItem } from '#sdk/storage/index.ts';

let isSubscribed = false;

/** Stores whether a child holds the device, so that the school edition restarts in child mode. */
export function rememberHandOver(): void {
  if (isSubscribed) return;
  isSubscribed = true;
  let hadParent = hasAuthorizationOf(AUTHORIZATION_PARENT);
  store.subscribe(() => {
    const hasParent = hasAuthorizationOf(AUTHORIZATION_PARENT);
    if (hasParent === hadParent) return;
    hadParent = hasParent;
    if (!hasParent && hasAuthorizationOf(AUTHORIZATION_USER)) setItem(HANDED_OVER_KEY, 'true');
    else if (getItem(HANDED_OVER_KEY)) removeItem(HANDED_OVER_KEY);
  });
}
