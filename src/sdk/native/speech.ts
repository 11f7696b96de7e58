import { DeviceEventEmitter, NativeEventEmitter, NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

/** The phone's own exercise screen. It takes messages `StartNativeExercise` as base64 text. */
export interface SpeechNativeModule {
  start(message: string): void;
  next(message: string): void;
  /** iOS only: the file comes to the address's place in the media cache. */
  download(url: string): void;
}

export const SpeechNative: SpeechNativeModule = NativeModules.SpeechNative;

export interface ExerciseEvents {
  CompleteAndSendNextExercise: { exerciseId: string; isTutorial: boolean; stageId: string };
  PracticePhotoTaken: unknown;
  ClosingPractice: unknown;
}

export function onExerciseEvent<Name extends keyof ExerciseEvents>(
  name: Name,
  listener: (event: ExerciseEvents[Name]) => void,
): { remove(): void } {
  if (!IS_IOS) return DeviceEventEmitter.addListener(`Speech${name}`, listener as never);
  return new NativeEventEmitter(NativeModules.SpeechNative).addListener(name, listener as never);
}
