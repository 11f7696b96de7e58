import { setCurriculumCreated } from '#app/actions.ts';
import { TUTORIAL_SHOWN_KEY } from '#app/constants/storageKeys.ts';
import { store } from '#app/store/index.ts';
import { markExerciseOpen } from '#common/withChild.ts';
import { toBase64 } from '#messages/base64.ts';
import {
  type Frame,
  StartNativeExercise,
} from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import type { Init } from '#messages/message.ts';
import { createLogger } from '#sdk/logger.ts';
import { type ExerciseEvents, onExerciseEvent, SpeechNative } from '#sdk/native/speech.ts';
import { setItem } from '#sdk/storage/index.ts';
import { completeExercise } from './actions.ts';
import { addPractices, lpSelector, markCompletedStages } from './learningPath.ts';
import {
  getNextCategoryExercise,
  getNextStageExercise,
  type NextExercise,
} from './nextExercise.ts';
import { PROGRESS_DELAY_MS, uncountedPractices } from './outbox.ts';
import { getSpeechImages } from './photos.ts';
import { getPreparedExercises } from './prepared.ts';
import { loadProgress } from './progress.ts';
import type { PreparedExercise, SpeechState } from './slice.ts';
import { resumeSong, silenceSong } from './song.ts';
import { cachedData } from './speechData.ts';

const logger = createLogger('speech.practice');
/** `PracticePhotoTaken` is emitted before the photo file is fully written. */
const PHOTO_DELAY_MS = 1000;
const DOUBLE_TAP_MS = 1000;

export type Speed = 'normal' | 'slow';

const encodeExercise = (message: Init<StartNativeExercise>): string =>
  toBase64(StartNativeExercise.encode(message));

const commonFields = (exercise: PreparedExercise, stageId?: string): Init<StartNativeExercise> => ({
  exercise,
  category: exercise.category,
  isStickerDbPlaintext: true,
  isLp: Boolean(stageId),
  lpStageId: stageId,
});

/**
 * The exercise on the native exercise screen. If it is retired while it is open, the store no longer has it.
 */
let openedExercise: PreparedExercise | undefined;
/**
 * Id of the child at the native exercise screen. The store may have another active child by now, or none:
 * another device can remove the child or end the session.
 */
let practisingChildId = '';

export function start(
  exercise: PreparedExercise,
  stickerDbPath: string,
  stageId?: string,
  isTutorial = false,
  startFrame?: Frame,
  videoRate = 1,
  speechUserId = '',
): void {
  openedExercise = exercise;
  practisingChildId = speechUserId;
  SpeechNative.start(
    encodeExercise({
      ...commonFields(exercise, stageId),
      stickerDbPath,
      isTutorial,
      startFrame,
      videoRate,
      speechUserId,
    }),
  );
}

/** The native screen keeps the child and the stickers that `start` has sent. */
export function sendNext(exercise: PreparedExercise, stageId?: string): void {
  openedExercise = exercise;
  SpeechNative.next(encodeExercise(commonFields(exercise, stageId)));
}

let lastOpenedAt = 0;
/** Identifies the native exercise screen for `silenceSong`. */
const nativeScreen = {};
let markExerciseClosed = () => {};

/** On iOS the native exercise screen grows out of `startFrame`, the frame of the pressed card. */
export function openExercise(
  exercise: PreparedExercise,
  stageId?: string,
  isTutorial = false,
  startFrame?: Frame,
  speed: Speed = 'normal',
): void {
  // Two quick taps would open two screens.
  if (Math.abs(Date.now() - lastOpenedAt) < DOUBLE_TAP_MS) return;
  lastOpenedAt = Date.now();
  const { stickerDbPath, user } = store.getState().speech;
  silenceSong(nativeScreen);
  markExerciseClosed();
  markExerciseClosed = markExerciseOpen();
  const videoRate = speed === 'normal' ? 1 : 0.5;
  start(exercise, stickerDbPath, stageId, isTutorial, startFrame, videoRate, user.userId);
}

/** Reads the cache if the session ended during an exercise, which empties the store. */
function getSpeechState(): SpeechState {
  const { speech } = store.getState();
  if (speech.exercises.length) return speech;
  const { speechUser: user = {}, speechUserList: userList, ...content } = cachedData().result;
  const exercises = getPreparedExercises(content.exercises, content.categories, user);
  return { ...speech, user, userList, exercises, tracks: content.tracks };
}

/**
 * Chooses the next exercise without a request. If the native exercise screen is a separate Android activity,
 * the app's timers are paused while it is open, and a request could never time out.
 */
export function getNextExercise(
  exercise: PreparedExercise,
  stageId?: string,
  speech = getSpeechState(),
): NextExercise {
  const { exercises, user } = speech;
  const stages = lpSelector({ speech });
  const progressByStage = addPractices(stages, user.stages, uncountedPractices(user.userId ?? ''));
  const next = stageId
    ? getNextStageExercise(exercise, stageId, stages, exercises, {
        stages: markCompletedStages(stages, progressByStage),
      })
    : undefined;
  if (next?.exercise) return next;
  // The exercise was opened from the catalogue, or its stage was removed from the learning path meanwhile.
  return {
    exercise:
      getNextCategoryExercise(exercise, exercises) ??
      // The first exercises of the category may have been retired, or all of them.
      getNextCategoryExercise({ ...exercise, index: -1 }, exercises) ??
      exercises[0],
  };
}

function onExerciseFinished(event: ExerciseEvents['CompleteAndSendNextExercise']): void {
  const { exerciseId, isTutorial, stageId } = event;
  logger.info(`onCompleteSendNextExercise: ${exerciseId} tutorial=${isTutorial} stage=${stageId}`);
  const speech = getSpeechState();
  const candidates = [...speech.exercises, ...(openedExercise ? [openedExercise] : [])];
  const exercise = candidates.find(({ id }) => id === exerciseId);
  if (!exercise) {
    logger.error(`exercise ${exerciseId} not found`);
    return;
  }
  if (isTutorial) {
    setItem(TUTORIAL_SHOWN_KEY, 'completed');
    store.dispatch({ type: 'ConfigTutorialShown', tutorialShown: 'completed' });
    store.dispatch(setCurriculumCreated(true));
  }
  store.dispatch(completeExercise(exercise, stageId, practisingChildId));
  const users = [speech.user, ...speech.userList];
  const user = users.find(({ userId }) => userId === practisingChildId) ?? {
    userId: practisingChildId,
  };
  const next = getNextExercise(exercise, stageId, { ...speech, user });
  if (next.exercise) sendNext(next.exercise, next.stageId);
  setTimeout(() => store.dispatch(loadProgress(true)), PROGRESS_DELAY_MS);
}

/** Call this once per process, before the first exercise. */
export function listenNextExerciseEvent(): void {
  onExerciseEvent('CompleteAndSendNextExercise', onExerciseFinished);
  onExerciseEvent('PracticePhotoTaken', () =>
    setTimeout(() => store.dispatch(getSpeechImages()), PHOTO_DELAY_MS),
  );
  onExerciseEvent('ClosingPractice', () => {
    resumeSong(nativeScreen);
    markExerciseClosed();
  });
}
