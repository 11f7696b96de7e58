import { store } from '#app/store/index.ts';
import { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { Init } from '#messages/message.ts';
import { toMsOptional } from '#messages/time.ts';
import { Speech } from '#sdk/rpc/clients.ts';
import { storage } from '#sdk/storage/engine.ts';
import { SpeechUsersTable } from '#sdk/storage/tables.ts';
import { upsertRows } from '#sdk/storage/upsert.ts';

function cacheUser(user: SpeechUser): void {
  upsertRows(storage().db, SpeechUsersTable, [
    [
      user.userId,
      user.parentId,
      toMsOptional(user.updatedAt),
      user.streakTarget,
      user.isDisabled ? 1 : 0,
      SpeechUser.encode(user),
    ],
  ]);
}

/** Changes only the fields whose paths are given, as "streak_target". */
export async function updateUser(paths: string[], user: Init<SpeechUser>): Promise<SpeechUser> {
  const changed = await new Speech().updateUser({ fields: { paths }, user });
  cacheUser(changed);
  store.dispatch({ type: 'SpeechUpsertUser', user: changed });
  return changed;
}
