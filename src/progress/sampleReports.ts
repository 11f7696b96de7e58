import { dayjs } from '#i18n/dates.ts';
import { t } from '#i18n/lookup.ts';
import type { ScoreAnalysis } from './averages.ts';
import type { ReportPeriod } from './periods.ts';

type SampleReport = Omit<ScoreAnalysis, 'scoreSum' | 'currentScore'> & {
  sum: number;
  current: number;
};

const WEEK = ['fri', 'sat', 'sun', 'mon', 'tue', 'wed', 'thu'] as const;
const MONTH = [
  ['15-21', 9],
  ['22-28', 9],
  ['29-4', 10],
  ['5-11', 10],
] as const;

const labels = {
  '7days': () => WEEK.map((day) => t(`mychild.${day}`)),
  '4weeks': () =>
    MONTH.map(([days, month]) => `${days}\n${dayjs().date(1).month(month).format('MMM')}`),
};

const samples = {
  score: {
    '7days': { values: [14, 15, 92, 65, 35, 89, 79], sum: 389, current: 79, aboveAverage: 24 },
    '4weeks': { values: [230, 200, 246, 389], sum: 1065, current: 389, aboveAverage: 123 },
  },
  duration: {
    '7days': { values: [16, 18, 26, 30, 24, 32, 36], sum: 182, current: 26, aboveAverage: 10 },
    '4weeks': { values: [100, 130, 160, 182], sum: 572, current: 182, aboveAverage: 39 },
  },
};

/** Returns invented figures for the demo student, whose reports schools can try out. */
export function sampleReport(
  kind: keyof typeof samples,
  period: Exclude<ReportPeriod, '24h'>,
): SampleReport {
  const { values, sum, current, aboveAverage } = samples[kind][period];
  return {
    data: values.map((y, i) => ({ x: i + 1, y })),
    labels: labels[period](),
    sum,
    current,
    analysisText: t(`mychild.sampleAverage.${kind}`, { count: aboveAverage }),
    analysisState: 'above',
  };
}
