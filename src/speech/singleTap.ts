import { useRef } from 'react';

const DOUBLE_TAP = 500;

/** For what leaves a page: a child's second tap must not close the page below too. */
export function useSingleTap(press: () => void): () => void {
  const pressedAt = useRef(0);
  return () => {
    if (Math.abs(Date.now() - pressedAt.current) < DOUBLE_TAP) return;
    pressedAt.current = Date.now();
    press();
  };
}
