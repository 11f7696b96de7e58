import { dayjs } from '#i18n/dates.ts';

/** Returns `count` dates, the latest first. Uses the calendar, since a day may have 23 or 25 hours. */
const listDates = (daysAgo: number, count: number): string[] =>
  Array.from({ length: count }, (_, i) =>
    dayjs()
      .startOf('day')
      .subtract(daysAgo + i, 'day')
      .format('YYYY-MM-DD'),
  );

/** The last seven days, today first. */
export const getDates = () => listDates(0, 7);

/** The two days before today. Today is the third. */
export const getLast3Days = () => listDates(1, 2);

/**
 * Converts practice to whole minutes. Up to 40% of the goal it rounds up, so that a few seconds show as a
 * minute.
 */
export function practiceMinutes(seconds: number, goal: number): number {
  const minutes = seconds / 60;
  return seconds > 0.4 * goal ? Math.round(minutes) : Math.ceil(minutes);
}
