import { type HostResult, host } from '#sdk/native/host.ts';
import { storage } from './engine.ts';
import { FilesTable } from './tables.ts';

/**
 * A picture that a game has made of one of its scenes. It stands under the game's id. Those of a family that
 * has left stand under its id and the game's, as "<family>/<game>", where nobody looks for them.
 */
export interface ScenePicture {
  collection: string;
  name: string;
  path: string;
  createdAt: number;
}

function pictures(where: string, params: string[] = []): ScenePicture[] {
  const found = storage().db.query<[string, string, string, number | null]>(
    `SELECT collection, name, path, created_at FROM ${FilesTable} WHERE ${where}`,
    params,
  );
  return (
    found.map(([collection, name, path, at]) => ({ collection, name, path, createdAt: at ?? 0 }))
      .value ?? []
  );
}

export const picturesHere = (): ScenePicture[] => pictures("instr(collection, '/') = 0");

function move(picture: ScenePicture, collection: string, path: string): HostResult {
  const moved = storage().db.execute(
    `UPDATE OR REPLACE ${FilesTable} SET collection = $1, path = $2 WHERE collection = $3 AND name = $4`,
    [collection, path, picture.collection, picture.name],
  );
  if (moved.is_ok) host().fs_mv(picture.path, path);
  return moved;
}

/** The file moves too: the next family's picture of the scene may get its name. */
export const setAside = (picture: ScenePicture, family: string): HostResult =>
  move(picture, `${family}/${picture.collection}`, `${picture.path}.${picture.createdAt}`);

/** Gives back what was set aside for those who are here again, by the id it was set aside under. */
export function bringBack(isHere: (id: string) => boolean): void {
  for (const picture of pictures("instr(collection, '/') > 0")) {
    const { collection, path } = picture;
    const end = collection.lastIndexOf('/');
    if (isHere(collection.slice(0, end)))
      move(picture, collection.slice(end + 1), path.slice(0, path.lastIndexOf('.')));
  }
}

export function removePicture({ collection, name, path }: ScenePicture): HostResult {
  host().fs_unlink(path);
  return storage().db.execute(`DELETE FROM ${FilesTable} WHERE collection = $1 AND name = $2`, [
    collection,
    name,
  ]);
}
