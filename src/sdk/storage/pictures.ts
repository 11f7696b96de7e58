import { dirs } from '#sdk/files.ts';
import { type HostResult, host } from '#sdk/native/host.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { storage } from './engine.ts';
import { FilesTable } from './tables.ts';

/** A drawing that replaces the picture of a scene in a game. */
interface ScenePicture {
  /**
   * The game's id. For a picture that is set aside, "<owner>/<game>": games don't show it, since it may
   * belong to a family that has signed out. The owner is the id of an account or child, or "unknown".
   */
  collection: string;
  /** The scene's id. */
  name: string;
  path: string;
  createdAt: number;
}

/**
 * Converts a stored path to the file's current path: iOS moves the app's folder with each update. The
 * earliest versions stored `file://` URLs.
 */
export function toCurrentPath(storedPath: string): string {
  const path = storedPath.replace(/^file:\/\//, '');
  const folder = dirs.documentDirectory ?? '';
  const folderName = `${folder.slice(folder.lastIndexOf('/'))}/`;
  const index = IS_IOS ? path.indexOf(folderName) : -1;
  return index < 0 ? path : folder + path.slice(index + folderName.length - 1);
}

/** Newest first. */
function queryPictures(where: string): ScenePicture[] {
  const result = storage().db.query<[string, string, string, number | null]>(
    `SELECT collection, name, path, created_at FROM ${FilesTable} WHERE ${where}
ORDER BY created_at DESC`,
  );
  return (
    result.map(([collection, name, path, createdAt]) => ({
      collection,
      name,
      path: toCurrentPath(path),
      createdAt: createdAt ?? 0,
    })).value ?? []
  );
}

export const getVisiblePictures = (): ScenePicture[] => queryPictures("instr(collection, '/') = 0");

const getPicturesSetAside = () =>
  queryPictures("instr(collection, '/') > 0").map((picture) => {
    const slashIndex = picture.collection.lastIndexOf('/');
    const ownerId = picture.collection.slice(0, slashIndex);
    return { picture, ownerId, gameId: picture.collection.slice(slashIndex + 1) };
  });

export const getHiddenPictureOwners = (): Set<string> =>
  new Set(getPicturesSetAside().map(({ ownerId }) => ownerId));

function movePicture(picture: ScenePicture, collection: string, path: string): HostResult {
  const result = storage().db.execute(
    `UPDATE OR REPLACE ${FilesTable} SET collection = $1, path = $2 WHERE collection = $3 AND name = $4`,
    [collection, path, picture.collection, picture.name],
  );
  if (result.is_ok) host().fs_mv(picture.path, path);
  return result;
}

/** Also renames the file: another family's picture of the same scene could get the same name. */
export const setPictureAside = (picture: ScenePicture, ownerId: string): HostResult =>
  movePicture(picture, `${ownerId}/${picture.collection}`, `${picture.path}.${picture.createdAt}`);

/**
 * Restores the pictures set aside for the owners that `shouldRestore` accepts, unless a scene has a new one.
 */
export function restorePictures(shouldRestore: (id: string) => boolean): void {
  const picturesToRestore = getPicturesSetAside().filter(({ ownerId }) => shouldRestore(ownerId));
  if (!picturesToRestore.length) return;
  const scenesWithPicture = new Set(
    getVisiblePictures().map(({ collection, name }) => `${collection}/${name}`),
  );
  for (const { picture, gameId } of picturesToRestore) {
    const scene = `${gameId}/${picture.name}`;
    if (!scenesWithPicture.has(scene))
      movePicture(picture, gameId, picture.path.slice(0, picture.path.lastIndexOf('.')));
    scenesWithPicture.add(scene);
  }
}

export function removePicture({ collection, name, path }: ScenePicture): HostResult {
  host().fs_unlink(path);
  return storage().db.execute(`DELETE FROM ${FilesTable} WHERE collection = $1 AND name = $2`, [
    collection,
    name,
  ]);
}
