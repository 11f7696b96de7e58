import { AppState } from 'react-native';
import { toBase64 } from '#messages/base64.ts';
import { ExerciseStage } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import { Category } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { onSoundFrame, type SoundFrame, soundRecognition } from '#sdk/native/exercise.ts';

export { ExerciseStage };

/** Power and noise are in dB; a frame may have no score. */
export type SoundListener = (power: number, noise: number, prediction?: number) => void;

interface Practice {
  exerciseId: string;
  category: Category | undefined;
}

/** What the bridge does with a frame: drop it, learn the room's noise from it, or hand it on. */
let bridgeMode: 'none' | 'measure' | 'record' = 'none';
let levelSum = 0;
let frameCount = 0;
let noiseLevel = -60;
/** One exercise listens at a time. */
let current: { listener: SoundListener; end: () => void } | undefined;

function hear({ power, prediction }: SoundFrame): void {
  if (bridgeMode === 'measure') {
    levelSum += 10 ** (power / 20);
    frameCount += 1;
  } else if (bridgeMode === 'record') current?.listener(power, noiseLevel, prediction ?? undefined);
}

function estimateNoise(): void {
  if (frameCount) noiseLevel = 20 * Math.log10(levelSum / frameCount) - 15;
}

function record({ exerciseId, category }: Practice): void {
  soundRecognition.prepare(exerciseId, toBase64(Category.encode(Category.create(category))));
}

/** The microphone is on from now on; the room's noise is measured first. */
export function startWithMeasure(practice: Practice, listener: SoundListener): void {
  current?.end();
  levelSum = 0;
  frameCount = 0;
  bridgeMode = 'measure';
  const frames = onSoundFrame(hear);
  // Nobody is heard while the app is not seen.
  let isAway = AppState.currentState === 'background';
  const states = AppState.addEventListener('change', (state) => {
    if (state === 'background') {
      isAway = true;
      soundRecognition.stopRecording();
    }
    if (!isAway || state !== 'active') return;
    isAway = false;
    record(practice);
    if (bridgeMode === 'record') soundRecognition.switchStage('record');
  });
  current = {
    listener,
    end() {
      frames.remove();
      states.remove();
    },
  };
  if (!isAway) record(practice);
}

export function switchStage(stage: ExerciseStage): void {
  switch (stage) {
    case ExerciseStage.PROCESS:
      estimateNoise();
      bridgeMode = 'record';
      break;
    case ExerciseStage.AFTER_COMPLETE:
      if (bridgeMode === 'measure') estimateNoise();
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

/** Without `removeListener` the microphone stays on, and a later stage goes on listening. */
export function stop(removeListener: boolean): void {
  bridgeMode = 'none';
  if (!removeListener) return;
  current?.end();
  current = undefined;
  soundRecognition.stopRecording();
}

/** For a page that goes: another one may be listening already. */
export function stopListener(listener: SoundListener): void {
  if (current?.listener === listener) stop(true);
}
