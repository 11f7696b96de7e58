import type { AppThunk } from '#app/store/index.ts';
import { ls, unlink } from '#sdk/files.ts';
import { practicePhotosDir } from '#sdk/speechFiles.ts';

const FILE = 'file://';

/** A photo is named after its user, as "1700000000.<user id>.jpg"; others are the parent's own. */
function byUser(photos: readonly string[], parentId: string): Record<string, string[]> {
  const groups: Record<string, string[]> = {};
  for (const photo of photos) {
    const parts = photo.slice(photo.lastIndexOf('/') + 1).split('.');
    const owner = (parts.length > 2 && parts.at(-2)) || parentId;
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

export const getSpeechImages = (): AppThunk => (dispatch) => {
  const names = ls(practicePhotosDir).value ?? [];
  const photos = names.map((name) => `${FILE}${practicePhotosDir}/${name}`);
  dispatch(show(photos.sort().reverse()));
};

export const removeSpeechExerciseImage =
  (photo: string): AppThunk =>
  (dispatch, getState) => {
    const path = photo.startsWith(FILE) ? photo.slice(FILE.length) : photo;
    if (!unlink(path).is_ok) return;
    dispatch(show((getState().speech.images ?? []).filter((other) => other !== photo)));
  };
