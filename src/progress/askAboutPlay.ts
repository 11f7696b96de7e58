import { isWaiting, sendWaiting } from '#common/waiting.ts';
import { ofThisAccount } from '#sdk/app.ts';
import { inTime } from '#sdk/inTime.ts';

/** Rather an answer that lacks the last play than none. */
const PATIENCE = 3000;

/** What was played without a network has to be at the service first, or the answer lacks it. */
export const askAboutPlay = <T>(question: () => Promise<T>): Promise<T> =>
  ofThisAccount(async () => {
    if (isWaiting()) await inTime(sendWaiting(), PATIENCE).catch(() => {});
    return question();
  });
