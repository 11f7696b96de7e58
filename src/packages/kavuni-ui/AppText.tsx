import { Text, type TextProps, type TextStyle } from 'react-native';
import { renderRichText } from './richText.tsx';
import { MAX_FONT_SCALE } from './wordSize.ts';

export { renderRichText };

const WEIGHTS = {
  regular: 'Nunito-Regular',
  bold: 'Nunito-Bold',
  extraBold: 'Nunito-ExtraBold',
  semiBold: 'Nunito-SemiBold',
  light: 'Nunito-Light',
} as const;

type Weight = keyof typeof WEIGHTS;

const DARK_COLOR = '#2e2e2e';

const textStyle = (
  weight: Weight,
  fontSize: number,
  letterSpacing = 0,
  color: string | undefined = DARK_COLOR,
): TextStyle => ({ fontFamily: WEIGHTS[weight], fontSize, letterSpacing, color });

const VARIANTS = {
  display1: textStyle('bold', 24, 0.2),
  display2: textStyle('bold', 28, 0.2),
  display3: textStyle('extraBold', 28, 0, '#979797'),
  display4: textStyle('extraBold', 36, 0.2),
  display5: textStyle('regular', 20, 0, '#656565'),
  title: textStyle('extraBold', 24),
  button1: textStyle('extraBold', 17, 0.1, '#3e3e3e'),
  button2: { ...textStyle('extraBold', 20, 0.1, '#3e3e3e'), textAlign: 'center' },
  button3: { fontFamily: WEIGHTS.bold, fontSize: 20, letterSpacing: 0 },
  buttonNormal: { ...textStyle('extraBold', 20, 0.1, '#00adfe'), textAlign: 'center' },
  buttonWhite: { ...textStyle('extraBold', 20, 0.2, 'white'), textAlign: 'center' },
  body1: textStyle('light', 17),
  body2: textStyle('regular', 17),
  body3: textStyle('semiBold', 17),
  body4: textStyle('bold', 17),
  body1Wiki: textStyle('regular', 20, 0.2),
  body2Wiki: textStyle('bold', 20, 0.2),
  subbody1: textStyle('light', 15),
  subbody2: textStyle('regular', 15),
  subbody3: textStyle('semiBold', 15),
  subbody4: textStyle('bold', 15),
  subbody5: textStyle('bold', 15, 0, '#9f9f9f'),
  footer1: textStyle('light', 12),
  footer2: textStyle('regular', 12),
  footer3: textStyle('semiBold', 12),
  footer4: textStyle('bold', 12, 0, '#3e3e3e'),
} satisfies Record<string, TextStyle>;

type AppTextVariant = keyof typeof VARIANTS;

export interface AppTextProps extends TextProps {
  variant?: AppTextVariant;
  bold?: boolean;
  extraBold?: boolean;
  semiBold?: boolean;
  weight?: Weight;
  rich?: boolean;
}

/** The text of older screens, which ignores the theme. New screens use `KavuniText`. */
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
  const weightFromProps: Weight = bold
    ? 'bold'
    : extraBold
      ? 'extraBold'
      : semiBold
        ? 'semiBold'
        : 'regular';
  const fontFamily = (weight && WEIGHTS[weight]) ?? WEIGHTS[weightFromProps];
  return (
    <Text
      maxFontSizeMultiplier={MAX_FONT_SCALE}
      {...rest}
      style={variant ? [VARIANTS[variant], style] : [style, { fontFamily }]}
    >
      {rich ? renderRichText(children as string) : children}
    </Text>
  );
}
