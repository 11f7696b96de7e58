import { type ReactNode, useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MultiTouchContext } from './press/index.tsx';

interface ScaleToFitProps {
  /** Minimum size of the content. */
  width: number;
  height: number;
  children: ReactNode;
}

/**
 * Only scales down. The content's sizes are chosen for the whole screen, but the app's window may
 * be a small part of it.
 */
export function ScaleToFit({ width, height, children }: ScaleToFitProps) {
  // Stores the size, not the scale: when the phone turns, `width` and `height` may change before or
  // after `onLayout`.
  const [availableSize, setAvailableSize] = useState({ width, height });
  const scale = Math.min(1, availableSize.width / width, availableSize.height / height) || 1;
  // In scaled content, a second finger would press the wrong button: React Native looks for views
  // as if they had their full size.
  const isMultiTouch = useContext(MultiTouchContext) && scale === 1;
  const size = `${100 / scale}%` as const;
  return (
    <View
      pointerEvents="box-none"
      style={styles.container}
      onLayout={({ nativeEvent }) => setAvailableSize(nativeEvent.layout)}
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
  container: { flex: 1 },
  content: { transformOrigin: 'top left' },
});
