import { useEffect, useRef } from 'react';
import {
  Animated,
  Easing,
  Image,
  StatusBar,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import kid from '#assets/animations/kid.json';
import shapes from '#assets/animations/shapes.json';
import { pictures } from '#assets/pictures/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { lockToLandscape } from '#sdk/native/orientation.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';

const SCENE_RATIO = 2048 / 768;
const KID_LOOP = { toValue: 0.6, duration: 2000, easing: Easing.linear, useNativeDriver: false };

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
  shapes: { width: 200, height: 200 },
  kid: { width: 320, height: 320 },
  scene: { position: 'absolute', top: 0, left: 0 },
});

const hideStatusBar = () => {
  if (IS_ANDROID) StatusBar.setHidden(true);
};

export function ShapesAnimation() {
  useEffect(() => {
    if (Edition.select({ kid: true })) hideStatusBar();
  }, []);
  return <LottieAnimation source={shapes} style={styles.shapes} autoPlay loop />;
}

export function KidAnimation() {
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    lockToLandscape();
    hideStatusBar();
    const loop = Animated.loop(Animated.timing(progress, KID_LOOP));
    loop.start();
    return () => loop.stop();
  }, [progress]);
  return <LottieAnimation source={kid} style={styles.kid} progress={progress} />;
}

function KidScene() {
  const { width, height } = useWindowDimensions();
  const side = Math.min(width, height);
  return (
    <>
      <Image
        source={pictures.natureScene}
        resizeMode="contain"
        style={[styles.scene, { height: side, width: side * SCENE_RATIO }]}
      />
      <KidAnimation />
    </>
  );
}

const Loading = Edition.select({ kid: KidScene, default: ShapesAnimation });

/** Shown while there is no page to show yet. */
export const Initial = () => (
  <View style={styles.page}>
    <Loading />
  </View>
);
