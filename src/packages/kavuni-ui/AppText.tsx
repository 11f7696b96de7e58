import { Text, type TextProps, type TextStyle } from 'react-native';
import { renderRichText } from './richText.tsx';
import { LARGEST_TEXT } from './wordSize.ts';

export { renderRichText };

const WEIGHTS = {
  regular: 'Nunito-Regular',
  bold: 'Nunito-Bold',
  extraBold: 'Nunito-ExtraBold',
  semiBold: 'Nunito-SemiBold',
  light: 'Nunito-Light',
} as const;

type Weight = keyof typeof WEIGHTS;

const DARK = '#2e2e2e';

const text = (
  weight: Weight,
  fontSize: number,
  letterSpacing = 0,
  color: string | undefined = DARK,
): TextStyle => ({ fontFamily: WEIGHTS[weight], fontSize, letterSpacing, color });

const VARIANTS = {
  display1: text('bold', 24, 0.2),
  display2: text('bold', 28, 0.2),
  display3: text('extraBold', 28, 0, '#979797'),
  display4: text('extraBold', 36, 0.2),
  display5: text('regular', 20, 0, '#656565'),
  title: text('extraBold', 24),
  button1: text('extraBold', 17, 0.1, '#3e3e3e'),
  button2: { ...text('extraBold', 20, 0.1, '#3e3e3e'), textAlign: 'center' },
  button3: { fontFamily: WEIGHTS.bold, fontSize: 20, letterSpacing: 0 },
  buttonNormal: { ...text('extraBold', 20, 0.1, '#00adfe'), textAlign: 'center' },
  buttonWhite: { ...text('extraBold', 20, 0.2, 'white'), textAlign: 'center' },
  body1: text('light', 17),
  body2: text('regular', 17),
  body3: text('semiBold', 17),
  body4: text('bold', 17),
  body1Wiki: text('regular', 20, 0.2),
  body2Wiki: text('bold', 20, 0.2),
  subbody1: text('light', 15),
  subbody2: text('regular', 15),
  subbody3: text('semiBold', 15),
  subbody4: text('bold', 15),
  subbody5: text('bold', 15, 0, '#9f9f9f'),
  footer1: text('light', 12),
  footer2: text('regular', 12),
  footer3: text('semiBold', 12),
  footer4: text('bold', 12, 0, '#3e3e3e'),
} satisfies Record<string, TextStyle>;

export type AppTextVariant = keyof typeof VARIANTS;

export interface AppTextProps extends TextProps {
  variant?: AppTextVariant;
  bold?: boolean;
  extraBold?: boolean;
  semiBold?: boolean;
  weight?: Weight;
  rich?: boolean;
}

/** The text of the older screens: fixed colours, no theme. New screens take `KavuniText`. */
export function AppText({
  variant,
  bold,
  extraBold,
  semiBold,
  weight,
  rich,
  style,
  children,
  ...rest
}: AppTextProps) {
  const flagged: Weight = bold
    ? 'bold'
    : extraBold
      ? 'extraBold'
      : semiBold
        ? 'semiBold'
        : 'regular';
  const fontFamily = (weight && WEIGHTS[weight]) ?? WEIGHTS[flagged];
  return (
    <Text
      maxFontSizeMultiplier={LARGEST_TEXT}
      {...rest}
      style={variant ? [VARIANTS[variant], style] : [style, { fontFamily }]}
    >
      {rich ? renderRichText(children as string) : children}
    </Text>
  );
}
