import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import {
  type Edge,
  SafeAreaProvider,
  SafeAreaView,
  useSafeAreaFrame,
} from 'react-native-safe-area-context';
import { useBarLook } from '#common/StatusBar.tsx';

const NONE: Edge[] = [];
const TOP: Edge[] = ['top'];
const OTHERS: Edge[] = ['left', 'right', 'bottom'];
const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

/**
 * Android draws the app below the system's bars from version 15 on, and earlier where the status bar is
 * hidden. Where the window ends at the bars, this adds nothing. The pages find the insets that are left.
 */
export function BetweenBars({ children }: { children: ReactNode }) {
  const frame = useSafeAreaFrame();
  const { backgroundColor, hidden, translucent } = useBarLook();
  const isFullScreen = hidden && translucent;
  return (
    <SafeAreaView edges={translucent ? NONE : TOP} style={[styles.full, { backgroundColor }]}>
      <SafeAreaView edges={isFullScreen ? NONE : OTHERS} style={[styles.full, styles.ground]}>
        <SafeAreaProvider initialMetrics={{ frame, insets: NO_INSETS }}>
          {children}
        </SafeAreaProvider>
      </SafeAreaView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  full: { flex: 1 },
  ground: { backgroundColor: 'white' },
});
