import { isAnonymous } from './accounts/domains.ts';
import { unlink } from './files.ts';
import { practicePhotosDir, practicePhotosOf } from './speechFiles.ts';
import { cachedProfile, getItem, HasAddressKey, speechUserIdsOf } from './storage/index.ts';
import { picturesHere, removePicture, setAside } from './storage/pictures.ts';
import { readable } from './storage/readable.ts';

/** Owner id for pictures if nothing on the device tells whose they are. No account has this id. */
export const UNKNOWN_FAMILY = 'unknown';

/**
 * Deletes the family's pictures of game scenes and its practice photos. For accounts to which nobody
 * will sign in again.
 */
export function removePictures(): void {
  const id = readable(cachedProfile)?.id;
  for (const picture of picturesHere()) removePicture(picture);
  if (!id) return;
  for (const name of practicePhotosOf(id, speechUserIdsOf(id)))
    unlink(`${practicePhotosDir}/${name}`);
}

/**
 * Hides the family's pictures of game scenes from other families at sign-out. They are kept in case
 * the family signs in again, since no service has a copy. Practice photos need no hiding, because
 * their file names contain the user's id. If nobody can sign in to the account again, deletes both.
 */
export function hidePictures(): void {
  const account = readable(cachedProfile);
  if (account && isAnonymous(account.email) && getItem(HasAddressKey) === null) removePictures();
  for (const picture of picturesHere()) {
    const { is_ok, error } = setAside(picture, account?.id ?? UNKNOWN_FAMILY);
    if (!is_ok) throw new Error(`failed to hide a picture from the next family: ${error}`);
  }
}
