import { IS_ANDROID } from '#sdk/native/platform.ts';

/**
 * Scrolls a list to something that React has just rendered. On Android, the list still has its old
 * length at that time and stops at its old end, so this function scrolls again two frames later.
 * Returns a function that cancels the second scroll.
 */
export function scrollToNewContent(scroll: () => void): () => void {
  scroll();
  if (!IS_ANDROID) return () => {};
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(scroll);
  });
  return () => cancelAnimationFrame(frame);
}
