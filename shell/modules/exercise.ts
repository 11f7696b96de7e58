import { elementOf } from '../page/nodeHandle.ts';
import { openMicrophone } from '../practice/microphone.ts';
import { recordCall, shell } from './bridge.ts';
import { emit, moduleEvents } from './events.ts';

const SOUND_FRAME_MS = 200;

/** Listens to the microphone, and emits how loud the sound is and how well the child has spoken. */
export function soundRecognitionModule() {
  let microphone: ReturnType<typeof openMicrophone> | undefined;
  let timer: ReturnType<typeof setInterval> | undefined;

  function stopRecording(): void {
    clearInterval(timer);
    microphone?.close();
    microphone = undefined;
  }

  return {
    prepare(exerciseId: string) {
      stopRecording();
      recordCall('system', 'microphone on', exerciseId);
      const newMicrophone = openMicrophone();
      microphone = newMicrophone;
      timer = setInterval(
        () => emit('DodudaVuvodaOnSoundRecord', newMicrophone.frame()),
        SOUND_FRAME_MS,
      );
    },
    switchStage(stage: 'measure' | 'record') {
      recordCall('system', 'listening stage', stage);
    },
    stopRecording() {
      if (microphone) recordCall('system', 'microphone off');
      stopRecording();
    },
  };
}

/** The element of a `StickerCamera`. Its `photograph` returns the shown picture as a JPEG file. */
export interface CameraElement extends HTMLElement {
  photograph?: () => Promise<Uint8Array>;
}

/** On iOS, the app doesn't pass the child's id, so it is read from the storage. */
async function getActiveChildId(): Promise<string | null> {
  // A static import would load the app's modules before the native modules exist.
  const { getActiveSpeechUser } = await import('#sdk/storage/index.ts');
  return getActiveSpeechUser();
}

const USER_ID = /^[\w-]+$/;

export const cameraModule = () => ({
  async takePicture(handle: number | null, passedId?: string) {
    const view = elementOf(handle) as CameraElement | undefined;
    if (!view?.photograph) throw new Error(`view ${handle} is not a camera`);
    const userId = passedId || (await getActiveChildId());
    // The id becomes part of the file name, which shows whose photo it is.
    if (userId && !USER_ID.test(userId)) throw new Error('invalid user id');
    const { fs_mkdir, fs_createBinary } = globalThis.$kavuni ?? {};
    const folder = `${shell().info.documentDirectory}/Exercise`;
    const name = [Date.now(), userId, 'jpg'].filter(Boolean).join('.');
    const photo = await view.photograph();
    fs_mkdir?.(folder);
    const result = fs_createBinary?.(`${folder}/${name}`, photo);
    if (!result?.is_ok) throw new Error(`failed to save the photo: ${result?.error}`);
    recordCall('system', 'photo taken', name);
  },
});

export const exerciseScreenModule = () => ({
  start(message: string) {
    recordCall('system', 'open exercise', message);
    shell().exercises?.start(message);
  },
  next(message: string) {
    recordCall('system', 'next exercise', message);
    shell().exercises?.next(message);
  },
  async download(url: string) {
    const { cachePath } = await import('#speech/media.ts');
    globalThis.$kavuni?.download_file(url, cachePath(url));
  },
  ...moduleEvents('CompleteAndSendNextExercise', 'PracticePhotoTaken', 'ClosingPractice'),
});
