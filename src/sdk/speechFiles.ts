import { toBase64 } from '#messages/base64.ts';
import { StickerDatabase } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { createText, dirs, exists, ls, mkdir, unlink } from './files.ts';
import { createLogger } from './logger.ts';

const logger = createLogger('sdk.speechFiles');

/** Taken of the child by the exercise screen. */
export const practicePhotosDir = `${dirs.documentDirectory}/Exercise`;
export const stickersDir = `${dirs.documentDirectory}/stickers`;
export const getStickersPath = (revision: number): string => `${stickersDir}/${revision}`;

/** Gives the path of the file, which the exercise screen reads by itself. */
export function cacheStickerDatabase(
  database: StickerDatabase | null | undefined,
): string | undefined {
  if (!database) return undefined;
  if (!exists(stickersDir)) mkdir(stickersDir);
  const path = getStickersPath(database.revision);
  const written = createText(path, toBase64(StickerDatabase.encode(database)));
  if (written.is_ok) return path;
  logger.error('Saving sticker database failed:', written.error);
  return undefined;
}

/** -1 when there is none. */
export function latestCachedStickerDatabaseRevision(): number {
  const revisions = (ls(stickersDir).value ?? []).filter((name) => /^\d+$/.test(name));
  return Math.max(-1, ...revisions.map(Number));
}

/** For sign-out. */
export function removePracticePhotos(): void {
  for (const name of ls(practicePhotosDir).value ?? []) unlink(`${practicePhotosDir}/${name}`);
}
