import {
  Category,
  Exercise,
  type Media,
  type MediaVariation,
  TrackStages,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { Init } from '#messages/message.ts';
import { now } from '#messages/time.ts';
import {
  exerciseCategories,
  type SeedExercise,
  stages,
  videoNameOf,
  videoSize,
} from './exercises.ts';
import { positionsOf } from './phonemes.ts';
import { faceFilterIds, stickerDatabase, stickerIds } from './stickers.ts';

const CARD_IMAGE_SIDE = 360;
const CATEGORY_IMAGE_SIDE = 720;

/** Number of plays that earn a star for an exercise of the learning path. */
export const requiredCompletion = 3;

const square = (width: number) => ({ width, height: width });

const imageMedia = (urlBase: string, side: number): Init<Media> => {
  const rendition = (url: string, width: number): Init<MediaVariation> => ({
    url,
    mime: 'image/webp',
    ...square(width),
  });
  return {
    url: `${urlBase}.webp`,
    // In points: the app's exercise cards position their play icon by the width.
    ...square(192),
    variations: [rendition(`${urlBase}-small.webp`, side / 2), rendition(`${urlBase}.webp`, side)],
  };
};

const videoMedia = (urlBase: string): Init<Media> => ({
  url: `${urlBase}.mp4`,
  ...videoSize,
  variations: [
    { url: `${urlBase}.mp4`, mime: 'video/mp4', ...videoSize },
    { url: `${urlBase}-first.webp`, mime: 'image/webp', ...videoSize },
  ],
});

function soundsOf({ say }: SeedExercise) {
  if (!say) return { isSilent: true, annotations: { lp: 'silent' } };
  const { early, medium, late } = positionsOf(say);
  const phonemes = [...new Set([...early, ...medium, ...late])];
  return {
    phonemes,
    positionalPhonemes: { early: { set: early }, medium: { set: medium }, late: { set: late } },
    annotations: phonemes.length
      ? { lp: phonemes.map((sound) => `improve.${sound}`).join(', ') }
      : {},
  };
}

export function speechContent(baseUrl: string) {
  // The URLs may change with each start. Phones only replace older content, so use the current
  // time.
  const updatedAt = now();
  const urlOf = (name: string) => `${baseUrl}/exercises/${name}`;
  return {
    categories: exerciseCategories.map((category, index) =>
      Category.create({
        updatedAt,
        index,
        id: category.id,
        title: category.title,
        description: category.description,
        thumbnail: imageMedia(urlOf(`category-${category.id}`), CATEGORY_IMAGE_SIDE),
        squareThumbnail: imageMedia(urlOf(`category-${category.id}`), CATEGORY_IMAGE_SIDE),
        color: category,
        annotations: {
          'text-color': category.textColor,
          audio: `speech_${category.id}.mp3`,
        },
      }),
    ),
    exercises: exerciseCategories.flatMap((category, categoryIndex) =>
      category.exercises.map((exercise, index) =>
        Exercise.create({
          updatedAt,
          ...soundsOf(exercise),
          index,
          id: exercise.id,
          title: exercise.title,
          categoryId: category.id,
          thumbnail: imageMedia(urlOf(exercise.id), CARD_IMAGE_SIDE),
          video: videoMedia(urlOf(videoNameOf(exercise.id))),
          // Offer only four stickers. Two of them change in the next exercise, so that children
          // want to go on.
          stickerIds: [0, 1, 2, 3].map(
            (offset) => stickerIds[(categoryIndex + index * 2 + offset) % stickerIds.length],
          ),
          faceFilters_3d: [faceFilterIds[index % faceFilterIds.length]],
        }),
      ),
    ),
    stickers: stickerDatabase(baseUrl, updatedAt),
    tracks: [
      TrackStages.create({
        name: 'Default_2',
        title: 'Learning Path',
        stages: stages.map(([title, description, exercises], index) => ({
          id: `default-2-${index}`,
          track: 'Default_2',
          index,
          title,
          description,
          updatedAt,
          exercises: exercises.map((exerciseId, position) => ({
            index: position,
            exerciseId,
            requiredCompletion,
          })),
        })),
      }),
    ],
  };
}

export type SpeechContent = ReturnType<typeof speechContent>;
