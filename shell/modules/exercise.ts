import { elementOf } from '../page/nodeHandle.ts';
import { openMicrophone } from '../practice/microphone.ts';
import { ask, shell } from './bridge.ts';
import { emit, ownEvents } from './events.ts';

const FRAME_MS = 200;

/** Tells how loud it is, and how well the child has spoken. */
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
      ask('system', 'microphone on', exerciseId);
      const opened = openMicrophone();
      microphone = opened;
      timer = setInterval(() => emit('DodudaVuvodaOnSoundRecord', opened.frame()), FRAME_MS);
    },
    switchStage(stage: 'measure' | 'record') {
      ask('system', 'listening stage', stage);
    },
    stopRecording() {
      if (microphone) ask('system', 'microphone off');
      stopRecording();
    },
  };
}

/** What a sticker camera's element can do beside being seen. */
export interface CameraElement extends HTMLElement {
  photograph?: () => Promise<Uint8Array>;
}

/** iOS is not told whose photo it is, and looks up who practises. */
async function activeChild(): Promise<string | null> {
  // The app's modules may not be loaded while the native ones are made.
  const { getActiveSpeechUser } = await import('#sdk/storage/index.ts');
  return getActiveSpeechUser();
}

const NAME = /^[\w-]+$/;

export const cameraModule = () => ({
  async takePicture(handle: number | null, toldId?: string) {
    const view = elementOf(handle) as CameraElement | undefined;
    if (!view?.photograph) throw new Error(`view ${handle} is no camera`);
    const userId = toldId || (await activeChild());
    // It becomes a part of the file's name, which tells whose photo it is.
    if (userId && !NAME.test(userId)) throw new Error('not a user id');
    const { fs_mkdir, fs_createBinary } = globalThis.$kavuni ?? {};
    const folder = `${shell().info.documentDirectory}/Exercise`;
    const name = [Date.now(), userId, 'jpg'].filter(Boolean).join('.');
    const photo = await view.photograph();
    fs_mkdir?.(folder);
    const written = fs_createBinary?.(`${folder}/${name}`, photo);
    if (!written?.is_ok) throw new Error(`the photo was not kept: ${written?.error}`);
    ask('system', 'photo taken', name);
  },
});

export const exerciseScreenModule = () => ({
  start(message: string) {
    ask('system', 'open exercise', message);
    shell().exercises?.start(message);
  },
  next(message: string) {
    ask('system', 'next exercise', message);
    shell().exercises?.next(message);
  },
  async download(url: string) {
    const { cachePath } = await import('#speech/media.ts');
    globalThis.$kavuni?.download_file(url, cachePath(url));
  },
  ...ownEvents('CompleteAndSendNextExercise', 'PracticePhotoTaken', 'ClosingPractice'),
});
