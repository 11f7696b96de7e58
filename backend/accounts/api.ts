import { randomBytes } from 'node:crypto';
import { ANONYMOUS_DOMAIN } from '#sdk/accounts/domains.ts';
import type { Db } from '../database.ts';
import { type ProviderIdentity, readDevToken } from '../dev-tokens.ts';
import { type Account, Accounts, isAnonymous } from './accounts.ts';
import { checkPassword, hashPassword } from './passwords.ts';
import { type Bearer, hashToken, type Tokens } from './tokens.ts';

const RESET_LINK_LIFETIME_MS = 3600 * 1000;
const MIN_PASSWORD_LENGTH = 6;

export interface Mail {
  to: string;
  subject: string;
  text: string;
}

export type Form = Record<string, string | undefined>;

/**
 * An error response. `message` becomes its "error", in which the app searches for known phrases.
 */
export class HttpError extends Error {
  constructor(
    message: string,
    readonly status = 400,
    readonly action?: string,
  ) {
    super(message);
  }
}

const requireField = (form: Form, field: string) => {
  const value = form[field];
  if (!value) throw new HttpError(`${field} is missing`);
  return value;
};

function readEmail(form: Form, field: string) {
  const email = requireField(form, field).trim();
  if (email.length > 254 || !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) {
    throw new HttpError(`${field} is no e-mail address`);
  }
  return email;
}

function readNewPassword(form: Form) {
  const password = requireField(form, 'password');
  if (password.length < MIN_PASSWORD_LENGTH) throw new HttpError('password is too short');
  return password;
}

const readLocaleFields = (form: Form) => ({
  language: form.language || (form.locale ?? '').split('-')[0] || 'en',
  locale: form.locale ?? '',
  country: form.country ?? '',
  timezone: Number.parseInt(form.timezone ?? '', 10) || 0,
});

function readIdentity(form: Form): ProviderIdentity {
  const identity = readDevToken(
    requireField(form, 'access_token'),
    requireField(form, 'connector'),
  );
  if (!identity) throw new HttpError('provider token is not valid', 401);
  return identity;
}

export class AccountsApi {
  readonly accounts: Accounts;
  readonly mails: Mail[] = [];

  constructor(
    private readonly db: Db,
    private readonly tokens: Tokens,
    private readonly baseUrl: () => string,
  ) {
    this.accounts = new Accounts(db);
  }

  async login(form: Form) {
    const account = this.accounts.byEmail(requireField(form, 'username').trim());
    const password = requireField(form, 'password');
    if (account && !account.password) {
      const [provider] = this.accounts.providersOf(account.id);
      if (provider)
        throw new HttpError(`e-mail is registered with a provider, try ${provider}`, 401);
    }
    if (!account?.password || !(await checkPassword(password, account.password))) {
      throw new HttpError("e-mail and password don't match", 401);
    }
    return this.tokens.issue(account);
  }

  async register(form: Form) {
    const email = readEmail(form, 'username');
    const passwordHash = await hashPassword(readNewPassword(form));
    this.requireFreeEmail(email);
    return this.tokens.issue(
      this.accounts.add({
        email,
        email_verified: 0,
        password: passwordHash,
        first_name: form.first_name ?? '',
        last_name: form.last_name ?? '',
        ...readLocaleFields(form),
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
      ...readLocaleFields(form),
    });
    return this.tokens.issue(account);
  }

  remote(form: Form) {
    const identity = readIdentity(form);
    if (identity.connector === 'corvanta' && !this.accounts.hasConsented(identity)) {
      throw new HttpError('consent is required', 403);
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
    const response = this.db.transaction(() =>
      this.tokens.refresh(requireField(form, 'refresh_token'), (id) => this.accounts.byId(id)),
    )();
    if (!response) throw new HttpError('refresh token is not valid', 401);
    return response;
  }

  addIdentity(form: Form, account: Account) {
    const identity = readIdentity(form);
    const owner = this.accounts.byIdentity(identity);
    if (owner && owner.id !== account.id) {
      throw new HttpError('identity belongs to another account', 409, 'switch-account');
    }
    if (isAnonymous(account)) {
      this.requireFreeEmail(identity.email);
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
    if (requireField(form, 'old_email').toLowerCase() !== account.email.toLowerCase()) {
      throw new HttpError("old e-mail don't match");
    }
    if (email.toLowerCase() !== account.email.toLowerCase()) {
      this.requireFreeEmail(email);
      this.accounts.update(account.id, { email, email_verified: 0 });
    }
    return {};
  }

  async updatePassword(form: Form, account: Account, bearer: Bearer) {
    const password = readNewPassword({ password: form.new_password });
    if (!account.password || !(await checkPassword(form.old_password ?? '', account.password))) {
      throw new HttpError("password hash don't match", 401);
    }
    this.accounts.update(account.id, { password: await hashPassword(password) });
    this.tokens.endOtherSessions(bearer);
    return {};
  }

  async createPassword(form: Form, account: Account) {
    const passwordHash = await hashPassword(readNewPassword(form));
    if (this.accounts.byId(account.id)?.password) {
      throw new HttpError('account has a password already', 409);
    }
    this.accounts.update(account.id, { password: passwordHash });
    return {};
  }

  /**
   * Adds a mail with a link for a new password to `mails`, if the account exists. The response is
   * the same if it doesn't, so it doesn't reveal who has an account.
   */
  reset(form: Form) {
    const account = this.accounts.byEmail(readEmail(form, 'email'));
    if (account) {
      const token = randomBytes(32).toString('base64url');
      this.db
        .prepare('INSERT INTO reset_links VALUES (?, ?, ?, ?)')
        .run(hashToken(token), account.id, account.email, Date.now() + RESET_LINK_LIFETIME_MS);
      this.mails.push({
        to: account.email,
        subject: 'Choose a new password',
        text: `${this.baseUrl()}/reset-password?token=${token}`,
      });
    }
    return {};
  }

  /**
   * Saves the password that was chosen on the page of the mailed link. The e-mail address becomes
   * verified, since only its owner can have opened the link.
   */
  async finishReset(form: Form) {
    const hash = hashToken(requireField(form, 'token'));
    const passwordHash = await hashPassword(readNewPassword(form));
    const link = this.db
      .prepare('DELETE FROM reset_links WHERE hash = ? RETURNING account_id, email, expires_at')
      .get(hash) as { account_id: string; email: string; expires_at: number } | undefined;
    const account = link && this.accounts.byId(link.account_id);
    if (!account || link.email !== account.email || link.expires_at < Date.now()) {
      throw new HttpError('link is no longer valid', 401);
    }
    this.accounts.update(account.id, { password: passwordHash, email_verified: 1 });
    this.tokens.endOtherSessions({ accountId: account.id, session: '' });
  }

  private signInWith(identity: ProviderIdentity, form: Form): Account {
    const existingAccount = this.accounts.byIdentity(identity);
    if (!existingAccount) this.requireFreeEmail(identity.email);
    const account =
      existingAccount ??
      this.accounts.add({
        email: identity.email,
        email_verified: 1,
        password: null,
        first_name: form.given_name || identity.givenName,
        last_name: form.family_name || identity.familyName,
        ...readLocaleFields(form),
      });
    this.accounts.link(account.id, identity);
    return account;
  }

  private requireFreeEmail(email: string) {
    if (this.accounts.byEmail(email)) throw new HttpError('email not available', 409);
  }

  private identitiesOf(account: Account) {
    const providers = this.accounts.providersOf(account.id);
    return this.accounts.byId(account.id)?.password ? ['kavuni', ...providers] : providers;
  }
}
