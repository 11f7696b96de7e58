import type { AppThunk } from '#app/store/index.ts';
import { UNKNOWN_FAMILY } from '#sdk/familyPictures.ts';
import { ls, mv, unlink } from '#sdk/files.ts';
import { practicePhotosDir, practicePhotosOf, userOfPhoto } from '#sdk/speechFiles.ts';
import { firstSpeechParent, speechUserIdsOf } from '#sdk/storage/index.ts';

const FILE = 'file://';
const NAMELESS = /^([^.]+)\.+([^.]+)$/;

/**
 * The earliest versions named no user. Their photos are of the family that was here first. Before anybody
 * else signs in, the device still tells which that was.
 */
export function nameOldPhotos(accountId: string | undefined): void {
  const nameless = (ls(practicePhotosDir).value ?? []).filter((name) => NAMELESS.test(name));
  if (!nameless.length) return;
  const owner = firstSpeechParent() ?? accountId ?? UNKNOWN_FAMILY;
  for (const name of nameless) {
    const signed = name.replace(NAMELESS, `$1.${owner}.$2`);
    mv(`${practicePhotosDir}/${name}`, `${practicePhotosDir}/${signed}`);
  }
}

function byUser(photos: readonly string[], parentId: string): Record<string, string[]> {
  const groups: Record<string, string[]> = {};
  for (const photo of photos) {
    const owner = userOfPhoto(photo) ?? parentId;
    groups[owner] ??= [];
    groups[owner].push(photo);
  }
  return groups;
}

const show =
  (allImages: string[]): AppThunk =>
  (dispatch, getState) =>
    dispatch({
      type: 'SpeechImagesSet',
      allImages,
      userImages: byUser(allImages, getState().common.profile?.id ?? ''),
    });

export const getSpeechImages = (): AppThunk => (dispatch, getState) => {
  const { common, speech } = getState();
  const parentId = common.profile?.id ?? '';
  const users = speechUserIdsOf(parentId);
  for (const { userId } of speech.userList) users.add(userId);
  const photos = practicePhotosOf(parentId, users).map(
    (name) => `${FILE}${practicePhotosDir}/${name}`,
  );
  dispatch(show(photos.sort().reverse()));
};

export const removeSpeechExerciseImage =
  (photo: string): AppThunk =>
  (dispatch, getState) => {
    const path = photo.startsWith(FILE) ? photo.slice(FILE.length) : photo;
    if (!unlink(path).is_ok) return;
    dispatch(show((getState().speech.images ?? []).filter((other) => other !== photo)));
  };
