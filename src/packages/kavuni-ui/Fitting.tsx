import { type ReactNode, useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MultiTouchContext } from './press/index.tsx';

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
  // When the phone turns, the content may need another size before or after its new place is told
  const [place, setPlace] = useState({ width, height });
  const scale = Math.min(1, place.width / width, place.height / height) || 1;
  // Below a second finger React Native finds what would lie there in full size
  const isMultiTouch = useContext(MultiTouchContext) && scale === 1;
  const size = `${100 / scale}%` as const;
  return (
    <View
      pointerEvents="box-none"
      style={styles.place}
      onLayout={({ nativeEvent }) => setPlace(nativeEvent.layout)}
    >
      <View
        pointerEvents="box-none"
        style={[styles.content, { width: size, height: size, transform: [{ scale }] }]}
      >
        <MultiTouchContext value={isMultiTouch}>{children}</MultiTouchContext>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1 },
  content: { transformOrigin: 'top left' },
});
