import { randomBytes } from 'node:crypto';
import { ANONYMOUS_DOMAIN } from '#sdk/accounts/domains.ts';
import type { Db } from '../database.ts';
import { type ProviderIdentity, readDevToken } from '../dev-tokens.ts';
import { type Account, Accounts, isAnonymous } from './accounts.ts';
import { checkPassword, hashPassword } from './passwords.ts';
import { type Bearer, hashToken, type Tokens } from './tokens.ts';

const resetLinkLife = 3600 * 1000;
const shortestPassword = 6;

export interface Mail {
  to: string;
  subject: string;
  text: string;
}

export type Form = Record<string, string | undefined>;

/** A refusal; `message` is the answer's "error", which the app's screens search for known words. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly status = 400,
    readonly action?: string,
  ) {
    super(message);
  }
}

const needed = (form: Form, field: string) => {
  const value = form[field];
  if (!value) throw new Refusal(`${field} is missing`);
  return value;
};

function readEmail(form: Form, field: string) {
  const email = needed(form, field).trim();
  if (email.length > 254 || !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) {
    throw new Refusal(`${field} is no e-mail address`);
  }
  return email;
}

function readNewPassword(form: Form) {
  const password = needed(form, 'password');
  if (password.length < shortestPassword) throw new Refusal('password is too short');
  return password;
}

const readOrigin = (form: Form) => ({
  language: form.language || (form.locale ?? '').split('-')[0] || 'en',
  locale: form.locale ?? '',
  country: form.country ?? '',
  timezone: Number.parseInt(form.timezone ?? '', 10) || 0,
});

function readIdentity(form: Form): ProviderIdentity {
  const identity = readDevToken(needed(form, 'access_token'), needed(form, 'connector'));
  if (!identity) throw new Refusal('provider token is not valid', 401);
  return identity;
}

/** The accounts service: sign-in, registration, identities and passwords. */
export class AccountsApi {
  readonly accounts: Accounts;
  readonly mails: Mail[] = [];

  constructor(
    private readonly db: Db,
    private readonly tokens: Tokens,
    private readonly address: () => string,
  ) {
    this.accounts = new Accounts(db);
  }

  async login(form: Form) {
    const account = this.accounts.byEmail(needed(form, 'username').trim());
    const password = needed(form, 'password');
    if (account && !account.password) {
      const [provider] = this.accounts.providersOf(account.id);
      if (provider) throw new Refusal(`e-mail is registered with a provider, try ${provider}`, 401);
    }
    if (!account?.password || !(await checkPassword(password, account.password))) {
      throw new Refusal("e-mail and password don't match", 401);
    }
    return this.tokens.issue(account);
  }

  async register(form: Form) {
    const email = readEmail(form, 'username');
    const password = await hashPassword(readNewPassword(form));
    this.refuseTaken(email);
    return this.tokens.issue(
      this.accounts.add({
        email,
        email_verified: 0,
        password,
        first_name: form.first_name ?? '',
        last_name: form.last_name ?? '',
        ...readOrigin(form),
      }),
    );
  }

  shadowRegister(form: Form) {
    const account = this.accounts.add({
      email: `${randomBytes(12).toString('hex')}@${ANONYMOUS_DOMAIN}`,
      email_verified: 0,
      password: null,
      first_name: '',
      last_name: '',
      ...readOrigin(form),
    });
    return this.tokens.issue(account);
  }

  remote(form: Form) {
    const identity = readIdentity(form);
    if (identity.connector === 'corvanta' && !this.accounts.hasConsented(identity)) {
      throw new Refusal('consent is required', 403);
    }
    return this.tokens.issue(this.signInWith(identity, form));
  }

  remoteConsent(form: Form) {
    const identity = readIdentity(form);
    if (form.consent !== 'yes' && !this.accounts.hasConsented(identity)) {
      return { consent_required: true };
    }
    const account = this.signInWith(identity, form);
    this.accounts.recordConsent(identity);
    return this.tokens.issue(account);
  }

  refresh(form: Form) {
    const answer = this.db.transaction(() =>
      this.tokens.refresh(needed(form, 'refresh_token'), (id) => this.accounts.byId(id)),
    )();
    if (!answer) throw new Refusal('refresh token is not valid', 401);
    return answer;
  }

