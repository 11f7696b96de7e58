import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ScrollBehindBar } from './BottomBar.tsx';

interface TestPageProps {
  /** Buttons at the lower edge. */
  bar: ReactNode;
  sidePadding?: number;
  isCentred?: boolean;
  children: ReactNode;
}

export const TestPage = ({ bar, sidePadding = 28, isCentred = false, children }: TestPageProps) => (
  <ScrollBehindBar
    bar={bar}
    contentContainerStyle={[
      styles.content,
      isCentred && styles.centred,
      { paddingHorizontal: sidePadding },
    ]}
  >
    {children}
  </ScrollBehindBar>
);

const styles = StyleSheet.create({
  centred: { flexGrow: 1, justifyContent: 'center' },
  content: { paddingTop: 8 },
});
