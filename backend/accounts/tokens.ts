import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { type Db, readSetting, writeSetting } from '../database.ts';
import type { Account } from './accounts.ts';

const ACCESS_TOKEN_SECONDS = 3600;
const REFRESH_TOKEN_LIFETIME_MS = 180 * 24 * 3600 * 1000;

interface TokenResponse {
  access_token: string;
  token_type: string;
  refresh_token: string;
}

export interface Bearer {
  accountId: string;
  session: string;
}

interface RefreshRow {
  hash: string;
  parent: string | null;
  session: string;
  account_id: string;
  spent: number;
  expires_at: number;
}

export const hashToken = (token: string) => createHash('sha256').update(token).digest('base64url');

/** Stores only hashes of the refresh tokens. */
export class Tokens {
  private readonly key: Buffer;

  constructor(
    private readonly db: Db,
    private readonly issuer: () => string,
  ) {
    const savedKey = readSetting(db, 'signing-key');
    this.key = savedKey ? Buffer.from(savedKey, 'base64url') : randomBytes(32);
    if (!savedKey) writeSetting(db, 'signing-key', this.key.toString('base64url'));
  }

  issue(
    account: Account,
    session = randomBytes(12).toString('hex'),
    parent?: string,
  ): TokenResponse {
    const refreshToken = randomBytes(32).toString('base64url');
    this.db
      .prepare(
        `INSERT INTO refresh_tokens (hash, parent, session, account_id, expires_at)
         VALUES (?, ?, ?, ?, ?)`,
      )
      .run(
        hashToken(refreshToken),
        parent ?? null,
        session,
        account.id,
        Date.now() + REFRESH_TOKEN_LIFETIME_MS,
      );
    return {
      access_token: this.createAccessToken(account, session),
      token_type: 'Bearer',
      refresh_token: refreshToken,
    };
  }

  /**
   * Issues new tokens. The old refresh token stays valid until the new one is used, so that a
   * client can try again if the response was lost. If the old token is used after that, it has
   * probably been stolen, so the whole session ends.
   */
  refresh(refreshToken: string, findAccount: (id: string) => Account | undefined) {
    const row = this.db
      .prepare('SELECT * FROM refresh_tokens WHERE hash = ?')
      .get(hashToken(refreshToken)) as RefreshRow | undefined;
    if (!row || row.expires_at < Date.now()) return undefined;
    if (row.spent) {
      this.db.prepare('DELETE FROM refresh_tokens WHERE session = ?').run(row.session);
      return undefined;
    }
    const account = findAccount(row.account_id);
    if (!account) return undefined;
    this.db.prepare('UPDATE refresh_tokens SET spent = 1 WHERE hash = ?').run(row.parent);
    return this.issue(account, row.session, row.hash);
  }

  endOtherSessions({ accountId, session }: Bearer) {
    this.db
      .prepare('DELETE FROM refresh_tokens WHERE account_id = ? AND session <> ?')
      .run(accountId, session);
  }

  /**
   * Reads an "authorization" header. Returns `undefined` if its token is missing, forged, expired
   * or from another issuer.
   */
  readBearer(authorization: string | undefined): Bearer | undefined {
    const [scheme, token = ''] = (authorization ?? '').split(' ');
    const [header, claims, signature = ''] = token.split('.');
    if (scheme.toLowerCase() !== 'bearer' || !claims) return undefined;
    const expected = this.signatureOf(`${header}.${claims}`);
    const actual = Buffer.from(signature, 'base64url');
    if (actual.length !== expected.length || !timingSafeEqual(actual, expected)) return undefined;
    const payload = JSON.parse(Buffer.from(claims, 'base64url').toString());
    if (payload.iss !== this.issuer() || payload.exp * 1000 <= Date.now()) return undefined;
    return { accountId: payload.sub, session: payload.sid };
  }

  private createAccessToken(account: Account, session: string) {
    const now = Math.floor(Date.now() / 1000);
    const parts = [
      { alg: 'HS256', typ: 'JWT' },
      {
        iss: this.issuer(),
        sub: account.id,
        sid: session,
        email: account.email,
        email_verified: account.email_verified === 1,
        name: `${account.first_name} ${account.last_name}`.trim(),
        groups: [],
        iat: now,
        exp: now + ACCESS_TOKEN_SECONDS,
      },
    ];
    const text = parts
      .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
      .join('.');
    return `${text}.${this.signatureOf(text).toString('base64url')}`;
  }

  private signatureOf(text: string) {
    return createHmac('sha256', this.key).update(text).digest();
  }
}
