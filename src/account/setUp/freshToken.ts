import { store } from '#app/store/index.ts';

const STEP = 100;
const LIMIT = 15_000;

/** The token is renewed elsewhere. When that does not succeed, the services shall judge it. */
export async function freshToken(): Promise<void> {
  const until = Date.now() + LIMIT;
  const isRenewing = () => {
    const { session } = store.getState().config;
    return session?.isTokenExpired && !session.hasRefreshFailed;
  };
  while (isRenewing() && Date.now() < until)
    await new Promise((resolve) => setTimeout(resolve, STEP));
}
