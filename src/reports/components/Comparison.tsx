import { StyleSheet, View } from 'react-native';
import { colors as tints } from '#app/constants/layout.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import type { AnalysisState } from '#progress/averages.ts';
import { type AverageColor, AverageIcon } from './AverageIcon.tsx';

export interface ComparisonProps {
  text: string;
  /** Text that compares the value with the child's average. */
  description: string;
  icon: AnalysisState;
  color: AverageColor;
  /** Whether the text has the icon's colour. */
  isTinted?: boolean;
}

export function Comparison({ text, description, icon, color, isTinted }: ComparisonProps) {
  return (
    <View style={styles.row}>
      <AverageIcon icon={icon} color={color} />
      <View style={styles.texts}>
        <KavuniText variant="body" style={isTinted && { color: tints[color] }}>
          {text}
        </KavuniText>
        <KavuniText variant="caption" color="textSecondary">
          {description}
        </KavuniText>
      </View>
    </View>
  );
}

export function ComparisonLoading({ color }: { color: string }) {
  const shape = (width: number, height: number) => (
    <View style={{ width, height, borderRadius: height / 2, backgroundColor: color }} />
  );
  return (
    <View style={styles.row}>
      {shape(24, 24)}
      <View style={[styles.texts, styles.bars]}>
        {shape(200, 18)}
        {shape(150, 14)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, marginLeft: 12 },
  bars: { gap: 8 },
});
