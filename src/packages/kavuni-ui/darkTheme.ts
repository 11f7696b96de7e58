import { colors } from './colors.ts';
import { defaultTheme, type Theme } from './theme.tsx';

export const darkTheme: Theme = {
  ...defaultTheme,
  secondary: 'rgba(0, 70, 104, 1.0)',
  background: colors.grayscale.d4coal,
  secondaryBackground: colors.grayscale.d2coal,
  divider: colors.transparent.white20,
  textPrimary: colors.mono.white,
  textSecondary: colors.grayscale.c1dark,
  textTertiary: colors.grayscale.c3dark,
  buttonSubtle: colors.transparent.white10,
  disabled: colors.grayscale.d3coal,
  disabledContrast: colors.grayscale.c3dark,
  danger: colors.orange.primary3,
  card: colors.grayscale.d3coal,
  subtle: colors.grayscale.d2coal,
  selectedRow: colors.grayscale.d1coal,
};
