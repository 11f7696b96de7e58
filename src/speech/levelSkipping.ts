import { store } from '#app/store/index.ts';
import { StageSkipInfo, type TrackStages } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { getDefaultTrack } from './learningPath.ts';
import type { PreparedExercise } from './slice.ts';
import { stageSkips } from './unsentChoices.ts';

const logger = createLogger('speech.levels');
const SILENT_TAG = 'silent';

interface Skipping {
  /**
   * The `index` of the stage where the child should begin; -1 if the test's tags don't determine it. Both 0
   * and -1 skip nothing.
   */
  level: number;
  /** Whether exercises that move the mouth without a sound are skipped, also in later stages. */
  isSilentSkipped: boolean;
}

const skipNothing = (level: number): Skipping => ({ level, isSilentSkipped: false });
const skipStagesBefore = (level: number): Skipping => ({ level, isSilentSkipped: true });

const sharesTag = (tags: readonly string[], otherTags: readonly string[]): boolean =>
  tags.some((tag) => otherTags.includes(tag));

/** Tags of children who say at least ten words. */
const MANY_WORDS_TAGS = ['hmw.10', 'hmw.20', 'hmw.50'];

/** If a child has several age tags, the first one counts. */
const SKIPPING_BY_AGE: [ages: string[], skipping: (tags: readonly string[]) => Skipping][] = [
  [['age.3', 'age.6', 'age.12'], () => skipNothing(0)],
  [['age.24', 'age.36'], () => skipStagesBefore(3)],
  [['age.60'], () => skipStagesBefore(6)],
  [['age.72', 'age.84', 'age.85'], () => skipStagesBefore(9)],
  [
    ['age.48'],
    (tags) => (sharesTag(tags, MANY_WORDS_TAGS) ? skipStagesBefore(5) : skipNothing(-1)),
  ],
];

/** Tags that override the age. If several rows match, the last one counts. */
const OVERRIDES: [tags: string[], skipping: Skipping][] = [
  [['hmw.1', 'hmw.5'], skipStagesBefore(3)],
  [['delay.speech', 'delay.dev'], skipStagesBefore(3)],
  [['hmw.no.0', 'hmw.no.1'], skipNothing(0)],
  [['sl.nonVerbalButYN', 'sl.nonVerbal'], skipNothing(0)],
];

export function getSkipping(testTags: readonly string[]): Skipping {
  const findAgeGroup = (tag: string) => SKIPPING_BY_AGE.find(([ages]) => ages.includes(tag));
  const [, skippingByAge] = testTags.map(findAgeGroup).find(Boolean) ?? [];
  return OVERRIDES.reduce(
    (chosen, [overrideTags, skipping]) => (sharesTag(testTags, overrideTags) ? skipping : chosen),
    skippingByAge?.(testTags) ?? skipNothing(-1),
  );
}

/**
 * Exercises without an `lp` annotation are left out: they are only skipped together with their whole stage.
 */
function tagsByExercise(exercises: readonly PreparedExercise[]): Map<string, string[]> {
  const tagsById = new Map<string, string[]>();
  for (const { id, annotations } of exercises) {
    const trimmed = annotations.lp?.split(',').map((tag) => tag.trim());
    if (annotations.lp) tagsById.set(id, trimmed?.filter(Boolean) ?? []);
  }
  return tagsById;
}

/** Returns what to skip, by stage id. */
export function getSkippedStages(
  testTags: readonly string[],
  { level, isSilentSkipped }: Skipping,
  stages: TrackStages['stages'],
  exercises: readonly PreparedExercise[],
): Record<string, StageSkipInfo> {
  const exerciseTags = tagsByExercise(exercises);
  const skippedStages: Record<string, StageSkipInfo> = {};
  for (const { id, index, exercises: stageItems } of stages) {
    if (index >= level) continue;
    const taggedItems =
      index > 0 ? stageItems.filter(({ exerciseId }) => exerciseTags.has(exerciseId)) : [];
    const unneededItems = taggedItems.filter(
      ({ exerciseId }) => !sharesTag(exerciseTags.get(exerciseId) ?? [], testTags),
    );
    skippedStages[id] = StageSkipInfo.create({
      skipStage: unneededItems.length === taggedItems.length,
      skippedItems: unneededItems.map(({ exerciseId }) => exerciseId),
    });
  }
  if (!isSilentSkipped) return skippedStages;
  for (const { id, index, exercises: stageItems } of stages) {
    if (index <= 0) continue;
    for (const { exerciseId } of stageItems) {
      if (!exerciseTags.get(exerciseId)?.includes(SILENT_TAG)) continue;
      skippedStages[id] ??= StageSkipInfo.create();
      skippedStages[id].skippedItems.push(exerciseId);
    }
  }
  return skippedStages;
}

/**
 * Skips the stages and exercises that the active child does not need, by the tags of its developmental test.
 */
export function prepareUserLP(tagWeights: Readonly<Record<string, number>>): void {
  const testTags = Object.keys(tagWeights);
  const skipping = testTags.length ? getSkipping(testTags) : skipNothing(0);
  const { speech } = store.getState();
  const { userId } = speech.user;
  logEvent('speech:lp:skip', { skiptolevel: skipping.level });
  if (!userId) return;
  if (skipping.level <= 0) {
    if (testTags.length) logger.info("don't skip any level");
    // Stages that an earlier test has skipped may still be unsent.
    stageSkips.discard(userId);
    return;
  }
  const trackName = getDefaultTrack();
  const stages = speech.tracks?.find(({ name }) => name === trackName)?.stages ?? [];
  const skippedStages = getSkippedStages(testTags, skipping, stages, speech.exercises);
  stageSkips.save(userId, { trackName, skippedStages });
}
