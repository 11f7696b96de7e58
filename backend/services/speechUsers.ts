import { status } from '@grpc/grpc-js';
import { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { Init } from '#messages/message.ts';
import { toMsOptional, toTimestamp } from '#messages/time.ts';
import type { Account } from '../accounts/accounts.ts';
import { type Db, newId } from '../database.ts';
import { RpcError } from '../rpc.ts';

/** Longest practice time of one exercise. The rest of a longer gap counts as a pause. */
const MAX_EXERCISE_MS = 60_000;

/** Stores the children of the speech app, and when they finished exercises. */
export class SpeechUsers {
  constructor(private readonly db: Db) {}

  /** If the family has no children, creates one with the account's id. */
  listOf({ id }: Account): SpeechUser[] {
    const readRows = () =>
      this.db
        .prepare('SELECT data FROM speech_users WHERE account_id = ? ORDER BY place')
        .pluck()
        .all(id) as Buffer[];
    const savedUsers = readRows();
    if (!savedUsers.length) this.insert(id, { userId: id });
    return (savedUsers.length ? savedUsers : readRows()).map((data) => SpeechUser.decode(data));
  }

  of(account: Account, userId: string): SpeechUser {
    const speechUser = this.listOf(account).find((user) => user.userId === userId);
    if (speechUser) return speechUser;
    const isOfOtherAccount = this.db.prepare('SELECT 1 FROM speech_users WHERE id = ?').get(userId);
    throw isOfOtherAccount
      ? new RpcError(status.PERMISSION_DENIED, 'not your child')
      : new RpcError(status.NOT_FOUND, 'no such child');
  }

  add(account: Account, fields: Init<SpeechUser>): SpeechUser {
    // Creates the family's first child if it doesn't exist yet.
    this.listOf(account);
    return this.insert(account.id, { ...fields, userId: newId() });
  }

  private insert(accountId: string, fields: Init<SpeechUser>): SpeechUser {
    const user = SpeechUser.create({
      ...fields,
      parentId: accountId,
      updatedAt: toTimestamp(Date.now()),
    });
    this.db
      .prepare('INSERT INTO speech_users (id, account_id, data) VALUES (?, ?, ?)')
      .run(user.userId, accountId, SpeechUser.encode(user));
    return user;
  }

  save(user: SpeechUser): SpeechUser {
    // Always later than the last change, or phones would keep their old copy.
    const changedAt = Math.max(Date.now(), toMsOptional(user.updatedAt) + 1);
    const savedUser = { ...user, updatedAt: toTimestamp(changedAt) };
    this.db
      .prepare('UPDATE speech_users SET data = ? WHERE id = ?')
      .run(SpeechUser.encode(savedUser), user.userId);
    return savedUser;
  }

  /** Returns false if this practice was saved before. */
  addPractice(userId: string, exerciseId: string, endedAt: number): boolean {
    return (
      this.db
        .prepare('INSERT OR IGNORE INTO speech_practice VALUES (?, ?, ?)')
        .run(userId, endedAt, exerciseId).changes > 0
    );
  }

  /**
   * Returns the end and the length of each exercise, in milliseconds. The length is estimated: it
   * is the time since the previous exercise ended, but at most `MAX_EXERCISE_MS`.
   */
  practiceOf(userId: string, from: number, to: number): { endedAt: number; length: number }[] {
    const ends = this.db
      .prepare(
        'SELECT ended_at FROM speech_practice WHERE user_id = ? AND ended_at BETWEEN ? AND ? ORDER BY ended_at',
      )
      .pluck()
      .all(userId, from - MAX_EXERCISE_MS, to) as number[];
    return ends
      .map((endedAt, index) => ({
        endedAt,
        length: Math.min(MAX_EXERCISE_MS, endedAt - (ends[index - 1] ?? 0)),
      }))
      .filter(({ endedAt }) => endedAt >= from);
  }
}
