import { LandmarkType } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { StickerCameraProps } from '#sdk/native/exercise.ts';
import { closeCamera, openCamera } from '../games/camera.ts';
import { drawFace } from './drawnFace.ts';
import { between, type Face, mapFace, type Point } from './face.ts';
import { trackFace } from './faceFinder.ts';
import { drawSticker, readStickers } from './stickers.ts';

/** The share of the way that a sticker follows the face in each picture. */
const FOLLOW = 0.4;

/** Shows the camera's picture until it is closed; a tap brings the next sticker. */
export function showCamera(
  canvas: HTMLCanvasElement,
  config: StickerCameraProps['config'],
  hasStickers: boolean,
) {
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  const stickers = hasStickers ? readStickers(config) : [];
  let chosen = 0;
  let isOver = false;
  let video: HTMLVideoElement | undefined;
  let hasNoCamera = false;
  let tracker: ReturnType<typeof trackFace> | undefined;
  let shown: Face | undefined;
  let frame = 0;

  /** As in a mirror, filling the canvas. */
  function drawVideo(source: HTMLVideoElement): Face | undefined {
    const { width, height } = canvas;
    const { videoWidth, videoHeight } = source;
    const scale = Math.max(width / videoWidth, height / videoHeight);
    const left = (width - videoWidth * scale) / 2;
    const top = (height - videoHeight * scale) / 2;
    pen.save();
    pen.translate(width, 0);
    pen.scale(-1, 1);
    pen.drawImage(source, left, top, videoWidth * scale, videoHeight * scale);
    pen.restore();
    const found = tracker?.face();
    if (!found) return undefined;
    const place = ([x, y]: Point): Point => [width - left - x * scale, top + y * scale];
    return { ...mapFace(found, place), [LandmarkType.SCREEN_CENTER]: [width / 2, height / 2] };
  }

  function draw(now: number): void {
    frame = requestAnimationFrame(draw);
    const density = Math.min(devicePixelRatio, 2);
    const width = Math.round(canvas.clientWidth * density);
    const height = Math.round(canvas.clientHeight * density);
    if (!width || !height) return;
    if (canvas.width !== width || canvas.height !== height)
      Object.assign(canvas, { width, height });
    let face: Face | undefined;
    if (video) {
      face = drawVideo(video);
      const before = shown;
      if (face && before)
        face = mapFace(face, (point, landmark) => between(before[landmark], point, FOLLOW));
    } else if (hasNoCamera) face = drawFace(pen, now);
    shown = face;
    const sticker = stickers[chosen % stickers.length];
    if (face && sticker) drawSticker(pen, sticker, face);
  }

  const next = () => {
    chosen += 1;
  };
  canvas.addEventListener('click', next);
  frame = requestAnimationFrame(draw);
  openCamera().then(
    (opened) => {
      if (isOver) return closeCamera(opened);
      video = opened;
      if (stickers.length) tracker = trackFace(opened);
    },
    (error: Error) => {
      console.info('no camera for the exercise:', error.name);
      hasNoCamera = true;
    },
  );

  return () => {
    isOver = true;
    cancelAnimationFrame(frame);
    canvas.removeEventListener('click', next);
    tracker?.close();
    if (video) closeCamera(video);
  };
}

export async function photographOf(canvas: HTMLCanvasElement): Promise<Uint8Array> {
  const file = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', 0.9),
  );
  if (!file) throw new Error('the camera shows nothing yet');
  return new Uint8Array(await file.arrayBuffer());
}
