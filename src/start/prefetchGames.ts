import { store } from '#app/store/index.ts';
import { Manager } from '#games/manager.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { createLogger } from '#sdk/logger.ts';
import { isConnectionExpensive } from '#sdk/native/network.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

const logger = createLogger('bootstrap.cache');

async function isExpensive(): Promise<boolean> {
  try {
    return await isConnectionExpensive();
  } catch (error) {
    logger.info('failed to get connection info', error);
    return false;
  }
}

/** Downloads the first games for a new family while nobody is signed in. */
export async function prefetchGames(configuration: KavuniServices): Promise<void> {
  if (!IS_IOS && (await isExpensive())) {
    logger.info('connection is expensive, so do not prefetch games');
    return;
  }
  try {
    await new Manager(configuration, store).prefetchGames();
  } catch (error) {
    logger.info('failed to prefetchGames', error);
  }
}
