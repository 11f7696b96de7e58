/** The road is drawn in units of which the window is always this high. */
export const HEIGHT = 390;
const STEP = 132;
/** Bends repeat, so that every stretch of road is the same line. */
export const LEVELS_PER_STRETCH = 5;
export const STRETCH = STEP * LEVELS_PER_STRETCH;
const START = 150;
const MIDDLE = 236;
const TURN = (2 * Math.PI) / LEVELS_PER_STRETCH;

export interface Point {
  x: number;
  y: number;
}

/** Where a level stands; between two levels, the road from one to the other. */
export const pointAt = (level: number): Point => ({
  x: START + STEP * level - 13 * Math.sin(2 * TURN * level),
  y: MIDDLE + 58 * Math.sin(TURN * level + 0.5) + 14 * Math.sin(2 * TURN * level),
});

function line(from: number): string {
  const points: string[] = [];
  for (let level = from; level <= LEVELS_PER_STRETCH + 1; level += 1 / 16) {
    const { x, y } = pointAt(level);
    points.push(`${x.toFixed(1)} ${y.toFixed(1)}`);
  }
  return `M${points.join('L')}`;
}

/** The road through one stretch, from its left edge; the first one begins at the house. */
export const [firstLine, roadLine] = [line(0), line(-2.5)];

/** How high the road lies at a place, to keep it free. */
export function roadHeightAt(x: number): number {
  const level = (x - START) / STEP;
  let nearest = pointAt(level);
  for (let other = level - 0.5; other <= level + 0.5; other += 0.05) {
    const point = pointAt(other);
    if (Math.abs(point.x - x) < Math.abs(nearest.x - x)) nearest = point;
  }
  return nearest.y;
}
