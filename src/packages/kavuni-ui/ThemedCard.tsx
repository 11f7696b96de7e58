import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { type ThemeKey, useTheme } from './theme.tsx';

export interface ThemedCardProps {
  /** A theme key, or any colour such as `'#fff'`. */
  background?: ThemeKey | (string & {});
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function ThemedCard({ background = 'card', style, children }: ThemedCardProps) {
  const theme: Record<string, string> = useTheme();
  const backgroundColor = Object.hasOwn(theme, background) ? theme[background] : background;
  return (
    <View style={[{ borderRadius: 24, paddingTop: 16, backgroundColor }, style]}>{children}</View>
  );
}
