import { Image, StyleSheet } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { HEADER_BUTTON_HEIGHT, TRANSLUCENT_BLACK } from './measures.ts';

interface ChildHeaderButtonProps {
  image: number;
  title: string;
  onPress: () => void;
}

export const ChildHeaderButton = ({ image, title, onPress }: ChildHeaderButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={title}
    android_ripple={{ color: 'white' }}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    onPress={onPress}
  >
    <Image source={image} tintColor="white" style={styles.icon} resizeMode="contain" />
    <AppText bold allowFontScaling={false} style={styles.title}>
      {title}
    </AppText>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    height: HEADER_BUTTON_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 18,
    borderRadius: 60,
    backgroundColor: TRANSLUCENT_BLACK,
    overflow: 'hidden',
  },
  pressed: { opacity: 0.7 },
  icon: { width: 30, height: 30, marginRight: 6 },
  title: { color: 'white', fontSize: IS_IPAD ? 24 : 20 },
});
