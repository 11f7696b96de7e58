import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import type { AnalysisState } from '../averages.ts';
import { type AverageColor, AverageIcon } from './AverageIcon.tsx';

interface AnalyticTitleProps {
  title: string;
  subtitle: string;
  /** How it compares to the average. */
  description: string;
  icon: AnalysisState;
  color: AverageColor;
}

export function AnalyticTitle({ title, subtitle, description, icon, color }: AnalyticTitleProps) {
  return (
    <View style={styles.block}>
      <KavuniText variant="title1">{title}</KavuniText>
      <View style={styles.row}>
        <AverageIcon icon={icon} color={color} />
        <View style={styles.texts}>
          <KavuniText variant="body">{subtitle}</KavuniText>
          <KavuniText variant="caption" color="textSecondary">
            {description}
          </KavuniText>
        </View>
      </View>
    </View>
  );
}

export function AnalyticTitleLoading() {
  const { subtle } = useTheme();
  const bar = (width: number, height: number) => (
    <View style={{ width, height, borderRadius: height / 2, backgroundColor: subtle }} />
  );
  return (
    <View style={styles.block}>
      {bar(240, 28)}
      <View style={styles.row}>
        {bar(24, 24)}
        <View style={[styles.texts, styles.bars]}>
          {bar(200, 18)}
          {bar(150, 14)}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginHorizontal: IS_IPAD ? 32 : 16 },
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 8 },
  texts: { flex: 1, marginLeft: 12 },
  bars: { gap: 8 },
});
