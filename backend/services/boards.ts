import { status } from '@grpc/grpc-js';
import { DefaultOptions } from '#aac/options.ts';
import {
  AACUser,
  AACUserOptions,
  type UpdateUserReq,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { Account } from '../accounts/accounts.ts';
import type { Db } from '../database.ts';
import { type AllHandlers, RpcError } from '../rpc.ts';
import type { Families } from './families.ts';
import { applyMask } from './fieldMask.ts';

const optionFields = AACUserOptions.fields.map(([name]) => name as keyof AACUserOptions & string);

function applyChanges(savedUser: AACUser, request: UpdateUserReq): AACUser {
  const newValues = AACUser.create(request.user);
  const newOptions = AACUserOptions.create(newValues.options);
  let user = savedUser;
  for (const path of request.fields?.paths ?? []) {
    const [group, ...optionPath] = path.split('.');
    if (group === 'options' && optionPath.length) {
      const options = applyMask(
        AACUserOptions,
        AACUserOptions.create(user.options),
        newOptions,
        [optionPath.join('.')],
        optionFields,
      );
      user = { ...user, options };
    } else {
      user = applyMask(AACUser, user, newValues, [path], ['annotations']);
    }
  }
  const phrases = new Map(user.favoritePhrases.map((phrase) => [phrase.id, phrase]));
  for (const phrase of request.addedFavoritePhrases) phrases.set(phrase.id, phrase);
  for (const id of request.removedFavoritePhrases) phrases.delete(id);
  return { ...user, favoritePhrases: [...phrases.values()] };
}

/**
 * Board options and favourite phrases belong to a child, or to the parent if no child is selected
 * in the app.
 */
export function boardServices(db: Db, families: Families): AllHandlers {
  const save = (user: AACUser): AACUser => {
    const savedUser = { ...user, revision: user.revision + 1 };
    db.prepare('INSERT OR REPLACE INTO board_users VALUES (?, ?, ?)').run(
      savedUser.id,
      savedUser.parentId,
      AACUser.encode(savedUser),
    );
    return savedUser;
  };

  function findUser(account: Account, id: string): AACUser | undefined {
    if (id !== account.id) families.childOf(account, id);
    const data = db.prepare('SELECT data FROM board_users WHERE id = ?').pluck().get(id);
    return data ? AACUser.decode(data as Buffer) : undefined;
  }

  function requireUser(account: Account, id: string): AACUser {
    const user = findUser(account, id);
    if (!user) throw new RpcError(status.NOT_FOUND, 'no such board user');
    return user;
  }

  // Options of a new user. Without them, the first change of an option would save the others as
  // empty, and the board would have no cards.
  const defaultOptions = { ...DefaultOptions, other: {} };

  return {
    'kavuni.aac.v1.AACUserService': {
      ensureUser({ id }, caller) {
        const account = caller.account();
        return (
          findUser(account, id) ??
          save(AACUser.create({ id, parentId: account.id, options: defaultOptions }))
        );
      },
      getUser: ({ id }, caller) => requireUser(caller.account(), id),
      listUsersByParent({ parentId }, caller) {
        if (parentId !== caller.account().id) {
          throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
        }
        const rows = db.prepare('SELECT data FROM board_users WHERE parent_id = ?').pluck();
        return { users: (rows.all(parentId) as Buffer[]).map((data) => AACUser.decode(data)) };
      },
      updateUser: (request, caller) =>
        save(applyChanges(requireUser(caller.account(), request.user?.id ?? ''), request)),
    },
  };
}
