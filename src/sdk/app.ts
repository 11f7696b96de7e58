import type { Child } from '#messages/generated/apipb/child.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';

/** What the services here need of the app above them. */
export interface App {
  store: {
    getState(): {
      common: { cloud: KavuniServices; child?: Child; children?: Child[] };
      config: { session?: { profileID: string } };
    };
    dispatch(action: { type: string; [field: string]: unknown }): unknown;
  };
  /** The scope of a signed-in user. */
  userScope: string;
}

let connected: App | undefined;

/** Called once, when the app's store is made. */
export function connectApp(app: App): void {
  connected = app;
}

export function app(): App {
  if (!connected) throw new Error('connectApp was not called');
  return connected;
}

/** How a call fails whose account was left before its answer came: nobody here waits for it. */
export const ACCOUNT_LEFT = 'the account has been left';

let signOuts = 0;

/** To be called as a sign-out begins: it empties the device first and the store last. */
export function noteSignOut(): void {
  signOuts += 1;
}

/**
 * Tells from now on whether the account has been left, also by a family that has come back since. A
 * change of language only makes its session anew.
 */
export function watchAccount(profileID = signedIn()): () => boolean {
  const before = signOuts;
  return () => signOuts !== before || signedIn() !== profileID;
}

/** Whoever has signed in since must get nothing of an account that has been left, no failure either. */
export async function ofThisAccount<T>(question: () => Promise<T>): Promise<T> {
  const hasLeft = watchAccount();
  const [answer] = await Promise.allSettled([question()]);
  if (hasLeft()) throw new Error(ACCOUNT_LEFT);
  if (answer.status === 'rejected') throw answer.reason;
  return answer.value;
}

const signedIn = () => app().store.getState().config.session?.profileID;
