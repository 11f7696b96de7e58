import { app } from '#sdk/app.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { GrpcModule } from '#sdk/native/grpc.ts';
import { previousSessionDataIfExist, refreshToken, saveSession } from './accountManager.ts';
import { readClaims } from './claims.ts';

interface Claims {
  email: string;
  name: string;
  sub: string;
  exp: number;
  iat: number;
  groups: string[];
  email_verified: boolean;
  iss: string;
}

const logger = createLogger('session');

/** The session whose token the calls carry now. */
let bearer: Session | undefined;

/**
 * For a call that begins now. Should its token be refused, this sees to a newer one of the same
 * account and tells whether there is one.
 */
export function watchToken(): () => Promise<boolean> {
  const session = bearer;
  const token = session?.accessToken;
  return async () => {
    if (session && session === bearer && session.accessToken === token)
      await session.renew(app().store.getState().common.cloud.accounts, config().clientID);
    return session !== undefined && session === bearer && session.accessToken !== token;
  };
}

/** The signed-in account. Its tokens are renewed in place. */
export class Session {
  accessToken = '';
  refreshToken = '';
  tokenType = '';
  emailVerified = false;
  /** Seconds since 1970, as `issuedAt`. */
  expiresAt = 0;
  issuedAt = 0;
  /** When the access token expires by the phone's own clock, which may be wrong. In milliseconds. */
  private endsAt = 0;
  private renewal?: Promise<void>;
  issuer = '';
  displayName = '';
  profileID = '';
  email = '';
  groups: string[] = [];
  /** `safeRefresh` never fails; this tells how its last run ended. */
  hasRefreshFailed = false;

  constructor(accessToken: string, tokenType: string | undefined, refreshToken: string) {
    this.load(accessToken, tokenType, refreshToken);
  }

  load(accessToken: string, tokenType: string | undefined, refreshToken: string): void {
    this.accessToken = accessToken;
    this.tokenType = tokenType ?? '';
    this.refreshToken = refreshToken;
    try {
      const claims = readClaims<Claims>(accessToken);
      this.email = claims.email ?? '';
      this.displayName = claims.name ?? '';
      this.profileID = claims.sub ?? '';
      this.expiresAt = claims.exp ?? 0;
      this.issuedAt = claims.iat ?? 0;
      this.groups = claims.groups ?? [];
      this.emailVerified = claims.email_verified ?? false;
      this.issuer = claims.iss ?? '';
      this.endsAt = this.issuedAt
        ? Date.now() + (this.expiresAt - this.issuedAt) * 1000
        : this.expiresAt * 1000;
    } catch (error) {
      logger.error(error);
    }
    logger.info('refresh token expires at', new Date(this.expiresAt * 1000));
    // Else the calls would go on with the token that this one has replaced.
    if (bearer === this) this.setAuthHeaderToGrpc();
  }

  /** For a token that was received in an earlier run, nobody knows when. */
  reckonByClaims(): void {
    this.endsAt = this.expiresAt * 1000;
  }

  save(): void {
    saveSession({
      email: this.email,
      profileid: this.profileID,
      refresh: this.refreshToken,
      tokentype: this.tokenType,
      jwt: this.accessToken,
    });
  }

  setAuthHeaderToGrpc(): void {
    bearer = this;
    GrpcModule.addHeader('authorization', this.authHeader);
  }

  async safeRefresh(accounts: string, clientID: string): Promise<void> {
    try {
      const { jwt, tokentype, refresh } = await refreshToken(accounts, clientID);
      if (refresh !== this.refreshToken) this.load(jwt, tokentype, refresh);
      this.hasRefreshFailed = false;
    } catch (error) {
      this.hasRefreshFailed = true;
      console.error(error);
    }
  }

  /** One refresh for all who need a newer token at the same time. */
  renew(accounts: string, clientID: string): Promise<void> {
    this.renewal ??= this.safeRefresh(accounts, clientID).finally(() => {
      this.renewal = undefined;
    });
    return this.renewal;
  }

  async refreshIfWillExpireLater(
    marginMs: number,
    accounts: string,
    clientID: string,
  ): Promise<void> {
    if (this.endsAt < Date.now() + marginMs) await this.renew(accounts, clientID);
  }

  savedSessionData() {
    return previousSessionDataIfExist();
  }

  checkTokensEqual(token: string): boolean {
    return token === this.accessToken;
  }

  get isAuthenticated(): boolean {
    return this.accessToken !== '';
  }

  get isTokenExpired(): boolean {
    return this.endsAt < Date.now();
  }

  get authHeader(): string {
    return `Bearer ${this.accessToken}`;
  }
}

/** The account that was signed in before, unless it belongs to another issuer. */
export async function previousSessionIfExist(issuer: string): Promise<Session | undefined> {
  try {
    const saved = await previousSessionDataIfExist();
    const session = saved && new Session(saved.jwt, saved.tokentype, saved.refresh);
    session?.reckonByClaims();
    return session?.issuer === issuer ? session : undefined;
  } catch {
    return undefined;
  }
}
