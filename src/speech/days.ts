import { dayjs } from '#i18n/dates.ts';

/** Calendar days before today, the latest first: a day may have 23 or 25 hours. */
const daysBack = (from: number, count: number): string[] =>
  Array.from({ length: count }, (_, i) =>
    dayjs()
      .startOf('day')
      .subtract(from + i, 'day')
      .format('YYYY-MM-DD'),
  );

/** The last seven days, today first. */
export const getDates = () => daysBack(0, 7);

/** Yesterday and the day before. */
export const getLast3Days = () => daysBack(1, 2);

/** A day's practice in whole minutes: little of it is rounded up, so that every word counts. */
export function practiceMinutes(seconds: number, goal: number): number {
  const minutes = seconds / 60;
  return seconds > 0.4 * goal ? Math.round(minutes) : Math.ceil(minutes);
}
