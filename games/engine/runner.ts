import type { FromGame, GameStart, ToGame } from '../protocol.ts';
import { setPaused, wait } from './clock.ts';
import { setSilent } from './sound.ts';

export let gameStart: GameStart = {
  language: 'en',
  settings: {},
  localState: '',
  child: { firstName: '', sound: true },
};

export const sendToRunner = (message: FromGame) => window.parent.postMessage(message, '*');

const speechResolvers = new Map<number, () => void>();
let lastSpeechId = 0;
/**
 * Speaks a text, unless the child's sounds are off. Resolves when the runner reports the end of the
 * speech, or after a time limit.
 */
export async function speak(text: string) {
  if (!gameStart.child.sound) return;
  const id = ++lastSpeechId;
  const speechEnd = new Promise<void>((resolve) => speechResolvers.set(id, resolve));
  sendToRunner({ type: 'speak', id, text, language: gameStart.language });
  await Promise.race([speechEnd, wait(1500 + text.length * 90)]);
  speechResolvers.delete(id);
}

let showCameraImage = (image: ImageBitmap) => image.close();
/** Sets the function that shows camera images. They arrive after a `camera` message was sent. */
export const onCameraImage = (show: (image: ImageBitmap) => void) => {
  showCameraImage = show;
};

export const connectToRunner = () =>
  new Promise<void>((resolve) => {
    window.addEventListener('message', ({ data, source }: MessageEvent<ToGame>) => {
      if (source !== window.parent) return;
      if (data.type === 'start') {
        gameStart = data;
        setSilent(!data.child.sound);
        resolve();
      } else if (data.type === 'spoken') speechResolvers.get(data.id)?.();
      else if (data.type === 'picture') showCameraImage(data.image);
      else if (data.type === 'pause' || data.type === 'resume') {
        setPaused(data.type === 'pause');
        setSilent(data.type === 'pause' || !gameStart.child.sound);
      }
    });
    sendToRunner({ type: 'ready' });
  });
