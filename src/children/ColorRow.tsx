import type { ReactElement } from 'react';
import {
  Clipboard,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { IS_ANDROID, IS_IPAD } from '#app/constants/layout.ts';
import { emphasize } from '#packages/kavuni-ui/colorMath.ts';
import { colors, Divider, KavuniText, Pressable, useTheme } from '#packages/kavuni-ui/index.ts';
import { Toast } from '#packages/kavuni-ui/Toast.ts';
import { wrapIcon } from '#packages/kavuni-ui/wrapIcon.ts';

interface ColorRowProps {
  title: string;
  /** A long press copies this text. */
  subtitle?: string;
  color: string;
  onPress: () => void;
  Icon?: ReactElement<{ style?: StyleProp<TextStyle> }>;
  iconColor?: string;
  isSelected?: boolean;
  descriptionStyle?: StyleProp<ViewStyle>;
}

export function ColorRow({
  title,
  subtitle,
  color,
  onPress,
  Icon,
  iconColor,
  isSelected,
  descriptionStyle,
}: ColorRowProps) {
  const { background, disabledContrast } = useTheme();
  const copy = subtitle
    ? () => {
        Clipboard.setString(subtitle);
        Toast.show(`Copied: ${subtitle}`, 'short', IS_ANDROID ? 'bottom' : 'top');
      }
    : undefined;
  return (
    <>
      <Pressable
        accessibilityRole="radio"
        aria-checked={isSelected}
        accessibilityLabel={title}
        onPress={onPress}
        onLongPress={copy}
        style={({ pressed }) => [
          styles.row,
          pressed && { backgroundColor: emphasize(background, 0.2) },
        ]}
      >
        <View style={[styles.swatch, { backgroundColor: color }]} />
        <View style={[styles.texts, descriptionStyle]}>
          <KavuniText variant="headline">{title}</KavuniText>
          {subtitle && (
            <KavuniText variant="caption" style={styles.subtitle}>
              {subtitle}
            </KavuniText>
          )}
        </View>
        {wrapIcon(Icon, iconColor ?? disabledContrast, 24)}
      </Pressable>
      <Divider size="thin" position="center" />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: IS_IPAD ? 24 : 16 },
  swatch: {
    width: 48,
    height: 48,
    marginVertical: 12,
    borderRadius: 24,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grayscale.c1dark,
  },
  texts: { flex: 1, marginLeft: 16 },
  subtitle: { color: colors.grayscale.c2dark },
});
