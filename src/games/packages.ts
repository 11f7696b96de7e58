import { Edition } from '#app/constants/identity.ts';
import { isSafeFileName } from '#sdk/fileNames.ts';
import { dirs, exists, ls } from '#sdk/files.ts';
import { createLogger } from '#sdk/logger.ts';
import { host } from '#sdk/native/host.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { GAME_CONTENT, OLD_GAME_STORAGES, PARTNER_GAME_CONTENT } from '#sdk/settings.ts';
import type { GameRecord } from './record.ts';

const logger = createLogger('games.packages');

type Task = GameRecord['downloadTask'];
type GameVersion = Pick<Task, 'gameId' | 'version'>;

/** Contains a folder for each game, with a subfolder for each version. */
export const gamesDir = `${dirs.documentDirectory}/${IS_ANDROID ? 'games' : 'Games'}`;

export const tempZipDir = `${dirs.cachesDirectory}/tempzip`;

function requireFolderName(name: string): string {
  if (!isSafeFileName(name)) throw new Error(`"${name}" is not a valid folder name`);
  return name;
}

/** Whether the id and the version can be folder names. If not, the game can be shown but not played. */
export const canBeOnDevice = ({ gameId, version }: GameVersion): boolean =>
  isSafeFileName(gameId) && isSafeFileName(version);

export const gameExportDir = ({ gameId, version }: GameVersion): string =>
  `${gamesDir}/${requireFolderName(gameId)}/${requireFolderName(version)}`;

/** The file exists only if the package is complete. */
const gameManifestPath = (game: GameVersion): string => `${gameExportDir(game)}/kavuni.json`;

export const installedVersionsOfGame = (gameId: string): string[] =>
  (isSafeFileName(gameId) && ls(`${gamesDir}/${gameId}`).value) || [];

/** Returns a version that is completely on the device, to play when the latest can't be downloaded. */
export const findCompleteVersion = (gameId: string): string | undefined =>
  installedVersionsOfGame(gameId).find((version) => exists(gameManifestPath({ gameId, version })));

/** Replaces the URL of a former game storage, which older releases still have, by the current one. */
export function mapRemoteUrl(url: string): string {
  const oldPrefix = OLD_GAME_STORAGES.find((prefix) => url.startsWith(prefix));
  if (!oldPrefix) return url;
  const contentUrl = Edition.select({ corvanta: PARTNER_GAME_CONTENT, default: GAME_CONTENT });
  return contentUrl + url.slice(oldPrefix.length);
}

/** Returns the URL of a single file of a package. */
export const mapRemoteUrlFromPackage = (packageUrl: string, file: string): string =>
  `${mapRemoteUrl(packageUrl.replace('/package.zip', ''))}/${file}`;

/** Packages contain code. So they are only downloaded over HTTPS, or from this device. */
export const isTrusted = (url: string) =>
  /^https:\/\/|^http:\/\/(127\.0\.0\.1|localhost|\[::1\])(:\d+)?\//.test(url);

/** Doesn't throw, so that the next downloads start anyway. */
export function downloadGame(task: Task): void {
  try {
    if (exists(gameManifestPath(task))) return;
    const url = mapRemoteUrl(task.tarballUrl);
    if (!isTrusted(url)) throw new Error(`unsafe URL: ${url}`);
    host().game_download(url, gameExportDir(task));
  } catch (error) {
    logger.error('failed to start the download of the game', task.gameId, error);
  }
}

/** Pauses after starting each download, so that a long list doesn't block the UI. */
export async function downloadGames(tasks: readonly Task[]): Promise<void> {
  for (const task of tasks) {
    downloadGame(task);
    await new Promise((resolve) => setTimeout(resolve));
  }
}
