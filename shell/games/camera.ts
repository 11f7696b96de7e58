import { svg } from '../../assets-src/pictures/draw.mjs';
import { person } from '../../assets-src/pictures/people.mjs';

const PICTURE_MS = 100;
const SIDE = 480;

/** A device without a camera sees a friend who makes faces. */
const FACES = [
  { eyes: 'happy', mouth: 'open' },
  { eyes: 'open', mouth: 'sad' },
  { eyes: 'open', mouth: 'oh' },
  { eyes: 'open', mouth: 'smile' },
];
const FACE_MS = 3000;

type Source = { draw(canvas: OffscreenCanvasRenderingContext2D): void; stop(): void };

async function realCamera(): Promise<Source> {
  const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'user' } });
  const video = document.createElement('video');
  video.srcObject = stream;
  video.muted = true;
  await video.play();
  return {
    draw(canvas) {
      const side = Math.min(video.videoWidth, video.videoHeight);
      const [left, top] = [(video.videoWidth - side) / 2, (video.videoHeight - side) / 2];
      canvas.drawImage(video, left, top, side, side, 0, 0, SIDE, SIDE);
    },
    stop: () => {
      for (const track of stream.getTracks()) track.stop();
    },
  };
}

async function drawnFriend(): Promise<Source> {
  const faces = await Promise.all(
    FACES.map(async (look) => {
      const image = new Image(SIDE, SIDE);
      const art = svg(
        200,
        200,
        `<rect width="200" height="200" fill="#cdeffd"/><g transform="translate(100 118) scale(1.7)">${person(look)}</g>`,
      );
      image.src = `data:image/svg+xml,${encodeURIComponent(art)}`;
      await image.decode();
      return image;
    }),
  );
  return {
    draw(canvas) {
      const face = faces[Math.floor(performance.now() / FACE_MS) % faces.length];
      if (face) canvas.drawImage(face, 0, 0, SIDE, SIDE);
    },
    stop() {},
  };
}

/** Gives pictures until the answer is called. The camera's own light is out from then on. */
export function watch(give: (image: ImageBitmap) => void): () => void {
  const canvas = new OffscreenCanvas(SIDE, SIDE);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  let isOver = false;
  let source: Source | undefined;
  let timer: ReturnType<typeof setInterval> | undefined;
  realCamera()
    .catch(drawnFriend)
    .then((opened) => {
      if (isOver) return opened.stop();
      source = opened;
      timer = setInterval(() => {
        opened.draw(context);
        give(canvas.transferToImageBitmap());
      }, PICTURE_MS);
    });
  return () => {
    isOver = true;
    clearInterval(timer);
    source?.stop();
  };
}
