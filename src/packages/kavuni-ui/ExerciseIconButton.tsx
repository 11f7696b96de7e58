import { CircleButton, type CircleButtonProps } from './CircleButton.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';

const SIZES = {
  small: { inset: 7, icon: 28, ring: 3 },
  medium: { inset: 11, icon: 40, ring: 5 },
  large: { inset: 18, icon: 48, ring: 6 },
  xlarge: { inset: 20, icon: 72, ring: 8 },
};

export interface ExerciseIconButtonProps extends CircleButtonProps {
  size?: keyof typeof SIZES;
  color?: ThemeKey;
}

export function ExerciseIconButton({
  size = 'small',
  color = 'primary',
  style,
  ...rest
}: ExerciseIconButtonProps) {
  const theme = useTheme();
  const { ring, ...measures } = SIZES[size];
  return (
    <CircleButton
      {...rest}
      look={{
        ...measures,
        surface: theme[color],
        content: theme.primaryContrast,
        pressed: 0.5,
      }}
      style={[{ borderWidth: ring, borderColor: theme.primaryContrast }, style]}
    />
  );
}
