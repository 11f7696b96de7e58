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

/** The session whose access token is sent with RPC calls. */
let rpcSession: Session | undefined;

/**
 * Call this before an RPC call, and the returned function if the call's token is refused. That
 * function refreshes the token, unless this has happened in the meantime. It resolves to whether the
 * call can be repeated with a new token.
 */
export function prepareTokenRefresh(): () => Promise<boolean> {
  const session = rpcSession;
  const token = session?.accessToken;
  return async () => {
    if (session && session === rpcSession && session.accessToken === token)
      await session.renew(app().store.getState().common.cloud.accounts, config().clientID);
    return session !== undefined && session === rpcSession && session.accessToken !== token;
  };
}

/** The signed-in account. Refreshing the tokens changes this object. */
export class Session {
  accessToken = '';
  refreshToken = '';
  tokenType = '';
  emailVerified = false;
  /** Seconds since 1970, like `issuedAt`. */
  expiresAt = 0;
  issuedAt = 0;
  /** Expiry of the access token in milliseconds, by the phone's clock, which may be wrong. */
  private localExpiresAt = 0;
  private pendingRefresh?: Promise<void>;
  issuer = '';
  displayName = '';
  profileID = '';
  email = '';
  groups: string[] = [];
  /** Whether the last `safeRefresh` failed. That method never throws. */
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
      this.localExpiresAt = this.issuedAt
        ? Date.now() + (this.expiresAt - this.issuedAt) * 1000
        : this.expiresAt * 1000;
    } catch (error) {
      logger.error(error);
    }
    logger.info('refresh token expires at', new Date(this.expiresAt * 1000));
    // Update the header of service calls, or they would still send the old token.
    if (rpcSession === this) this.setAuthHeaderToGrpc();
  }

  /**
   * Call this for a session from an earlier run of the app: `load` calculates the expiry as if the
   * token had just been issued.
   */
  trustClaimedExpiry(): void {
    this.localExpiresAt = this.expiresAt * 1000;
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
    rpcSession = this;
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

  /** Like `safeRefresh`, but calls made at the same time share one refresh. */
  renew(accounts: string, clientID: string): Promise<void> {
    this.pendingRefresh ??= this.safeRefresh(accounts, clientID).finally(() => {
      this.pendingRefresh = undefined;
    });
    return this.pendingRefresh;
  }

  async refreshIfWillExpireLater(
    marginMs: number,
    accounts: string,
    clientID: string,
  ): Promise<void> {
    if (this.localExpiresAt < Date.now() + marginMs) await this.renew(accounts, clientID);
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
    return this.localExpiresAt < Date.now();
  }

  get authHeader(): string {
    return `Bearer ${this.accessToken}`;
  }
}

/** Returns `undefined` if there is no saved session from this issuer. */
export async function previousSessionIfExist(issuer: string): Promise<Session | undefined> {
  try {
    const savedSession = await previousSessionDataIfExist();
    const session =
      savedSession && new Session(savedSession.jwt, savedSession.tokentype, savedSession.refresh);
    session?.trustClaimedExpiry();
    return session?.issuer === issuer ? session : undefined;
  } catch {
    return undefined;
  }
}
