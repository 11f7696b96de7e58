import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FAMILY_MARGIN, r } from '#app/constants/layout.ts';
import { useTheme } from '#packages/kavuni-ui/index.ts';

interface ConsentCardProps {
  /** The consent's text. */
  children: ReactNode;
  /** The buttons below the text. */
  actions: ReactNode;
}

export function ConsentCard({ children, actions }: ConsentCardProps) {
  const { secondaryBackground, divider } = useTheme();
  return (
    <View style={styles.dimmed} accessibilityViewIsModal>
      <View style={[styles.card, { backgroundColor: secondaryBackground }]}>
        <ScrollView style={styles.scroller}>{children}</ScrollView>
        <View style={[styles.actions, { borderTopColor: divider }]}>{actions}</View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  dimmed: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.31)',
  },
  card: {
    width: '100%',
    maxWidth: 400,
    maxHeight: '100%',
    paddingTop: 28,
    paddingHorizontal: FAMILY_MARGIN,
    borderRadius: 24,
  },
  scroller: { flexGrow: 0, flexShrink: 1, maxHeight: r(450, 450, 600, 600) },
  actions: { marginTop: 12, paddingVertical: 16, borderTopWidth: 2 },
});
