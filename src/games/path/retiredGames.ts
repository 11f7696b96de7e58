import { store } from '#app/store/index.ts';
import { CONTENT_LIMIT } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { capabilities } from '#sdk/native/device.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { cachedGameIds, setItem } from '#sdk/storage/index.ts';
import { readableJson } from '#sdk/storage/readable.ts';

const logger = createLogger('lp.retired');
const KEY = 'retired-games';
const APP_START = Date.now();

interface Kept {
  /** The start of the app that has asked. A sign-out forgets it with the rest. */
  askedBy?: number;
  gameIds: string[];
}

const kept = (): Kept => readableJson<Kept>(KEY) ?? { gameIds: [] };

/** Games whose package can no longer be had. The app still knows them, and their names. */
export const retiredGames = (): Set<string> => new Set(kept().gameIds);

/** Whether the service has been heard about them since the app's start. */
export const knowsRetiredGames = (): boolean => kept().askedBy === APP_START;

async function ask(): Promise<void> {
  const shown = store.getState().games._games.map(({ gameId }) => gameId);
  // The store gets what earlier families have left on the phone at the next start.
  const gameIds = [...new Set([...shown, ...cachedGameIds()])];
  if (!gameIds.length) throw new Error('there are no games yet');
  const { results } = await new RegistryService().getLatestVersions(
    { gameIds, capabilities },
    { timeout: CONTENT_LIMIT },
  );
  const held = new Set(results.map(({ gameId }) => gameId));
  const missing = gameIds.filter((id) => !held.has(id));
  // No service promises to name them all: one that leaves out most does not tell what is gone.
  const isTelling = missing.length <= gameIds.length / 2;
  const retired: Kept = { askedBy: APP_START, gameIds: isTelling ? missing : kept().gameIds };
  setItem(KEY, JSON.stringify(retired));
}

let asking: Promise<void> | undefined;

/** Asks once a start, for every child and language. Tells whether it is known. */
export async function learnRetiredGames(): Promise<boolean> {
  if (knowsRetiredGames()) return true;
  asking ??= ask().finally(() => {
    asking = undefined;
  });
  try {
    await asking;
  } catch (error) {
    logger.info('which games are retired is not known yet', error);
  }
  return knowsRetiredGames();
}
