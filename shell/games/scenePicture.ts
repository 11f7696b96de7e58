import { createBinary, dirs, mkdir } from '#sdk/files.ts';
import { FilesTable, storage, upsertRows } from '#sdk/storage/index.ts';

/** Makes the child's drawing the image of the scene. */
export function saveSceneImage(gameId: string, scene: string, png: Uint8Array): void {
  const folder = `${dirs.documentDirectory}/scenes/${gameId}`;
  const path = `${folder}/${scene}.png`;
  mkdir(folder);
  const result = createBinary(path, png);
  if (!result.is_ok) throw new Error(result.error ?? undefined);
  upsertRows(storage().db, FilesTable, [[gameId, scene, path, 'image/png', Date.now()]]);
}
