import { randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve, sep } from 'node:path';
import { unzipSync } from 'fflate';
import { isNewerVersion } from '#games/version.ts';
import type { Fence } from './fence.ts';

const MANIFEST = 'kavuni.json';

const isComplete = (folder: string) => existsSync(join(folder, MANIFEST));

function unpack(archive: Uint8Array, folder: string): void {
  for (const [name, bytes] of Object.entries(unzipSync(archive))) {
    const path = resolve(folder, name);
    if (!path.startsWith(folder + sep)) throw new Error(`an entry leaves the package: ${name}`);
    if (name.endsWith('/')) continue;
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, bytes);
  }
  if (!isComplete(folder)) throw new Error('the package has no manifest');
}

/** Game packages on the device: each version whole in its folder, or not there at all. */
export function createPackages(fence: Fence, temporaryDirectory: string) {
  const running = new Map<string, Promise<void>>();
  let played: string | undefined;

  async function fetchPackage(address: string, folder: string): Promise<void> {
    const answer = await fetch(address);
    if (!answer.ok) throw new Error(`status ${answer.status}`);
    const archive = new Uint8Array(await answer.arrayBuffer());
    const aside = join(temporaryDirectory, randomUUID());
    try {
      unpack(archive, aside);
      // Another page of this device may have been quicker.
      if (isComplete(folder)) return;
      rmSync(folder, { recursive: true, force: true });
      mkdirSync(dirname(folder), { recursive: true });
      renameSync(aside, folder);
    } finally {
      rmSync(aside, { recursive: true, force: true });
    }
  }

  /** Resolves when the package is there; whoever asks meanwhile waits for the same download. */
  async function install(address: string, path: string): Promise<void> {
    const folder = fence(path);
    if (isComplete(folder)) return;
    const download =
      running.get(folder) ?? fetchPackage(address, folder).finally(() => running.delete(folder));
    running.set(folder, download);
    await download;
  }

  function clearGame(home: string): void {
    const versions = readdirSync(home);
    const complete = versions.filter((version) => isComplete(join(home, version)));
    for (const version of versions) {
      const isNeeded =
        complete.includes(version) && !complete.some((other) => isNewerVersion(other, version));
      const folder = join(home, version);
      if (isNeeded || folder === played) continue;
      // The rest of it would count as a whole version, should this be cut off.
      rmSync(join(folder, MANIFEST), { force: true });
      rmSync(folder, { recursive: true, force: true });
    }
  }

  return {
    /** Resolves when the download of this package has ended well. */
    async ready(path: string): Promise<void> {
      const folder = fence(path);
      await running.get(folder);
      if (!isComplete(folder)) throw new Error('the package is not on the device');
    },

    /** Tells whether the version in this folder can be played; it then stays as long as it is. */
    play(path?: string): boolean {
      played = path && fence(path);
      return played !== undefined && isComplete(played);
    },

    game_download(address: string, path: string): void {
      install(address, path).catch((error: Error) =>
        console.warn(`no package for ${path}:`, String(error.cause ?? error.message)),
      );
    },

    /** Clears away incomplete versions, and those that a newer one has replaced. */
    game_garbage_collect(path: string): void {
      const gamesDir = fence(path);
      if (!existsSync(gamesDir)) return;
      for (const game of readdirSync(gamesDir)) {
        try {
          clearGame(join(gamesDir, game));
        } catch (error) {
          console.warn(`old versions of ${game} stay:`, (error as Error).message);
        }
      }
    },
  };
}
