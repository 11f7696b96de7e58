const IMAGE_INTERVAL_MS = 100;
const IMAGE_SIZE = 480;

export async function openCamera(): Promise<HTMLVideoElement> {
  const video = document.createElement('video');
  video.srcObject = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'user' } });
  video.muted = true;
  await video.play();
  return video;
}

export function closeCamera(video: HTMLVideoElement): void {
  for (const track of (video.srcObject as MediaStream).getTracks()) track.stop();
  // Release the stream. After a thousand unreleased streams, the browser opens no more cameras.
  video.srcObject = null;
}

/** Passes camera images to `onImage`, if there is a camera. Returns a function that turns it off. */
export function watchCamera(onImage: (image: ImageBitmap) => void): () => void {
  const canvas = new OffscreenCanvas(IMAGE_SIZE, IMAGE_SIZE);
  const context = canvas.getContext('2d');
  let isStopped = false;
  let video: HTMLVideoElement | undefined;
  let timer: ReturnType<typeof setInterval> | undefined;
  openCamera().then(
    (newVideo) => {
      if (isStopped) return closeCamera(newVideo);
      video = newVideo;
      timer = setInterval(() => {
        const side = Math.min(newVideo.videoWidth, newVideo.videoHeight);
        const [left, top] = [(newVideo.videoWidth - side) / 2, (newVideo.videoHeight - side) / 2];
        context?.drawImage(newVideo, left, top, side, side, 0, 0, IMAGE_SIZE, IMAGE_SIZE);
        onImage(canvas.transferToImageBitmap());
      }, IMAGE_INTERVAL_MS);
    },
    (error) => console.info('failed to open the camera for a game:', error.name),
  );
  return () => {
    isStopped = true;
    clearInterval(timer);
    if (video) closeCamera(video);
  };
}
