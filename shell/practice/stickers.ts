import { fromBase64 } from '#messages/base64.ts';
import {
  LandmarkType,
  type Sticker,
  StickerDatabase,
  type StickerHead,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { StickerCameraProps } from '#sdk/native/exercise.ts';
import type { Face } from './face.ts';

const imageCache = new Map<string, HTMLImageElement>();

function loadImage({ urls, url }: StickerHead): HTMLImageElement {
  const imageUrl = urls.at(-1)?.url || url;
  let image = imageCache.get(imageUrl);
  if (!image) {
    image = new Image();
    // Browsers don't export a canvas with images of other servers, unless these were loaded with CORS.
    image.crossOrigin = 'anonymous';
    image.src = imageUrl;
    imageCache.set(imageUrl, image);
  }
  return image;
}

/** Returns the exercise's stickers in its order, or none if the database file can't be read. */
export function readStickers({ path, stickerIds }: StickerCameraProps['config']): Sticker[] {
  const text = path ? globalThis.$kavuni?.fs_readText(path).value : undefined;
  if (!text) return [];
  const { stickers } = StickerDatabase.decode(fromBase64(text));
  const chosenStickers = stickerIds.flatMap(
    (id) => stickers.find((sticker) => sticker.id === id) ?? [],
  );
  // Load all images now, so that a tap shows the next sticker at once.
  for (const { stickerHeads } of chosenStickers) stickerHeads.forEach(loadImage);
  return chosenStickers;
}

/** The sticker is rotated like the face. Its sizes and offsets are relative to the face's width. */
export function drawSticker(
  context: CanvasRenderingContext2D,
  { stickerHeads }: Sticker,
  face: Face,
) {
  const [left, right] = [face[LandmarkType.LEFT_EAR], face[LandmarkType.RIGHT_EAR]];
  const faceWidth = Math.hypot(right[0] - left[0], right[1] - left[1]);
  const angle = Math.atan2(right[1] - left[1], right[0] - left[0]);
  for (const head of [...stickerHeads].sort((a, b) => a.zindex - b.zindex)) {
    const image = loadImage(head);
    if (!image.naturalWidth) continue;
    const { width, height, pos, offset, landmark } = head;
    context.save();
    context.translate(...face[landmark]);
    context.rotate(angle);
    context.scale(faceWidth, faceWidth);
    context.translate(offset?.x ?? 0, offset?.y ?? 0);
    context.drawImage(image, -width * (pos?.x ?? 0.5), -height * (pos?.y ?? 0.5), width, height);
    context.restore();
  }
}
