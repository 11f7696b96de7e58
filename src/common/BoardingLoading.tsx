import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import loading from '#assets/animations/loading.json';
import { colors } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { Coverable } from './Coverable.tsx';
import { useBackKey } from './useBackKey.ts';

/** Loading animation for screens that sign in or set up an account. */
export const BoardingLoading = memo(() => (
  <LottieAnimation source={loading} style={styles.animation} autoPlay loop />
));

/** Not a `Modal`: iOS may drop an alert or a dialog that opens while a modal closes. */
export function LoadingOverlay({ color }: { color: string }) {
  useBackKey(() => {});
  return (
    <View
      testID="loadingLayer"
      accessibilityViewIsModal
      accessibilityRole="progressbar"
      style={[styles.overlay, { backgroundColor: color }]}
    >
      <LottieAnimation source={loading} style={styles.smallAnimation} autoPlay loop />
    </View>
  );
}

interface LoadingCoverProps {
  isLoading: boolean;
  children: ReactNode;
}

export const LoadingCover = ({ isLoading, children }: LoadingCoverProps) => (
  <>
    <Coverable isCovered={isLoading}>{children}</Coverable>
    {isLoading && <LoadingOverlay color={colors.transparent.black20} />}
  </>
);

const styles = StyleSheet.create({
  animation: { width: 144, height: 144 },
  smallAnimation: { width: 96, height: 96 },
  overlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
