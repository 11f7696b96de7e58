import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import { Comparison, ComparisonLoading, type ComparisonProps } from './Comparison.tsx';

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
  return (
    <View style={styles.block}>
      <View style={[styles.title, { backgroundColor: subtle }]} />
      <ComparisonLoading color={subtle} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginHorizontal: IS_IPAD ? 32 : 16, gap: 8 },
  title: { width: 240, height: 28, borderRadius: 14 },
});
