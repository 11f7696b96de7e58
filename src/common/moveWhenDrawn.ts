import { IS_ANDROID } from '#sdk/native/platform.ts';

/**
 * Moves a list to something that React has just drawn. Android does so before it has that: the list
 * stops at its old end. Two frames later all of it is there.
 */
export function moveWhenDrawn(move: () => void): () => void {
  move();
  if (!IS_ANDROID) return () => {};
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(move);
  });
  return () => cancelAnimationFrame(frame);
}
