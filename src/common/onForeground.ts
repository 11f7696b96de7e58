import { AppState } from 'react-native';

/** Calls back each time the app returns to the foreground. Returns an unsubscribe function. */
export function onForeground(callback: () => void): () => void {
  const subscription = AppState.addEventListener(
    'change',
    (state) => state === 'active' && callback(),
  );
  return () => subscription.remove();
}
