import {
  Category,
  Exercise,
  type Media,
  type MediaVariation,
  ResourceState,
  TrackStages,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { Init } from '#messages/message.ts';
import { now } from '#messages/time.ts';
import { exerciseCategories, filmOf, filmSize, type SeedExercise, stages } from './exercises.ts';
import { positionsOf } from './phonemes.ts';
import { faceFilterIds, stickerDatabase, stickerIds } from './stickers.ts';

const state = ResourceState.PRODUCTION;
const cardSide = 360;
const categorySide = 720;

/** How often an exercise of the learning path is played for its star. */
export const requiredCompletion = 3;

const square = (width: number) => ({ width, height: width });

const picture = (address: string, side: number): Init<Media> => {
  const rendition = (url: string, width: number): Init<MediaVariation> => ({
    url,
    mime: 'image/webp',
    ...square(width),
  });
  return {
    url: `${address}.webp`,
    // In points: the cards place their marks by it.
    ...square(192),
    variations: [rendition(`${address}-small.webp`, side / 2), rendition(`${address}.webp`, side)],
  };
};

const film = (address: string): Init<Media> => ({
  url: `${address}.mp4`,
  ...filmSize,
  variations: [
    { url: `${address}.mp4`, mime: 'video/mp4', ...filmSize },
    { url: `${address}-first.webp`, mime: 'image/webp', ...filmSize },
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

/** What the speech app has to show, with addresses under `root`. */
export function speechContent(root: string) {
  // Phones keep the newest copy, and the addresses may be others with each start.
  const dates = { createdAt: now(), updatedAt: now() };
  const addressOf = (name: string) => `${root}/exercises/${name}`;
  return {
    categories: exerciseCategories.map((category, index) =>
      Category.create({
        ...dates,
        state,
        index,
        id: category.id,
        title: category.title,
        description: category.description,
        thumbnail: picture(addressOf(`category-${category.id}`), categorySide),
        squareThumbnail: picture(addressOf(`category-${category.id}`), categorySide),
        color: category,
        annotations: {
          'text-color': category.textColor,
          audio: `speech_${category.id}.mp3`,
        },
      }),
    ),
    exercises: exerciseCategories.flatMap((category, place) =>
      category.exercises.map((exercise, index) =>
        Exercise.create({
          ...dates,
          ...soundsOf(exercise),
          state,
          index,
          id: exercise.id,
          title: exercise.title,
          categoryId: category.id,
          thumbnail: picture(addressOf(exercise.id), cardSide),
          video: film(addressOf(filmOf(exercise.id))),
          // A few at a time: another choice in the next exercise is a reason to go on.
          stickerIds: [0, 1, 2, 3].map(
            (next) => stickerIds[(place + index * 2 + next) % stickerIds.length],
          ),
          faceFilters_3d: [faceFilterIds[index % faceFilterIds.length]],
        }),
      ),
    ),
    stickers: stickerDatabase(root, dates.updatedAt),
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
          state,
          updatedAt: dates.updatedAt,
          exercises: exercises.map((exerciseId, place) => ({
            index: place,
            exerciseId,
            requiredCompletion,
          })),
        })),
      }),
    ],
  };
}

export type SpeechContent = ReturnType<typeof speechContent>;
