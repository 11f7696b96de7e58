import { store } from '#app/store/index.ts';
import { isRefusedAs } from '#common/failure.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toTimestamp } from '#messages/time.ts';
import { ANSWER_LIMIT, inTime } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { loadProgress } from './progress.ts';
import { keepUnsent, type Practice, unsentOf, usersWithUnsent } from './unsent.ts';
import { dailyGoal, skippedLevels } from './unsentChoices.ts';
import { completeKidExercise, completeStageExercise, getUser } from './users.ts';

const logger = createLogger('speech.outbox');
/** The network may come back while the child goes on. */
const RETRY = 60_000;
/** The next exercise waits for the answer, but no child waits for a bad network. */
const PATIENCE = 3000;

/** Asking again would bring the same answer. */
const isRefusal = (error: unknown): boolean => isRefusedAs(error, 'NOT_FOUND', 'INVALID_ARGUMENT');

/** The levels come first: they decide for which stages a child practises. */
const CHOICES = [skippedLevels, dailyGoal];

const waiting = (): Set<string> =>
  new Set([...CHOICES.flatMap(({ children }) => children()), ...usersWithUnsent()]);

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
  const { practices, before } = unsentOf(userId);
  // Only the answer was lost: the service has counted it.
  if (before !== undefined && state !== before) return;
  keepUnsent(userId, { practices, before: state });
  await completeStageExercise({ userId, exerciseId, stageId });
}

async function unlessRefused(work: Promise<void>, giveUp: () => void): Promise<void> {
  try {
    await work;
  } catch (error) {
    if (!isRefusal(error)) throw error;
    logger.error('the service does not take it', error);
    giveUp();
  }
}

async function sendPracticesOf(userId: string): Promise<void> {
  for (;;) {
    const [next] = unsentOf(userId).practices;
    if (!next) return;
    await unlessRefused(send(userId, next), () => refused.add(next.completedAt));
    keepUnsent(userId, { practices: unsentOf(userId).practices.slice(1) });
  }
}

let retry: ReturnType<typeof setTimeout>;

function tryAgainLater(error: unknown): void {
  logger.warn('something waits on the device', error);
  clearTimeout(retry);
  retry = setTimeout(sendLeftPractice, RETRY);
}

/** What fails holds back nothing else: a sign-out may come before the next try. */
async function sendAll(): Promise<void> {
  clearTimeout(retry);
  for (const userId of waiting()) {
    for (const choice of CHOICES)
      await unlessRefused(choice.send(userId), () => choice.forget(userId)).catch(tryAgainLater);
    await sendPracticesOf(userId).catch(tryAgainLater);
  }
}

let last: Promise<void> = Promise.resolve();

function sendPractice(): Promise<void> {
  // A run that fails must not keep the next one from its work.
  last = last.then(sendAll).catch((error) => logger.error('nothing was sent', error));
  return last;
}

/** As far as it gets in a short time. */
export const sendSoon = (patience = PATIENCE): Promise<void> =>
  inTime(sendPractice(), patience).catch(() => {});

/** A sign-out leaves nothing on the device: it waits until a call that hangs lets the others pass. */
export const sendBeforeLeaving = (): Promise<void> => sendSoon(ANSWER_LIMIT);

/** Keeps a practice until the service has it. Tells whether it has taken it at once. */
export async function reportPractice(
  userId: string,
  practice: Omit<Practice, 'completedAt'>,
): Promise<boolean> {
  const { practices, before } = unsentOf(userId);
  // Each has a time of its own, by which it is known.
  const completedAt = Math.max(Date.now(), (practices.at(-1)?.completedAt ?? 0) + 1);
  keepUnsent(userId, { practices: [...practices, { ...practice, completedAt }], before });
  await sendSoon();
  const isWaiting = unsentOf(userId).practices.some((other) => other.completedAt === completedAt);
  return !isWaiting && !refused.has(completedAt);
}

/** What earlier runs, or the time without a network, have left. */
export async function sendLeftPractice(): Promise<void> {
  if (!store.getState().config.session || !waiting().size) return;
  await sendPractice();
  store.dispatch(loadProgress(true));
}
