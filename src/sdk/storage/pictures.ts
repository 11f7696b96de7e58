import { dirs } from '#sdk/files.ts';
import { type HostResult, host } from '#sdk/native/host.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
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

/**
 * A game writes the whole path, but an iPhone has the app's folder elsewhere after each update. What
 * the earliest versions kept are addresses.
 */
export function pathHere(stored: string): string {
  const path = stored.replace(/^file:\/\//, '');
  const folder = dirs.documentDirectory ?? '';
  const name = `${folder.slice(folder.lastIndexOf('/'))}/`;
  const at = IS_IOS ? path.indexOf(name) : -1;
  return at < 0 ? path : folder + path.slice(at + name.length - 1);
}

/** The newest first. */
function pictures(where: string, params: string[] = []): ScenePicture[] {
  const found = storage().db.query<[string, string, string, number | null]>(
    `SELECT collection, name, path, created_at FROM ${FilesTable} WHERE ${where}
ORDER BY created_at DESC`,
    params,
  );
  return (
    found.map(([collection, name, path, at]) => ({
      collection,
      name,
      path: pathHere(path),
      createdAt: at ?? 0,
    })).value ?? []
  );
}

export const picturesHere = (): ScenePicture[] => pictures("instr(collection, '/') = 0");

const aside = () =>
  pictures("instr(collection, '/') > 0").map((picture) => {
    const end = picture.collection.lastIndexOf('/');
    const family = picture.collection.slice(0, end);
    return { picture, family, game: picture.collection.slice(end + 1) };
  });

/** The ids under which something is set aside. */
export const familiesAside = (): Set<string> => new Set(aside().map(({ family }) => family));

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

/**
 * Gives back what was set aside for those who are here again, by the id it was set aside under. A scene
 * of which there is a new picture by now keeps that one.
 */
export function bringBack(isHere: (id: string) => boolean): void {
  const isBack = aside().filter(({ family }) => isHere(family));
  if (!isBack.length) return;
  const here = new Set(picturesHere().map(({ collection, name }) => `${collection}/${name}`));
  for (const { picture, game } of isBack) {
    const scene = `${game}/${picture.name}`;
    if (!here.has(scene)) move(picture, game, picture.path.slice(0, picture.path.lastIndexOf('.')));
    here.add(scene);
  }
}

export function removePicture({ collection, name, path }: ScenePicture): HostResult {
  host().fs_unlink(path);
  return storage().db.execute(`DELETE FROM ${FilesTable} WHERE collection = $1 AND name = $2`, [
    collection,
    name,
  ]);
}
