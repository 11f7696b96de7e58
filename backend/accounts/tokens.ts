import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { type Db, readSetting, writeSetting } from '../database.ts';
import type { Account } from './accounts.ts';

const refreshTokenLife = 180 * 24 * 3600 * 1000;

export interface TokenAnswer {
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

/** Issues and checks the tokens of the accounts service. Only hashes of refresh tokens are kept. */
export class Tokens {
  private readonly key: Buffer;

  constructor(
    private readonly db: Db,
    private readonly issuer: () => string,
    private readonly accessTokenSeconds: number,
  ) {
    const saved = readSetting(db, 'signing-key');
    this.key = saved ? Buffer.from(saved, 'base64url') : randomBytes(32);
    if (!saved) writeSetting(db, 'signing-key', this.key.toString('base64url'));
  }

  issue(account: Account, session = randomBytes(12).toString('hex'), parent?: string): TokenAnswer {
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
        Date.now() + refreshTokenLife,
      );
    return {
      access_token: this.sign(account, session),
      token_type: 'Bearer',
      refresh_token: refreshToken,
    };
  }

  /**
   * Every refresh gives a new refresh token. The old one stays good until the new one is used, so
   * that an answer lost on the way locks nobody out; once it is spent, its return means that it was
   * copied, and the whole session ends.
   */
  refresh(refreshToken: string, accountOf: (id: string) => Account | undefined) {
    const row = this.db
      .prepare('SELECT * FROM refresh_tokens WHERE hash = ?')
      .get(hashToken(refreshToken)) as RefreshRow | undefined;
    if (!row || row.expires_at < Date.now()) return undefined;
    if (row.spent) {
      this.db.prepare('DELETE FROM refresh_tokens WHERE session = ?').run(row.session);
      return undefined;
    }
    const account = accountOf(row.account_id);
    if (!account) return undefined;
    this.db.prepare('UPDATE refresh_tokens SET spent = 1 WHERE hash = ?').run(row.parent);
    return this.issue(account, row.session, row.hash);
  }

  endOtherSessions({ accountId, session }: Bearer) {
    this.db
      .prepare('DELETE FROM refresh_tokens WHERE account_id = ? AND session <> ?')
      .run(accountId, session);
  }

  /** Reads an "authorization" header; nothing when the token is forged, expired or foreign. */
  check(authorization: string | undefined): Bearer | undefined {
    const [scheme, token = ''] = (authorization ?? '').split(' ');
    const [header, claims, signature = ''] = token.split('.');
    if (scheme.toLowerCase() !== 'bearer' || !claims) return undefined;
    const expected = this.signatureOf(`${header}.${claims}`);
    const given = Buffer.from(signature, 'base64url');
    if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
    const read = JSON.parse(Buffer.from(claims, 'base64url').toString());
    if (read.iss !== this.issuer() || read.exp * 1000 <= Date.now()) return undefined;
    return { accountId: read.sub, session: read.sid };
  }

  private sign(account: Account, session: string) {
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
        exp: now + this.accessTokenSeconds,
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
