import { existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { ConnectionHandle, Host } from '#sdk/native/host.ts';
import { createPathCheck } from './checkPath.ts';
import { type Directories, prepareDirectories } from './directories.ts';
import { createFiles } from './files.ts';
import { createGameServer } from './gameServer.ts';
import { createPackages } from './packages.ts';
import { createSqlite, isDamaged } from './sqlite.ts';

/** The app's host object `$kavuni`, with additions for the pretend phone. */
export interface DeviceHost extends Host {
  systemdb: ConnectionHandle;
  directories: Directories;
  isInTransaction(): boolean;
  /** Called by the game runner. */
  games: {
    /** Waits if the package is being downloaded. Rejects if it is not installed afterwards. */
    ready(folder: string): Promise<void>;
    /**
     * Protects a game's folder from this page's clean-up until the next call, and returns whether the
     * package is complete. Without a folder, only ends the protection.
     */
    play(folder?: string): boolean;
    /** Resolves with the game server's URL. */
    address(): Promise<string>;
  };
  /** Stops the game server and closes the databases, which rolls back an open transaction. */
  close(): void;
}

interface HostOptions {
  dataDir: string;
  /** Name of the installation's folder in `dataDir`. Host calls can't access paths outside it. */
  device: string;
}

/** The app could not start with a damaged database. A new one is created afterwards. */
function moveIfDamaged(path: string): void {
  if (!existsSync(path) || !isDamaged(path)) return;
  console.warn(`moving the damaged database to ${path}.damaged and creating a new one`);
  renameSync(path, `${path}.damaged`);
  for (const suffix of ['-wal', '-shm']) rmSync(path + suffix, { force: true });
}

export function createHost({ dataDir, device }: HostOptions): DeviceHost {
  const root = join(dataDir, device);
  const databases = join(root, 'databases');
  mkdirSync(databases, { recursive: true });
  const directories = prepareDirectories(root);
  const checkPath = createPathCheck(root);
  const { closeAll, isInTransaction, ...sqlite } = createSqlite(checkPath);
  const systemPath = join(databases, 'system.db');
  moveIfDamaged(systemPath);
  const system = sqlite.new_connection(systemPath);
  if (!system.is_ok || !system.value)
    throw new Error(`failed to open the system database: ${system.error}`);

  const { ready, play, ...packages } = createPackages(checkPath, directories.temporaryDirectory);
  const { address, ...gameServer } = createGameServer(checkPath);
  return {
    sqlite,
    systemdb: system.value,
    ...createFiles(checkPath, directories.temporaryDirectory),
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
