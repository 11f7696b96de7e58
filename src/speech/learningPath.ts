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

/** Notes on a child: how many levels the test has skipped, and whether the welcome was closed. */
export const SPEECH_ANNOTATION_SKIPPED_LEVELS = 'lp_skip';
export const SPEECH_ANNOTATION_POPUP_SHOW = 'lp_popup_shown';

/** A stage's place along the scroll axis. */
export interface StageFrame {
  start: number;
  end: number;
  size: number;
}

const NO_STAGES: Stage[] = [];
/** Points a millisecond. */
const FAST = 2;

const filled = new WeakMap<TrackStages[], TrackStages[]>();

/** What has nothing to practise would only stand in a child's way. */
function withoutEmpty(tracks: TrackStages[]): TrackStages[] {
  const known = filled.get(tracks);
  if (known) return known;
  const left = tracks
    .map((track) => ({ ...track, stages: track.stages.filter((stage) => stage.exercises.length) }))
    .filter(({ stages }) => stages.length);
  filled.set(tracks, left);
  return left;
}

/** The stages of the child's own track. */
export function lpSelector({ speech: { tracks, user } }: Pick<AppState, 'speech'>): Stage[] {
  const left = tracks ? withoutEmpty(tracks) : [];
  const track = left.find(({ name }) => name === user.stageTrack) ?? left[0];
  return track?.stages ?? NO_STAGES;
}

/** What a child's place on the path hangs on, besides its practice. The service may tell it late. */
export const trackOf = ({ speech: { user } }: Pick<AppState, 'speech'>): string =>
  [user.userId, user.stageTrack, user.annotations?.[SPEECH_ANNOTATION_SKIPPED_LEVELS]].join();

const isPassed = (record: Partial<UserStageProgress> | undefined): boolean =>
  Boolean(record?.completed || record?.skipped);

/** A stage opens after the one before it. What a child has begun no later change closes again. */
export function isUnlocked(
  stages: readonly Stage[],
  index: number,
  records: SpeechUser['stages'],
): boolean {
  const before = stages[index - 1];
  const record = records[stages[index]?.id ?? ''];
  const isBegun = Object.values(record?.items ?? {}).some(
    ({ stars, currentProgress }) => stars > 0 || currentProgress > 0,
  );
  return !before || isPassed(records[before.id]) || isBegun || Boolean(record?.skipped);
}

/** The records once the service has counted these practices too: a full ring is a star. */
export function withPractices(
  stages: readonly Stage[],
  records: SpeechUser['stages'] = {},
  practices: readonly Practice[],
): SpeechUser['stages'] {
  const counted = { ...records };
  for (const { exerciseId, stageId = '' } of practices) {
    const stage = stages.find(({ id }) => id === stageId);
    const item = stage?.exercises.find((other) => other.exerciseId === exerciseId);
    if (!item) continue;
    const record = counted[stageId] ?? UserStageProgress.create();
    const before = record.items[exerciseId] ?? UserStageProgressItem.create({ exerciseId });
    const progress = before.currentProgress + 1;
    const isFull = progress >= item.requiredCompletion;
    const after = isFull
      ? { ...before, currentProgress: 0, stars: before.stars + 1 }
      : { ...before, currentProgress: progress };
    counted[stageId] = { ...record, items: { ...record.items, [exerciseId]: after } };
  }
  return counted;
}

/**
 * The child's records of its stages. The service completes a stage only when something is practised
 * there; one whose last open exercise was retired is complete without that.
 */
export function stageRecords(
  stages: readonly Stage[],
  records: SpeechUser['stages'] = {},
): SpeechUser['stages'] {
  const known = { ...records };
  for (const [index, { id, exercises }] of stages.entries()) {
    const record = records[id];
    const isDone = exercises.every(({ exerciseId }) => {
      const item = record?.items[exerciseId];
      return item && (item.stars > 0 || item.skipped);
    });
    // All of a stage may be skipped long before the child gets there.
    if (record && isDone && isUnlocked(stages, index, known))
      known[id] = { ...record, completed: true };
  }
  return known;
}

/** Where the child is: the first stage that is neither done nor skipped, or the path's beginning. */
export function lpCurrentStage(): {
  stage?: Stage;
  index: number;
  progress?: Partial<UserStageProgress>;
} {
  const state = store.getState();
  const stages = lpSelector(state);
  const records = stageRecords(stages, state.speech.user.stages);
  const index = stages.findIndex(({ id }) => !isPassed(records[id]));
  const stage = stages[index];
  if (stage) return { stage, index, progress: records[stage.id] };
  return { stage: stages[0], index: 0, progress: { items: {} } };
}

/** The stages to draw: half a view before the position to a view after it, and ahead when fast. */
export function visibleArea(
  position: number,
  viewSize: number,
  frames: readonly StageFrame[],
  velocity: number,
): { from: number; to: number } {
  const first = position - 0.5 * viewSize;
  const last = position + 1.5 * viewSize;
  const isSeen = ({ start, end }: StageFrame) => start < last && end > first;
  let from = Math.max(frames.findIndex(isSeen), 0);
  let to = frames.findLastIndex(isSeen);
  if (to <= from) to = from + 1;
  if (velocity > FAST) to += 1;
  else if (velocity < -FAST) from -= 1;
  return { from, to };
}

/** Keeps the welcome to the learning path from coming again, on any device. */
export function closePopUp(): Promise<SpeechUser> {
  const { userId, parentId } = store.getState().speech.user;
  return updateUser([`annotations.${SPEECH_ANNOTATION_POPUP_SHOW}`], {
    userId,
    parentId,
    annotations: { [SPEECH_ANNOTATION_POPUP_SHOW]: 'true' },
  });
}
