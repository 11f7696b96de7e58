import { existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { ConnectionHandle, Host } from '#sdk/native/host.ts';
import { type Directories, prepareDirectories } from './directories.ts';
import { createFence } from './fence.ts';
import { createFiles } from './files.ts';
import { createGameServer } from './gameServer.ts';
import { createPackages } from './packages.ts';
import { createSqlite, isDamaged } from './sqlite.ts';

/** `$kavuni` as the app sees it, and what only the shell asks of it. */
export interface DeviceHost extends Host {
  systemdb: ConnectionHandle;
  directories: Directories;
  isInTransaction(): boolean;
  /** What the game runner asks of the device. */
  games: {
    /** Resolves when the download of this package has ended well. */
    ready(folder: string): Promise<void>;
    /** Tells whether the version in this folder can be played; it then stays as long as it is. */
    play(folder?: string): boolean;
    /** Where the game server is reached. */
    address(): Promise<string>;
  };
  /** Ends a page's visit: closes its connections and undoes a transaction it left open. */
  close(): void;
}

export interface HostOptions {
  dataDir: string;
  /** Names the installation; each has a folder of its own, which no call can leave. */
  device: string;
}

/** It holds nothing that the services do not know too; left in place, no start would succeed. */
function setAsideIfDamaged(path: string): void {
  if (!existsSync(path) || !isDamaged(path)) return;
  console.warn(`the device's database was damaged and begins anew; the old one: ${path}.damaged`);
  renameSync(path, `${path}.damaged`);
  for (const part of ['-wal', '-shm']) rmSync(path + part, { force: true });
}

export function createHost({ dataDir, device }: HostOptions): DeviceHost {
  const root = join(dataDir, device);
  const databases = join(root, 'databases');
  mkdirSync(databases, { recursive: true });
  const directories = prepareDirectories(root);
  const fence = createFence(root);
  const { closeAll, isInTransaction, ...sqlite } = createSqlite(fence);
  const path = join(databases, 'system.db');
  setAsideIfDamaged(path);
  const system = sqlite.new_connection(path);
  if (!system.is_ok || !system.value)
    throw new Error(`the system database does not open: ${system.error}`);

  const { ready, play, ...packages } = createPackages(fence, directories.temporaryDirectory);
  const { address, ...gameServer } = createGameServer(fence);
  return {
    sqlite,
    systemdb: system.value,
    ...createFiles(fence, directories.temporaryDirectory),
    ...packages,
    ...gameServer,
    push_lp_event() {},
    games: { ready, play, address },
    directories,
    isInTransaction,
    close() {
      gameServer.server_stop();
      closeAll();
    },
  };
}
