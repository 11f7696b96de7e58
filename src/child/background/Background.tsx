import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { type BackgroundTheme, custom, DEFAULT_ASPECT_RATIO, theme } from './themes.ts';

/** How far a background moves at most while a row is scrolled, in points. */
const MAX_DRIFT = 180;
/** The row's scroll offset at which the background has moved by `MAX_DRIFT`. */
const MAX_DRIFT_SCROLL = 2640;

type LayerName = 'home' | 'category' | 'avatars';

const LAYER_OF_PAGE: Record<string, LayerName> = {
  category: 'category',
  scene: 'category',
  avatars: 'avatars',
};

/** The layer can only change when the home page opens or closes. */
function useLayer(page: string): LayerName {
  const [previousPage, setPreviousPage] = useState(page);
  const [layer, setLayer] = useState<LayerName>(page === 'category' ? 'category' : 'home');
  if (page !== previousPage) {
    setPreviousPage(page);
    if (page === 'home') setLayer('home');
    else if (previousPage === 'home') setLayer(LAYER_OF_PAGE[page] ?? layer);
  }
  return layer;
}

interface LayerProps {
  layerTheme: BackgroundTheme;
  isShown: boolean;
  scrollAnim: Animated.Value;
}

function Layer({ layerTheme, isShown, scrollAnim }: LayerProps) {
  const {
    background,
    aspectRatio = DEFAULT_ASPECT_RATIO,
    isFixed,
    backgroundElement: Element,
  } = layerTheme;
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
    inputRange: [0, MAX_DRIFT_SCROLL],
    outputRange: [0, -MAX_DRIFT],
    extrapolate: 'clamp',
  });
  // Not a constant: the window grows when the status bar is hidden
  const window = useWindowDimensions();
  // Very wide windows need a wider picture, or its end would be visible
  const width = Math.max(aspectRatio * window.height, window.width + (isFixed ? 0 : MAX_DRIFT));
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
  /** Scroll offset of the open row. */
  scrollAnim: Animated.Value;
  page: string;
  category?: GameCategory;
}

function categoryTheme(category: GameCategory | undefined): BackgroundTheme {
  if (!category) return theme('cloud');
  const name = category.labels.childBackgroundTheme;
  const { background } = name === 'custom' ? custom(category.labels) : theme(name);
  return { background };
}

/** Fades between the backgrounds of the home page, the open category and the avatars. */
export function Background({ scrollAnim, page, category }: BackgroundProps) {
  const configuredTheme = useAppSelector((state) => state.common.cloud.configs['child-home-theme']);
  const home = theme(Edition.select({ kid: 'nature', default: configuredTheme || 'cloud' }));
  const avatars = theme(configuredTheme && configuredTheme !== 'cloud' ? configuredTheme : 'sky');
  const shownLayer = useLayer(page);
  const themes = { home, category: categoryTheme(category), avatars };
  const Foreground = page === 'home' || page === 'avatars' ? themes[page].extraElements : undefined;
  return (
    <View pointerEvents="none" aria-hidden style={[StyleSheet.absoluteFill, styles.background]}>
      {(['home', 'category', 'avatars'] as const).map((name) => (
        <Layer
          key={name}
          layerTheme={themes[name]}
          isShown={name === shownLayer}
          scrollAnim={scrollAnim}
        />
      ))}
      {Foreground && <Foreground />}
    </View>
  );
}

const styles = StyleSheet.create({
  background: { overflow: 'hidden' },
  layer: { position: 'absolute', left: 0, bottom: 0 },
  picture: { width: '100%', height: '100%' },
});
