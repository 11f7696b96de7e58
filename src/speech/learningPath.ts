import { type AppState, store } from '#app/store/index.ts';
import type {
  SpeechUser,
  Stage,
  UserStageProgress,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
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

/** The stages of the child's own track. */
export function lpSelector({ speech: { tracks = [], user } }: Pick<AppState, 'speech'>): Stage[] {
  const track = tracks.find(({ name }) => name === user.stageTrack) ?? tracks[0];
  return track?.stages ?? NO_STAGES;
}

/** What a child's place on the path hangs on, besides its practice. The service may tell it late. */
export const trackOf = ({ speech: { user } }: Pick<AppState, 'speech'>): string =>
  [user.userId, user.stageTrack, user.annotations?.[SPEECH_ANNOTATION_SKIPPED_LEVELS]].join();

export const isPassed = (record: Partial<UserStageProgress> | undefined): boolean =>
  Boolean(record?.completed || record?.skipped);

/**
 * The child's records of its stages. The service completes a stage only when something is practised
 * there; one whose last open exercise was retired is complete without that.
 */
export function stageRecords(
  stages: readonly Stage[],
  records: SpeechUser['stages'] = {},
): SpeechUser['stages'] {
  const known = { ...records };
  // All of a stage may be skipped long before the child gets there.
  let isUnlocked = true;
  for (const { id, exercises } of stages) {
    const record = records[id];
    const isDone = exercises.every(({ exerciseId }) => {
      const item = record?.items[exerciseId];
      return item && (item.stars > 0 || item.skipped);
    });
    if (record && isUnlocked && isDone) known[id] = { ...record, completed: true };
    isUnlocked = isPassed(known[id]);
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
