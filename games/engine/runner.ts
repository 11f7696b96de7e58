import type { FromGame, GameStart, ToGame } from '../protocol.ts';
import { setPaused, wait } from './clock.ts';
import { setSilent } from './sound.ts';

export let start: GameStart = {
  language: 'en',
  settings: {},
  localState: '',
  child: { firstName: '', sound: true },
};

export const send = (message: FromGame) => window.parent.postMessage(message, '*');

const spoken = new Map<number, () => void>();
let lastSpeech = 0;
/** Resolves when the words were said; play never hangs on a voice that stays away. */
export async function speak(text: string) {
  if (!start.child.sound) return;
  const id = ++lastSpeech;
  const said = new Promise<void>((resolve) => spoken.set(id, resolve));
  send({ type: 'speak', id, text, language: start.language });
  await Promise.race([said, wait(1500 + text.length * 90)]);
  spoken.delete(id);
}

let showPicture = (image: ImageBitmap) => image.close();
/** Takes what the camera sees, once it was asked for by a message. */
export const onPicture = (show: (image: ImageBitmap) => void) => {
  showPicture = show;
};

export const connect = () =>
  new Promise<void>((resolve) => {
    window.addEventListener('message', ({ data, source }: MessageEvent<ToGame>) => {
      if (source !== window.parent) return;
      if (data.type === 'start') {
        start = data;
        setSilent(!data.child.sound);
        resolve();
      } else if (data.type === 'spoken') spoken.get(data.id)?.();
      else if (data.type === 'picture') showPicture(data.image);
      else if (data.type === 'pause' || data.type === 'resume') {
        setPaused(data.type === 'pause');
        setSilent(data.type === 'pause' || !start.child.sound);
      }
    });
    send({ type: 'ready' });
  });
