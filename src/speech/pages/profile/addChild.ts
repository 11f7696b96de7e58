import { store } from '#app/store/index.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { DEFAULT_TARGET } from '../../userInfo.ts';
import { addKidUser, getUsers, updateUser } from '../../users.ts';

const DEFAULT_TRACK = 'Default_2';

const parentId = () => store.getState().common.profile?.id;

export const rename = (userId: string, name: string): Promise<SpeechUser> =>
  updateUser(['annotations.name'], { userId, parentId: parentId(), annotations: { name } });

/** Adds one child, however often it is asked: a failure may mean that only the answer was lost. */
export function createChildAdder(): (name: string) => Promise<SpeechUser> {
  let last: { name: string; known: Set<string> } | undefined;
  return async (name) => {
    if (last) {
      const { name: lastName, known } = last;
      const users = await getUsers(parentId() ?? '');
      const added = users.find(
        ({ userId, annotations }) => !known.has(userId) && (annotations.name ?? '') === lastName,
      );
      if (added) return lastName === name ? added : rename(added.userId, name);
    }
    const { config, speech } = store.getState();
    last = { name, known: new Set(speech.userList.map(({ userId }) => userId)) };
    return addKidUser({
      parentId: parentId(),
      stageTrack: config.data['lp-track'] || DEFAULT_TRACK,
      annotations: { name, profileImageIndex: String(speech.userList.length) },
      streakTarget: DEFAULT_TARGET,
    });
  };
}
