import { store } from '#app/store/index.ts';
import { registerSender, sendEach, sendOnce } from '#common/unsentData.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toTimestamp } from '#messages/time.ts';
import { loadProgress } from './progress.ts';
import {
  getUnsentPractices,
  getUsersWithUnsent,
  type Practice,
  saveUnsentPractices,
} from './unsent.ts';
import { completeKidExercise, completeStageExercise, getUser } from './users.ts';

/** Practice durations are loaded this long after an exercise, when the service has usually counted it. */
export const PROGRESS_DELAY_MS = 10_000;

/**
 * By child. Rejected practices still count when the app chooses the next exercise, or the child would get the
 * same one again and again.
 */
const rejectedPractices = new Map<string, Practice[]>();

export const uncountedPractices = (userId: string): Practice[] => [
  ...(rejectedPractices.get(userId) ?? []),
  ...getUnsentPractices(userId),
];

/** Returns a text that changes whenever the service counts a practice of this exercise. */
function describeProgress({ stages }: SpeechUser, { stageId = '', exerciseId }: Practice): string {
  const { stars = 0, currentProgress = 0 } = stages[stageId]?.items[exerciseId] ?? {};
  return `${stars} stars and ${currentProgress}`;
}

const removeUnsent = (userId: string, { completedAt }: Practice): void =>
  saveUnsentPractices(
    userId,
    getUnsentPractices(userId).filter((other) => other.completedAt !== completedAt),
  );

/**
 * Practices of the learning path and of the catalogue are sent separately, so that neither waits for the
 * other. `prepareSending` is called once before a child's practices are sent, and returns the function that
 * sends one of them.
 */
function createPracticeSender(
  isOnPath: boolean,
  prepareSending: (userId: string) => Promise<(practice: Practice) => Promise<unknown>>,
) {
  const unsentOfKind = (userId: string) =>
    getUnsentPractices(userId).filter(({ stageId }) => Boolean(stageId) === isOnPath);
  return registerSender({
    owners: () => getUsersWithUnsent().filter((userId) => unsentOfKind(userId).length > 0),
    async send(userId) {
      // Practices that are added from now on are sent by the next run.
      const practices = unsentOfKind(userId);
      const sendPractice = await prepareSending(userId);
      // Whether a practice was sent so late that the practice durations, which are loaded after each
      // exercise, may not include it.
      let wasDelayed = false;
      await sendEach(practices, {
        queueOf: ({ stageId, exerciseId }) => `${stageId}/${exerciseId}`,
        async send(practice) {
          await sendPractice(practice);
          removeUnsent(userId, practice);
          wasDelayed ||= Date.now() - practice.completedAt > PROGRESS_DELAY_MS;
        },
        giveUp(practice) {
          rejectedPractices.set(userId, [...(rejectedPractices.get(userId) ?? []), practice]);
          removeUnsent(userId, practice);
        },
      });
      if (wasDelayed) store.dispatch(loadProgress(true));
    },
  });
}

const sendCataloguePractices = createPracticeSender(
  false,
  async (userId) =>
    ({ exerciseId, completedAt }) =>
      // By `completedAt` the service recognises a practice that it receives twice.
      completeKidExercise({ userId, exerciseId, completedAt: toTimestamp(completedAt) }),
);

const sendPathPractices = createPracticeSender(true, async (userId) => {
  let user = await getUser(userId);
  return async (practice) => {
    const { exerciseId, stageId, completedAt, before, sentAt } = practice;
    const progress = describeProgress(user, practice);
    // The progress has changed since the practice was sent. Probably only the response was lost.
    if (before !== undefined && progress !== before) return;
    const saveSentAt = (time?: number) =>
      saveUnsentPractices(
        userId,
        getUnsentPractices(userId).map((item) =>
          item.completedAt === completedAt ? { ...item, before: progress, sentAt: time } : item,
        ),
      );
    user = await sendOnce(sentAt, saveSentAt, () =>
      completeStageExercise({ userId, exerciseId, stageId }),
    );
  };
});

/** Saves a practice on the device and sends it, now or when the service can be reached. */
export function reportPractice(
  userId: string,
  practice: Omit<Practice, 'completedAt'>,
): Promise<void> {
  const practices = getUnsentPractices(userId);
  // The time identifies a practice, so it must be unique.
  const completedAt = Math.max(Date.now(), (practices.at(-1)?.completedAt ?? 0) + 1);
  saveUnsentPractices(userId, [...practices, { ...practice, completedAt }]);
  return practice.stageId ? sendPathPractices() : sendCataloguePractices();
}
