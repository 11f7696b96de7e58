import { useEffect } from 'react';
import { Image, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import kid from '#assets/animations/kid.json';
import shapes from '#assets/animations/shapes.json';
import { pictures } from '#assets/pictures/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { lockToLandscape } from '#sdk/native/orientation.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';

const SCENE_RATIO = 2048 / 768;
/**
 * The kid waves in the first part of its animation. Only that part is played, as an animation of
 * its own. Updating `progress` for every frame instead would keep React from finishing the page
 * that is loading.
 */
const WAVING_FRAMES = 0.6 * (kid.op - kid.ip);
const WAVING_SECONDS = 2;
const wavingKid = { ...kid, op: kid.ip + WAVING_FRAMES, fr: WAVING_FRAMES / WAVING_SECONDS };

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
    if (deviceinfo.edition === 'kid') hideStatusBar();
  }, []);
  return <LottieAnimation source={shapes} style={styles.shapes} autoPlay loop />;
}

export function KidAnimation() {
  useEffect(() => {
    lockToLandscape();
    hideStatusBar();
  }, []);
  return <LottieAnimation source={wavingKid} style={styles.kid} autoPlay loop />;
}

function KidScene() {
  const { width, height } = useWindowDimensions();
  const sceneHeight = Math.min(width, height);
  return (
    <>
      <Image
        source={pictures.natureScene}
        resizeMode="contain"
        style={[styles.scene, { height: sceneHeight, width: sceneHeight * SCENE_RATIO }]}
      />
      <KidAnimation />
    </>
  );
}

const Loading = Edition.select({ kid: KidScene, default: ShapesAnimation });

/** Shown until there is a page. */
export const Initial = () => (
  <View style={styles.page}>
    <Loading />
  </View>
);
