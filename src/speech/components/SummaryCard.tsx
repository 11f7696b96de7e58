import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Pressable } from '#packages/kavuni-ui/index.ts';

interface SummaryCardProps {
  /** Whether the card can be pressed. */
  button?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** A white card on the landscape home page. */
export function SummaryCard({ button, onPress, style, testID, children }: SummaryCardProps) {
  if (!button)
    return (
      <View style={[styles.card, style]} testID={testID}>
        {children}
      </View>
    );
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [styles.card, style, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    width: 392,
    padding: 24,
    borderRadius: 24,
    backgroundColor: 'white',
    boxShadow: '0px 4px 16px rgba(62, 62, 62, 0.12)',
  },
  pressed: { transform: [{ scale: 0.97 }] },
});
