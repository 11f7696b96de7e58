import type { TrackStages } from '#messages/generated/kavuni/speech/v1/speech.ts';

export const sortByIndex = <T extends { index: number }>(items: readonly T[]): T[] =>
  [...items].sort((a, b) => a.index - b.index);

export const sortStages = (tracks: readonly TrackStages[]): TrackStages[] =>
  tracks.map((track) => ({ ...track, stages: sortByIndex(track.stages) }));
