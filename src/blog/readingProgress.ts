import { IS_IPAD } from '#app/constants/layout.ts';

export const PICTURE_HEIGHT = IS_IPAD ? 423 : 258;

/**
 * How much of an article has been read, from 0 to 1, by how far the page has scrolled. A long one
 * is done when its words are through, a short one when all of it has been in view.
 */
export function readFraction(offset: number, article: number, frame: number): number {
  const words = article - frame;
  const way = words > PICTURE_HEIGHT ? words : words + PICTURE_HEIGHT;
  // Screens round what they scroll, so the last point may never be reached.
  return way <= 1 ? 1 : Math.min(1, Math.max(0, offset / (way - 1)));
}
