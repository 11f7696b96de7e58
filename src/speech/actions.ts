import type { AppThunk } from '#app/store/index.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { PreparedExercise } from './slice.ts';

/** Loads categories, exercises and tracks. */
export const getSpeechList = (): AppThunk<Promise<void>> => async () => {};

export const switchSpeechUser =
  (_user: SpeechUser): AppThunk =>
  () => {};

export const completeExercise =
  (
    _exercise: PreparedExercise,
    _stageId?: string,
    _done?: (succeeded: boolean) => void,
  ): AppThunk<Promise<void>> =>
  async () => {};

/** Lists the practice photos. */
export const getSpeechImages = (): AppThunk => () => {};

export const removeSpeechExerciseImage =
  (_path: string): AppThunk =>
  () => {};
