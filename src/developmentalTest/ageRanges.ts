/**
 * The age ranges that parents can choose: upper end in months, translation key and English label.
 * 85 stands for all ages from 7 years.
 */
export const AGE_RANGES = [
  [3, '03Months', '0-3 months'],
  [6, '46Months', '4-6 months'],
  [12, '712Months', '7-12 months'],
  [24, '12Years', '1-2 years'],
  [36, '23Years', '2-3 years'],
  [48, '34Years', '3-4 years'],
  [60, '45Years', '4-5 years'],
  [72, '56Years', '5-6 years'],
  [84, '67Years', '6-7 years'],
  [85, '7Years', '+7 years'],
] as const;

/** Returns the upper end of the range that contains an age in full months. */
export const rangeEndOf = (months: number): number =>
  AGE_RANGES.find(([end]) => (end <= 6 ? months <= end : months < end))?.[0] ?? 85;
