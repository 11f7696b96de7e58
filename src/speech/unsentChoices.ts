import { store } from '#app/store/index.ts';
import { registerSender } from '#common/unsentData.ts';
import type { SetUserTrackReq, SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toMsOptional } from '#messages/time.ts';
import { createJsonStore } from '#sdk/storage/jsonStore.ts';
import { SPEECH_ANNOTATION_SKIPPED_LEVELS } from './learningPath.ts';
import { getUser, setSkippedLPStages, updateUser } from './users.ts';

type SavedValue = string | number | undefined;

interface Choice<T> {
  value: T;
  /** The service's value before the choice, as far as this device knew it. */
  before?: SavedValue;
  /** Values of earlier choices. The service may have saved one of them although its response was lost. */
  sent?: SavedValue[];
  madeAt: number;
}

/** Stores a choice for a child on the device until the service has received it. */
function createUnsentChoice<T>(
  name: string,
  getSavedValue: (user: Partial<SpeechUser>) => SavedValue,
  /** Returns what `getSavedValue` will return when the service has saved this choice. */
  valueAfterSaving: (value: T) => SavedValue,
  sendChoice: (userId: string, value: T) => Promise<SpeechUser>,
) {
  const choices = createJsonStore<Choice<T>>(name);
  const discard = (userId: string): void => choices.set(userId, undefined);
  const send = registerSender({
    owners: choices.getIds,
    async send(userId) {
      const choice = choices.get(userId);
      if (!choice) return;
      const { value, before, sent = [], madeAt } = choice;
      const isLatest = () => choices.get(userId)?.madeAt === madeAt;
      const user = await getUser(userId);
      // The choice was changed or discarded during the request.
      if (!isLatest()) return;
      // Another device has changed the value, or the service has saved this choice and only the response was
      // lost.
      const isOutdated =
        toMsOptional(user.updatedAt) > madeAt && ![before, ...sent].includes(getSavedValue(user));
      if (!isOutdated) await sendChoice(userId, value);
      if (isLatest()) discard(userId);
    },
    giveUp: discard,
  });
  return {
    discard,
    /** Saves the choice and sends it, now or when the service can be reached. */
    save(userId: string, value: T): void {
      const user = store.getState().speech.userList.find((other) => other.userId === userId);
      const previousChoice = choices.get(userId);
      choices.set(userId, {
        value,
        before: previousChoice ? previousChoice.before : user && getSavedValue(user),
        sent: previousChoice && [
          ...(previousChoice.sent ?? []),
          valueAfterSaving(previousChoice.value),
        ],
        madeAt: Date.now(),
      });
      send();
    },
  };
}

export const stageSkips = createUnsentChoice<Pick<SetUserTrackReq, 'trackName' | 'skippedStages'>>(
  'unsent-levels',
  ({ annotations }) => annotations?.[SPEECH_ANNOTATION_SKIPPED_LEVELS],
  ({ skippedStages }) =>
    String(Object.values(skippedStages).filter(({ skipStage }) => skipStage).length),
  (userId, { trackName, skippedStages }) => setSkippedLPStages(userId, trackName, skippedStages),
);

/** Seconds of practice per day. */
export const dailyGoal = createUnsentChoice<number>(
  'unsent-goal',
  ({ streakTarget }) => streakTarget,
  (streakTarget) => streakTarget,
  (userId, streakTarget) =>
    updateUser(['streak_target'], {
      userId,
      parentId: store.getState().common.profile?.id,
      streakTarget,
      annotations: {},
    }),
);
