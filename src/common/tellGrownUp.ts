import { Alert } from 'react-native';
import { hasAuthorizationOf } from '#app/authorization/scopes.ts';
import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';

const hasChild = () =>
  /^\/(child|aac)\b/.test(store.getState().navigation?.url.path ?? '') &&
  !hasAuthorizationOf(AUTHORIZATION_PARENT);

/** As `Alert.alert`; while a child has the device it waits until a grown-up is back. */
export const tellGrownUp: typeof Alert.alert = (...alert) => {
  if (!hasChild()) return Alert.alert(...alert);
  const stop = store.subscribe(() => {
    if (hasChild()) return;
    stop();
    Alert.alert(...alert);
  });
};