  addIdentity(form: Form, account: Account) {
    const identity = readIdentity(form);
    const owner = this.accounts.byIdentity(identity);
    if (owner && owner.id !== account.id) {
      throw new Refusal('identity belongs to another account', 409, 'switch-account');
    }
    if (isAnonymous(account)) {
      this.refuseTaken(identity.email);
      this.accounts.update(account.id, {
        email: identity.email,
        email_verified: 1,
        first_name: account.first_name || identity.givenName,
        last_name: account.last_name || identity.familyName,
      });
    }
    this.accounts.link(account.id, identity);
    return { identities: this.identitiesOf(account) };
  }

  me(_form: Form, account: Account) {
    return {
      id: account.id,
      email: account.email,
      name: `${account.first_name} ${account.last_name}`.trim(),
      identities: this.identitiesOf(account),
    };
  }

  updateEmail(form: Form, account: Account) {
    const email = readEmail(form, 'new_email');
    if (needed(form, 'old_email').toLowerCase() !== account.email.toLowerCase()) {
      throw new Refusal("old e-mail don't match");
    }
    if (email.toLowerCase() !== account.email.toLowerCase()) {
      this.refuseTaken(email);
      this.accounts.update(account.id, { email, email_verified: 0 });
    }
    return {};
  }

  async updatePassword(form: Form, account: Account, bearer: Bearer) {
    const password = readNewPassword({ password: form.new_password });
    if (!account.password || !(await checkPassword(form.old_password ?? '', account.password))) {
      throw new Refusal("password hash don't match", 401);
    }
    this.accounts.update(account.id, { password: await hashPassword(password) });
    this.tokens.endOtherSessions(bearer);
    return {};
  }

  async createPassword(form: Form, account: Account) {
    const password = await hashPassword(readNewPassword(form));
    if (this.accounts.byId(account.id)?.password) {
      throw new Refusal('account has a password already', 409);
    }
    this.accounts.update(account.id, { password });
    return {};
  }

  /** Answers alike whether the address is known or not. */
  reset(form: Form) {
    const account = this.accounts.byEmail(readEmail(form, 'email'));
    if (account) {
      const token = randomBytes(32).toString('base64url');
      this.db
        .prepare('INSERT INTO reset_links VALUES (?, ?, ?, ?)')
        .run(hashToken(token), account.id, account.email, Date.now() + resetLinkLife);
      this.mails.push({
        to: account.email,
        subject: 'Choose a new password',
        text: `${this.address()}/reset-password?token=${token}`,
      });
    }
    return {};
  }

  /** The end of the mailed link. Whoever opened it can read the address's mail: it is verified. */
  async finishReset(form: Form) {
    const hash = hashToken(needed(form, 'token'));
    const password = await hashPassword(readNewPassword(form));
    const link = this.db
      .prepare('DELETE FROM reset_links WHERE hash = ? RETURNING account_id, email, expires_at')
      .get(hash) as { account_id: string; email: string; expires_at: number } | undefined;
    const account = link && this.accounts.byId(link.account_id);
    if (!account || link.email !== account.email || link.expires_at < Date.now()) {
      throw new Refusal('link is no longer valid', 401);
    }
    this.accounts.update(account.id, { password, email_verified: 1 });
    this.tokens.endOtherSessions({ accountId: account.id, session: '' });
  }

  private signInWith(identity: ProviderIdentity, form: Form): Account {
    const known = this.accounts.byIdentity(identity);
    if (!known) this.refuseTaken(identity.email);
    const account =
      known ??
      this.accounts.add({
        email: identity.email,
        email_verified: 1,
        password: null,
        first_name: form.given_name || identity.givenName,
        last_name: form.family_name || identity.familyName,
        ...readOrigin(form),
      });
    this.accounts.link(account.id, identity);
    return account;
  }

  private refuseTaken(email: string) {
    if (this.accounts.byEmail(email)) throw new Refusal('email not available', 409);
  }

  private identitiesOf(account: Account) {
    const providers = this.accounts.providersOf(account.id);
    return this.accounts.byId(account.id)?.password ? ['kavuni', ...providers] : providers;
  }
}
