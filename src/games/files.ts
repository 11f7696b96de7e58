import { exists, fileUrl } from '#sdk/files.ts';
import { createLogger } from '#sdk/logger.ts';
import { FilesTable, storage } from '#sdk/storage/index.ts';
import { toCurrentPath } from '#sdk/storage/pictures.ts';

const logger = createLogger('games.files');

/** An image that was made in a game, such as a drawing. It can replace the original image of a scene. */
export interface GameFile {
  /** The game's id. */
  collection: string;
  /** The scene's id. */
  name: string;
  path: string;
  /** Contains `date`, because images are cached by URL. */
  url: string;
  type: string;
  /** When the file was saved, in ms. */
  date: number;
}

/** Returns the files of a game that still exist, the oldest first. */
export function getFiles(collection: string): GameFile[] {
  const rows = storage().db.query<[string, string, string | null, number]>(
    `SELECT name, path, type, created_at FROM ${FilesTable} WHERE collection = $1 ORDER BY created_at`,
    [collection],
  );
  const files = rows.map(([name, storedPath, type, date]) => {
    const path = toCurrentPath(storedPath);
    const url = `${fileUrl(path)}?${date}`;
    return { collection, name, path, url, type: type ?? '', date };
  });
  if (!files.value) logger.error('kavuni-storage: findFiles failed:', files.error);
  return (files.value ?? []).filter(({ path }) => exists(path));
}
