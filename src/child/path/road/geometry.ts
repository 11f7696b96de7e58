/** In units of the drawing, which is scaled to the window's height. */
export const HEIGHT = 390;
const LEVEL_DISTANCE = 132;
/** The road is drawn in stretches of this many levels, which all have the same bends. */
export const LEVELS_PER_STRETCH = 5;
export const STRETCH_LENGTH = LEVEL_DISTANCE * LEVELS_PER_STRETCH;
const START_X = 150;
const MIDDLE_Y = 236;
const ANGLE_PER_LEVEL = (2 * Math.PI) / LEVELS_PER_STRETCH;

interface Point {
  x: number;
  y: number;
}

/** Fractions give points of the road between two levels. */
export const pointAt = (level: number): Point => ({
  x: START_X + LEVEL_DISTANCE * level - 13 * Math.sin(2 * ANGLE_PER_LEVEL * level),
  y:
    MIDDLE_Y +
    58 * Math.sin(ANGLE_PER_LEVEL * level + 0.5) +
    14 * Math.sin(2 * ANGLE_PER_LEVEL * level),
});

function pathFrom(from: number): string {
  const points: string[] = [];
  for (let level = from; level <= LEVELS_PER_STRETCH + 1; level += 1 / 16) {
    const { x, y } = pointAt(level);
    points.push(`${x.toFixed(1)} ${y.toFixed(1)}`);
  }
  return `M${points.join('L')}`;
}

/** The road's path in the first stretch, where it begins at the house, and in all others. */
export const [firstStretchPath, stretchPath] = [pathFrom(0), pathFrom(-2.5)];

/** Returns the road's `y` at `x`, so that nothing is placed on the road. */
export function roadYAt(x: number): number {
  const level = (x - START_X) / LEVEL_DISTANCE;
  let nearest = pointAt(level);
  for (let candidate = level - 0.5; candidate <= level + 0.5; candidate += 0.05) {
    const point = pointAt(candidate);
    if (Math.abs(point.x - x) < Math.abs(nearest.x - x)) nearest = point;
  }
  return nearest.y;
}
