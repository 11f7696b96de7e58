const PICTURE_MS = 100;
const SIDE = 480;

export async function openCamera(): Promise<HTMLVideoElement> {
  const video = document.createElement('video');
  video.srcObject = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'user' } });
  video.muted = true;
  await video.play();
  return video;
}

export function closeCamera(video: HTMLVideoElement): void {
  for (const track of (video.srcObject as MediaStream).getTracks()) track.stop();
  // Else the browser keeps it, and opens no camera after a thousand.
  video.srcObject = null;
}

/**
 * Gives pictures until the answer is called; the camera's own light is out from then on. A device
 * without a camera gives none.
 */
export function watch(give: (image: ImageBitmap) => void): () => void {
  const canvas = new OffscreenCanvas(SIDE, SIDE);
  const context = canvas.getContext('2d');
  let isOver = false;
  let video: HTMLVideoElement | undefined;
  let timer: ReturnType<typeof setInterval> | undefined;
  openCamera().then(
    (opened) => {
      if (isOver) return closeCamera(opened);
      video = opened;
      timer = setInterval(() => {
        const side = Math.min(opened.videoWidth, opened.videoHeight);
        const [left, top] = [(opened.videoWidth - side) / 2, (opened.videoHeight - side) / 2];
        context?.drawImage(opened, left, top, side, side, 0, 0, SIDE, SIDE);
        give(canvas.transferToImageBitmap());
      }, PICTURE_MS);
    },
    (error) => console.info('no camera for the game:', error.name),
  );
  return () => {
    isOver = true;
    clearInterval(timer);
    if (video) closeCamera(video);
  };
}
