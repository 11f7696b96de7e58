import type { ScoreAnalysis } from './averages.ts';
import type { ReportPeriod } from './periods.ts';

type Shown = Omit<ScoreAnalysis, 'scoreSum' | 'currentScore'> & { sum: number; current: number };

const week = ['Fr', 'Sa', 'Su', 'Mo', 'Tu', 'We', 'Th'];
const month = ['15-21\nOct', '22-28\nOct', '29-4\nNov', '5-11\nNov'];

const sample = (
  values: number[],
  labels: string[],
  sum: number,
  current: number,
  distance: string,
): Shown => ({
  data: values.map((y, i) => ({ x: i + 1, y })),
  labels,
  sum,
  current,
  analysisText: `${distance} above your child's average`,
  analysisState: 'above',
});

/** What the student shows with whom a school tries the reports. */
export const sampleReports: Record<
  'score' | 'duration',
  Record<Exclude<ReportPeriod, '24h'>, Shown>
> = {
  score: {
    '7days': sample([14, 15, 92, 65, 35, 89, 79], week, 389, 79, '24 points'),
    '4weeks': sample([230, 200, 246, 389], month, 1065, 389, '123 points'),
  },
  duration: {
    '7days': sample([16, 18, 26, 30, 24, 32, 36], week, 182, 26, '10 minutes'),
    '4weeks': sample([100, 130, 160, 182], month, 572, 182, '39 minutes'),
  },
};
