import { store } from '#app/store/index.ts';
import { sendOnce, sendsWhatWaits } from '#common/waiting.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toTimestamp } from '#messages/time.ts';
import { inTime } from '#sdk/inTime.ts';
import { loadProgress } from './progress.ts';
import { keepUnsent, type Practice, unsentOf, usersWithUnsent } from './unsent.ts';
import { completeKidExercise, completeStageExercise, getUser } from './users.ts';

/** The next exercise waits for the answer, but no child waits for a bad network. */
const PATIENCE = 3000;
/** By then the service has counted a practice, unless it has waited. */
export const PROGRESS_DELAY = 10_000;

const refused = new Set<number>();

/** Changes with every practice that the service counts. */
function stateOf({ stages }: SpeechUser, { stageId = '', exerciseId }: Practice): string {
  const { stars = 0, currentProgress = 0 } = stages[stageId]?.items[exerciseId] ?? {};
  return `${stars} stars and ${currentProgress}`;
}

async function send(userId: string, practice: Practice): Promise<void> {
  const { exerciseId, stageId, completedAt } = practice;
  if (!stageId) {
    // The service knows it by its time when it comes again.
    await completeKidExercise({ userId, exerciseId, completedAt: toTimestamp(completedAt) });
    return;
  }
  const state = stateOf(await getUser(userId), practice);
  const { before, sentAt } = unsentOf(userId);
  // Only the answer was lost: the service has counted it.
  if (before !== undefined && state !== before) return;
  await sendOnce(
    sentAt,
    (time) =>
      keepUnsent(userId, { practices: unsentOf(userId).practices, before: state, sentAt: time }),
    () => completeStageExercise({ userId, exerciseId, stageId }),
  );
}

const dropFirst = (userId: string): void =>
  keepUnsent(userId, { practices: unsentOf(userId).practices.slice(1) });

async function sendAllOf(userId: string): Promise<void> {
  const [first] = unsentOf(userId).practices;
  for (let next = first; next; [next] = unsentOf(userId).practices) {
    await send(userId, next);
    dropFirst(userId);
  }
  if (first && Date.now() - first.completedAt > PROGRESS_DELAY) store.dispatch(loadProgress(true));
}

const sendPractice = sendsWhatWaits({
  owners: usersWithUnsent,
  send: sendAllOf,
  giveUp(userId) {
    const [first] = unsentOf(userId).practices;
    if (first) refused.add(first.completedAt);
    dropFirst(userId);
  },
});

/** Keeps a practice until the service has it. Tells whether it has taken it at once. */
export async function reportPractice(
  userId: string,
  practice: Omit<Practice, 'completedAt'>,
): Promise<boolean> {
  const { practices, ...first } = unsentOf(userId);
  // Each has a time of its own, by which it is known.
  const completedAt = Math.max(Date.now(), (practices.at(-1)?.completedAt ?? 0) + 1);
  keepUnsent(userId, { ...first, practices: [...practices, { ...practice, completedAt }] });
  await inTime(sendPractice(), PATIENCE).catch(() => {});
  const isWaiting = unsentOf(userId).practices.some((other) => other.completedAt === completedAt);
  return !isWaiting && !refused.has(completedAt);
}
