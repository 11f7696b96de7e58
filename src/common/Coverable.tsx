import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface CoverableProps {
  /** Whether a layer lies over it, which must stand beside it. */
  isCovered: boolean;
  children: ReactNode;
}

/**
 * A page, or what else a layer may cover: screen readers and switches then pass it by. On Android
 * the layer's own `accessibilityViewIsModal` does nothing.
 */
export const Coverable = ({ isCovered, children }: CoverableProps) => (
  // A view that came and went with the layer would take the page off the screen and back on
  <View collapsable={false} aria-hidden={isCovered} style={styles.full}>
    {children}
  </View>
);

const styles = StyleSheet.create({ full: { flex: 1 } });
