import { t } from '#i18n/lookup.ts';
import type { ReportPoint } from './periods.ts';

export interface ChartPoint {
  /** From 1, the oldest. */
  x: number;
  y: number;
}

/** How the last value stands to the child's own average. */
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

/** In minutes. */
export interface DurationAnalysis extends Analysis {
  durationSum: number;
  currentDuration: number;
}

/** A whole number as it is, any other as text with one decimal, which is never singular: "1.0". */
export const toFixed = (value: number): number | string =>
  Number.isInteger(value) ? value : value.toFixed(1);

interface Texts {
  below: 'mychild.belowAveragePoint' | 'mychild.belowAverageMin';
  above: 'mychild.aboveAveragePoint' | 'mychild.aboveAverageMin';
}

/** `unit` is how much of the points' value makes one of what is shown. */
function analyze(points: readonly ReportPoint[], unit: number, texts: Texts) {
  const values = points.map(({ value }) => value);
  const sum = values.reduce((total, value) => total + value, 0);
  const current = values.at(-1) ?? 0;
  const mean = sum / values.filter((value) => value > 0).length;
  // Compared before the division, which would make equal values differ.
  const compared = (): Pick<Analysis, 'analysisState' | 'analysisText'> => {
    if (current < mean)
      return {
        analysisState: 'below',
        analysisText: t(texts.below, { count: toFixed((mean - current) / unit) }),
      };
    if (current > mean)
      return {
        analysisState: 'above',
        analysisText: t(texts.above, { count: toFixed((current - mean) / unit) }),
      };
    return current
      ? { analysisState: 'equal', analysisText: t('mychild.equalAverage') }
      : { analysisState: 'noData', analysisText: t('mychild.noAverage') };
  };
  return {
    sum: sum / unit,
    current: current / unit,
    analysis: {
      data: values.map((value, i) => ({ x: i + 1, y: value / unit })),
      labels: points.map(({ label }) => label),
      ...compared(),
    },
  };
}

export function analyzeScore(points: readonly ReportPoint[]): ScoreAnalysis {
  const { analysis, sum, current } = analyze(points, 1, {
    below: 'mychild.belowAveragePoint',
    above: 'mychild.aboveAveragePoint',
  });
  return { ...analysis, scoreSum: sum, currentScore: current };
}

export function analyzePlayDuration(points: readonly ReportPoint[]): DurationAnalysis {
  const { analysis, sum, current } = analyze(points, 60, {
    below: 'mychild.belowAverageMin',
    above: 'mychild.aboveAverageMin',
  });
  return { ...analysis, durationSum: sum, currentDuration: current };
}
