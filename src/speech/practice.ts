import { setCurriculumCreated } from '#app/actions.ts';
import { TUTORIAL_SHOWN_KEY } from '#app/constants/storageKeys.ts';
import { store } from '#app/store/index.ts';
import { lendToChild } from '#common/withChild.ts';
import { toBase64 } from '#messages/base64.ts';
import {
  type Frame,
  StartNativeExercise,
} from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import type { Init } from '#messages/message.ts';
import { createLogger } from '#sdk/logger.ts';
import { type ExerciseEvents, onExerciseEvent, SpeechNative } from '#sdk/native/speech.ts';
import { setItem } from '#sdk/storage/index.ts';
import { completeExercise, getSpeechImages } from './actions.ts';
import { lpSelector, stageRecords } from './learningPath.ts';
import {
  getNextCategoryExercise,
  getNextStageExercise,
  type NextExercise,
} from './nextExercise.ts';
import { PROGRESS_DELAY } from './outbox.ts';
import { loadProgress } from './progress.ts';
import type { PreparedExercise } from './slice.ts';
import { resumeSong, silenceSong } from './song.ts';

const logger = createLogger('speech.practice');
/** The screen still writes the photo when it tells of it. */
const PHOTO_DELAY = 1000;
const DOUBLE_TAP = 1000;

export type Speed = 'normal' | 'slow';

const encode = (message: Init<StartNativeExercise>): string =>
  toBase64(StartNativeExercise.encode(message));

const common = (exercise: PreparedExercise, stageId?: string): Init<StartNativeExercise> => ({
  exercise,
  category: exercise.category,
  isStickerDbPlaintext: true,
  isLp: Boolean(stageId),
  lpStageId: stageId,
});

/** What the phone's screen shows. The editors may retire it meanwhile. */
let shown: PreparedExercise | undefined;

export function start(
  exercise: PreparedExercise,
  stickerDbPath: string,
  stageId?: string,
  isTutorial = false,
  startFrame?: Frame,
  videoRate = 1,
  speechUserId = '',
): void {
  shown = exercise;
  SpeechNative.start(
    encode({
      ...common(exercise, stageId),
      stickerDbPath,
      isTutorial,
      startFrame,
      videoRate,
      speechUserId,
    }),
  );
}

/** The screen keeps what `start` has told it of the user and the stickers. */
export function sendNext(exercise: PreparedExercise, stageId?: string): void {
  shown = exercise;
  SpeechNative.next(encode(common(exercise, stageId)));
}

let openedAt = 0;
/** Stands for the phone's own exercise screen, which is there once. */
const phoneScreen = {};
let takeBack = () => {};

/** Shows the exercise on the phone's own screen, opening from the frame of the pressed card. */
export function openExercise(
  exercise: PreparedExercise,
  stageId?: string,
  isTutorial = false,
  startFrame?: Frame,
  speed: Speed = 'normal',
): void {
  // Two quick taps would open two screens.
  if (Math.abs(Date.now() - openedAt) < DOUBLE_TAP) return;
  openedAt = Date.now();
  const { stickerDbPath, user } = store.getState().speech;
  silenceSong(phoneScreen);
  takeBack();
  takeBack = lendToChild();
  const rate = speed === 'normal' ? 1 : 0.5;
  start(exercise, stickerDbPath, stageId, isTutorial, startFrame, rate, user.userId);
}

export function getNextExercise(
  exercise: PreparedExercise,
  stageId?: string,
  isCounted = true,
): NextExercise {
  const state = store.getState();
  const { exercises, user } = state.speech;
  const stages = lpSelector(state);
  const next = stageId
    ? getNextStageExercise(exercise, stageId, stages, exercises, {
        stages: stageRecords(stages, user.stages),
      })
    : undefined;
  // The stage may have left the path since the exercise was started. And a stage's only exercise
  // would come again for ever while the service, which gives the stars, doesn't count it.
  const isStuck = !isCounted && next?.exercise?.id === exercise.id;
  if (next?.exercise && !isStuck) return next;
  return {
    exercise:
      getNextCategoryExercise(exercise, exercises) ??
      // The category may have lost those that it began with, or all.
      getNextCategoryExercise({ ...exercise, index: -1 }, exercises) ??
      exercises[0],
  };
}

function onFinished(event: ExerciseEvents['CompleteAndSendNextExercise']): void {
  const { exerciseId, isTutorial, stageId } = event;
  logger.info(`onCompleteSendNextExercise: ${exerciseId} tutorial=${isTutorial} stage=${stageId}`);
  const held = [...store.getState().speech.exercises, ...(shown ? [shown] : [])];
  const exercise = held.find(({ id }) => id === exerciseId);
  if (!exercise) {
    logger.error(`exercise ${exerciseId} not found`);
    return;
  }
  if (isTutorial) {
    setItem(TUTORIAL_SHOWN_KEY, 'completed');
    store.dispatch({ type: 'ConfigTutorialShown', tutorialShown: 'completed' });
    store.dispatch(setCurriculumCreated(true));
  }
  store.dispatch(
    completeExercise(exercise, stageId, (isCounted) => {
      const next = getNextExercise(exercise, stageId, isCounted);
      if (next.exercise) sendNext(next.exercise, next.stageId);
    }),
  );
  setTimeout(() => store.dispatch(loadProgress(true)), PROGRESS_DELAY);
}

/** Once for the process, before the first exercise. */
export function listenNextExerciseEvent(): void {
  onExerciseEvent('CompleteAndSendNextExercise', onFinished);
  onExerciseEvent('PracticePhotoTaken', () =>
    setTimeout(() => store.dispatch(getSpeechImages()), PHOTO_DELAY),
  );
  onExerciseEvent('ClosingPractice', () => {
    resumeSong(phoneScreen);
    takeBack();
  });
}
