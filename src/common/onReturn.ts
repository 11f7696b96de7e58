import { AppState } from 'react-native';

/** Calls back each time the app comes to the front, as from the phone's own settings. Gives the way to end it. */
export function onReturn(work: () => void): () => void {
  const app = AppState.addEventListener('change', (state) => state === 'active' && work());
  return () => app.remove();
}
