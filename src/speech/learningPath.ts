import { type AppState, store } from '#app/store/index.ts';
import {
  type SpeechUser,
  type Stage,
  type TrackStages,
  UserStageProgress,
  UserStageProgressItem,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { Practice } from './unsent.ts';
import { updateUser } from './users.ts';

/** Annotation of a child: the number of stages that it skips after its developmental test. */
export const SPEECH_ANNOTATION_SKIPPED_LEVELS = 'lp_skip';
/** Annotation of a child: "true" after the welcome to the learning path was closed. */
export const SPEECH_ANNOTATION_POPUP_SHOW = 'lp_popup_shown';

/** Returns the name of the learning path that the app assigns to children. */
export const getDefaultTrack = (): string =>
  store.getState().config.data['lp-track'] || 'Default_2';

/** Where a stage lies on the scrolled path, in points: `start` and `end` are scroll offsets. */
export interface StageFrame {
  start: number;
  end: number;
  size: number;
}

const NO_STAGES: Stage[] = [];
/** Above this velocity, in points per ms, one more stage is drawn in the direction of scrolling. */
const FAST_SCROLL_VELOCITY = 2;

const cachedTracks = new WeakMap<TrackStages[], TrackStages[]>();

/** Stages without exercises would only block the child's path. */
function removeEmptyStages(tracks: TrackStages[]): TrackStages[] {
  const cachedResult = cachedTracks.get(tracks);
  if (cachedResult) return cachedResult;
  const remainingTracks = tracks
    .map((track) => ({ ...track, stages: track.stages.filter((stage) => stage.exercises.length) }))
    .filter(({ stages }) => stages.length);
  cachedTracks.set(tracks, remainingTracks);
  return remainingTracks;
}

/** Returns the stages of the active child's track, or of the first track if that one is missing. */
export function lpSelector({ speech: { tracks, user } }: Pick<AppState, 'speech'>): Stage[] {
  const nonEmptyTracks = tracks ? removeEmptyStages(tracks) : [];
  const track = nonEmptyTracks.find(({ name }) => name === user.stageTrack) ?? nonEmptyTracks[0];
  return track?.stages ?? NO_STAGES;
}

/** When this key changes, the child may be at another stage of the path. */
export const pathKeyOf = ({ speech: { user } }: Pick<AppState, 'speech'>): string =>
  [user.userId, user.stageTrack, user.annotations?.[SPEECH_ANNOTATION_SKIPPED_LEVELS]].join();

const isPassed = (stageProgress: Partial<UserStageProgress> | undefined): boolean =>
  Boolean(stageProgress?.completed || stageProgress?.skipped);

/**
 * The first stage is always unlocked. Any other one is unlocked if it is begun or skipped, or if the previous
 * one is completed or skipped. So a begun stage stays unlocked when the path changes.
 */
export function isUnlocked(
  stages: readonly Stage[],
  index: number,
  progressByStage: SpeechUser['stages'],
): boolean {
  const previousStage = stages[index - 1];
  const stageProgress = progressByStage[stages[index]?.id ?? ''];
  const isBegun = Object.values(stageProgress?.items ?? {}).some(
    ({ stars, currentProgress }) => stars > 0 || currentProgress > 0,
  );
  return (
    !previousStage ||
    isPassed(progressByStage[previousStage.id]) ||
    isBegun ||
    Boolean(stageProgress?.skipped)
  );
}

/** Does not mark any stage as completed. */
export function addPractices(
  stages: readonly Stage[],
  progressByStage: SpeechUser['stages'] = {},
  practices: readonly Practice[],
): SpeechUser['stages'] {
  const updatedProgress = { ...progressByStage };
  for (const { exerciseId, stageId = '' } of practices) {
    const stage = stages.find(({ id }) => id === stageId);
    const item = stage?.exercises.find((other) => other.exerciseId === exerciseId);
    if (!item) continue;
    const stageProgress = updatedProgress[stageId] ?? UserStageProgress.create();
    const previousItem =
      stageProgress.items[exerciseId] ?? UserStageProgressItem.create({ exerciseId });
    const progress = previousItem.currentProgress + 1;
    const isStarEarned = progress >= item.requiredCompletion;
    const updatedItem = isStarEarned
      ? { ...previousItem, currentProgress: 0, stars: previousItem.stars + 1 }
      : { ...previousItem, currentProgress: progress };
    updatedProgress[stageId] = {
      ...stageProgress,
      items: { ...stageProgress.items, [exerciseId]: updatedItem },
    };
  }
  return updatedProgress;
}

/**
 * Marks an unlocked stage as completed if each of its exercises has a star or is skipped. The service does so
 * only after a practice in the stage. If its last unfinished exercise was retired, the next stage would stay
 * locked until then.
 */
export function markCompletedStages(
  stages: readonly Stage[],
  progressByStage: SpeechUser['stages'] = {},
): SpeechUser['stages'] {
  const updatedProgress = { ...progressByStage };
  for (const [index, { id, exercises }] of stages.entries()) {
    const stageProgress = progressByStage[id];
    const isDone = exercises.every(({ exerciseId }) => {
      const item = stageProgress?.items[exerciseId];
      return item && (item.stars > 0 || item.skipped);
    });
    // A stage that the child hasn't reached is not completed, even if the developmental test skipped all its
    // exercises.
    if (stageProgress && isDone && isUnlocked(stages, index, updatedProgress))
      updatedProgress[id] = { ...stageProgress, completed: true };
  }
  return updatedProgress;
}

/** Returns the first stage that is neither completed nor skipped, or else the first stage. */
export function lpCurrentStage(): {
  stage?: Stage;
  index: number;
  progress?: Partial<UserStageProgress>;
} {
  const state = store.getState();
  const stages = lpSelector(state);
  const progressByStage = markCompletedStages(stages, state.speech.user.stages);
  const index = stages.findIndex(({ id }) => !isPassed(progressByStage[id]));
  const stage = stages[index];
  if (stage) return { stage, index, progress: progressByStage[stage.id] };
  return { stage: stages[0], index: 0, progress: { items: {} } };
}

/**
 * Returns the first and last index of the stages on the screen or within half a screen of it, but at least
 * two stages. During fast scrolling, one more stage ahead is drawn.
 */
export function visibleArea(
  scrollOffset: number,
  viewSize: number,
  frames: readonly StageFrame[],
  velocity: number,
): { from: number; to: number } {
  const areaStart = scrollOffset - 0.5 * viewSize;
  const areaEnd = scrollOffset + 1.5 * viewSize;
  const isInArea = ({ start, end }: StageFrame) => start < areaEnd && end > areaStart;
  let from = Math.max(frames.findIndex(isInArea), 0);
  let to = frames.findLastIndex(isInArea);
  if (to <= from) to = from + 1;
  if (velocity > FAST_SCROLL_VELOCITY) to += 1;
  else if (velocity < -FAST_SCROLL_VELOCITY) from -= 1;
  return { from, to };
}

/** Saves that the welcome to the learning path was closed, so that no device shows it again. */
export function closePopUp(): Promise<SpeechUser> {
  const { userId, parentId } = store.getState().speech.user;
  return updateUser([`annotations.${SPEECH_ANNOTATION_POPUP_SHOW}`], {
    userId,
    parentId,
    annotations: { [SPEECH_ANNOTATION_POPUP_SHOW]: 'true' },
  });
}
