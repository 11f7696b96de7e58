import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

function watchApp(onChange: () => void): () => void {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
}

/** A film rests while something lies over the app: an iPhone would not go on by itself. */
export function usePaused(paused = false): boolean {
  const isSeen = useSyncExternalStore(watchApp, () => AppState.currentState === 'active');
  return paused || !isSeen;
}
