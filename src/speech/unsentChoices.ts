import { store } from '#app/store/index.ts';
import type { SetUserTrackReq, SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toMsOptional } from '#messages/time.ts';
import { keptByChild } from '#sdk/storage/keptByChild.ts';
import { SPEECH_ANNOTATION_SKIPPED_LEVELS } from './learningPath.ts';
import { getUser, setSkippedLPStages, updateUser } from './users.ts';

interface Choice<T> {
  value: T;
  /** What stood in its place, as far as this device knew. */
  before?: string | number;
  madeAt: number;
}

/** Something that was chosen for a child stays on the device until the service has it. */
function keptChoice<T>(
  name: string,
  stateOf: (user: Partial<SpeechUser>) => string | number | undefined,
  save: (userId: string, value: T) => Promise<SpeechUser>,
) {
  const kept = keptByChild<Choice<T>>(name);
  return {
    children: kept.children,
    forget: (userId: string): void => kept.set(userId, undefined),
    keep(userId: string, value: T): void {
      const user = store.getState().speech.userList.find((known) => known.userId === userId);
      kept.set(userId, { value, before: user && stateOf(user), madeAt: Date.now() });
    },
    async send(userId: string): Promise<void> {
      const choice = kept.get(userId);
      if (!choice) return;
      const { value, before, madeAt } = choice;
      const isLatest = () => kept.get(userId)?.madeAt === madeAt;
      const user = await getUser(userId);
      // The parent has chosen anew in the meantime.
      if (!isLatest()) return;
      // Somebody has chosen anew on another device, or only the answer was lost.
      const isOutdated = toMsOptional(user.updatedAt) > madeAt && stateOf(user) !== before;
      if (!isOutdated) await save(userId, value);
      if (isLatest()) kept.set(userId, undefined);
    },
  };
}

export const skippedLevels = keptChoice<Pick<SetUserTrackReq, 'trackName' | 'skippedStages'>>(
  'unsent-levels',
  ({ annotations }) => annotations?.[SPEECH_ANNOTATION_SKIPPED_LEVELS],
  (userId, { trackName, skippedStages }) => setSkippedLPStages(userId, trackName, skippedStages),
);

/** In seconds a day. */
export const dailyGoal = keptChoice<number>(
  'unsent-goal',
  ({ streakTarget }) => streakTarget,
  (userId, streakTarget) =>
    updateUser(['streak_target'], {
      userId,
      parentId: store.getState().common.profile?.id,
      streakTarget,
      annotations: {},
    }),
);
