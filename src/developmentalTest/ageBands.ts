/** Ages from `min` on and below `max`, in months. */
export interface AgeBand {
  min: number;
  max: number;
}

const STARTS = [0, 6, 12, 24, 36, 48];

export const ageBands: readonly AgeBand[] = STARTS.map((min, index) => ({
  min,
  max: STARTS[index + 1] ?? Number.MAX_SAFE_INTEGER,
}));

/** A child is asked, and advised, for its own age and the one before: the own band comes first. */
export function bandsForAge<Band extends AgeBand>(bands: readonly Band[], age: number): Band[] {
  const own = bands.findIndex(({ min, max }) => age >= min && age < max);
  return own < 0 ? [] : bands.slice(Math.max(0, own - 1), own + 1).reverse();
}
