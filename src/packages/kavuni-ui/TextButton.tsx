import type { ReactElement } from 'react';
import { StyleSheet, type TouchableOpacityProps } from 'react-native';
import type { ButtonSize } from './Button.tsx';
import { KavuniText } from './KavuniText.tsx';
import { TouchableOpacity } from './press/index.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';
import { wrapIcon } from './wrapIcon.ts';

const SIZES = {
  small: { variant: 'buttonSmall', icon: 20, hitSlop: 11 },
  medium: { variant: 'buttonMedium', icon: 28, hitSlop: 8 },
} as const;

interface TextButtonProps extends TouchableOpacityProps {
  title: string;
  size?: ButtonSize;
  color?: ThemeKey;
  /** Any colour, such as `'#fff'`, for the title but not for the icons. */
  textColor?: string;
  LeftIcon?: ReactElement;
  RightIcon?: ReactElement;
}

export function TextButton({
  title,
  size = 'medium',
  color = 'primary',
  textColor,
  LeftIcon,
  RightIcon,
  disabled,
  style,
  ...rest
}: TextButtonProps) {
  const theme = useTheme();
  const measures = SIZES[size];
  const content = disabled ? theme.disabledContrast : theme[color];
  return (
    <TouchableOpacity
      purpose={title}
      accessibilityRole="button"
      hitSlop={measures.hitSlop}
      {...rest}
      disabled={disabled}
      style={[styles.row, style]}
    >
      {wrapIcon(LeftIcon, content, measures.icon)}
      <KavuniText
        variant={measures.variant}
        style={[
          styles.title,
          {
            color: textColor ?? content,
            marginLeft: LeftIcon ? 4 : 0,
            marginRight: RightIcon ? 4 : 0,
          },
        ]}
      >
        {title}
      </KavuniText>
      {wrapIcon(RightIcon, content, measures.icon)}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { flexShrink: 1, textAlign: 'center' },
});
