import type { SavedSession } from '#sdk/native/modules.ts';
import type { Emit } from './index.ts';
import { privateFile } from './privateFile.ts';

/** The device's account, kept outside the app's own tables and readable by its owner alone. */
export function createAccounts(path: string, emit: Emit) {
  const file = privateFile<SavedSession>(path);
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
      // Refused for good, unlike any other failure. A newer token may have taken this one's place.
      if (response.status === 401 && file.read()?.refresh === session.refresh) {
        file.remove();
        emit('KavuniAccountRemoved', { email: session.email });
      }
      const answer = (await response.json()) as Record<string, string>;
      if (!response.ok || !answer.access_token) throw new Error(answer.error ?? 'refresh refused');
      const renewed = {
        jwt: answer.access_token,
        tokentype: answer.token_type,
        // A service may leave it as it is.
        refresh: answer.refresh_token || session.refresh,
      };
      // Someone may have signed out or switched accounts while the answer was on its way.
      if (file.read()?.profileid === session.profileid) {
        file.write({ ...session, ...renewed });
        // The answer alone tells the app of new tokens only when this one is new.
        if (renewed.refresh === session.refresh) emit('KavuniTokenUpdated', renewed);
      }
      return renewed;
    },
  };
}
