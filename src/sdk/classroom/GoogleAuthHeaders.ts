import type { Interceptor } from '#sdk/accounts/requests.ts';
import { createLogger } from '#sdk/logger.ts';
import { type GoogleAccount, GoogleSignin } from '#sdk/native/google.ts';

const logger = createLogger('sdk.classroom');

/** Adds the access token of `user` to requests, or else that of the signed-in Google account. */
export class GoogleAuthHeaders implements Interceptor {
  constructor(private user?: GoogleAccount) {
    if (user) return;
    GoogleSignin?.signInSilently().then(
      (account) => {
        this.user = account;
      },
      () => {},
    );
  }

  intercept(headers: Record<string, string>): void {
    logger.warn('asyncClassroomService GoogleAuthHeaders intercept:');
    const token = this.user?.accessToken;
    if (token) headers.Authorization = `Bearer ${token}`;
  }
}
