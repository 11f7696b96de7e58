import type { Face } from './face.ts';

type Answer = { face?: Face; error?: string };

/** Made once: its models take a while to load. Without pictures it rests. */
let worker: Worker | undefined;
let last: Promise<Answer> = Promise.resolve({});

function ask(picture: ImageBitmap): Promise<Answer> {
  worker ??= new Worker(new URL('./faceWorker.ts', import.meta.url), { type: 'module' });
  const finder = worker;
  return new Promise((resolve) => {
    finder.onmessage = ({ data }: MessageEvent<Answer>) => resolve(data);
    finder.postMessage(picture, [picture]);
  });
}

function find(picture: ImageBitmap): Promise<Answer> {
  last = last.then(() => ask(picture));
  return last;
}

/** Looks for the face in one picture after the other, until it is closed. */
export function trackFace(video: HTMLVideoElement) {
  let face: Face | undefined;
  let isOver = false;
  async function look(): Promise<void> {
    while (!isOver) {
      const begin = performance.now();
      const answer = await find(await createImageBitmap(video));
      if (answer.error) return console.info('faces cannot be found here:', answer.error);
      face = answer.face;
      // A slow machine has other things to do as well.
      const took = performance.now() - begin;
      await new Promise((resolve) => setTimeout(resolve, took));
    }
  }
  look().catch((error) => console.info('the camera gave no picture:', error));
  return {
    face: () => face,
    close() {
      isOver = true;
    },
  };
}
