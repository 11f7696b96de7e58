import { store } from '#app/store/index.ts';
import { sendOnce, sendsWhatWaits } from '#common/waiting.ts';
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
  ...unsentOf(userId).practices,
];

/** Changes with every practice that the service counts. */
function stateOf({ stages }: SpeechUser, { stageId = '', exerciseId }: Practice): string {
  const { stars = 0, currentProgress = 0 } = stages[stageId]?.items[exerciseId] ?? {};
  return `${stars} stars and ${currentProgress}`;
}

function drop(userId: string, { stageId, completedAt }: Practice): void {
  const { practices, ...lastSent } = unsentOf(userId);
  const left = practices.filter((other) => other.completedAt !== completedAt);
  // What is known of the path's last call says nothing of the next one.
  keepUnsent(userId, stageId ? { practices: left } : { ...lastSent, practices: left });
}

/**
 * Gives the way to send the practices of the path or those of the catalogue: neither wait for the
 * others. `begin` is asked once for all that a child has waiting, and gives how one is sent.
 */
function sendsPractices(
  ofPath: boolean,
  begin: (userId: string) => Promise<(practice: Practice) => Promise<unknown>>,
) {
  const waitingOf = (userId: string) =>
    unsentOf(userId).practices.filter(({ stageId }) => Boolean(stageId) === ofPath);
  return sendsWhatWaits({
    owners: () => usersWithUnsent().filter((userId) => waitingOf(userId).length > 0),
    async send(userId) {
      // What is practised from now on is sent by the next run.
      const waiting = waitingOf(userId);
      const [first] = waiting;
      const send = await begin(userId);
      for (const next of waiting) {
        await send(next);
        drop(userId, next);
      }
      if (first && Date.now() - first.completedAt > PROGRESS_DELAY)
        store.dispatch(loadProgress(true));
    },
    giveUp(userId) {
      const [first] = waitingOf(userId);
      if (!first) return;
      refused.set(userId, [...(refused.get(userId) ?? []), first]);
      drop(userId, first);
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
    const { exerciseId, stageId } = practice;
    const state = stateOf(user, practice);
    const { before, sentAt } = unsentOf(userId);
    // Only the answer was lost: the service has counted it.
    if (before !== undefined && state !== before) return;
    user = await sendOnce(
      sentAt,
      (time) =>
        keepUnsent(userId, { practices: unsentOf(userId).practices, before: state, sentAt: time }),
      () => completeStageExercise({ userId, exerciseId, stageId }),
    );
  };
});

/** Keeps a practice until the service has it. */
export function reportPractice(
  userId: string,
  practice: Omit<Practice, 'completedAt'>,
): Promise<void> {
  const { practices, ...lastSent } = unsentOf(userId);
  // Each has a time of its own, by which it is known.
  const completedAt = Math.max(Date.now(), (practices.at(-1)?.completedAt ?? 0) + 1);
  keepUnsent(userId, { ...lastSent, practices: [...practices, { ...practice, completedAt }] });
  return practice.stageId ? sendOfPath() : sendOfCatalogue();
}
