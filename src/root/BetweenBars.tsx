import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import {
  type Edge,
  SafeAreaProvider,
  SafeAreaView,
  useSafeAreaFrame,
} from 'react-native-safe-area-context';
import { useBarProps } from '#common/StatusBar.tsx';

const NO_EDGES: Edge[] = [];
const TOP_EDGE: Edge[] = ['top'];
const OTHER_EDGES: Edge[] = ['left', 'right', 'bottom'];
const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

/**
 * Keeps the app out of Android's system bars, unless a page extends behind them. Android 15 and
 * later draw the app behind the bars, as do earlier versions while the status bar is hidden.
 * Elsewhere this adds no space. The inner `SafeAreaProvider` tells pages which insets remain.
 */
export function BetweenBars({ children }: { children: ReactNode }) {
  const frame = useSafeAreaFrame();
  const { backgroundColor, hidden, translucent } = useBarProps();
  const isFullScreen = hidden && translucent;
  return (
    <SafeAreaView
      edges={translucent ? NO_EDGES : TOP_EDGE}
      style={[styles.full, { backgroundColor }]}
    >
      <SafeAreaView
        edges={isFullScreen ? NO_EDGES : OTHER_EDGES}
        style={[styles.full, styles.background]}
      >
        <SafeAreaProvider initialMetrics={{ frame, insets: NO_INSETS }}>
          {children}
        </SafeAreaProvider>
      </SafeAreaView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  full: { flex: 1 },
  background: { backgroundColor: 'white' },
});
