import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BOTTOM_BAR_SPACE } from './BottomBar.tsx';

interface TestPageProps {
  /** Lies at the lower edge. */
  bar: ReactNode;
  side?: number;
  isCentred?: boolean;
  children: ReactNode;
}

export const TestPage = ({ bar, side = 28, isCentred = false, children }: TestPageProps) => (
  <View style={styles.page}>
    <ScrollView
      contentContainerStyle={[
        styles.content,
        isCentred && styles.centred,
        { paddingHorizontal: side },
      ]}
    >
      {children}
    </ScrollView>
    {bar}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  centred: { flexGrow: 1, justifyContent: 'center' },
  content: { paddingTop: 8, paddingBottom: BOTTOM_BAR_SPACE },
});
