import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface CoverableProps {
  /** The covering overlay must be a sibling of this component. */
  isCovered: boolean;
  children: ReactNode;
}

/**
 * Hides its children from screen readers and switch access while an overlay covers them. On
 * Android, the overlay's own `accessibilityViewIsModal` has no effect.
 */
export const Coverable = ({ isCovered, children }: CoverableProps) => (
  // `collapsable={false}` keeps the native view while `isCovered` is false. Otherwise the children
  // would be detached from the screen whenever the overlay opens or closes
  <View collapsable={false} aria-hidden={isCovered} style={styles.full}>
    {children}
  </View>
);

const styles = StyleSheet.create({ full: { flex: 1 } });
