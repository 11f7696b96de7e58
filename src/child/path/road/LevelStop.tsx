import { memo, useEffect, useRef } from 'react';
import { Animated, Easing, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { FirstImage } from '#common/FirstImage.tsx';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { pointAt } from './geometry.ts';

export type StopState = 'done' | 'next' | 'later';

const RADIUS = 30;
const STAR_COUNT = 3;
const STAR_PATH = 'M12 2l3 6.4 7 .9-5.1 4.8 1.3 6.9L12 17.6 5.8 21l1.3-6.9L2 9.3l7-.9z';

const COLORS = {
  done: { face: '#ffc53d', side: '#e39a1c', text: 'white' },
  next: { face: '#ff7a59', side: '#d9563a', text: 'white' },
  later: { face: '#e9eef2', side: '#b9c6d0', text: '#708594' },
};

function Pulse({ size }: { size: number }) {
  const wave = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(wave, {
        toValue: 1,
        duration: 2200,
        easing: Easing.out(Easing.quad),
        useNativeDriver: true,
      }),
    );
    loop.start();
    return () => loop.stop();
  }, [wave]);
  return (
    <Animated.View
      pointerEvents="none"
      style={{
        position: 'absolute',
        width: size,
        height: size,
        borderRadius: size / 2,
        backgroundColor: 'white',
        opacity: wave.interpolate({ inputRange: [0, 1], outputRange: [0.75, 0] }),
        transform: [{ scale: wave.interpolate({ inputRange: [0, 1], outputRange: [1, 1.7] }) }],
      }}
    />
  );
}

const Stars = ({ earned, scale }: { earned: number; scale: number }) => (
  <View pointerEvents="none" style={{ flexDirection: 'row', marginTop: -7 * scale }}>
    {Array.from({ length: STAR_COUNT }, (_, i) => (
      <Svg
        // biome-ignore lint/suspicious/noArrayIndexKey: the stars never change their order
        key={i}
        width={19 * scale}
        height={19 * scale}
        viewBox="0 0 24 24"
        style={{ marginTop: i === 1 ? 4 * scale : 0 }}
      >
        <Path
          d={STAR_PATH}
          fill={i < earned ? '#ffd84d' : '#ffffffcc'}
          stroke={i < earned ? '#c97f10' : '#c9d3da'}
          strokeWidth={1.8}
          strokeLinejoin="round"
        />
      </Svg>
    ))}
  </View>
);

interface LevelStopProps {
  level: number;
  state: StopState;
  stars: number;
  /** Image URLs of the level's game. */
  pictures: readonly string[];
  scale: number;
  onPress(level: number): void;
}

/** The button of a level. */
export const LevelStop = memo(
  ({ level, state, stars, pictures, scale, onPress }: LevelStopProps) => {
    const pressed = useRef(new Animated.Value(0)).current;
    const { x, y } = pointAt(level);
    const size = 2 * RADIUS * scale;
    const { face, side, text } = COLORS[state];
    const renderNumber = (size: number) => (
      <AppText
        weight="extraBold"
        allowFontScaling={false}
        style={{ color: text, fontSize: (level < 100 ? size : 0.8 * size) * scale }}
      >
        {level}
      </AppText>
    );
    const animatePress = (toValue: number) =>
      Animated.spring(pressed, {
        toValue,
        speed: 40,
        bounciness: 10,
        useNativeDriver: true,
      }).start();
    return (
      <Pressable
        testID={`level-${level}`}
        accessibilityRole="button"
        accessibilityLabel={`${t('provisioner.level')} ${level}`}
        accessibilityState={{ disabled: state === 'later' }}
        hitSlop={10 * scale}
        onPressIn={() => animatePress(1)}
        onPressOut={() => animatePress(0)}
        onPress={() => onPress(level)}
        style={{
          position: 'absolute',
          left: x * scale - size,
          top: (y - RADIUS) * scale,
          width: 2 * size,
          alignItems: 'center',
        }}
      >
        <View style={{ width: size, height: size }}>
          {state === 'next' && <Pulse size={size} />}
          <View
            style={{
              position: 'absolute',
              top: 6 * scale,
              width: size,
              height: size,
              borderRadius: size / 2,
              backgroundColor: side,
            }}
          />
          <Animated.View
            style={{
              width: size,
              height: size,
              borderRadius: size / 2,
              borderWidth: 3.5 * scale,
              borderColor: 'white',
              backgroundColor: face,
              alignItems: 'center',
              justifyContent: 'center',
              overflow: 'hidden',
              transform: [
                {
                  translateY: pressed.interpolate({
                    inputRange: [0, 1],
                    outputRange: [0, 5 * scale],
                  }),
                },
              ],
            }}
          >
            <FirstImage
              urls={pictures}
              fallback={renderNumber(24)}
              style={{ width: '100%', height: '100%', opacity: state === 'later' ? 0.4 : 1 }}
            />
          </Animated.View>
          {pictures.length > 0 && (
            <View
              style={{
                position: 'absolute',
                left: -9 * scale,
                top: -5 * scale,
                minWidth: 24 * scale,
                height: 24 * scale,
                paddingHorizontal: 4 * scale,
                borderRadius: 12 * scale,
                borderWidth: 2 * scale,
                borderColor: 'white',
                backgroundColor: face,
                alignItems: 'center',
                justifyContent: 'center',
              }}
            >
              {renderNumber(14)}
            </View>
          )}
        </View>
        {state === 'done' && <Stars earned={stars} scale={scale} />}
      </Pressable>
    );
  },
);
