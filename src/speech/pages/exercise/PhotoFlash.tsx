import { Animated, StyleSheet } from 'react-native';

/** Covers the page in white when `progress` is 0.5. At 0 and 1 it is transparent. */
export const PhotoFlash = ({ progress }: { progress: Animated.Value }) => (
  <Animated.View
    style={[
      styles.flash,
      { opacity: progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 1, 0] }) },
    ]}
  />
);

const styles = StyleSheet.create({
  flash: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'white',
    pointerEvents: 'none',
    zIndex: 20,
  },
});
