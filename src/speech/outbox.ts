import { store } from '#app/store/index.ts';
import { registerSender, sendEach, sendOnce } from '#common/waiting.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toTimestamp } from '#messages/time.ts';
import { loadProgress } from './progress.ts';
import { keepUnsent, type Practice, unsentOf, usersWithUnsent } from './unsent.ts';
import { completeKidExercise, completeStageExercise, getUser } from './users.ts';

/** By then the service has counted a practice, unless it has waited. */
export const PROGRESS_DELAY = 10_000;

/** By child. An exercise that the service never counts must not come for ever. */
const refused = new Map<string, Practice[]>();

/** What a child has practised beyond what the service has told of it. */
export const practicesToAdd = (userId: string): Practice[] => [
  ...(refused.get(userId) ?? []),
  ...unsentOf(userId),
];

/** Changes with every practice that the service counts. */
function stateOf({ stages }: SpeechUser, { stageId = '', exerciseId }: Practice): string {
  const { stars = 0, currentProgress = 0 } = stages[stageId]?.items[exerciseId] ?? {};
  return `${stars} stars and ${currentProgress}`;
}

const drop = (userId: string, { completedAt }: Practice): void =>
  keepUnsent(
    userId,
    unsentOf(userId).filter((other) => other.completedAt !== completedAt),
  );

/**
 * Gives the way to send the practices of the path or those of the catalogue: neither wait for the
 * others. `begin` is asked once for all that a child has waiting, and gives how one is sent.
 */
function sendsPractices(
  ofPath: boolean,
  begin: (userId: string) => Promise<(practice: Practice) => Promise<unknown>>,
) {
  const waitingOf = (userId: string) =>
    unsentOf(userId).filter(({ stageId }) => Boolean(stageId) === ofPath);
  return registerSender({
    owners: () => usersWithUnsent().filter((userId) => waitingOf(userId).length > 0),
    async send(userId) {
      // What is practised from now on is sent by the next run.
      const waiting = waitingOf(userId);
      const send = await begin(userId);
      let hasWaited = false;
      await sendEach(waiting, {
        kindOf: ({ stageId, exerciseId }) => `${stageId}/${exerciseId}`,
        async send(next) {
          await send(next);
          drop(userId, next);
          hasWaited ||= Date.now() - next.completedAt > PROGRESS_DELAY;
        },
        giveUp(next) {
          refused.set(userId, [...(refused.get(userId) ?? []), next]);
          drop(userId, next);
        },
      });
      if (hasWaited) store.dispatch(loadProgress(true));
    },
  });
}

const sendOfCatalogue = sendsPractices(
  false,
  async (userId) =>
    ({ exerciseId, completedAt }) =>
      // The service knows it by its time when it comes again.
      completeKidExercise({ userId, exerciseId, completedAt: toTimestamp(completedAt) }),
);

const sendOfPath = sendsPractices(true, async (userId) => {
  let user = await getUser(userId);
  return async (practice) => {
    const { exerciseId, stageId, completedAt, before, sentAt } = practice;
    const state = stateOf(user, practice);
    // Only the answer was lost: the service has counted it.
    if (before !== undefined && state !== before) return;
    const note = (time?: number) =>
      keepUnsent(
        userId,
        unsentOf(userId).map((one) =>
          one.completedAt === completedAt ? { ...one, before: state, sentAt: time } : one,
        ),
      );
    user = await sendOnce(sentAt, note, () =>
      completeStageExercise({ userId, exerciseId, stageId }),
    );
  };
});

/** Keeps a practice until the service has it. */
export function reportPractice(
  userId: string,
  practice: Omit<Practice, 'completedAt'>,
): Promise<void> {
  const practices = unsentOf(userId);
  // Each has a time of its own, by which it is known.
  const completedAt = Math.max(Date.now(), (practices.at(-1)?.completedAt ?? 0) + 1);
  keepUnsent(userId, [...practices, { ...practice, completedAt }]);
  return practice.stageId ? sendOfPath() : sendOfCatalogue();
}
