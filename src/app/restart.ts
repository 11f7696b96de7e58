/** Bringing the app up belongs to the top; whoever needs it anew below asks here. */
interface Restart {
  /** After a sign-out: everything, from the configuration on. */
  start: () => void;
  /** The account alone, as after a change of language. `done` does not wait for the page. */
  softStart: (done: () => void) => void;
}

let restart: Restart | undefined;

export function connectRestart(functions: Restart): void {
  restart = functions;
}

export const startAgain = (): void => restart?.start();
export const softStart = (done: () => void): void => restart?.softStart(done);
