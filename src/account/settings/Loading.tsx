import { StyleSheet } from 'react-native';
import loading from '#assets/animations/loading.json';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';

export const Loading = () => (
  <LottieAnimation source={loading} style={styles.animation} autoPlay loop />
);

const styles = StyleSheet.create({
  animation: { width: 96, height: 96, marginTop: 48, alignSelf: 'center' },
});
