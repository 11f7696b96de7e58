import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import {
  BOARDING_BUTTON_IMG_LEFT_MARGIN,
  BOARDING_BUTTON_MARGIN_HORIZONTAL,
  IS_SMALL,
} from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';

export interface SignInButtonProps {
  icon: ImageSourcePropType;
  onPress: () => void;
  /** Fills a row, with the title unless `onlyImage` is set. Small buttons show only the icon. */
  large?: boolean;
  onlyImage?: boolean;
  title?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export function SignInButton({
  icon,
  onPress,
  large,
  onlyImage,
  title,
  testID,
  style,
  imageStyle,
  textStyle,
}: SignInButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      testID={testID}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        large ? styles.large : styles.small,
        style,
        pressed && styles.pressed,
      ]}
    >
      <Image
        source={icon}
        resizeMode="contain"
        style={[large ? styles.largeImage : styles.smallImage, imageStyle]}
      />
      {large && !onlyImage && (
        <AppText bold maxFontSizeMultiplier={1.2} style={[styles.title, textStyle]}>
          {title}
        </AppText>
      )}
    </Pressable>
  );
}

interface ButtonsProps<Key extends string> {
  /** The buttons to show, in this order. */
  indices: Key[];
  options: Partial<Record<Key, SignInButtonProps>>;
  /** Makes all buttons large. By default only the first is, and the others share a row below it. */
  mod?: 'all-big';
}

export function Buttons<Key extends string>({ indices, options, mod }: ButtonsProps<Key>) {
  const renderButtons = (keys: Key[], large: boolean) =>
    keys.map((key) => {
      const option = options[key];
      return (
        option && (
          <SignInButton key={key} large={large} testID={`signinbutton-${key}`} {...option} />
        )
      );
    });
  if (mod === 'all-big') return <View style={styles.column}>{renderButtons(indices, true)}</View>;
  return (
    <View style={styles.column}>
      {renderButtons(indices.slice(0, 1), true)}
      <AppText style={styles.caption}>{t('kavuni.shared.onboarding.orContinueWith')}</AppText>
      <View style={styles.row}>{renderButtons(indices.slice(1), false)}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.75 },
  column: { marginHorizontal: BOARDING_BUTTON_MARGIN_HORIZONTAL },
  row: { flexDirection: 'row', justifyContent: 'space-between', marginRight: -8 },
  caption: { marginBottom: 16, color: 'white', textAlign: 'center' },
  button: {
    alignItems: 'center',
    padding: IS_SMALL ? 7 : 14,
    marginBottom: IS_SMALL ? 8 : 16,
    borderRadius: 40,
    backgroundColor: 'white',
  },
  large: { flexDirection: 'row' },
  small: { flex: 1, justifyContent: 'center', marginRight: 8 },
  largeImage: { width: 26, height: 26, marginLeft: BOARDING_BUTTON_IMG_LEFT_MARGIN },
  smallImage: { width: '100%', height: 26 },
  title: {
    flexShrink: 1,
    paddingLeft: 18,
    fontSize: 17,
    color: 'rgb(70, 70, 70)',
    textAlign: 'center',
  },
});
