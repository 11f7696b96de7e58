import type { Face } from './face.ts';

type Result = { face?: Face; error?: string };

/** Created once, since its models load slowly. */
let worker: Worker | undefined;
let lastSearch: Promise<Result> = Promise.resolve({});

function detectFace(image: ImageBitmap): Promise<Result> {
  worker ??= new Worker(new URL('./faceWorker.ts', import.meta.url), { type: 'module' });
  const faceWorker = worker;
  return new Promise((resolve) => {
    faceWorker.onmessage = ({ data }: MessageEvent<Result>) => resolve(data);
    faceWorker.postMessage(image, [image]);
  });
}

function queueSearch(image: ImageBitmap): Promise<Result> {
  lastSearch = lastSearch.then(() => detectFace(image));
  return lastSearch;
}

/**
 * Searches the video for a face until `close` is called or a search fails. `face` returns the latest result.
 */
export function trackFace(video: HTMLVideoElement) {
  let face: Face | undefined;
  let isClosed = false;
  async function search(): Promise<void> {
    while (!isClosed) {
      const startedAt = performance.now();
      const result = await queueSearch(await createImageBitmap(video));
      if (result.error) return console.info('face detection failed:', result.error);
      face = result.face;
      // Pause as long as the search took, so that a slow machine can do other work too.
      const durationMs = performance.now() - startedAt;
      await new Promise((resolve) => setTimeout(resolve, durationMs));
    }
  }
  search().catch((error) => console.info('failed to read the camera image:', error));
  return {
    face: () => face,
    close() {
      isClosed = true;
    },
  };
}
