import {
  DeviceEventEmitter,
  findNodeHandle,
  NativeModules,
  requireNativeComponent,
  type ViewProps,
} from 'react-native';
import { IS_ANDROID } from './platform.ts';

/** A stretch of sound that the phone has heard. */
export interface SoundFrame {
  /** In dB, 0 the loudest. */
  power: number;
  /** From 0 to 1: how well it matches the sounds of the exercise's category. */
  prediction?: number | null;
}

interface SoundRecognitionModule {
  /** Records from now on. Takes the base64 of an encoded `Category`. */
  prepare(exerciseId: string, category: string): void;
  switchStage(stage: 'measure' | 'record'): void;
  stopRecording(): void;
}

export const soundRecognition: SoundRecognitionModule = NativeModules.KavuniSoundMLModule;

export const onSoundFrame = (listener: (frame: SoundFrame) => void): { remove(): void } =>
  DeviceEventEmitter.addListener('DodudaVuvodaOnSoundRecord', listener as never);

export interface StickerCameraProps extends ViewProps {
  config: {
    /** Of the file with the sticker database. */
    path: string;
    dataType: 'plaintext';
    stickerIds: string[];
    color?: unknown;
  };
  enableFilter?: boolean;
}

/** The front camera's picture, with stickers on the face that it shows. */
export const NativeStickerCamera = requireNativeComponent<StickerCameraProps>('ZeviruZoZeruvov');

interface CameraModule {
  /** Names the photo after its child: the one it is told, or on iOS the active one of the storage. */
  takePicture(view: number | null, userId?: string): Promise<unknown>;
}

const camera: CameraModule = NativeModules.KavuniCameraModule;

/** Writes what a sticker camera shows into the folder of the practice photos. */
export function takePicture(view: object | null, userId: string): Promise<unknown> {
  const handle = findNodeHandle(view as never);
  return IS_ANDROID ? camera.takePicture(handle, userId) : camera.takePicture(handle);
}
