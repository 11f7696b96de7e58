import { isAnonymous as isAnonymousAddress } from '#sdk/accounts/domains.ts';
import { type Db, newId } from '../database.ts';
import type { Connector, ProviderIdentity } from '../dev-tokens.ts';

export interface Account {
  id: string;
  email: string;
  email_verified: 0 | 1;
  password: string | null;
  first_name: string;
  last_name: string;
  language: string;
  locale: string;
  country: string;
  timezone: number;
  created_at: number;
}

type NewAccount = Omit<Account, 'id' | 'created_at'>;

export const isAnonymous = (account: Account) => isAnonymousAddress(account.email);

export class Accounts {
  constructor(private readonly db: Db) {}

  byId(id: string) {
    return this.db.prepare('SELECT * FROM accounts WHERE id = ?').get(id) as Account | undefined;
  }

  byEmail(email: string) {
    return this.db.prepare('SELECT * FROM accounts WHERE email = ?').get(email) as
      | Account
      | undefined;
  }

  /**
   * Returns the account that is linked to a provider's identity, or else the account with the same
   * e-mail address, if the address is verified. Without this condition, anybody could register with
   * a stranger's address, and the stranger would later sign in to that account.
   */
  byIdentity({ connector, email }: ProviderIdentity) {
    const linkedAccount = this.db
      .prepare(
        `SELECT accounts.* FROM accounts JOIN identities ON account_id = accounts.id
         WHERE connector = ? AND subject = ?`,
      )
      .get(connector, email) as Account | undefined;
    if (linkedAccount) return linkedAccount;
    const sameEmail = this.byEmail(email);
    return sameEmail?.email_verified ? sameEmail : undefined;
  }

  add(account: NewAccount): Account {
    const newAccount = { ...account, id: newId(), created_at: Date.now() };
    this.db
      .prepare(
        `INSERT INTO accounts VALUES (@id, @email, @email_verified, @password, @first_name,
         @last_name, @language, @locale, @country, @timezone, @created_at)`,
      )
      .run(newAccount);
    return newAccount;
  }

  update(id: string, changes: Partial<NewAccount>) {
    const columns = Object.keys(changes).map((column) => `${column} = @${column}`);
    this.db
      .prepare(`UPDATE accounts SET ${columns.join(', ')} WHERE id = @id`)
      .run({ ...changes, id });
  }

  link(id: string, { connector, email }: ProviderIdentity) {
    this.db
      .prepare('INSERT OR IGNORE INTO identities (connector, subject, account_id) VALUES (?, ?, ?)')
      .run(connector, email, id);
  }

  hasConsented({ connector, email }: ProviderIdentity) {
    return (
      this.db
        .prepare('SELECT consented FROM identities WHERE connector = ? AND subject = ?')
        .pluck()
        .get(connector, email) === 1
    );
  }

  recordConsent({ connector, email }: ProviderIdentity) {
    this.db
      .prepare('UPDATE identities SET consented = 1 WHERE connector = ? AND subject = ?')
      .run(connector, email);
  }

  providersOf(id: string) {
    return this.db
      .prepare('SELECT DISTINCT connector FROM identities WHERE account_id = ? ORDER BY connector')
      .pluck()
      .all(id) as Connector[];
  }
}
