import { memo, type ReactNode, useEffect } from 'react';
import { BackHandler, StyleSheet, View } from 'react-native';
import loading from '#assets/animations/loading.json';
import { colors } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { Coverable } from './Coverable.tsx';

/** Shown in place of a screen while an account is created or signed in. */
export const BoardingLoading = memo(() => (
  <LottieAnimation source={loading} style={styles.alone} autoPlay loop />
));

/**
 * Covers the screen while a sign-in runs, and keeps the Back key from leaving it. Not a `Modal`: iOS
 * may drop an alert or a dialog that opens while a modal closes.
 */
export function LoadingLayer({ color }: { color: string }) {
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => true);
    return () => subscription.remove();
  }, []);
  return (
    <View
      testID="loadingLayer"
      accessibilityViewIsModal
      accessibilityRole="progressbar"
      style={[styles.layer, { backgroundColor: color }]}
    >
      <LottieAnimation source={loading} style={styles.inLayer} autoPlay loop />
    </View>
  );
}

interface LoadingCoverProps {
  isLoading: boolean;
  children: ReactNode;
}

/** Blocks its children and shows an animation while `isLoading`. */
export const LoadingCover = ({ isLoading, children }: LoadingCoverProps) => (
  <>
    <Coverable isCovered={isLoading}>{children}</Coverable>
    {isLoading && <LoadingLayer color={colors.transparent.black20} />}
  </>
);

const styles = StyleSheet.create({
  alone: { width: 144, height: 144 },
  inLayer: { width: 96, height: 96 },
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
