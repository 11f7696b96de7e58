import type { Complex } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { setItem } from '#sdk/storage/index.ts';
import { getJsonItem } from '#sdk/storage/tryRead.ts';

const CATALOGUE_KEY = 'speech-catalogue';
const STAGES_KEY = 'speech-path';

type Content = Pick<Complex, 'categories' | 'exercises' | 'tracks'>;

/** The ids of all categories and exercises that the service still has. */
type Catalogue = Record<'categories' | 'exercises', string[]>;
/** The ids of the exercises that the service still has, by stage id. */
type ExerciseIdsByStage = Record<string, string[]>;

const getIds = (items: readonly { id: string }[]): string[] => items.map(({ id }) => id);

/**
 * Saves which content the service still has, since the cache tables keep retired items too. Ignores a
 * response without categories or exercises. If only the tracks are missing, keeps the saved stages.
 */
export function saveAvailableIds({ categories, exercises, tracks }: Content): void {
  if (!categories.length || !exercises.length) return;
  const catalogue: Catalogue = { categories: getIds(categories), exercises: getIds(exercises) };
  setItem(CATALOGUE_KEY, JSON.stringify(catalogue));
  if (!tracks.length) return;
  const exerciseIds = new Set(catalogue.exercises);
  const exerciseIdsByStage: ExerciseIdsByStage = Object.fromEntries(
    tracks
      .flatMap(({ stages }) => stages)
      .map((stage) => [
        stage.id,
        stage.exercises.map(({ exerciseId }) => exerciseId).filter((id) => exerciseIds.has(id)),
      ]),
  );
  setItem(STAGES_KEY, JSON.stringify(exerciseIdsByStage));
}

function filterByIds<T extends { id: string }>(items: T[], ids: string[] | undefined): T[] {
  if (!ids) return items;
  const availableIds = new Set(ids);
  return items.filter(({ id }) => availableIds.has(id));
}

/**
 * Removes retired content, also from the stages: a child could not complete a stage with an exercise that no
 * longer exists. Keeps stages without exercises, so that the developmental test can skip them before they get
 * new exercises.
 */
export function withoutRetired({ categories, exercises, tracks }: Content): Content {
  const catalogue = getJsonItem<Catalogue>(CATALOGUE_KEY);
  const exerciseIdsByStage = getJsonItem<ExerciseIdsByStage>(STAGES_KEY);
  return {
    categories: filterByIds(categories, catalogue?.categories),
    exercises: filterByIds(exercises, catalogue?.exercises),
    tracks: !exerciseIdsByStage
      ? tracks
      : tracks.map((track) => ({
          ...track,
          stages: filterByIds(track.stages, Object.keys(exerciseIdsByStage)).map((stage) => ({
            ...stage,
            exercises: stage.exercises.filter(({ exerciseId }) =>
              exerciseIdsByStage[stage.id]?.includes(exerciseId),
            ),
          })),
        })),
  };
}
