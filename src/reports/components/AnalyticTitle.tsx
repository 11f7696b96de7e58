import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import { Comparison, type ComparisonProps } from './Comparison.tsx';

interface AnalyticTitleProps extends Omit<ComparisonProps, 'text'> {
  title: string;
  subtitle: string;
}

export function AnalyticTitle({ title, subtitle, ...comparison }: AnalyticTitleProps) {
  return (
    <View style={styles.block}>
      <KavuniText variant="title1">{title}</KavuniText>
      <Comparison {...comparison} text={subtitle} />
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
        <View style={styles.bars}>
          {bar(200, 18)}
          {bar(150, 14)}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginHorizontal: IS_IPAD ? 32 : 16, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  bars: { gap: 8 },
});
