import type { ReactNode } from 'react';
import { Animated, Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { DIVIDER_COLOR, IS_IPAD, KAVUNI_COLOR } from '#app/constants/layout.ts';
import { ListHeader } from '#common/ListHeader.tsx';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Navigation, Pressable } from '#packages/kavuni-ui/index.ts';

const SHOWN_FROM = 240;
const SHOWN_AT = 270;

interface AnimatedHeaderProps {
  leftMode?: 'none' | 'close' | 'back';
  tintColor?: string;
  onPressLeft?: () => void;
  title: string;
  titleImage?: ImageSourcePropType;
  rightComponent?: ReactNode;
  /** Without it, everything is there from the start. */
  scrollValue?: Animated.Value;
}

/** A bar that takes up what has scrolled away below it. */
export function AnimatedHeader({
  leftMode = 'none',
  tintColor = KAVUNI_COLOR,
  onPressLeft,
  title,
  titleImage,
  rightComponent,
  scrollValue,
}: AnimatedHeaderProps) {
  const follow = (inputRange: [number, number], outputRange: [number, number]) =>
    scrollValue?.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
  const arriving = {
    opacity: follow([SHOWN_FROM, SHOWN_AT], [0, 1]) ?? 1,
    transform: [{ translateY: follow([SHOWN_FROM, SHOWN_AT], [8, 0]) ?? 0 }],
  };
  const scale = follow([SHOWN_FROM, SHOWN_FROM + 1], [0, 1]) ?? 1;
  return (
    <View style={styles.bar}>
      <Animated.View style={[styles.line, { opacity: follow([0, 200], [0, 1]) ?? 0 }]} />
      <Animated.View style={[styles.title, arriving]}>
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
          arriving,
          // What can't be seen must not be pressed either.
          { transform: [...arriving.transform, { scale }] },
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
