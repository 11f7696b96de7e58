import {
  DeviceEventEmitter,
  findNodeHandle,
  NativeModules,
  requireNativeComponent,
  type ViewProps,
} from 'react-native';
import { IS_ANDROID } from './platform.ts';

/** One measurement of the microphone's sound. */
export interface SoundFrame {
  /** Loudness in dB; 0 is the loudest. */
  power: number;
  /** How well the sound matches the exercise's category, from 0 to 1. */
  prediction?: number | null;
}

interface SoundRecognitionModule {
  /** Starts recording. `category` is an encoded `Category` in base64. */
  prepare(exerciseId: string, category: string): void;
  switchStage(stage: 'measure' | 'record'): void;
  stopRecording(): void;
}

export const soundRecognition: SoundRecognitionModule = NativeModules.KavuniSoundMLModule;

export const onSoundFrame = (listener: (frame: SoundFrame) => void): { remove(): void } =>
  DeviceEventEmitter.addListener('DodudaVuvodaOnSoundRecord', listener as never);

export interface StickerCameraProps extends ViewProps {
  config: {
    /** Path of the sticker database. */
    path: string;
    dataType: 'plaintext';
    stickerIds: string[];
    color?: unknown;
  };
  enableFilter?: boolean;
}

/** Shows the front camera's picture, with a sticker on the face. */
export const NativeStickerCamera = requireNativeComponent<StickerCameraProps>('ZeviruZoZeruvov');

interface CameraModule {
  /**
   * Puts the child's id into the file's name: `userId`, or on iOS the active child's id from the database.
   */
  takePicture(view: number | null, userId?: string): Promise<unknown>;
}

const camera: CameraModule = NativeModules.KavuniCameraModule;

/** Saves the picture that a sticker camera shows, in the folder for practice photos. */
export function takePicture(view: object | null, userId: string): Promise<unknown> {
  const handle = findNodeHandle(view as never);
  return IS_ANDROID ? camera.takePicture(handle, userId) : camera.takePicture(handle);
}
