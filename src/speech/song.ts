import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { backgroundMusic } from '#app/sounds/backgroundMusic.ts';
import { store } from '#app/store/index.ts';

/** Exercises that are open. */
let exercises = 0;

/**
 * For whatever closes. It may do so late: after a sign-out, or when a child is being listened to
 * already.
 */
export function resumeSong(): void {
  const isSignedIn = store.getState().authorization.authorization[AUTHORIZATION_USER] === true;
  if (!backgroundMusic.isEnabled()) backgroundMusic.stop();
  else if (isSignedIn && !exercises) backgroundMusic.start();
}

/** For as long as an exercise is open. Gives what ends it. */
export function silenceSong(): () => void {
  exercises++;
  backgroundMusic.stop();
  return () => {
    exercises--;
    resumeSong();
  };
}
