import type { ReactElement } from 'react';
import {
  Animated,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { KavuniText } from './KavuniText.tsx';
import { Pressable } from './press/index.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';
import { usePressFade } from './usePressFade.ts';
import { wrapIcon } from './wrapIcon.ts';

const SIZES = {
  small: { horizontal: 16, vertical: 8, icon: 20, gap: 8, variant: 'buttonSmall', hitSlop: 4 },
  medium: { horizontal: 32, vertical: 16, icon: 28, gap: 16, variant: 'buttonMedium', hitSlop: 0 },
} as const;

export type ButtonSize = keyof typeof SIZES;
export type Apperance = 'default' | 'subtle';

interface ButtonProps extends Omit<PressableProps, 'style' | 'children'> {
  title: string;
  subtitle?: string;
  size?: ButtonSize;
  color?: ThemeKey;
  apperance?: Apperance;
  fullWidth?: boolean;
  LeftIcon?: ReactElement;
  RightIcon?: ReactElement;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export function Button({
  title,
  subtitle,
  size = 'medium',
  color = 'primary',
  apperance = 'default',
  fullWidth = false,
  disabled,
  LeftIcon,
  RightIcon,
  style,
  textStyle,
  onPressIn,
  onPressOut,
  ...rest
}: ButtonProps) {
  const theme = useTheme();
  const measures = SIZES[size];
  const isSubtle = apperance === 'subtle';
  const fade = usePressFade(isSubtle ? 0.2 : 0.5);

  const backgroundColor = disabled ? theme.disabled : isSubtle ? theme.buttonSubtle : theme[color];
  const contentColor = disabled
    ? theme.disabledContrast
    : isSubtle
      ? theme[color]
      : color === 'secondary'
        ? theme.primary
        : theme.primaryContrast;

  const paddingVertical = subtitle ? 12 : measures.vertical;
  const gap = subtitle || fullWidth ? 0 : measures.gap;
  const renderIcon = (element: ReactElement | undefined, side: 'left' | 'right') =>
    element && (
      <View style={fullWidth && [styles.edgeIcon, { [side]: 32 }]}>
        {wrapIcon(element, contentColor, measures.icon)}
      </View>
    );

  return (
    <Pressable
      purpose={title}
      accessibilityRole="button"
      hitSlop={measures.hitSlop}
      android_ripple={{ color: contentColor }}
      {...rest}
      disabled={disabled}
      onPressIn={(event) => {
        if (!IS_ANDROID) fade.fadeIn();
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        if (!IS_ANDROID) fade.fadeOut();
        onPressOut?.(event);
      }}
      style={[
        styles.button,
        { backgroundColor },
        fullWidth
          ? {
              width: '100%',
              paddingHorizontal: 60,
              paddingVertical: 8,
              minHeight: 2 * (paddingVertical + 16),
            }
          : { paddingHorizontal: measures.horizontal, paddingVertical },
        style,
      ]}
    >
      {renderIcon(LeftIcon, 'left')}
      <KavuniText
        variant={measures.variant}
        style={[
          styles.title,
          { color: contentColor, marginLeft: LeftIcon ? gap : 0, marginRight: RightIcon ? gap : 0 },
          textStyle,
        ]}
      >
        {title}
        {subtitle ? '\n' : null}
        {subtitle ? (
          <KavuniText variant="caption" rich style={[{ color: contentColor }, textStyle]}>
            {subtitle}
          </KavuniText>
        ) : null}
      </KavuniText>
      {renderIcon(RightIcon, 'right')}
      {!IS_ANDROID && (
        <Animated.View
          style={[styles.overlay, { backgroundColor: contentColor, opacity: fade.opacity }]}
        />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 48,
    overflow: 'hidden',
    cursor: 'pointer',
  },
  title: { flexShrink: 1, textAlign: 'center' },
  edgeIcon: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  overlay: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
