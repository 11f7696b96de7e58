import { createBinary, dirs, mkdir } from '#sdk/files.ts';
import { FilesTable, storage, upsertRows } from '#sdk/storage/index.ts';

/** What the child has made of a scene becomes the picture of that scene. */
export function keepScenePicture(gameId: string, scene: string, png: Uint8Array): void {
  const folder = `${dirs.documentDirectory}/scenes/${gameId}`;
  const path = `${folder}/${scene}.png`;
  mkdir(folder);
  const written = createBinary(path, png);
  if (!written.is_ok) throw new Error(written.error ?? undefined);
  upsertRows(storage().db, FilesTable, [[gameId, scene, path, 'image/png', Date.now()]]);
}
