import type { Apperance } from './Button.tsx';
import { CircleButton, type CircleButtonProps } from './CircleButton.tsx';
import { colors } from './colors.ts';
import { type ThemeKey, useTheme } from './theme.tsx';

const SIZES = {
  xsmall: { padding: 6, iconSize: 20 },
  small: { padding: 9, iconSize: 20 },
  medium: { padding: 12, iconSize: 24 },
  large: { padding: 16, iconSize: 28 },
};

interface IconButtonProps extends CircleButtonProps {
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
  const isSubtle = rest.disabled || apperance === 'subtle';
  return (
    <CircleButton
      {...rest}
      look={{
        ...SIZES[size],
        backgroundColor: isSubtle ? theme.buttonSubtle : theme[color],
        contentColor: rest.disabled
          ? theme.disabledContrast
          : isSubtle
            ? theme[color]
            : colors.mono.white,
        pressedOpacity: 0.2,
      }}
    />
  );
}
