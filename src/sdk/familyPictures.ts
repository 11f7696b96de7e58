import { isAnonymous } from './accounts/domains.ts';
import { unlink } from './files.ts';
import { practicePhotosDir, practicePhotosOf } from './speechFiles.ts';
import { cachedProfile, getItem, HasAddressKey, speechUserIdsOf } from './storage/index.ts';
import { picturesHere, removePicture, setAside } from './storage/pictures.ts';
import { readable } from './storage/readable.ts';

/** Of those whom the device no longer knows. Nobody can sign in as it. */
export const UNKNOWN_FAMILY = 'unknown';

/** The pictures of the family that the device knows, for when nobody can come back to them. */
export function removePictures(): void {
  const id = readable(cachedProfile)?.id;
  for (const picture of picturesHere()) removePicture(picture);
  if (!id) return;
  for (const name of practicePhotosOf(id, speechUserIdsOf(id)))
    unlink(`${practicePhotosDir}/${name}`);
}

/**
 * For sign-out. No service has the pictures: they stay for the family, and nobody else sees them.
 * Practice photos do so by the names that they bear.
 */
export function leavePictures(): void {
  const account = readable(cachedProfile);
  if (account && isAnonymous(account.email) && getItem(HasAddressKey) === null) removePictures();
  for (const picture of picturesHere()) {
    const { is_ok, error } = setAside(picture, account?.id ?? UNKNOWN_FAMILY);
    if (!is_ok) throw new Error(`a picture would be the next family's: ${error}`);
  }
}
