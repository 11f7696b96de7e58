import { StyleSheet, View } from 'react-native';
import { IS_SMALL } from '#app/constants/layout.ts';
import { useIsWide } from '#common/useIsWide.ts';
import { t } from '#i18n/lookup.ts';
import { colors, KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import { type DurationAnalysis, type ScoreAnalysis, toFixed } from '#progress/averages.ts';
import type { AverageColor } from './AverageIcon.tsx';
import { Comparison, ComparisonLoading } from './Comparison.tsx';

interface TodayReportProps {
  isLoading: boolean;
  /** `score` and `duration` are `undefined` until loaded, and if their request has failed. */
  score?: ScoreAnalysis;
  duration?: DurationAnalysis;
  /** Whether the figures have the colours of their icons. */
  isTinted?: boolean;
}

/** Compares today's points and minutes with the child's average. */
export function TodayReport({ isLoading, score, duration, isTinted }: TodayReportProps) {
  const { subtle, divider } = useTheme();
  const isWide = useIsWide();
  if (!isLoading && !score && !duration) return null;
  const loading = (
    <View
      style={[styles.box, isWide && styles.half, { borderColor: subtle, backgroundColor: subtle }]}
    >
      <ComparisonLoading color={colors.grayscale.b2mid} />
    </View>
  );
  const box = (
    color: AverageColor,
    { analysisState, analysisText }: ScoreAnalysis | DurationAnalysis,
    text: string,
  ) => (
    <View style={[styles.box, isWide && styles.half, { borderColor: divider }]}>
      <Comparison
        icon={analysisState}
        color={color}
        text={text}
        description={analysisText}
        isTinted={isTinted}
      />
    </View>
  );
  return (
    <>
      <KavuniText variant="title2" style={styles.title}>
        {t('mychild.report')}
      </KavuniText>
      <View style={[styles.boxes, isWide && styles.inRow]}>
        {isLoading
          ? loading
          : score &&
            box(
              'azure',
              score,
              t('mychild.todayCollected', { count: toFixed(score.currentScore) }),
            )}
        {isLoading
          ? loading
          : duration &&
            box(
              'tangerine',
              duration,
              t('mychild.todayMinutePlayed', { count: toFixed(duration.currentDuration) }),
            )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12 },
  boxes: { gap: 12 },
  inRow: { flexDirection: 'row' },
  half: { flex: 1 },
  box: {
    justifyContent: 'center',
    // On small phones the texts take two lines each.
    minHeight: IS_SMALL ? 124 : 80,
    padding: 16,
    borderWidth: 1,
    borderRadius: 16,
  },
});
