import { StyleSheet, View } from 'react-native';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import type { AnalysisState } from '#progress/averages.ts';
import { type AverageColor, AverageIcon } from './AverageIcon.tsx';

export interface ComparisonProps {
  text: string;
  /** How it compares to the average. */
  description: string;
  icon: AnalysisState;
  color: AverageColor;
}

export function Comparison({ text, description, icon, color }: ComparisonProps) {
  return (
    <View style={styles.row}>
      <AverageIcon icon={icon} color={color} />
      <View style={styles.texts}>
        <KavuniText variant="body">{text}</KavuniText>
        <KavuniText variant="caption" color="textSecondary">
          {description}
        </KavuniText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, marginLeft: 12 },
});
