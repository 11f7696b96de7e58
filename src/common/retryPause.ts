/** Before a page asks again, after so many tries: one that stays open for a day would ask thousands of times. */
export const retryPause = (tries: number): number => Math.min(tries * 10_000, 60_000);
