import { Text, type TextProps, type TextStyle } from 'react-native';
import { inCapitals } from '#i18n/capitals.ts';
import { renderRichText } from './richText.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';
import { MAX_FONT_SCALE } from './wordSize.ts';

export { renderRichText };

const VARIANTS = {
  bigTitle: { fontFamily: 'Nunito-ExtraBold', fontSize: 34 },
  title1: { fontFamily: 'Nunito-Bold', fontSize: 24 },
  title2: { fontFamily: 'Nunito-ExtraBold', fontSize: 24 },
  title3: { fontFamily: 'Nunito-ExtraBold', fontSize: 28 },
  headline: { fontFamily: 'Nunito-Bold', fontSize: 21 },
  overline: { fontFamily: 'Nunito-Bold', fontSize: 16 },
  body: { fontFamily: 'Nunito-Regular', fontSize: 18 },
  buttonSmall: { fontFamily: 'Nunito-ExtraBold', fontSize: 16 },
  buttonMedium: { fontFamily: 'Nunito-ExtraBold', fontSize: 21 },
  label: { fontFamily: 'Nunito-Bold', fontSize: 20 },
  paragraph: { fontFamily: 'Nunito-Regular', fontSize: 20 },
  caption: { fontFamily: 'Nunito-Regular', fontSize: 15 },
} satisfies Record<string, TextStyle>;

export type KavuniTextVariant = keyof typeof VARIANTS;

const SCALED_VARIANTS: ReadonlySet<KavuniTextVariant> = new Set(['body', 'paragraph']);

interface KavuniTextProps extends TextProps {
  variant?: KavuniTextVariant;
  color?: ThemeKey;
  rich?: boolean;
}

export function KavuniText({
  variant,
  color = 'textPrimary',
  rich,
  style,
  children,
  allowFontScaling,
  ...rest
}: KavuniTextProps) {
  const theme = useTheme();
  return (
    <Text
      maxFontSizeMultiplier={MAX_FONT_SCALE}
      {...rest}
      allowFontScaling={variant ? SCALED_VARIANTS.has(variant) : allowFontScaling}
      style={[
        variant ? VARIANTS[variant] : { fontFamily: 'Nunito-Regular' },
        { color: theme[color] },
        style,
      ]}
    >
      {rich
        ? renderRichText(children as string)
        : variant === 'overline' && typeof children === 'string'
          ? inCapitals(children)
          : children}
    </Text>
  );
}
