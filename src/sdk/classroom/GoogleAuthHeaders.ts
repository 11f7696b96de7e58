import type { Interceptor } from '#sdk/accounts/requests.ts';
import { createLogger } from '#sdk/logger.ts';
import { type GoogleAccount, GoogleSignin } from '#sdk/native/google.ts';

const logger = createLogger('sdk.classroom');

/** Sends the requests in the name of a Google user: the given one, else whoever is signed in. */
export class GoogleAuthHeaders implements Interceptor {
  constructor(private user?: GoogleAccount) {
    if (user) return;
    GoogleSignin?.signInSilently().then(
      (known) => {
        this.user = known;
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
