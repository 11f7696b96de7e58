import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

function subscribeToAppState(onChange: () => void): () => void {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
}

/** Also pauses a video while the app isn't active: iOS stops it then, but would not resume it. */
export function usePaused(paused = false): boolean {
  const isActive = useSyncExternalStore(
    subscribeToAppState,
    () => AppState.currentState === 'active',
  );
  return paused || !isActive;
}
