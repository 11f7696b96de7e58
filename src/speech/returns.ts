import { AppState } from 'react-native';
import { store } from '#app/store/index.ts';
import { sendWaiting } from '#common/waiting.ts';
import { refreshUsers } from './actions.ts';
import { loadProgress } from './progress.ts';

async function wake(state: string): Promise<void> {
  if (state !== 'active' || !store.getState().config.session) return;
  await sendWaiting();
  // The children may have practised on another device while this one lay aside.
  await store.dispatch(refreshUsers());
  await store.dispatch(loadProgress());
}

/** Brings device and service together whenever the app comes to the front. Once for the process. */
export function watchReturns(): void {
  AppState.addEventListener('change', wake);
}
