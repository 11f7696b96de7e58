import { startServer } from '#family/games/gameServer.ts';
import {
  downloadGame,
  gameExportDir,
  gameManifestPath,
  installedVersionsOfGame,
} from '#family/games/packages.ts';
import { exists } from '#sdk/files.ts';
import { capabilities } from '#sdk/native/device.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { shell } from '../modules/bridge.ts';

const host = (operation: string, ...args: unknown[]) =>
  shell().bridge.request(`host.games.${operation}`, args);

const taskOf = (gameId: string, version: string) => ({ gameId, version, tarballUrl: '' });

const isInstalled = (gameId: string, version: string) =>
  exists(gameManifestPath(taskOf(gameId, version)));

/** Gives the version that is there now: without a network an older one is better than none. */
async function fetchMissing(gameId: string): Promise<string> {
  try {
    const { results } = await new RegistryService().getLatestVersions({
      gameIds: [gameId],
      capabilities,
    });
    const latest = results[0];
    if (!latest) throw new Error(`the registry does not know the game ${gameId}`);
    downloadGame(latest);
    await host('ready', gameExportDir(latest));
    return latest.version;
  } catch (error) {
    const older = installedVersionsOfGame(gameId).find((version) => isInstalled(gameId, version));
    if (!older) throw error;
    return older;
  }
}

/** The device's games stand below it, each by its id and version. */
export function rootOfGames(): Promise<string> {
  startServer();
  return host('address') as Promise<string>;
}

/** Gives the address of a game's files, which are fetched first when the device lacks them. */
export async function prepareFiles(gameId: string, version: string): Promise<string> {
  const there = isInstalled(gameId, version) ? version : await fetchMissing(gameId);
  await host('setPlayed', gameExportDir(taskOf(gameId, there)));
  return `${await rootOfGames()}/${gameId}/${there}`;
}

export const releaseFiles = () => host('setPlayed');
