import { useEffect, useState } from 'react';

/** So long a second press may still mean what was there before. */
const PAUSE = 1000;

/** Whether it has been shown for long enough that a press is meant for it. */
export function useSettled(shown: string | boolean): boolean {
  const [settled, setSettled] = useState(shown);
  useEffect(() => {
    if (settled === shown) return;
    const timer = setTimeout(() => setSettled(shown), PAUSE);
    return () => clearTimeout(timer);
  }, [shown, settled]);
  return settled === shown;
}
