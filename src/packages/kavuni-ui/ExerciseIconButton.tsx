import { CircleButton, type CircleButtonProps } from './CircleButton.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';

const SIZES = {
  small: { padding: 7, iconSize: 28, borderWidth: 3 },
  medium: { padding: 11, iconSize: 40, borderWidth: 5 },
  large: { padding: 18, iconSize: 48, borderWidth: 6 },
  xlarge: { padding: 20, iconSize: 72, borderWidth: 8 },
};

interface ExerciseIconButtonProps extends CircleButtonProps {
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
  const { borderWidth, ...measures } = SIZES[size];
  return (
    <CircleButton
      {...rest}
      look={{
        ...measures,
        backgroundColor: theme[color],
        contentColor: theme.primaryContrast,
        pressedOpacity: 0.5,
      }}
      style={[{ borderWidth, borderColor: theme.primaryContrast }, style]}
    />
  );
}
