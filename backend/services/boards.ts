import { status } from '@grpc/grpc-js';
import { DefaultOptions } from '#aac/options.ts';
import {
  AACUser,
  AACUserOptions,
  type UpdateUserReq,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { now } from '#messages/time.ts';
import type { Account } from '../accounts/accounts.ts';
import type { Db } from '../database.ts';
import { type AllHandlers, RpcError } from '../rpc.ts';
import type { Families } from './families.ts';
import { applyMask } from './fieldMask.ts';

const optionFields = AACUserOptions.fields.map(([name]) => name as keyof AACUserOptions & string);

/** A copy of `held` with what the request sets, adds and removes. */
function change(held: AACUser, request: UpdateUserReq): AACUser {
  const given = AACUser.create(request.user);
  const givenOptions = AACUserOptions.create(given.options);
  let user = held;
  for (const path of request.fields?.paths ?? []) {
    const [group, ...rest] = path.split('.');
    if (group === 'options' && rest.length) {
      const options = applyMask(
        AACUserOptions,
        AACUserOptions.create(user.options),
        givenOptions,
        [rest.join('.')],
        optionFields,
      );
      user = { ...user, options };
    } else {
      user = applyMask(AACUser, user, given, [path], ['annotations']);
    }
  }
  const phrases = new Map(user.favoritePhrases.map((phrase) => [phrase.id, phrase]));
  for (const phrase of request.addedFavoritePhrases) phrases.set(phrase.id, phrase);
  for (const id of request.removedFavoritePhrases) phrases.delete(id);
  return { ...user, favoritePhrases: [...phrases.values()] };
}

/** Options and favourites of whoever talks with the boards: a child, or the parent without one. */
export function boardServices(db: Db, families: Families): AllHandlers {
  const save = (user: AACUser): AACUser => {
    const saved = { ...user, revision: user.revision + 1, updatedAt: now() };
    db.prepare('INSERT OR REPLACE INTO board_users VALUES (?, ?, ?)').run(
      saved.id,
      saved.parentId,
      AACUser.encode(saved),
    );
    return saved;
  };

  function find(account: Account, id: string): AACUser | undefined {
    if (id !== account.id) families.childOf(account, id);
    const data = db.prepare('SELECT data FROM board_users WHERE id = ?').pluck().get(id);
    return data ? AACUser.decode(data as Buffer) : undefined;
  }

  function get(account: Account, id: string): AACUser {
    const user = find(account, id);
    if (!user) throw new RpcError(status.NOT_FOUND, 'nobody has used the boards yet');
    return user;
  }

  // With options left out, the first change would leave a board without cards
  const options = { ...DefaultOptions, other: {} };

  return {
    'kavuni.aac.v1.AACUserService': {
      ensureUser({ id }, caller) {
        const account = caller.account();
        return find(account, id) ?? save(AACUser.create({ id, parentId: account.id, options }));
      },
      getUser: ({ id }, caller) => get(caller.account(), id),
      listUsersByParent({ parentId }, caller) {
        if (parentId !== caller.account().id) {
          throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
        }
        const rows = db.prepare('SELECT data FROM board_users WHERE parent_id = ?').pluck();
        return { users: (rows.all(parentId) as Buffer[]).map((data) => AACUser.decode(data)) };
      },
      updateUser: (request, caller) =>
        save(change(get(caller.account(), request.user?.id ?? ''), request)),
    },
  };
}
