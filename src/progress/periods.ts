import { dayjs } from '#i18n/dates.ts';
import { t } from '#i18n/lookup.ts';
import { DataInterval, type DataSet } from '#messages/generated/apipb/analytics.ts';
import { numberOf, readTimeAndValue } from './cells.ts';

export type ReportPeriod = '24h' | '7days' | '4weeks';

export interface ReportPoint {
  label: string;
  /** Seconds of play, or points of score. */
  value: number;
}

const DAYS_IN_WEEK = 7;
const WEEKS_IN_REPORT = 4;

const WEEKDAYS = [
  'mychild.sun',
  'mychild.mon',
  'mychild.tue',
  'mychild.wed',
  'mychild.thu',
  'mychild.fri',
  'mychild.sat',
] as const;

/** Local midnights, from six days ago until today. */
export const lastDays = () =>
  Array.from({ length: DAYS_IN_WEEK }, (_, i) =>
    dayjs()
      .startOf('day')
      .subtract(DAYS_IN_WEEK - 1 - i, 'day'),
  );

/** The last four Mondays, up to this week's. Not `startOf('week')`, which depends on the language. */
function lastMondays() {
  const today = dayjs().startOf('day');
  const monday = today.subtract((today.day() + 6) % DAYS_IN_WEEK, 'day');
  return Array.from({ length: WEEKS_IN_REPORT }, (_, i) =>
    monday.subtract((WEEKS_IN_REPORT - 1 - i) * DAYS_IN_WEEK, 'day'),
  );
}

/** Returns a Unix time; 0 for any period except '7days' and '4weeks'. */
export function startOfPeriod(period: string): number {
  const [start] = period === '7days' ? lastDays() : period === '4weeks' ? lastMondays() : [];
  return start?.unix() ?? 0;
}

/** Requests for scores are based on this one, too. */
export function playingDurationFetchRequest(period: string) {
  const now = dayjs();
  return {
    key: `playingDuration-all-${period}`,
    validMs: 60_000,
    ignoreCache: false,
    req: {
      analysis: 'playing-duration',
      games: [] as string[],
      from: period === '24h' ? now.subtract(1, 'day').unix() : startOfPeriod(period),
      to: now.unix(),
      interval: period === '24h' ? DataInterval.HOURLY : DataInterval.DAILY,
    },
  };
}

const weekdayPoints = (): ReportPoint[] =>
  lastDays().map((day) => ({ label: t(WEEKDAYS[day.day()]), value: 0 }));

function weekPoints(): ReportPoint[] {
  return lastMondays().map((monday) => {
    const sunday = monday.add(DAYS_IN_WEEK - 1, 'day');
    return { label: `${monday.date()}-${sunday.date()}\n${sunday.format('MMM')}`, value: 0 };
  });
}

export function emptyData(period: string): ReportPoint[] {
  if (period === '7days') return weekdayPoints();
  if (period === '4weeks') return weekPoints();
  return [{ label: '', value: 0 }];
}

export function convertWeekly({ rows }: DataSet): ReportPoint[] {
  const reportPoints = weekdayPoints();
  const firstDay = lastDays()[0].day();
  for (const row of rows) {
    const { time, value } = readTimeAndValue(row);
    const weekday = time ? dayjs.unix(time).day() : 0;
    reportPoints[(weekday - firstDay + DAYS_IN_WEEK) % DAYS_IN_WEEK].value = value;
  }
  return reportPoints;
}

export function convert4Week({ rows }: DataSet): ReportPoint[] {
  const reportPoints = weekPoints();
  const starts = lastMondays().map((monday) => monday.unix());
  for (const row of rows) {
    const { time, value } = readTimeAndValue(row);
    const week = starts.findLastIndex((start) => start <= time);
    if (week >= 0) reportPoints[week].value += value;
  }
  return reportPoints;
}

export function toReportPoints(period: string, response: DataSet): ReportPoint[] {
  if (response.label === 'no result') return emptyData(period);
  if (period === '7days') return convertWeekly(response);
  if (period === '4weeks') return convert4Week(response);
  const cells = response.rows.flatMap(({ values }) => values);
  if (period !== '24h') return [{ label: '', value: numberOf(cells[0]) }];
  const value = cells.reduce((sum, cell) => sum + Math.max(numberOf(cell), 0), 0);
  return [{ label: '24h', value }];
}
