import { randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve, sep } from 'node:path';
import { unzipSync } from 'fflate';
import { isNewerVersion } from '#games/version.ts';
import type { CheckPath } from './checkPath.ts';

const MANIFEST = 'kavuni.json';

const isComplete = (folder: string) => existsSync(join(folder, MANIFEST));

function unpack(archive: Uint8Array, folder: string): void {
  for (const [name, bytes] of Object.entries(unzipSync(archive))) {
    const path = resolve(folder, name);
    if (!path.startsWith(folder + sep)) throw new Error(`a path outside the package: ${name}`);
    if (name.endsWith('/')) continue;
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, bytes);
  }
  if (!isComplete(folder)) throw new Error('the package has no manifest');
}

/** The folder of a version is created once its package is complete. */
export function createPackages(checkPath: CheckPath, temporaryDirectory: string) {
  const downloads = new Map<string, Promise<void>>();
  let playedFolder: string | undefined;

  async function fetchPackage(url: string, folder: string): Promise<void> {
    const response = await fetch(url);
    if (!response.ok)
      throw new Error(`the game package download failed with HTTP status ${response.status}`);
    const archive = new Uint8Array(await response.arrayBuffer());
    const unpackedFolder = join(temporaryDirectory, randomUUID());
    try {
      unpack(archive, unpackedFolder);
      // Another page of this device may have installed the package meanwhile.
      if (isComplete(folder)) return;
      rmSync(folder, { recursive: true, force: true });
      mkdirSync(dirname(folder), { recursive: true });
      renameSync(unpackedFolder, folder);
    } finally {
      rmSync(unpackedFolder, { recursive: true, force: true });
    }
  }

  /** Concurrent calls share one download. */
  async function install(url: string, path: string): Promise<void> {
    const folder = checkPath(path);
    if (isComplete(folder)) return;
    const download =
      downloads.get(folder) ?? fetchPackage(url, folder).finally(() => downloads.delete(folder));
    downloads.set(folder, download);
    await download;
  }

  function deleteOldVersions(gameFolder: string): void {
    const versions = readdirSync(gameFolder);
    const completeVersions = versions.filter((version) => isComplete(join(gameFolder, version)));
    for (const version of versions) {
      const isNeeded =
        completeVersions.includes(version) &&
        !completeVersions.some((other) => isNewerVersion(other, version));
      const folder = join(gameFolder, version);
      if (isNeeded || folder === playedFolder) continue;
      // Delete the manifest first: after a crash, the remaining files must not count as a complete version.
      rmSync(join(folder, MANIFEST), { force: true });
      rmSync(folder, { recursive: true, force: true });
    }
  }

  return {
    async ready(path: string): Promise<void> {
      const folder = checkPath(path);
      await downloads.get(folder);
      if (!isComplete(folder)) throw new Error('the package is not on the device');
    },

    /** See `DeviceHost.games.play`. */
    play(path?: string): boolean {
      playedFolder = path && checkPath(path);
      return playedFolder !== undefined && isComplete(playedFolder);
    },

    game_download(url: string, path: string): void {
      install(url, path).catch((error: Error) =>
        console.warn(`failed to install ${path}:`, String(error.cause ?? error.message)),
      );
    },

    /** Deletes incomplete versions and those with a newer complete one, but not the version being played. */
    game_garbage_collect(path: string): void {
      const gamesDir = checkPath(path);
      if (!existsSync(gamesDir)) return;
      for (const game of readdirSync(gamesDir)) {
        try {
          deleteOldVersions(join(gamesDir, game));
        } catch (error) {
          console.warn(`failed to delete old versions of ${game}:`, (error as Error).message);
        }
      }
    },
  };
}
