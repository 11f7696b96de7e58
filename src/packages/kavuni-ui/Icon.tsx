import { type StyleProp, Text, type TextStyle } from 'react-native';
import { iconGlyphMap } from './icons/glyphs.ts';

export type IconName = keyof typeof iconGlyphMap;

interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}

export function Icon({ name, size = 24, color, style }: IconProps) {
  return (
    <Text
      // Screen readers would read out the character that the icon font uses
      aria-hidden
      allowFontScaling={false}
      selectable={false}
      style={[
        {
          fontFamily: 'KavuniIcons',
          fontSize: size,
          lineHeight: size,
          includeFontPadding: false,
          color,
        },
        style,
      ]}
    >
      {String.fromCodePoint(iconGlyphMap[name])}
    </Text>
  );
}
