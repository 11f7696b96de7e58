import { status } from '@grpc/grpc-js';
import { Child } from '#messages/generated/apipb/child.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import type { Init } from '#messages/message.ts';
import type { Account, Accounts } from '../accounts/accounts.ts';
import { type Db, newId } from '../database.ts';
import { RpcError } from '../rpc.ts';

/** Returns the current time, but always later than `lastUpdate`, even if the clock was set back. */
const nextUpdateTime = (lastUpdate: bigint) => {
  const now = BigInt(Date.now());
  return now > lastUpdate ? now : lastUpdate + 1n;
};

/** A profile's names, language and region come from its account. */
export class Families {
  constructor(
    private readonly db: Db,
    private readonly accounts: Accounts,
  ) {}

  profileOf({ id }: Account): Profile {
    const account = this.accounts.byId(id) as Account;
    const data = this.db
      .prepare('SELECT data FROM profiles WHERE account_id = ?')
      .pluck()
      .get(id) as Buffer | undefined;
    const createdAt = BigInt(account.created_at);
    return {
      ...(data ? Profile.decode(data) : Profile.create({ lastUpdated: createdAt })),
      id,
      email: account.email,
      firstName: account.first_name,
      lastName: account.last_name,
      language: account.language,
      locale: account.locale,
      country: account.country,
      timezone: account.timezone,
      createdAt,
    };
  }

  saveProfile(profile: Profile): Profile {
    const savedProfile = { ...profile, lastUpdated: nextUpdateTime(profile.lastUpdated) };
    this.db.transaction(() => {
      this.accounts.update(profile.id, {
        first_name: profile.firstName,
        last_name: profile.lastName,
        language: profile.language,
        locale: profile.locale,
        country: profile.country,
        timezone: profile.timezone,
      });
      this.db
        .prepare('INSERT OR REPLACE INTO profiles VALUES (?, ?)')
        .run(profile.id, Profile.encode(savedProfile));
    })();
    return savedProfile;
  }

  childrenOf({ id }: Account): Child[] {
    const rows = this.db
      .prepare('SELECT data FROM children WHERE account_id = ? ORDER BY place')
      .pluck()
      .all(id) as Buffer[];
    return rows.map((data) => Child.decode(data));
  }

  childOf({ id }: Account, childId: string): Child {
    const row = this.db
      .prepare('SELECT account_id, data FROM children WHERE id = ?')
      .get(childId) as { account_id: string; data: Buffer } | undefined;
    if (!row) throw new RpcError(status.NOT_FOUND, 'no such child');
    if (row.account_id !== id) throw new RpcError(status.PERMISSION_DENIED, 'not your child');
    return Child.decode(row.data);
  }

  addChild({ id }: Account, fields: Init<Child>): Child {
    const now = BigInt(Date.now());
    const child = Child.create({
      ...fields,
      id: newId(),
      parentId: id,
      createdAt: now,
      lastUpdated: now,
    });
    this.db
      .prepare('INSERT INTO children (id, account_id, data) VALUES (?, ?, ?)')
      .run(child.id, id, Child.encode(child));
    return child;
  }

  saveChild(child: Child): Child {
    const savedChild = { ...child, lastUpdated: nextUpdateTime(child.lastUpdated) };
    this.db
      .prepare('UPDATE children SET data = ? WHERE id = ?')
      .run(Child.encode(savedChild), child.id);
    return savedChild;
  }
}
