/** Where in the square film the family's heads begin, and the meadow in front of it ends. */
const HEADS = 0.35;
const MEADOW = 0.62;
/** The family's middle, and where it ends at the right. */
const FAMILY = { x: 0.5, y: 0.48, right: 0.65 };
/** So large that the film fills the window although the family sits at its left. */
const WIDE = 1.4;

interface Window {
  width: number;
  height: number;
}

/** A low window has no room for the family above the text, but beside it. */
export const isFamilyBeside = ({ width, height }: Window, textTop: number): boolean =>
  width > height && textTop < (MEADOW - HEADS) * width;

/** The film is as large as the room around the text allows. */
export function filmPlace(window: Window, textTop: number) {
  const { width, height } = window;
  if (isFamilyBeside(window, textTop)) {
    const side = WIDE * width;
    return { side, left: 0.3 * width - FAMILY.x * side, top: 0.6 * height - FAMILY.y * side };
  }
  const side = Math.min(Math.max(width, height), Math.max(width, textTop / MEADOW));
  return { side, left: (width - side) / 2, top: Math.min(0, textTop - MEADOW * side) };
}

/** Whether a button in the upper right corner lies across the family's faces. */
export function isFamilyUnder(corner: Window, window: Window, textTop: number): boolean {
  const { side, left, top } = filmPlace(window, textTop);
  const isAbove = top + HEADS * side < corner.height;
  return isAbove && left + FAMILY.right * side > window.width - corner.width;
}
