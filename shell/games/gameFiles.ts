import { startServer } from '#games/gameServer.ts';
import {
  completeVersionOfGame,
  downloadGame,
  gameExportDir,
  installedVersionsOfGame,
} from '#games/packages.ts';
import { isNewerVersion } from '#games/version.ts';
import { capabilities } from '#sdk/native/device.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { shell } from '../modules/bridge.ts';

const host = (operation: string, ...args: unknown[]) =>
  shell().bridge.request(`host.games.${operation}`, args);

const taskOf = (gameId: string, version: string) => ({ gameId, version, tarballUrl: '' });

/** Fetches the latest version. Without a network an older one is better than none. */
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
    const older = completeVersionOfGame(gameId);
    if (!older) throw error;
    return older;
  }
}

const play = (gameId: string, version: string) =>
  host('play', gameExportDir(taskOf(gameId, version))) as Promise<boolean>;

/** The version of a game that can be played now, fetched first when the device lacks it. */
export async function prepareVersion(gameId: string, version: string): Promise<string> {
  // The clean-up leaves only the newest, of which the app may not have heard yet.
  const newer = installedVersionsOfGame(gameId).filter((one) => isNewerVersion(one, version));
  for (const one of [version, ...newer]) if (await play(gameId, one)) return one;
  const fetched = await fetchMissing(gameId);
  await play(gameId, fetched);
  return fetched;
}

/** From now on the played version may be cleared away. */
export const releaseFiles = () => host('play');

/** The device's games stand below it, each by its id and version. */
export function rootOfGames(): Promise<string> {
  startServer();
  return host('address') as Promise<string>;
}
