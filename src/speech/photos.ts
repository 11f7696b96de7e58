import type { AppThunk } from '#app/store/index.ts';
import { UNKNOWN_FAMILY_ID } from '#sdk/familyPictures.ts';
import { ls, mv, unlink } from '#sdk/files.ts';
import { practicePhotosDir, practicePhotosOf, userIdOfPhoto } from '#sdk/speechFiles.ts';
import { getFirstSpeechParentId, getSpeechUserIds } from '#sdk/storage/index.ts';

const FILE_SCHEME = 'file://';
const PHOTO_WITHOUT_USER = /^([^.]+)\.+([^.]+)$/;

/**
 * Adds an owner's id to the names of photo files without one, which the earliest versions of the app saved.
 * These photos belong to the first family that used the device. Call this before another family signs in:
 * later the first family's id is no longer known.
 */
export function addPhotoOwners(accountId: string | undefined): void {
  const photosWithoutUser = (ls(practicePhotosDir).value ?? []).filter((name) =>
    PHOTO_WITHOUT_USER.test(name),
  );
  if (!photosWithoutUser.length) return;
  const owner = getFirstSpeechParentId() ?? accountId ?? UNKNOWN_FAMILY_ID;
  for (const name of photosWithoutUser) {
    const newName = name.replace(PHOTO_WITHOUT_USER, `$1.${owner}.$2`);
    mv(`${practicePhotosDir}/${name}`, `${practicePhotosDir}/${newName}`);
  }
}

function groupByUser(photos: readonly string[], parentId: string): Record<string, string[]> {
  const groups: Record<string, string[]> = {};
  for (const photo of photos) {
    const owner = userIdOfPhoto(photo) ?? parentId;
    groups[owner] ??= [];
    groups[owner].push(photo);
  }
  return groups;
}

const setPhotos =
  (allImages: string[]): AppThunk =>
  (dispatch, getState) =>
    dispatch({
      type: 'SpeechImagesSet',
      allImages,
      userImages: groupByUser(allImages, getState().common.profile?.id ?? ''),
    });

export const getSpeechImages = (): AppThunk => (dispatch, getState) => {
  const { common, speech } = getState();
  const parentId = common.profile?.id ?? '';
  const users = getSpeechUserIds(parentId);
  for (const { userId } of speech.userList) users.add(userId);
  const photos = practicePhotosOf(parentId, users).map(
    (name) => `${FILE_SCHEME}${practicePhotosDir}/${name}`,
  );
  dispatch(setPhotos(photos.sort().reverse()));
};

export const removeSpeechExerciseImage =
  (photo: string): AppThunk =>
  (dispatch, getState) => {
    if (!unlink(photo.replace(FILE_SCHEME, '')).is_ok) return;
    dispatch(setPhotos((getState().speech.images ?? []).filter((other) => other !== photo)));
  };
