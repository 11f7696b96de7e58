import type { ReactNode } from 'react';
import { useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';

const FONT_SIZE = 24;
const MAX_FONT_SIZE = 36;

const styles = StyleSheet.create({
  button: { margin: 4 },
  picture: { justifyContent: 'flex-end', boxShadow: '0 6px 18px rgba(0, 70, 130, 0.2)' },
  label: {
    alignSelf: 'center',
    marginTop: -16,
    borderWidth: 4,
    borderColor: 'white',
    borderRadius: 40,
    paddingVertical: 8,
    paddingHorizontal: 10,
    backgroundColor: colors.azure,
  },
  text: { color: 'white', textAlign: 'center' },
});

interface ModeButtonProps {
  testID: string;
  title: string;
  /** Diameter of the round picture. */
  size: number;
  marginLeft?: number;
  onPress(): void;
  children: ReactNode;
}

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
  const fontSize = Math.min(MAX_FONT_SIZE, (FONT_SIZE * size) / 170);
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
        <View style={[styles.picture, { width: size, height: size, borderRadius: size / 2 }]}>
          {children}
        </View>
        <View style={[styles.label, { minWidth: (size * 120) / 170 }]}>
          <AppText variant="display1" allowFontScaling={false} style={[styles.text, { fontSize }]}>
            {title}
          </AppText>
        </View>
      </Animated.View>
    </Pressable>
  );
}
