import { DeviceEventEmitter, NativeEventEmitter, NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

/** The native exercise screen. A message is an encoded `StartNativeExercise` in base64. */
interface SpeechNativeModule {
  start(message: string): void;
  next(message: string): void;
  /** iOS only. Downloads a file into the media cache. */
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
