import { toBase64 } from '#messages/base64.ts';
import { StickerDatabase } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { createText, dirs, exists, ls, mkdir } from './files.ts';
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

/** A photo is named after its user, as "1700000000.<user id>.jpg"; others are the parent's own. */
export function userOfPhoto(photo: string): string | undefined {
  const parts = photo.slice(photo.lastIndexOf('/') + 1).split('.');
  return (parts.length > 2 && parts.at(-2)) || undefined;
}

/** Earlier families may have left theirs on the device. */
export const practicePhotosOf = (parentId: string, userIds: ReadonlySet<string>): string[] =>
  (ls(practicePhotosDir).value ?? []).filter((name) => {
    const user = userOfPhoto(name) ?? parentId;
    return user === parentId || userIds.has(user);
  });
