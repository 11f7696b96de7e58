import { t } from '#i18n/lookup.ts';
import type { ReportPoint } from './periods.ts';

export interface ChartPoint {
  /** Position in the chart, starting at 1 for the oldest value. */
  x: number;
  y: number;
}

/** How the last value compares with the child's own average. */
export type AnalysisState = 'noData' | 'below' | 'above' | 'equal';

interface Analysis {
  data: ChartPoint[];
  labels: string[];
  analysisText: string;
  analysisState: AnalysisState;
}

export interface ScoreAnalysis extends Analysis {
  scoreSum: number;
  currentScore: number;
}

/** All values are in minutes. */
export interface DurationAnalysis extends Analysis {
  durationSum: number;
  currentDuration: number;
}

/** Pass the result to `t` as `count`: for a text, `t` always uses the plural, as in "1.0 minutes". */
export const toFixed = (value: number): number | string =>
  Number.isInteger(value) ? value : value.toFixed(1);

interface Texts {
  below: 'mychild.belowAveragePoint' | 'mychild.belowAverageMin';
  above: 'mychild.aboveAveragePoint' | 'mychild.aboveAverageMin';
}

/**
 * Compares the last value with the average of all values above 0, and prepares the chart. For display,
 * values are divided by `unit`, such as 60 for minutes.
 */
function analyze(reportPoints: readonly ReportPoint[], unit: number, texts: Texts) {
  const values = reportPoints.map(({ value }) => value);
  const sum = values.reduce((total, value) => total + value, 0);
  const latestValue = values.at(-1) ?? 0;
  const mean = sum / values.filter((value) => value > 0).length;
  // Compare before dividing by `unit`: rounding errors could make equal values differ.
  const compare = (): Pick<Analysis, 'analysisState' | 'analysisText'> => {
    if (latestValue < mean)
      return {
        analysisState: 'below',
        analysisText: t(texts.below, { count: toFixed((mean - latestValue) / unit) }),
      };
    if (latestValue > mean)
      return {
        analysisState: 'above',
        analysisText: t(texts.above, { count: toFixed((latestValue - mean) / unit) }),
      };
    return latestValue
      ? { analysisState: 'equal', analysisText: t('mychild.equalAverage') }
      : { analysisState: 'noData', analysisText: t('mychild.noAverage') };
  };
  return {
    sum: sum / unit,
    current: latestValue / unit,
    analysis: {
      data: values.map((value, i) => ({ x: i + 1, y: value / unit })),
      labels: reportPoints.map(({ label }) => label),
      ...compare(),
    },
  };
}

export function analyzeScore(reportPoints: readonly ReportPoint[]): ScoreAnalysis {
  const { analysis, sum, current } = analyze(reportPoints, 1, {
    below: 'mychild.belowAveragePoint',
    above: 'mychild.aboveAveragePoint',
  });
  return { ...analysis, scoreSum: sum, currentScore: current };
}

export function analyzePlayDuration(reportPoints: readonly ReportPoint[]): DurationAnalysis {
  const { analysis, sum, current } = analyze(reportPoints, 60, {
    below: 'mychild.belowAverageMin',
    above: 'mychild.aboveAverageMin',
  });
  return { ...analysis, durationSum: sum, currentDuration: current };
}
