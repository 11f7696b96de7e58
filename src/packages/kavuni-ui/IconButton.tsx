import type { Apperance } from './Button.tsx';
import { CircleButton, type CircleButtonProps } from './CircleButton.tsx';
import { colors } from './colors.ts';
import { type ThemeKey, useTheme } from './theme.tsx';

const SIZES = {
  xsmall: { inset: 6, icon: 20 },
  small: { inset: 9, icon: 20 },
  medium: { inset: 12, icon: 24 },
  large: { inset: 16, icon: 28 },
};

export interface IconButtonProps extends CircleButtonProps {
  size?: keyof typeof SIZES;
  color?: ThemeKey;
  apperance?: Apperance;
}

export function IconButton({
  size = 'xsmall',
  color = 'primary',
  apperance = 'default',
  ...rest
}: IconButtonProps) {
  const theme = useTheme();
  const faint = rest.disabled || apperance === 'subtle';
  return (
    <CircleButton
      {...rest}
      look={{
        ...SIZES[size],
        surface: faint ? theme.buttonSubtle : theme[color],
        content: rest.disabled ? theme.disabledContrast : faint ? theme[color] : colors.mono.white,
        pressed: 0.2,
      }}
    />
  );
}
