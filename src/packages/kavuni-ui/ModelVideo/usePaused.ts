import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

/** A film rests while something lies over the app: an iPhone would not go on by itself. */
export function usePaused(paused = false): boolean {
  const [state, setState] = useState(AppState.currentState);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', setState);
    return () => subscription.remove();
  }, []);
  return paused || state !== 'active';
}
