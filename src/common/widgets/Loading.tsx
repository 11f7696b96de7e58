import { useEffect, useRef } from 'react';
import { Animated, Easing, type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { KAVUNI_COLOR } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

export function LoadingIcon({ style }: { style?: StyleProp<ViewStyle> }) {
  const rotation = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const animation = Animated.loop(
      Animated.timing(rotation, {
        toValue: 1,
        duration: 600,
        easing: Easing.linear,
        useNativeDriver: true,
      }),
    );
    animation.start();
    return () => animation.stop();
  }, [rotation]);
  const rotate = rotation.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.View style={[{ transform: [{ rotate }] }, style]}>
      <Svg width="100%" height="100%" viewBox="0 0 48 48">
        <Circle cx={24} cy={24} r={19} stroke="#DEF4FF" strokeWidth={6} fill="none" />
        <Circle
          cx={24}
          cy={24}
          r={19}
          stroke={KAVUNI_COLOR}
          strokeWidth={6}
          strokeLinecap="round"
          strokeDasharray={[36, 120]}
          fill="none"
        />
      </Svg>
    </Animated.View>
  );
}

interface LoadingProps {
  text?: string;
  style?: StyleProp<ViewStyle>;
}

export function Loading({ text = '', style }: LoadingProps) {
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityLabel={text}
      style={{ alignItems: 'center' }}
    >
      <View style={[{ width: 48, height: 48 }, style]}>
        <LoadingIcon style={{ flex: 1 }} />
      </View>
      <AppText style={{ margin: 8, textAlign: 'center' }}>{` ${text}`}</AppText>
    </View>
  );
}
