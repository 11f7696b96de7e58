import { LandmarkType } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { StickerCameraProps } from '#sdk/native/exercise.ts';
import { closeCamera, openCamera } from '../games/camera.ts';
import { drawFace } from './drawnFace.ts';
import { type Face, interpolate, mapFace, type Point } from './face.ts';
import { trackFace } from './faceFinder.ts';
import { drawSticker, readStickers } from './stickers.ts';

/** Share of the distance to the detected face that a sticker moves in each frame. */
const FOLLOW_SHARE = 0.4;

/**
 * Shows the camera's image on the canvas, or a drawn child if there is no camera. With `hasStickers`, the
 * face has a sticker, and a tap shows the next one. Returns a function that turns the camera off.
 */
export function showCamera(
  canvas: HTMLCanvasElement,
  config: StickerCameraProps['config'],
  hasStickers: boolean,
) {
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  const stickers = hasStickers ? readStickers(config) : [];
  let stickerIndex = 0;
  let isClosed = false;
  let video: HTMLVideoElement | undefined;
  let hasNoCamera = false;
  let tracker: ReturnType<typeof trackFace> | undefined;
  let previousFace: Face | undefined;
  let animationFrame = 0;

  /** Draws the video mirrored. Returns where the face is on the canvas, if one was detected. */
  function drawVideo(source: HTMLVideoElement): Face | undefined {
    const { width, height } = canvas;
    const { videoWidth, videoHeight } = source;
    const scale = Math.max(width / videoWidth, height / videoHeight);
    const left = (width - videoWidth * scale) / 2;
    const top = (height - videoHeight * scale) / 2;
    context.save();
    context.translate(width, 0);
    context.scale(-1, 1);
    context.drawImage(source, left, top, videoWidth * scale, videoHeight * scale);
    context.restore();
    const detectedFace = tracker?.face();
    if (!detectedFace) return undefined;
    const toCanvas = ([x, y]: Point): Point => [width - left - x * scale, top + y * scale];
    return {
      ...mapFace(detectedFace, toCanvas),
      [LandmarkType.SCREEN_CENTER]: [width / 2, height / 2],
    };
  }

  function draw(now: number): void {
    animationFrame = requestAnimationFrame(draw);
    const density = Math.min(devicePixelRatio, 2);
    const width = Math.round(canvas.clientWidth * density);
    const height = Math.round(canvas.clientHeight * density);
    if (!width || !height) return;
    if (canvas.width !== width || canvas.height !== height)
      Object.assign(canvas, { width, height });
    let face: Face | undefined;
    if (video) {
      face = drawVideo(video);
      const lastFace = previousFace;
      if (face && lastFace)
        face = mapFace(face, (point, landmark) =>
          interpolate(lastFace[landmark], point, FOLLOW_SHARE),
        );
    } else if (hasNoCamera) face = drawFace(context, now);
    previousFace = face;
    const sticker = stickers[stickerIndex % stickers.length];
    if (face && sticker) drawSticker(context, sticker, face);
  }

  const showNextSticker = () => {
    stickerIndex += 1;
  };
  canvas.addEventListener('click', showNextSticker);
  animationFrame = requestAnimationFrame(draw);
  openCamera().then(
    (newVideo) => {
      if (isClosed) return closeCamera(newVideo);
      video = newVideo;
      if (stickers.length) tracker = trackFace(newVideo);
    },
    (error: Error) => {
      console.info('failed to open the camera for an exercise:', error.name);
      hasNoCamera = true;
    },
  );

  return () => {
    isClosed = true;
    cancelAnimationFrame(animationFrame);
    canvas.removeEventListener('click', showNextSticker);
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
