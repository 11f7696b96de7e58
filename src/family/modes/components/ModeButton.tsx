import type { ReactNode } from 'react';
import { useRef } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

const styles = StyleSheet.create({
  button: { margin: 4 },
  picture: { justifyContent: 'flex-end' },
  label: {
    alignSelf: 'center',
    marginTop: -16,
    borderRadius: 24,
    paddingVertical: 8,
    backgroundColor: colors.azure,
  },
  text: { color: 'white', textAlign: 'center' },
});

interface ModeButtonProps {
  testID: string;
  title: string;
  /** Side of the picture. */
  size: number;
  marginLeft?: number;
  onPress(): void;
  children: ReactNode;
}

/** A big picture with its name on a pill, which gives under the finger. */
export function ModeButton({
  testID,
  title,
  size,
  marginLeft = 4,
  onPress,
  children,
}: ModeButtonProps) {
  const scale = useRef(new Animated.Value(1)).current;
  const springTo = (toValue: number) => () =>
    Animated.spring(scale, { toValue, friction: 5, tension: 180, useNativeDriver: true }).start();
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={title}
      onPressIn={springTo(0.93)}
      onPressOut={springTo(1)}
      onPress={() => {
        KavuniSoundController.tap();
        onPress();
      }}
      style={[styles.button, { marginLeft }]}
    >
      <Animated.View style={{ transform: [{ scale }] }}>
        <View style={[styles.picture, { width: size, height: size }]}>{children}</View>
        <View style={[styles.label, { width: (size * 120) / 170 }]}>
          <AppText variant="display1" allowFontScaling={false} style={styles.text}>
            {title}
          </AppText>
        </View>
      </Animated.View>
    </Pressable>
  );
}
