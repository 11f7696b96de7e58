import type { Complex, TrackStages } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { setItem } from '#sdk/storage/index.ts';
import { readableJson } from '#sdk/storage/readable.ts';

const PATH_KEY = 'speech-path';

/** By stage, the exercises that the service still has. */
type Path = Record<string, string[]>;

/** An answer that lacks its exercises or its stages does not tell what was retired. */
export function pathOf({
  exercises,
  tracks,
}: Pick<Complex, 'exercises' | 'tracks'>): Path | undefined {
  if (!exercises.length || !tracks.length) return undefined;
  const held = new Set(exercises.map(({ id }) => id));
  const stages = tracks.flatMap((track) => track.stages);
  return Object.fromEntries(
    stages.map((stage) => [
      stage.id,
      stage.exercises.map(({ exerciseId }) => exerciseId).filter((id) => held.has(id)),
    ]),
  );
}

/** For the next start: the tables of the content keep what was retired. */
export function keepPath(path: Path | undefined): void {
  if (path) setItem(PATH_KEY, JSON.stringify(path));
}

export const keptPath = () => readableJson<Path>(PATH_KEY);

/**
 * Stages go on naming what was retired, and a child cannot pass what it cannot practise. One that
 * has nothing left stays: it may be filled again, and a test skips it like the others.
 */
export function withoutRetired(tracks: TrackStages[], path: Path | undefined): TrackStages[] {
  if (!path) return tracks;
  return tracks.map((track) => ({
    ...track,
    stages: track.stages
      .filter(({ id }) => path[id])
      .map((stage) => ({
        ...stage,
        exercises: stage.exercises.filter(({ exerciseId }) => path[stage.id]?.includes(exerciseId)),
      })),
  }));
}
