import { setCurriculumCreated } from '#app/actions.ts';
import { TUTORIAL_SHOWN_KEY } from '#app/constants/storageKeys.ts';
import { store } from '#app/store/index.ts';
import { markWithChild } from '#common/withChild.ts';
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
import { lpSelector, stageRecords, withPractices } from './learningPath.ts';
import {
  getNextCategoryExercise,
  getNextStageExercise,
  type NextExercise,
} from './nextExercise.ts';
import { PROGRESS_DELAY, practicesToAdd } from './outbox.ts';
import { getPreparedExercises } from './prepared.ts';
import { loadProgress } from './progress.ts';
import type { PreparedExercise, SpeechState } from './slice.ts';
import { resumeSong, silenceSong } from './song.ts';
import { cachedData } from './speechData.ts';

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
/** Who practises there. Another device may remove the child meanwhile, or end the session. */
let childId = '';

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
  childId = speechUserId;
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
  takeBack = markWithChild();
  const rate = speed === 'normal' ? 1 : 0.5;
  start(exercise, stickerDbPath, stageId, isTutorial, startFrame, rate, user.userId);
}

/** What there is to practise, also when the session has ended elsewhere meanwhile. */
function known(): SpeechState {
  const { speech } = store.getState();
  if (speech.exercises.length) return speech;
  const { speechUser: user = {}, speechUserList: userList, ...content } = cachedData().result;
  const exercises = getPreparedExercises(content.exercises, content.categories, user);
  return { ...speech, user, userList, exercises, tracks: content.tracks };
}

/**
 * By what the device knows. Where the phone's own screen is an activity of its own, Android lets timers
 * rest below it: no wait for an answer would ever end.
 */
export function getNextExercise(
  exercise: PreparedExercise,
  stageId?: string,
  speech = known(),
): NextExercise {
  const { exercises, user } = speech;
  const stages = lpSelector({ speech });
  const records = withPractices(stages, user.stages, practicesToAdd(user.userId ?? ''));
  const next = stageId
    ? getNextStageExercise(exercise, stageId, stages, exercises, {
        stages: stageRecords(stages, records),
      })
    : undefined;
  // The stage may have left the path since the exercise was started.
  if (next?.exercise) return next;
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
  const speech = known();
  const held = [...speech.exercises, ...(shown ? [shown] : [])];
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
  store.dispatch(completeExercise(exercise, stageId, childId));
  const users = [speech.user, ...speech.userList];
  const user = users.find(({ userId }) => userId === childId) ?? { userId: childId };
  const next = getNextExercise(exercise, stageId, { ...speech, user });
  if (next.exercise) sendNext(next.exercise, next.stageId);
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
