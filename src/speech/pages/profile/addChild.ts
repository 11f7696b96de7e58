import { store } from '#app/store/index.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { createOnce } from '#sdk/createOnce.ts';
import { getDefaultTrack } from '../../learningPath.ts';
import { DEFAULT_GOAL_SECONDS, nextAvatarIndex } from '../../userInfo.ts';
import { addKidUser, getUsers, updateUser } from '../../users.ts';

const parentId = () => store.getState().common.profile?.id;

export const renameChild = (userId: string, name: string): Promise<SpeechUser> =>
  updateUser(['annotations.name'], { userId, parentId: parentId(), annotations: { name } });

/** Returns a function that adds one child. Calling it again after a lost response adds no second one. */
export const createChildAdder = (): ((name: string) => Promise<SpeechUser>) =>
  createOnce<string, SpeechUser>({
    getKnownItems: () => store.getState().speech.userList,
    fetchItems: () => getUsers(parentId() ?? ''),
    idOf: ({ userId }) => userId,
    matchesRequest: ({ annotations }, name) => (annotations.name ?? '') === name,
    update: ({ userId }, name) => renameChild(userId, name),
    create(name) {
      const { userList } = store.getState().speech;
      return addKidUser({
        parentId: parentId(),
        stageTrack: getDefaultTrack(),
        annotations: { name, profileImageIndex: String(nextAvatarIndex(userList)) },
        streakTarget: DEFAULT_GOAL_SECONDS,
      });
    },
  });
