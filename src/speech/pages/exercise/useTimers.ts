import { useEffect, useState } from 'react';

function createTimers() {
  const activeTimers = new Set<ReturnType<typeof setTimeout>>();
  return {
    after(ms: number, run: () => void) {
      const timer = setTimeout(() => {
        activeTimers.delete(timer);
        run();
      }, ms);
      activeTimers.add(timer);
    },
    /** Calls `run` repeatedly until it returns true. */
    every(ms: number, run: () => boolean) {
      const timer = setInterval(() => {
        if (!run()) return;
        clearInterval(timer);
        activeTimers.delete(timer);
      }, ms);
      activeTimers.add(timer);
    },
    clear() {
      for (const timer of activeTimers) clearTimeout(timer);
      activeTimers.clear();
    },
  };
}

/** Returns timers that are cancelled when the component unmounts. */
export function useTimers() {
  const [timers] = useState(createTimers);
  useEffect(() => timers.clear, [timers]);
  return timers;
}
