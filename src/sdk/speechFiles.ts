import { toBase64 } from '#messages/base64.ts';
import { StickerDatabase } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { createText, dirs, exists, ls, mkdir } from './files.ts';
import { createLogger } from './logger.ts';

const logger = createLogger('sdk.speechFiles');

/** Photos that the exercise screen takes of the child. */
export const practicePhotosDir = `${dirs.documentDirectory}/Exercise`;
export const stickersDir = `${dirs.documentDirectory}/stickers`;
export const getStickersPath = (revision: number): string => `${stickersDir}/${revision}`;

/**
 * Writes a file for the native exercise screen. Returns its path, or `undefined` if there is no
 * database or writing fails.
 */
export function cacheStickerDatabase(
  database: StickerDatabase | null | undefined,
): string | undefined {
  if (!database) return undefined;
  if (!exists(stickersDir)) mkdir(stickersDir);
  const path = getStickersPath(database.revision);
  const result = createText(path, toBase64(StickerDatabase.encode(database)));
  if (result.is_ok) return path;
  logger.error('Saving sticker database failed:', result.error);
  return undefined;
}

/** Returns -1 if no sticker database is cached. */
export function latestCachedStickerDatabaseRevision(): number {
  const revisions = (ls(stickersDir).value ?? []).filter((name) => /^\d+$/.test(name));
  return Math.max(-1, ...revisions.map(Number));
}

/** Returns the user id in "<milliseconds>.<user id>.jpg". Photos without an id are the parent's. */
export function userIdOfPhoto(photo: string): string | undefined {
  const parts = photo.slice(photo.lastIndexOf('/') + 1).split('.');
  return (parts.length > 2 && parts.at(-2)) || undefined;
}

/** Returns the photos of this family only. Others may have used the device before. */
export const practicePhotosOf = (parentId: string, userIds: ReadonlySet<string>): string[] =>
  (ls(practicePhotosDir).value ?? []).filter((name) => {
    const userId = userIdOfPhoto(name) ?? parentId;
    return userId === parentId || userIds.has(userId);
  });
