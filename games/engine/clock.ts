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

export function setPaused(paused: boolean) {
  isPaused = paused;
  for (const animation of document.getAnimations()) {
    if (paused) animation.pause();
    else if (animation.playState === 'paused') animation.play();
  }
}
