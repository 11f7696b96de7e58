import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface FittingProps {
  /** What the content needs at the least. */
  width: number;
  height: number;
  children: ReactNode;
}

/**
 * Fills its place, and draws the content smaller where that has too little room: sizes are chosen for
 * the whole screen, but the app's window may be a small part of it.
 */
export function Fitting({ width, height, children }: FittingProps) {
  const [scale, setScale] = useState(1);
  const size = `${100 / scale}%` as const;
  return (
    <View
      pointerEvents="box-none"
      style={styles.place}
      onLayout={({ nativeEvent: { layout } }) =>
        setScale(Math.min(1, layout.width / width, layout.height / height) || 1)
      }
    >
      <View
        pointerEvents="box-none"
        style={[styles.content, { width: size, height: size, transform: [{ scale }] }]}
      >
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1 },
  content: { transformOrigin: 'top left' },
});
