/** Functions of `src/start`, for folders that need a restart but can't import `src/start`. */
interface Restart {
  /** Repeats the whole start, as after a sign-out. */
  start: () => void;
  /**
   * Loads the configuration and the account again, as after a change of language. `done` is called
   * before the first page opens.
   */
  softStart: (done: () => void) => void;
}

let restart: Restart | undefined;

export function connectRestart(functions: Restart): void {
  restart = functions;
}

export const restartApp = (): void => restart?.start();
export const softStart = (done: () => void): void => restart?.softStart(done);
