import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useClearance } from '../measures.ts';
import { type Area, useArea } from '../useArea.ts';
import { useBackKey } from '../useBackKey.ts';

interface PopupLayerProps {
  onClose: () => void;
  /** Draws the buttons once the room of the board's grid is known. */
  children: (area: Area) => ReactNode;
}

/** Darkens the board, and takes its place. */
export function PopupLayer({ onClose, children }: PopupLayerProps) {
  const clearance = useClearance();
  const [area, onLayout] = useArea();
  useBackKey(onClose);
  return (
    <View style={styles.veil} accessibilityViewIsModal>
      <View style={[styles.area, clearance]} onLayout={onLayout}>
        {area && children(area)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  area: { flex: 1 },
});
