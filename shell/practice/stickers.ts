import { fromBase64 } from '#messages/base64.ts';
import {
  LandmarkType,
  type Sticker,
  StickerDatabase,
  type StickerHead,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { StickerCameraProps } from '#sdk/native/exercise.ts';
import type { Face } from './face.ts';

const pictures = new Map<string, HTMLImageElement>();

function pictureOf({ urls, url }: StickerHead): HTMLImageElement {
  const address = urls.at(-1)?.url || url;
  let picture = pictures.get(address);
  if (!picture) {
    picture = new Image();
    // Without it the photo could not be read from the canvas.
    picture.crossOrigin = 'anonymous';
    picture.src = address;
    pictures.set(address, picture);
  }
  return picture;
}

/** Those of the exercise, in its order. A file that cannot be read has none. */
export function readStickers({ path, stickerIds }: StickerCameraProps['config']): Sticker[] {
  const text = path ? globalThis.$kavuni?.fs_readText(path).value : undefined;
  if (!text) return [];
  const { stickers } = StickerDatabase.decode(fromBase64(text));
  const found = stickerIds.flatMap((id) => stickers.find((sticker) => sticker.id === id) ?? []);
  // Ready when the child taps for the next one.
  for (const { stickerHeads } of found) stickerHeads.forEach(pictureOf);
  return found;
}

/** Lengths count in widths of the face, and turn with it. */
export function drawSticker(pen: CanvasRenderingContext2D, { stickerHeads }: Sticker, face: Face) {
  const [left, right] = [face[LandmarkType.LEFT_EAR], face[LandmarkType.RIGHT_EAR]];
  const unit = Math.hypot(right[0] - left[0], right[1] - left[1]);
  const angle = Math.atan2(right[1] - left[1], right[0] - left[0]);
  for (const head of [...stickerHeads].sort((a, b) => a.zindex - b.zindex)) {
    const picture = pictureOf(head);
    if (!picture.naturalWidth) continue;
    const { width, height, pos, offset, landmark } = head;
    pen.save();
    pen.translate(...face[landmark]);
    pen.rotate(angle);
    pen.scale(unit, unit);
    pen.translate(offset?.x ?? 0, offset?.y ?? 0);
    pen.drawImage(picture, -width * (pos?.x ?? 0.5), -height * (pos?.y ?? 0.5), width, height);
    pen.restore();
  }
}
