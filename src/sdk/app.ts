import type { Child } from '#messages/generated/apipb/child.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';

/** The parts of the app that `src/sdk` needs. */
export interface App {
  store: {
    getState(): {
      common: { cloud: KavuniServices; child?: Child; children?: Child[] };
      config: { session?: { profileID: string } };
    };
    dispatch(action: { type: string; [field: string]: unknown }): unknown;
  };
  /** Authorization scope that the store contains while a user is signed in. */
  userScope: string;
}

let connectedApp: App | undefined;

/** Call this once, when the app creates its store. */
export function connectApp(app: App): void {
  connectedApp = app;
}

export function app(): App {
  if (!connectedApp) throw new Error('connectApp was not called');
  return connectedApp;
}

/**
 * Error message of a request if the user signs out or switches accounts meanwhile. Don't show it to
 * the next user.
 */
export const ACCOUNT_LEFT = 'the account has been left';

let signOutCount = 0;

/**
 * Call this when a sign-out begins, so that `watchAccount` notices it: the session stays in the store until
 * the sign-out ends.
 */
export function markAccountLeft(): void {
  signOutCount += 1;
}

/**
 * Returns a function that tells whether the user has signed out or switched accounts since this
 * call, even if the same account is signed in again. A change of language doesn't count, although it
 * replaces the session.
 */
export function watchAccount(profileID = signedInProfileId()): () => boolean {
  const countBefore = signOutCount;
  return () => signOutCount !== countBefore || signedInProfileId() !== profileID;
}

/**
 * Throws `ACCOUNT_LEFT` if the user signs out or switches accounts before the request finishes. So
 * the next user sees neither its result nor its error.
 */
export async function runForAccount<T>(request: () => Promise<T>): Promise<T> {
  const hasLeftAccount = watchAccount();
  const [result] = await Promise.allSettled([request()]);
  if (hasLeftAccount()) throw new Error(ACCOUNT_LEFT);
  if (result.status === 'rejected') throw result.reason;
  return result.value;
}

const signedInProfileId = () => app().store.getState().config.session?.profileID;
