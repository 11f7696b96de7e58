import type { Complex } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { setItem } from '#sdk/storage/index.ts';
import { readableJson } from '#sdk/storage/readable.ts';

const CATALOGUE_KEY = 'speech-catalogue';
const PATH_KEY = 'speech-path';

export type Content = Pick<Complex, 'categories' | 'exercises' | 'tracks'>;

/** The ids of all categories and exercises that the service still has. */
type Catalogue = Record<'categories' | 'exercises', string[]>;
/** By stage, the exercises that the service still has. */
type Path = Record<string, string[]>;

const idsOf = (items: readonly { id: string }[]): string[] => items.map(({ id }) => id);

/**
 * Notes what the service still has, also for the next start: the tables of the content keep what
 * was retired. An answer that lacks its exercises or its stages does not tell what was.
 */
export function noteHeld({ categories, exercises, tracks }: Content): void {
  if (!categories.length || !exercises.length) return;
  const catalogue: Catalogue = { categories: idsOf(categories), exercises: idsOf(exercises) };
  setItem(CATALOGUE_KEY, JSON.stringify(catalogue));
  if (!tracks.length) return;
  const held = new Set(catalogue.exercises);
  const path: Path = Object.fromEntries(
    tracks
      .flatMap(({ stages }) => stages)
      .map((stage) => [
        stage.id,
        stage.exercises.map(({ exerciseId }) => exerciseId).filter((id) => held.has(id)),
      ]),
  );
  setItem(PATH_KEY, JSON.stringify(path));
}

function only<T extends { id: string }>(items: T[], ids: string[] | undefined): T[] {
  if (!ids) return items;
  const held = new Set(ids);
  return items.filter(({ id }) => held.has(id));
}

/**
 * Stages go on naming what was retired, and a child cannot pass what it cannot practise. One that
 * has nothing left stays: it may be filled again, and a test skips it like the others.
 */
export function withoutRetired({ categories, exercises, tracks }: Content): Content {
  const catalogue = readableJson<Catalogue>(CATALOGUE_KEY);
  const path = readableJson<Path>(PATH_KEY);
  return {
    categories: only(categories, catalogue?.categories),
    exercises: only(exercises, catalogue?.exercises),
    tracks: !path
      ? tracks
      : tracks.map((track) => ({
          ...track,
          stages: only(track.stages, Object.keys(path)).map((stage) => ({
            ...stage,
            exercises: stage.exercises.filter(({ exerciseId }) =>
              path[stage.id]?.includes(exerciseId),
            ),
          })),
        })),
  };
}
