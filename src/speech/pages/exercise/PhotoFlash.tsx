import { Animated, StyleSheet } from 'react-native';

/** White at half the way, and not to be seen at both ends. */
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
