import { exists, fileAddress } from '#sdk/files.ts';
import { createLogger } from '#sdk/logger.ts';
import { FilesTable, storage } from '#sdk/storage/index.ts';
import { pathHere } from '#sdk/storage/pictures.ts';

const logger = createLogger('games.files');

/** A picture of the family's own, in place of one that a game brings along. */
export interface GameFile {
  /** The game's id. */
  collection: string;
  /** The id of what it shows in the game. */
  name: string;
  path: string;
  /** Another one after each change: pictures are kept by their addresses. */
  address: string;
  type: string;
  /** When it was kept, in ms. */
  date: number;
}

/** The files of a game that are still there, the oldest first. */
export function getFiles(collection: string): GameFile[] {
  const found = storage().db.query<[string, string, string | null, number]>(
    `SELECT name, path, type, created_at FROM ${FilesTable} WHERE collection = $1 ORDER BY created_at`,
    [collection],
  );
  const files = found.map(([name, stored, type, date]) => {
    const path = pathHere(stored);
    const address = `${fileAddress(path)}?${date}`;
    return { collection, name, path, address, type: type ?? '', date };
  });
  if (!files.value) logger.error('kavuni-storage: findFiles failed:', files.error);
  return (files.value ?? []).filter(({ path }) => exists(path));
}
