import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { backgroundMusic } from '#app/sounds/backgroundMusic.ts';
import { store } from '#app/store/index.ts';

const openExercises = new Set<object>();

/** Stops the background song until the exercise is passed to `resumeSong`. */
export function silenceSong(exercise: object): void {
  openExercises.add(exercise);
  backgroundMusic.stop();
}

/**
 * Plays the background song again when a page or an exercise has closed. The song stays off while another
 * exercise is open, after a sign-out, and if a parent has turned it off.
 */
export function resumeSong(exercise?: object): void {
  if (exercise) openExercises.delete(exercise);
  const isSignedIn = store.getState().authorization.authorization[AUTHORIZATION_USER] === true;
  if (!backgroundMusic.isEnabled()) backgroundMusic.stop();
  else if (isSignedIn && !openExercises.size) backgroundMusic.start();
}
