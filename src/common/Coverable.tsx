import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface CoverableProps {
  /** Whether an overlay covers the children. It must be a sibling of this component, not a child. */
  isCovered: boolean;
  children: ReactNode;
}

/**
 * Hides its children from screen readers and switches while an overlay covers them. On Android the overlay's
 * own `accessibilityViewIsModal` has no effect.
 */
export const Coverable = ({ isCovered, children }: CoverableProps) => (
  // Without `collapsable={false}`, the native view would come and go with the overlay and detach the page
  <View collapsable={false} aria-hidden={isCovered} style={styles.full}>
    {children}
  </View>
);

const styles = StyleSheet.create({ full: { flex: 1 } });
