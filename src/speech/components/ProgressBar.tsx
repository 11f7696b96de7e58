import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '#app/constants/layout.ts';

interface ProgressBarProps {
  progress: number;
  maxProgress: number;
  styleContainer?: StyleProp<ViewStyle>;
  styleProgress?: StyleProp<ViewStyle>;
}

export function ProgressBar({
  progress,
  maxProgress,
  styleContainer,
  styleProgress,
}: ProgressBarProps) {
  const share = Math.min(Math.max(progress / maxProgress || 0, 0), 1);
  return (
    <View style={[styles.track, styleContainer]}>
      <View style={[styles.fill, { left: `${(share - 1) * 100}%` }, styleProgress]} />
    </View>
  );
}

const bar = { height: 12, borderRadius: 6 };

const styles = StyleSheet.create({
  track: { ...bar, width: '100%', overflow: 'hidden', backgroundColor: colors.grayishGray },
  fill: { ...bar, width: '100%', backgroundColor: colors.green },
});
