import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { type BackgroundTheme, custom, theme, WIDE } from './themes.ts';

/** Points that the pictures drift, and those that a row is scrolled meanwhile. */
const DRIFT = 180;
const SCROLLED = 2640;

type LayerName = 'home' | 'category' | 'avatars';

const LAYERS: Record<string, LayerName> = {
  category: 'category',
  scene: 'category',
  avatars: 'avatars',
};

/** Pictures change on the way from the home page and back to it, and stay between all others. */
function useLayer(page: string): LayerName {
  const [before, setBefore] = useState(page);
  const [layer, setLayer] = useState<LayerName>(page === 'category' ? 'category' : 'home');
  if (page !== before) {
    setBefore(page);
    if (page === 'home') setLayer('home');
    else if (before === 'home') setLayer(LAYERS[page] ?? layer);
  }
  return layer;
}

interface LayerProps {
  look: BackgroundTheme;
  isShown: boolean;
  scrollAnim: Animated.Value;
}

function Layer({ look, isShown, scrollAnim }: LayerProps) {
  const { background, aspectRatio = WIDE, isFixed, backgroundElement: Element } = look;
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: isShown ? 1 : 0,
      duration: 200,
      easing: Easing.in(Easing.quad),
      useNativeDriver: true,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity, isShown]);
  const translateX = scrollAnim.interpolate({
    inputRange: [0, SCROLLED],
    outputRange: [0, -DRIFT],
    extrapolate: 'clamp',
  });
  // The window grows when the status bar goes, and very long ones would see the picture's end.
  const window = useWindowDimensions();
  const width = Math.max(aspectRatio * window.height, window.width + (isFixed ? 0 : DRIFT));
  return (
    <Animated.View
      renderToHardwareTextureAndroid
      style={[
        styles.layer,
        { width, height: width / aspectRatio, opacity },
        !isFixed && { transform: [{ translateX }] },
      ]}
    >
      {background && <Animated.Image source={background} style={styles.picture} />}
      {Element && <Element />}
    </Animated.View>
  );
}

interface BackgroundProps {
  /** How far the open row is scrolled. */
  scrollAnim: Animated.Value;
  page: string;
  category?: GameCategory;
}

function categoryLook(category: GameCategory | undefined): BackgroundTheme {
  if (!category) return theme('cloud');
  const name = category.labels.childBackgroundTheme;
  const { background } = name === 'custom' ? custom(category.labels) : theme(name);
  return { background };
}

/** One wide picture each for the home page, the open category and the avatars. */
export function Background({ scrollAnim, page, category }: BackgroundProps) {
  const chosen = useAppSelector((state) => state.common.cloud.configs['child-home-theme']);
  const home = theme(Edition.select({ kid: 'nature', default: chosen || 'cloud' }));
  const avatars = theme(chosen && chosen !== 'cloud' ? chosen : 'sky');
  const shown = useLayer(page);
  const looks = { home, category: categoryLook(category), avatars };
  const Extra = page === 'home' || page === 'avatars' ? looks[page].extraElements : undefined;
  return (
    <View pointerEvents="none" aria-hidden style={[StyleSheet.absoluteFill, styles.background]}>
      {(['home', 'category', 'avatars'] as const).map((name) => (
        <Layer key={name} look={looks[name]} isShown={name === shown} scrollAnim={scrollAnim} />
      ))}
      {Extra && <Extra />}
    </View>
  );
}

const styles = StyleSheet.create({
  background: { overflow: 'hidden' },
  layer: { position: 'absolute', left: 0, bottom: 0 },
  picture: { width: '100%', height: '100%' },
});
