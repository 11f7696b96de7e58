import { store } from '#app/store/index.ts';
import { StageSkipInfo, type TrackStages } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import type { PreparedExercise } from './slice.ts';
import { skippedLevels } from './unsentChoices.ts';

const logger = createLogger('speech.levels');
const DEFAULT_TRACK = 'Default_2';
const SILENT = 'silent';

interface Skipping {
  /** Stages below it are skipped; -1 when nothing is known. */
  level: number;
  /** Whether moves of the mouth without a sound are skipped everywhere. */
  isSilentSkipped: boolean;
}

const nothing = (level: number): Skipping => ({ level, isSilentSkipped: false });
const upTo = (level: number): Skipping => ({ level, isSilentSkipped: true });

const sharesTag = (some: readonly string[], others: readonly string[]): boolean =>
  some.some((tag) => others.includes(tag));

const MANY_WORDS = ['hmw.10', 'hmw.20', 'hmw.50'];

/** The first age among a child's tags decides. */
const AGES: [ages: string[], skipping: (tags: readonly string[]) => Skipping][] = [
  [['age.3', 'age.6', 'age.12'], () => nothing(0)],
  [['age.24', 'age.36'], () => upTo(3)],
  [['age.60'], () => upTo(6)],
  [['age.72', 'age.84', 'age.85'], () => upTo(9)],
  [['age.48'], (tags) => (sharesTag(tags, MANY_WORDS) ? upTo(5) : nothing(-1))],
];

/** What is known of a child's speech counts more than its age, and the last of these the most. */
const OVERRIDES: [tags: string[], skipping: Skipping][] = [
  [['hmw.1', 'hmw.5'], upTo(3)],
  [['delay.speech', 'delay.dev'], upTo(3)],
  [['hmw.no.0', 'hmw.no.1'], nothing(0)],
  [['sl.nonVerbalButYN', 'sl.nonVerbal'], nothing(0)],
];

export function skippingFor(tags: readonly string[]): Skipping {
  const ageOf = (tag: string) => AGES.find(([ages]) => ages.includes(tag));
  const [, byAge] = tags.map(ageOf).find(Boolean) ?? [];
  return OVERRIDES.reduce(
    (last, [group, skipping]) => (sharesTag(tags, group) ? skipping : last),
    byAge?.(tags) ?? nothing(-1),
  );
}

/** An exercise without the note has no tags, and neither keeps a stage nor is skipped in it. */
function tagsByExercise(exercises: readonly PreparedExercise[]): Map<string, string[]> {
  const tags = new Map<string, string[]>();
  for (const { id, annotations } of exercises) {
    const trimmed = annotations.lp?.split(',').map((tag) => tag.trim());
    if (annotations.lp) tags.set(id, trimmed?.filter(Boolean) ?? []);
  }
  return tags;
}

/** By stage id; a stage where nothing is skipped is missing. */
export function stagesToSkip(
  tags: readonly string[],
  { level, isSilentSkipped }: Skipping,
  stages: TrackStages['stages'],
  exercises: readonly PreparedExercise[],
): Record<string, StageSkipInfo> {
  const exerciseTags = tagsByExercise(exercises);
  const skipped: Record<string, StageSkipInfo> = {};
  for (const { id, index, exercises: items } of stages) {
    if (index >= level) continue;
    const tagged = index > 0 ? items.filter(({ exerciseId }) => exerciseTags.has(exerciseId)) : [];
    const others = tagged.filter(
      ({ exerciseId }) => !sharesTag(exerciseTags.get(exerciseId) ?? [], tags),
    );
    skipped[id] = StageSkipInfo.create({
      skipStage: others.length === tagged.length,
      skippedItems: others.map(({ exerciseId }) => exerciseId),
    });
  }
  if (!isSilentSkipped) return skipped;
  for (const { id, index, exercises: items } of stages) {
    if (index <= 0) continue;
    for (const { exerciseId } of items) {
      if (!exerciseTags.get(exerciseId)?.includes(SILENT)) continue;
      skipped[id] ??= StageSkipInfo.create();
      skipped[id].skippedItems.push(exerciseId);
    }
  }
  return skipped;
}

/** Lets the active child begin where the tags of its test say, and skip what lies before. */
export function prepareUserLP(testTags: Readonly<Record<string, number>>): void {
  const tags = Object.keys(testTags);
  const skipping = tags.length ? skippingFor(tags) : nothing(0);
  const { speech, config } = store.getState();
  const { userId } = speech.user;
  logEvent('speech:lp:skip', { skiptolevel: skipping.level });
  if (!userId) return;
  if (skipping.level <= 0) {
    if (tags.length) logger.info("don't skip any level");
    // Nor those of an earlier test that the service has not heard of.
    skippedLevels.forget(userId);
    return;
  }
  const trackName = config.data['lp-track'] || DEFAULT_TRACK;
  const stages = speech.tracks?.find(({ name }) => name === trackName)?.stages ?? [];
  const skippedStages = stagesToSkip(tags, skipping, stages, speech.exercises);
  skippedLevels.keep(userId, { trackName, skippedStages });
}
