import { Edition } from '#app/constants/identity.ts';
import { canNameFolder } from '#sdk/fileNames.ts';
import { dirs, exists, ls } from '#sdk/files.ts';
import { createLogger } from '#sdk/logger.ts';
import { host } from '#sdk/native/host.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { GAME_CONTENT, OLD_GAME_STORAGES, PARTNER_GAME_CONTENT } from '#sdk/settings.ts';
import type { GameRecord } from './record.ts';

const logger = createLogger('games.packages');

type Task = GameRecord['downloadTask'];

/** Holds a folder for each game, and in it one for each version. */
export const gamesDir = `${dirs.documentDirectory}/${IS_ANDROID ? 'games' : 'Games'}`;

export const tempZipDir = `${dirs.cachesDirectory}/tempzip`;

function pathPart(name: string): string {
  if (!canNameFolder(name)) throw new Error(`"${name}" cannot name a folder`);
  return name;
}

/** A game with an odd id or version can be shown, but never played. */
export const canBeOnDevice = ({ gameId, version }: Pick<Task, 'gameId' | 'version'>): boolean =>
  canNameFolder(gameId) && canNameFolder(version);

export const gameExportDir = ({ gameId, version }: Task): string =>
  `${gamesDir}/${pathPart(gameId)}/${pathPart(version)}`;

/** There only when the package is complete. */
const gameManifestPath = (task: Task): string => `${gameExportDir(task)}/kavuni.json`;

export const installedVersionsOfGame = (gameId: string): string[] =>
  (canNameFolder(gameId) && ls(`${gamesDir}/${gameId}`).value) || [];

/** What the game runner falls back on when the latest version can't be had. */
export const completeVersionOfGame = (gameId: string): string | undefined =>
  installedVersionsOfGame(gameId).find((version) =>
    exists(gameManifestPath({ gameId, version, tarballUrl: '' })),
  );

/** Where a game's package can be downloaded from, whatever storage the registry names. */
export function mapRemoteUrl(address: string): string {
  const old = OLD_GAME_STORAGES.find((prefix) => address.startsWith(prefix));
  if (!old) return address;
  const content = Edition.select({ corvanta: PARTNER_GAME_CONTENT, default: GAME_CONTENT });
  return content + address.slice(old.length);
}

/** The address of one file of a package that is not on the device. */
export const mapRemoteUrlFromPackage = (packageUrl: string, file: string): string =>
  `${mapRemoteUrl(packageUrl.replace('/package.zip', ''))}/${file}`;

/** What is fetched will run: without encryption it may only come from this machine. */
export const isTrusted = (address: string) =>
  /^https:\/\/|^http:\/\/(127\.0\.0\.1|localhost|\[::1\])(:\d+)?\//.test(address);

/** Starts the download of a package that is not on the device; nobody waits for it. */
export function downloadGame(task: Task): void {
  try {
    if (exists(gameManifestPath(task))) return;
    const address = mapRemoteUrl(task.tarballUrl);
    if (!isTrusted(address)) throw new Error(`no safe address: ${address}`);
    host().game_download(address, gameExportDir(task));
  } catch (error) {
    // The packages after it must not wait for its mending.
    logger.error('the package cannot be fetched', task.gameId, error);
  }
}

/** In this order. A long list leaves the screen its time in between. */
export async function downloadGames(tasks: readonly Task[]): Promise<void> {
  for (const task of tasks) {
    downloadGame(task);
    await new Promise((resolve) => setTimeout(resolve));
  }
}
