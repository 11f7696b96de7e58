import { Image, StyleSheet, View } from 'react-native';
import { IS_IPAD, SCREEN_LONG_SIDE } from '#app/constants/layout.ts';
import christmas from '#assets/backgrounds/christmas.webp';
import { ParticleEmitter } from '#common/ParticleEmitter.tsx';

const ASPECT_RATIO = 1.4322916667;

export const ChristmasPicture = () => <Image source={christmas} style={styles.picture} />;

export const ChristmasParticles = () => (
  <View pointerEvents="none" style={StyleSheet.absoluteFill}>
    <ParticleEmitter particle="snow" style={StyleSheet.absoluteFill} />
    <ParticleEmitter particle="smoke" style={styles.chimney} />
  </View>
);

const styles = StyleSheet.create({
  picture: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    width: SCREEN_LONG_SIDE,
    height: SCREEN_LONG_SIDE / ASPECT_RATIO,
  },
  chimney: {
    position: 'absolute',
    width: 10,
    height: 10,
    left: 0.45 * SCREEN_LONG_SIDE,
    bottom: IS_IPAD ? 200 : 120,
  },
});
