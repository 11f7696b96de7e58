import type { Child } from '#messages/generated/apipb/child.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';

/** What the services here need of the app above them. */
export interface App {
  store: {
    getState(): {
      common: { cloud: KavuniServices; child?: Child; children?: Child[] };
      config: { session?: { profileID: string } };
      authorization: { authorization: Record<string, boolean> };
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

/**
 * Tells from now on whether the account has been left. A sign-out withdraws the scope first and the
 * session last. Each sign-in has a session of its own, also that of a family that comes back.
 */
export function watchAccount(profileID = session()?.profileID): () => boolean {
  const begun = session();
  const hadScope = hasScope();
  return () =>
    session()?.profileID !== profileID ||
    (begun !== undefined && session() !== begun) ||
    (hadScope && !hasScope());
}

/** Whoever has signed in since must get nothing of an account that has been left, no failure either. */
export async function ofThisAccount<T>(question: () => Promise<T>): Promise<T> {
  const hasLeft = watchAccount();
  const [answer] = await Promise.allSettled([question()]);
  if (hasLeft()) throw new Error(ACCOUNT_LEFT);
  if (answer.status === 'rejected') throw answer.reason;
  return answer.value;
}

const session = () => app().store.getState().config.session;

function hasScope(): boolean {
  const { store, userScope } = app();
  return store.getState().authorization.authorization[userScope] === true;
}
