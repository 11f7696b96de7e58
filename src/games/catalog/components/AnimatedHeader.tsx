import type { ReactNode } from 'react';
import { Animated, Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { DIVIDER_COLOR, IS_IPAD, KAVUNI_COLOR } from '#app/constants/layout.ts';
import { ListHeader } from '#common/ListHeader.tsx';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Navigation, Pressable } from '#packages/kavuni-ui/index.ts';

const FADE_START = 240;
const FADE_END = 270;

interface AnimatedHeaderProps {
  leftMode?: 'none' | 'close' | 'back';
  tintColor?: string;
  onPressLeft?: () => void;
  title: string;
  titleImage?: ImageSourcePropType;
  rightComponent?: ReactNode;
  /** The page's scroll offset. Without it, title and `rightComponent` are always visible. */
  scrollValue?: Animated.Value;
}

/** Fades in its title and `rightComponent` when the page has scrolled. */
export function AnimatedHeader({
  leftMode = 'none',
  tintColor = KAVUNI_COLOR,
  onPressLeft,
  title,
  titleImage,
  rightComponent,
  scrollValue,
}: AnimatedHeaderProps) {
  const interpolate = (inputRange: [number, number], outputRange: [number, number]) =>
    scrollValue?.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
  const fadeStyle = {
    opacity: interpolate([FADE_START, FADE_END], [0, 1]) ?? 1,
    transform: [{ translateY: interpolate([FADE_START, FADE_END], [8, 0]) ?? 0 }],
  };
  const scale = interpolate([FADE_START, FADE_START + 1], [0, 1]) ?? 1;
  return (
    <View style={styles.bar}>
      <Animated.View style={[styles.line, { opacity: interpolate([0, 200], [0, 1]) ?? 0 }]} />
      <Animated.View style={[styles.title, fadeStyle]}>
        {titleImage && <Image source={titleImage} style={styles.image} />}
        {(!titleImage || IS_IPAD) && (
          <AppText bold numberOfLines={1} style={styles.text}>
            {title}
          </AppText>
        )}
      </Animated.View>
      {leftMode === 'back' && <Navigation.BackItem Icon={<Icon name="chevron-left" />} />}
      {leftMode === 'close' && (
        <Pressable accessibilityRole="button" hitSlop={12} onPress={onPressLeft}>
          <Icon name="xmark" color={tintColor} />
        </Pressable>
      )}
      <ListHeader
        scroll={scrollValue}
        style={[
          styles.right,
          fadeStyle,
          // At scale 0 the invisible component can't be pressed.
          { transform: [...fadeStyle.transform, { scale }] },
        ]}
      >
        {rightComponent}
      </ListHeader>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 60, paddingHorizontal: 16 },
  line: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 1,
    backgroundColor: DIVIDER_COLOR,
  },
  title: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    pointerEvents: 'none',
  },
  image: { width: 48, height: 48, borderRadius: 11 },
  text: { maxWidth: '50%', fontSize: 20 },
  right: { marginLeft: 'auto' },
});
