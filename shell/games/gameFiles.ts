import { startServer } from '#games/gameServer.ts';
import {
  downloadGame,
  findCompleteVersion,
  gameExportDir,
  installedVersionsOfGame,
} from '#games/packages.ts';
import { isNewerVersion } from '#games/version.ts';
import { capabilities } from '#sdk/native/device.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { shell } from '../modules/bridge.ts';

const callHost = (operation: string, ...args: unknown[]) =>
  shell().bridge.request(`host.games.${operation}`, args);

const packageOf = (gameId: string, version: string) => ({ gameId, version, tarballUrl: '' });

/** If the installation fails, returns any complete version on the device. */
async function installLatest(gameId: string): Promise<string> {
  try {
    const { results } = await new RegistryService().getLatestVersions({
      gameIds: [gameId],
      capabilities,
    });
    const latest = results[0];
    if (!latest) throw new Error(`the registry does not know the game ${gameId}`);
    downloadGame(latest);
    await callHost('ready', gameExportDir(latest));
    return latest.version;
  } catch (error) {
    const installedVersion = findCompleteVersion(gameId);
    if (!installedVersion) throw error;
    return installedVersion;
  }
}

/** Protects a version from this page's clean-up while it is played. Returns whether it is complete. */
const reserveVersion = (gameId: string, version: string) =>
  callHost('play', gameExportDir(packageOf(gameId, version))) as Promise<boolean>;

/**
 * Returns the given or a newer version if installed. Otherwise downloads the latest version, or returns an
 * older one if that fails.
 */
export async function prepareVersion(gameId: string, version: string): Promise<string> {
  // The app may pass a version that was deleted after a newer one was installed.
  const newerVersions = installedVersionsOfGame(gameId).filter((candidate) =>
    isNewerVersion(candidate, version),
  );
  for (const candidate of [version, ...newerVersions])
    if (await reserveVersion(gameId, candidate)) return candidate;
  const newVersion = await installLatest(gameId);
  await reserveVersion(gameId, newVersion);
  return newVersion;
}

/** Allows the host to delete the played version again. */
export const releaseFiles = () => callHost('play');

/** Starts the game server. Each game is served at `/<id>/<version>/` below the returned URL. */
export function getGamesUrl(): Promise<string> {
  startServer();
  return callHost('address') as Promise<string>;
}
