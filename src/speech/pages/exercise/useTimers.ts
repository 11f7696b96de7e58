import { useEffect, useState } from 'react';

function createTimers() {
  const running = new Set<ReturnType<typeof setTimeout>>();
  return {
    after(ms: number, run: () => void) {
      const timer = setTimeout(() => {
        running.delete(timer);
        run();
      }, ms);
      running.add(timer);
    },
    /** Until it answers that it is done. */
    every(ms: number, run: () => boolean) {
      const timer = setInterval(() => {
        if (!run()) return;
        clearInterval(timer);
        running.delete(timer);
      }, ms);
      running.add(timer);
    },
    clear() {
      for (const timer of running) clearTimeout(timer);
      running.clear();
    },
  };
}

/** Timers that end with the view. */
export function useTimers() {
  const [timers] = useState(createTimers);
  useEffect(() => timers.clear, [timers]);
  return timers;
}
