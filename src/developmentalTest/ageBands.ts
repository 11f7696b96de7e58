/** Ages from `min` on and below `max`, in months. */
export interface AgeBand {
  min: number;
  max: number;
}

const START_MONTHS = [0, 6, 12, 24, 36, 48];

export const ageBands: readonly AgeBand[] = START_MONTHS.map((min, index) => ({
  min,
  max: START_MONTHS[index + 1] ?? Number.MAX_SAFE_INTEGER,
}));

/**
 * Returns the band that contains `age`, followed by the next younger one, if any. The test uses the
 * questions and the advice of both.
 */
export function bandsForAge<Band extends AgeBand>(bands: readonly Band[], age: number): Band[] {
  const ownIndex = bands.findIndex(({ min, max }) => age >= min && age < max);
  return ownIndex < 0 ? [] : bands.slice(Math.max(0, ownIndex - 1), ownIndex + 1).reverse();
}
