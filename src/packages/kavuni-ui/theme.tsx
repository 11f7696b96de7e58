import { type ComponentType, createContext, useContext } from 'react';
import { colors } from './colors.ts';

const light = {
  primary: colors.brand.blue,
  secondary: colors.blue.secondary1,
  background: colors.mono.white,
  secondaryBackground: colors.grayscale.a2light,
  divider: colors.transparent.black5,
  textPrimary: colors.mono.black,
  textSecondary: colors.grayscale.c2dark,
  textTertiary: colors.grayscale.b3mid,
  buttonSubtle: colors.transparent.black5,
  primaryContrast: colors.mono.white,
  disabled: colors.grayscale.a1light,
  disabledContrast: colors.grayscale.b2mid,
  danger: colors.red.primary2,
  card: colors.mono.white,
  subtle: colors.grayscale.a2light,
  selectedRow: colors.grayscale.b1mid,
};

export type ThemeKey = keyof typeof light;
export type Theme = Record<ThemeKey, string>;

export const defaultTheme: Theme = light;

export const ThemeContext = createContext<Theme>(defaultTheme);

export const useTheme = () => useContext(ThemeContext);

export function withTheme<P extends { theme: Theme }>(Component: ComponentType<P>) {
  return function Themed(props: Omit<P, 'theme'>) {
    return <Component {...(props as P)} theme={useTheme()} />;
  };
}
