import { IS_IPAD } from '#app/constants/layout.ts';

export const PICTURE_HEIGHT = IS_IPAD ? 423 : 258;

/**
 * Returns how much of an article has been read, from 0 to 1. A short article counts as read when
 * its end is visible, a long one already `PICTURE_HEIGHT` of scrolling before that.
 */
export function readFraction(offset: number, articleHeight: number, windowHeight: number): number {
  const overflow = articleHeight - windowHeight;
  const scrollDistance = overflow > PICTURE_HEIGHT ? overflow : overflow + PICTURE_HEIGHT;
  // Phones round the scroll offset, so the last point may never be reached.
  return scrollDistance <= 1 ? 1 : Math.min(1, Math.max(0, offset / (scrollDistance - 1)));
}
