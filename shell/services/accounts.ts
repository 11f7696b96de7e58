import type { SavedSession } from '#sdk/native/modules.ts';
import type { Emit } from './index.ts';
import { createPrivateFile } from './privateFile.ts';

/** The account is saved outside the app's database, in a private file. */
export function createAccounts(path: string, emit: Emit) {
  const file = createPrivateFile<SavedSession>(path);
  return {
    prepare() {},
    getSession(): SavedSession {
      const session = file.read();
      if (!session) throw new Error('no account on this device');
      return session;
    },
    saveSession: (session: SavedSession) => file.write(session),
    removeAccounts: () => file.remove(),
    async refreshToken(accounts: string, clientID: string) {
      const session = file.read();
      if (!session) throw new Error('no account on this device');
      const response = await fetch(`${accounts}/refresh`, {
        method: 'POST',
        body: new URLSearchParams({
          refresh_token: session.refresh,
          client_id: clientID,
        }),
      });
      // The service no longer accepts the token. If a newer one was saved meanwhile, the account stays.
      if (response.status === 401 && file.read()?.refresh === session.refresh) {
        file.remove();
        emit('KavuniAccountRemoved', { email: session.email });
      }
      const body = (await response.json()) as Record<string, string>;
      if (!response.ok || !body.access_token) throw new Error(body.error ?? 'refresh refused');
      const newTokens = {
        jwt: body.access_token,
        tokentype: body.token_type,
        // The service may not renew the refresh token.
        refresh: body.refresh_token || session.refresh,
      };
      // The user may have signed out or switched accounts during the request.
      if (file.read()?.profileid === session.profileid) {
        file.write({ ...session, ...newTokens });
        // The app ignores the returned tokens if the refresh token is the same, so emit them too.
        if (newTokens.refresh === session.refresh) emit('KavuniTokenUpdated', newTokens);
      }
      return newTokens;
    },
  };
}
