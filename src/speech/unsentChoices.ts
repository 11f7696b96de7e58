import { store } from '#app/store/index.ts';
import { registerSender } from '#common/waiting.ts';
import type { SetUserTrackReq, SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toMsOptional } from '#messages/time.ts';
import { keptByChild } from '#sdk/storage/keptByChild.ts';
import { SPEECH_ANNOTATION_SKIPPED_LEVELS } from './learningPath.ts';
import { getUser, setSkippedLPStages, updateUser } from './users.ts';

type State = string | number | undefined;

interface Choice<T> {
  value: T;
  /** What stood in its place, as far as this device knew. */
  before?: State;
  /** What earlier choices may have put there: of these, only the answer may have been lost. */
  sent?: State[];
  madeAt: number;
}

/** Something that was chosen for a child stays on the device until the service has it. */
function keptChoice<T>(
  name: string,
  stateOf: (user: Partial<SpeechUser>) => State,
  /** The same once the service has this value. */
  stateWith: (value: T) => State,
  save: (userId: string, value: T) => Promise<SpeechUser>,
) {
  const kept = keptByChild<Choice<T>>(name);
  const forget = (userId: string): void => kept.set(userId, undefined);
  const send = registerSender({
    owners: kept.children,
    async send(userId) {
      const choice = kept.get(userId);
      if (!choice) return;
      const { value, before, sent = [], madeAt } = choice;
      const isLatest = () => kept.get(userId)?.madeAt === madeAt;
      const user = await getUser(userId);
      // The parent has chosen anew in the meantime.
      if (!isLatest()) return;
      // Somebody has chosen anew on another device, or only the answer was lost.
      const isOutdated =
        toMsOptional(user.updatedAt) > madeAt && ![before, ...sent].includes(stateOf(user));
      if (!isOutdated) await save(userId, value);
      if (isLatest()) forget(userId);
    },
    giveUp: forget,
  });
  return {
    forget,
    /** Sends it too, now or when the service can be reached. */
    keep(userId: string, value: T): void {
      const user = store.getState().speech.userList.find((known) => known.userId === userId);
      const last = kept.get(userId);
      kept.set(userId, {
        value,
        before: last ? last.before : user && stateOf(user),
        sent: last && [...(last.sent ?? []), stateWith(last.value)],
        madeAt: Date.now(),
      });
      send();
    },
  };
}

export const skippedLevels = keptChoice<Pick<SetUserTrackReq, 'trackName' | 'skippedStages'>>(
  'unsent-levels',
  ({ annotations }) => annotations?.[SPEECH_ANNOTATION_SKIPPED_LEVELS],
  ({ skippedStages }) =>
    String(Object.values(skippedStages).filter(({ skipStage }) => skipStage).length),
  (userId, { trackName, skippedStages }) => setSkippedLPStages(userId, trackName, skippedStages),
);

/** In seconds a day. */
export const dailyGoal = keptChoice<number>(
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
