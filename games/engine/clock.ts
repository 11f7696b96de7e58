/** Timers and animations that stop while the game is paused. */

type FrameCallback = (seconds: number) => void;

const frameCallbacks = new Set<FrameCallback>();
let isPaused = false;
let lastFrameAt = 0;

function tick(now: number) {
  // The gap is long after the page was in the background. Count at most 0.1 seconds.
  const seconds = Math.min((now - lastFrameAt) / 1000, 0.1);
  lastFrameAt = now;
  if (!isPaused) for (const callback of frameCallbacks) callback(seconds);
  requestAnimationFrame(tick);
}
requestAnimationFrame(tick);

/** Calls `callback` on every frame, except during pauses. Returns an unsubscribe function. */
export function everyFrame(callback: FrameCallback) {
  frameCallbacks.add(callback);
  return () => {
    frameCallbacks.delete(callback);
  };
}

export const wait = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    let remainingSeconds = milliseconds / 1000;
    const stop = everyFrame((seconds) => {
      remainingSeconds -= seconds;
      if (remainingSeconds > 0) return;
      stop();
      resolve();
    });
  });

const pausedAnimations = new Set<Animation>();

/**
 * Resumes an animation, or finishes it if it was paused at its end: `play` would restart it, and the
 * game would wait for its end once more.
 */
function resumeAnimation(animation: Animation) {
  if (animation.playState !== 'paused') return;
  const end = Number(animation.effect?.getComputedTiming().endTime);
  if (Number(animation.currentTime) >= end) animation.finish();
  else animation.play();
}

export function setPaused(shouldPause: boolean) {
  isPaused = shouldPause;
  if (shouldPause) {
    for (const animation of document.getAnimations()) {
      if (animation.playState !== 'running') continue;
      animation.pause();
      // Remember the animation: `getAnimations` won't return it if it was paused at its end.
      pausedAnimations.add(animation);
    }
    return;
  }
  for (const animation of pausedAnimations) resumeAnimation(animation);
  pausedAnimations.clear();
}
