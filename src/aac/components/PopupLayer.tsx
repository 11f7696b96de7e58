import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNotchMargins } from '../measures.ts';
import { type Area, useArea } from '../useArea.ts';
import { useSteadyBackKey } from '../useSteadyBackKey.ts';

interface PopupLayerProps {
  onClose: () => void;
  /** Renders the buttons into the area of the board's grid. */
  children: (area: Area) => ReactNode;
}

/** A dark overlay over the board. */
export function PopupLayer({ onClose, children }: PopupLayerProps) {
  const notchMargins = useNotchMargins();
  const [area, onLayout] = useArea();
  useSteadyBackKey(onClose);
  return (
    <View style={styles.overlay} accessibilityViewIsModal>
      <View style={[styles.area, notchMargins]} onLayout={onLayout}>
        {area && children(area)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  area: { flex: 1 },
});
