import { AppState } from 'react-native';
import { toBase64 } from '#messages/base64.ts';
import { ExerciseStage } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import { Category } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { onSoundFrame, type SoundFrame, soundRecognition } from '#sdk/native/exercise.ts';

export { ExerciseStage };

/** `power` and `noise` are in dB. `prediction` is how well the sound matches, from 0 to 1. */
export type SoundListener = (power: number, noise: number, prediction?: number) => void;

interface Practice {
  exerciseId: string;
  category: Category | undefined;
}

/**
 * What happens to sound frames: `none` ignores them, `measure` uses them to measure the background noise,
 * and `record` passes them to the listener.
 */
let bridgeMode: 'none' | 'measure' | 'record' = 'none';
let amplitudeSum = 0;
let frameCount = 0;
/** In dB, 15 below the measured background noise. */
let noiseLevel = -60;
/** Only one exercise listens at a time. */
let session: { listener: SoundListener; unsubscribe: () => void } | undefined;

function onFrame({ power, prediction }: SoundFrame): void {
  if (bridgeMode === 'measure') {
    amplitudeSum += 10 ** (power / 20);
    frameCount += 1;
  } else if (bridgeMode === 'record') session?.listener(power, noiseLevel, prediction ?? undefined);
}

function updateNoiseLevel(): void {
  if (frameCount) noiseLevel = 20 * Math.log10(amplitudeSum / frameCount) - 15;
}

function startRecording({ exerciseId, category }: Practice): void {
  soundRecognition.prepare(exerciseId, toBase64(Category.encode(Category.create(category))));
}

/**
 * Turns on the microphone and measures the background noise. The listener receives sound frames only
 * after `switchStage`.
 */
export function startWithMeasure(practice: Practice, listener: SoundListener): void {
  session?.unsubscribe();
  amplitudeSum = 0;
  frameCount = 0;
  bridgeMode = 'measure';
  const frameSubscription = onSoundFrame(onFrame);
  // The microphone is off while the app is in the background.
  let isSuspended = AppState.currentState === 'background';
  const stateSubscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') {
      isSuspended = true;
      soundRecognition.stopRecording();
    }
    if (!isSuspended || state !== 'active') return;
    isSuspended = false;
    startRecording(practice);
    if (bridgeMode === 'record') soundRecognition.switchStage('record');
  });
  session = {
    listener,
    unsubscribe() {
      frameSubscription.remove();
      stateSubscription.remove();
    },
  };
  if (!isSuspended) startRecording(practice);
}

/** `stage` is a step of the exercise, not a stage of the learning path. */
export function switchStage(stage: ExerciseStage): void {
  switch (stage) {
    case ExerciseStage.PROCESS:
      updateNoiseLevel();
      bridgeMode = 'record';
      break;
    case ExerciseStage.AFTER_COMPLETE:
      if (bridgeMode === 'measure') updateNoiseLevel();
      bridgeMode = 'record';
      break;
    case ExerciseStage.VIDEO:
      bridgeMode = 'none';
      break;
    case ExerciseStage.MEASURE:
      bridgeMode = 'measure';
      break;
    default:
      return;
  }
  soundRecognition.switchStage(bridgeMode === 'record' ? 'record' : 'measure');
}

/**
 * Stops passing sound to the listener. Without `removeListener` the microphone stays on, so that
 * `switchStage` can resume.
 */
export function stop(removeListener: boolean): void {
  bridgeMode = 'none';
  if (!removeListener) return;
  session?.unsubscribe();
  session = undefined;
  soundRecognition.stopRecording();
}

/** Called when a page unmounts. Does nothing if the next page is already listening. */
export function stopListener(listener: SoundListener): void {
  if (session?.listener === listener) stop(true);
}
