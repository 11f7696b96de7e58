import { status } from '@grpc/grpc-js';
import { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { Init } from '#messages/message.ts';
import { toMsOptional, toTimestamp } from '#messages/time.ts';
import type { Account } from '../accounts/accounts.ts';
import { type Db, newId } from '../database.ts';
import { RpcError } from '../rpc.ts';

/** What an exercise takes at most; a longer time between two of them was a pause. */
const longestExercise = 60_000;

/** The children of the speech app, and when they have practised. */
export class SpeechUsers {
  constructor(private readonly db: Db) {}

  /** A family begins with one child, which has the account's own id. */
  listOf({ id }: Account): SpeechUser[] {
    const read = () =>
      this.db
        .prepare('SELECT data FROM speech_users WHERE account_id = ? ORDER BY place')
        .pluck()
        .all(id) as Buffer[];
    const found = read();
    if (!found.length) this.insert(id, { userId: id });
    return (found.length ? found : read()).map((data) => SpeechUser.decode(data));
  }

  of(account: Account, userId: string): SpeechUser {
    const found = this.listOf(account).find((user) => user.userId === userId);
    if (found) return found;
    const isOthers = this.db.prepare('SELECT 1 FROM speech_users WHERE id = ?').get(userId);
    throw isOthers
      ? new RpcError(status.PERMISSION_DENIED, 'not your child')
      : new RpcError(status.NOT_FOUND, 'no such child');
  }

  add(account: Account, given: Init<SpeechUser>): SpeechUser {
    this.listOf(account);
    return this.insert(account.id, { ...given, userId: newId() });
  }

  private insert(accountId: string, given: Init<SpeechUser>): SpeechUser {
    const user = SpeechUser.create({
      ...given,
      parentId: accountId,
      updatedAt: toTimestamp(Date.now()),
    });
    this.db
      .prepare('INSERT INTO speech_users (id, account_id, data) VALUES (?, ?, ?)')
      .run(user.userId, accountId, SpeechUser.encode(user));
    return user;
  }

  save(user: SpeechUser): SpeechUser {
    // Always later than the last change, or phones would keep their copy.
    const changedAt = Math.max(Date.now(), toMsOptional(user.updatedAt) + 1);
    const saved = { ...user, updatedAt: toTimestamp(changedAt) };
    this.db
      .prepare('UPDATE speech_users SET data = ? WHERE id = ?')
      .run(SpeechUser.encode(saved), user.userId);
    return saved;
  }

  /** False for a report that has come before. */
  practised(userId: string, exerciseId: string, endedAt: number): boolean {
    return (
      this.db
        .prepare('INSERT OR IGNORE INTO speech_practice VALUES (?, ?, ?)')
        .run(userId, endedAt, exerciseId).changes > 0
    );
  }

  /** Milliseconds of practice by the end of each exercise. */
  practiceOf(userId: string, from: number, to: number): { endedAt: number; length: number }[] {
    const ends = this.db
      .prepare(
        'SELECT ended_at FROM speech_practice WHERE user_id = ? AND ended_at BETWEEN ? AND ? ORDER BY ended_at',
      )
      .pluck()
      .all(userId, from - longestExercise, to) as number[];
    return ends
      .map((endedAt, place) => ({
        endedAt,
        length: Math.min(longestExercise, endedAt - (ends[place - 1] ?? 0)),
      }))
      .filter(({ endedAt }) => endedAt >= from);
  }
}
