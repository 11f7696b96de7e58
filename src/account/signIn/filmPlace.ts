/**
 * The welcome screen has a square film in the background, which shows a family on a meadow.
 * Positions in the film are fractions of its width.
 */
const HEADS_TOP = 0.35;
const MEADOW_BOTTOM = 0.62;
/** Centre and right edge of the family in the film. */
const FAMILY = { x: 0.5, y: 0.48, right: 0.65 };
/**
 * If the text is beside the family, the film is moved to the left and has to be this many times as
 * wide as the window to fill it.
 */
const WIDE_SCALE = 1.4;

interface Area {
  width: number;
  height: number;
}

/**
 * Whether the film's family is shown beside the text. A low landscape window has no room for the family
 * above the text.
 */
export const isFamilyBesideText = ({ width, height }: Area, textTop: number): boolean =>
  width > height && textTop < (MEADOW_BOTTOM - HEADS_TOP) * width;

/** Returns the film's position for a text that begins at `textTop`, and its width in `size`. */
export function placeFilm(window: Area, textTop: number) {
  const { width, height } = window;
  if (isFamilyBesideText(window, textTop)) {
    const size = WIDE_SCALE * width;
    return { size, left: 0.3 * width - FAMILY.x * size, top: 0.6 * height - FAMILY.y * size };
  }
  const size = Math.min(Math.max(width, height), Math.max(width, textTop / MEADOW_BOTTOM));
  return { size, left: (width - size) / 2, top: Math.min(0, textTop - MEADOW_BOTTOM * size) };
}

/** Whether a button in the upper right corner covers the faces of the film's family. */
export function isFamilyUnderButton(button: Area, window: Area, textTop: number): boolean {
  const { size, left, top } = placeFilm(window, textTop);
  const reachesButtonHeight = top + HEADS_TOP * size < button.height;
  return reachesButtonHeight && left + FAMILY.right * size > window.width - button.width;
}
