import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { backgroundMusic } from '#app/sounds/backgroundMusic.ts';
import { store } from '#app/store/index.ts';

/** Exercises that are open. */
const exercises = new Set<object>();

/** For as long as an exercise is open. */
export function silenceSong(exercise: object): void {
  exercises.add(exercise);
  backgroundMusic.stop();
}

/**
 * For whatever closes, an exercise too. It may do so late: after a sign-out, or when a child is
 * being listened to already.
 */
export function resumeSong(exercise?: object): void {
  if (exercise) exercises.delete(exercise);
  const isSignedIn = store.getState().authorization.authorization[AUTHORIZATION_USER] === true;
  if (!backgroundMusic.isEnabled()) backgroundMusic.stop();
  else if (isSignedIn && !exercises.size) backgroundMusic.start();
}
