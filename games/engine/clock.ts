/** Time of play: it stands still while the game is paused. */

type Step = (seconds: number) => void;

const steps = new Set<Step>();
let isPaused = false;
let last = 0;

function tick(now: number) {
  // A long gap was a sleeping page, not play.
  const seconds = Math.min((now - last) / 1000, 0.1);
  last = now;
  if (!isPaused) for (const step of steps) step(seconds);
  requestAnimationFrame(tick);
}
requestAnimationFrame(tick);

/** Calls `step` at every frame; the answer ends that. */
export function everyFrame(step: Step) {
  steps.add(step);
  return () => {
    steps.delete(step);
  };
}

export const wait = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    let left = milliseconds / 1000;
    const stop = everyFrame((seconds) => {
      left -= seconds;
      if (left > 0) return;
      stop();
      resolve();
    });
  });

const paused = new Set<Animation>();

/** One that was stopped in its last frame would begin anew, and whoever waits for it wait on. */
function goOn(animation: Animation) {
  if (animation.playState !== 'paused') return;
  const end = Number(animation.effect?.getComputedTiming().endTime);
  if (Number(animation.currentTime) >= end) animation.finish();
  else animation.play();
}

export function setPaused(isNow: boolean) {
  isPaused = isNow;
  if (isNow) {
    for (const animation of document.getAnimations()) {
      if (animation.playState !== 'running') continue;
      animation.pause();
      // The page itself no longer tells of those at their end.
      paused.add(animation);
    }
    return;
  }
  for (const animation of paused) goOn(animation);
  paused.clear();
}
