import { useEffect, useState } from 'react';

/**
 * Returns `false` while a component is rendered for the first time, and `true` from the next frame on. Pages
 * whose content takes a while to render show a placeholder until then, so that they open at once.
 */
export function useIsPastFirstFrame(): boolean {
  const [isPastFirstFrame, setPastFirstFrame] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => setPastFirstFrame(true));
    return () => cancelAnimationFrame(frame);
  }, []);
  return isPastFirstFrame;
}
