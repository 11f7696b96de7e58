import type { AppStore } from '#app/store/index.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { type GameAndVersion, RequestReleaseState } from '#messages/generated/apipb/registry.ts';
import { exists, mkdir } from '#sdk/files.ts';
import { createLogger } from '#sdk/logger.ts';
import { capabilities } from '#sdk/native/device.ts';
import { host } from '#sdk/native/host.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { CONTENT_TIMEOUT_MS } from '#sdk/timeout.ts';
import { downloadGames, gamesDir, tempZipDir } from './packages.ts';

const logger = createLogger('child.manager');

/** Chooses which game packages to download. Create a new instance for each use, since `cloud` may change. */
export class Manager {
  constructor(
    readonly cloud: KavuniServices,
    readonly store?: AppStore,
  ) {}

  /** Starts to download the missing packages of the selected child's active games. */
  async run(): Promise<void> {
    logger.info('run');
    await downloadGames(await this.gamesLatestVersions());
  }

  async gamesLatestVersions(): Promise<GameAndVersion[]> {
    logger.info('gamesLatestVersions');
    if (!this.store) return [];
    const activeGames = this.store.getState().games.list.filter(({ isActive }) => isActive);
    const gameIds = activeGames.map(({ gameId }) => gameId);
    logger.log('gamesLatestVersions game ids:', gameIds);
    const { results } = await new RegistryService().getLatestVersions(
      { gameIds, state: RequestReleaseState.PRODUCTION_STATE, capabilities },
      { timeout: CONTENT_TIMEOUT_MS },
    );
    logger.info('gamesLatestVersions', results);
    return results;
  }

  /** Starts to download the games that a new family begins with, the tutorial's game first. */
  async prefetchGames(): Promise<void> {
    const { 'prefetch-games': games, 'child-tutorial-game-id': tutorialId } = this.cloud.configs;
    if (!games) return;
    const gameIds = games.split(',').flatMap((id) => id.trim() || []);
    if (tutorialId) gameIds.unshift(tutorialId);
    logger.info('prefetchGames of', gameIds);
    const { results } = await new RegistryService().getLatestVersions(
      { gameIds, capabilities },
      { timeout: CONTENT_TIMEOUT_MS },
    );
    if (!exists(tempZipDir)) mkdir(tempZipDir);
    const [first] = results;
    const tutorialIndex = results.findIndex(({ gameId }) => gameId === tutorialId);
    if (first && tutorialIndex > 0) {
      results[0] = results[tutorialIndex];
      results[tutorialIndex] = first;
    }
    await downloadGames(results);
  }

  /** Deletes incomplete packages, and versions that a newer one has replaced. */
  static garbageCollect(): void {
    try {
      host().game_garbage_collect(gamesDir, 'provisioner');
    } catch (error) {
      logger.error('failed to delete old game packages:', error);
    }
  }
}
