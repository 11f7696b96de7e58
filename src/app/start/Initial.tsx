import { StyleSheet, View } from 'react-native';
import shapes from '#assets/animations/shapes.json';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
  shapes: { width: 200, height: 200 },
});

/** Shown while there is no page to show yet. */
export const Initial = () => (
  <View style={styles.page}>
    <LottieAnimation source={shapes} style={styles.shapes} autoPlay loop />
  </View>
);
