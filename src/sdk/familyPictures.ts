import { isAnonymous } from './accounts/domains.ts';
import { unlink } from './files.ts';
import { practicePhotosDir, practicePhotosOf } from './speechFiles.ts';
import { cachedProfile, getItem, getSpeechUserIds, HasSignInMethodKey } from './storage/index.ts';
import { getVisiblePictures, removePicture, setPictureAside } from './storage/pictures.ts';
import { tryRead } from './storage/tryRead.ts';

/** Owner id for pictures if nothing on the device tells whose they are. No account has this id. */
export const UNKNOWN_FAMILY_ID = 'unknown';

/**
 * Deletes the family's pictures of game scenes and its practice photos. For accounts to which nobody
 * will sign in again.
 */
export function deletePictures(): void {
  const id = tryRead(cachedProfile)?.id;
  for (const picture of getVisiblePictures()) removePicture(picture);
  if (!id) return;
  for (const name of practicePhotosOf(id, getSpeechUserIds(id)))
    unlink(`${practicePhotosDir}/${name}`);
}

/**
 * Hides the family's pictures of game scenes from other families at sign-out. They are kept in case
 * the family signs in again, since no service has a copy. Practice photos need no hiding, because
 * their file names contain the user's id. If nobody can sign in to the account again, deletes both.
 */
export function hidePictures(): void {
  const account = tryRead(cachedProfile);
  if (account && isAnonymous(account.email) && getItem(HasSignInMethodKey) === null)
    deletePictures();
  for (const picture of getVisiblePictures()) {
    const { is_ok, error } = setPictureAside(picture, account?.id ?? UNKNOWN_FAMILY_ID);
    if (!is_ok) throw new Error(`failed to hide a picture from the next family: ${error}`);
  }
}
