import { store } from '#app/store/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { capabilities } from '#sdk/native/device.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { cachedGameIds, setItem } from '#sdk/storage/index.ts';
import { getJsonItem } from '#sdk/storage/tryRead.ts';
import { CONTENT_TIMEOUT_MS } from '#sdk/timeout.ts';

const logger = createLogger('lp.retired');
const STORAGE_KEY = 'retired-games';
const APP_STARTED_AT = Date.now();

interface StoredList {
  /**
   * Start time of the app run in which the registry last responded, in ms. `hasFetchedRetiredGames`
   * compares it with the current run. Deleted at a sign-out.
   */
  askedBy?: number;
  gameIds: string[];
}

const readStored = (): StoredList => getJsonItem<StoredList>(STORAGE_KEY) ?? { gameIds: [] };

/** Returns the ids of games that the app still knows, but that can no longer be downloaded. */
export const retiredGames = (): Set<string> => new Set(readStored().gameIds);

/** Whether the registry has responded about retired games since the app was started. */
export const hasFetchedRetiredGames = (): boolean => readStored().askedBy === APP_STARTED_AT;

async function fetchList(): Promise<void> {
  const storeIds = store.getState().games._games.map(({ gameId }) => gameId);
  // Games cached by other accounts of this phone may be missing in the store until the next start.
  const gameIds = [...new Set([...storeIds, ...cachedGameIds()])];
  if (!gameIds.length) throw new Error('no games are loaded yet');
  const { results } = await new RegistryService().getLatestVersions(
    { gameIds, capabilities },
    { timeout: CONTENT_TIMEOUT_MS },
  );
  const listedIds = new Set(results.map(({ gameId }) => gameId));
  const missingIds = gameIds.filter((id) => !listedIds.has(id));
  // The registry may leave out games that still exist. If it leaves out most, keep the old list.
  const isPlausible = missingIds.length <= gameIds.length / 2;
  const updatedList: StoredList = {
    askedBy: APP_STARTED_AT,
    gameIds: isPlausible ? missingIds : readStored().gameIds,
  };
  setItem(STORAGE_KEY, JSON.stringify(updatedList));
}

let pendingFetch: Promise<void> | undefined;

/**
 * Fetches which games are retired, unless that has succeeded since the app was started. The list is
 * the same for all children and languages. Returns whether it has been fetched.
 */
export async function fetchRetiredGames(): Promise<boolean> {
  if (hasFetchedRetiredGames()) return true;
  pendingFetch ??= fetchList().finally(() => {
    pendingFetch = undefined;
  });
  try {
    await pendingFetch;
  } catch (error) {
    logger.info('failed to fetch which games are retired:', error);
  }
  return hasFetchedRetiredGames();
}
