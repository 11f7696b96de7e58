import { StyleSheet, View } from 'react-native';
import { useRequest } from '#common/useRequest.ts';
import { t } from '#i18n/lookup.ts';
import { colors, useTheme } from '#packages/kavuni-ui/index.ts';
import { analyzePlayDuration, analyzeScore, toFixed } from '#progress/averages.ts';
import type { ReportPeriod } from '#progress/periods.ts';
import { fetchPlayingDuration, fetchScore } from '#progress/reports.ts';
import { sampleReport } from '#progress/sampleReports.ts';
import { AnalyticTitle, AnalyticTitleLoading } from './AnalyticTitle.tsx';
import type { AverageColor } from './AverageIcon.tsx';
import { DayGraph } from './DayGraph.tsx';

interface ReportCardProps {
  type: Exclude<ReportPeriod, '24h'>;
  childId: string;
  /** Shows invented figures. */
  demoChild?: boolean;
  /** From `useVisit`. A new number reloads the data. */
  visit?: number;
}

const scoreMetric = {
  kind: 'score',
  iconColor: 'azure',
  sampleDelayMs: 10,
  async load(period: string, childId: string) {
    const { scoreSum, currentScore, ...rest } = analyzeScore(await fetchScore(period, childId));
    return { ...rest, sum: scoreSum, current: currentScore };
  },
  title: 'mychild.pointCollected',
  subtitle: { '7days': 'mychild.todayCollected', '4weeks': 'mychild.thisWeekCollected' },
} as const;

const durationMetric = {
  kind: 'duration',
  iconColor: 'tangerine',
  sampleDelayMs: 1000,
  async load(period: string, childId: string) {
    const { durationSum, currentDuration, ...rest } = analyzePlayDuration(
      await fetchPlayingDuration(period, childId),
    );
    return { ...rest, sum: durationSum, current: currentDuration };
  },
  title: 'mychild.minutePlayed',
  subtitle: { '7days': 'mychild.todayMinutePlayed', '4weeks': 'mychild.thisWeekMinutePlayed' },
} as const;

interface CardProps extends ReportCardProps {
  metric: typeof scoreMetric | typeof durationMetric;
  barColor: string;
}

function ReportCard({ metric, barColor, type, childId, demoChild, visit }: CardProps) {
  const load = async () => {
    if (!demoChild) return metric.load(type, childId);
    await new Promise((resolve) => setTimeout(resolve, metric.sampleDelayMs));
    return sampleReport(metric.kind, type);
  };
  const report = useRequest(load, [type, childId, String(demoChild)], visit)?.response;
  return (
    <View style={styles.card}>
      {report ? (
        <AnalyticTitle
          title={t(metric.title, { count: toFixed(report.sum) })}
          subtitle={t(metric.subtitle[type], { count: toFixed(report.current) })}
          description={report.analysisText}
          icon={report.analysisState}
          color={metric.iconColor satisfies AverageColor}
        />
      ) : (
        <AnalyticTitleLoading />
      )}
      <DayGraph
        data={report?.data}
        labels={report?.labels ?? []}
        primaryColor={barColor}
        secondaryColor={barColor}
      />
    </View>
  );
}

export const ScoreCard = (props: ReportCardProps) => (
  <ReportCard {...props} metric={scoreMetric} barColor={useTheme().primary} />
);

export const PlayDurationCard = (props: ReportCardProps) => (
  <ReportCard {...props} metric={durationMetric} barColor={colors.brand.orange} />
);

const styles = StyleSheet.create({ card: { marginVertical: 24 } });
