import { processColor } from 'react-native';

const clamp = (value: number) => Math.min(Math.max(value, 0), 1);

/** Splits a colour from `processColor` (0xAARRGGBB) into red, green, blue and alpha, 0 to 255. */
export function components(value: unknown): number[] {
  if (typeof value !== 'number') return [0, 0, 0, 1];
  // Android returns a signed number, iOS an unsigned one
  const argb = value >>> 0;
  return [(argb >> 16) & 255, (argb >> 8) & 255, argb & 255, argb >>> 24];
}

const parseColor = (color: string) => components(processColor(color));

export function recomposeColor(values: number[], format = 'rgb'): string | undefined {
  const [red = 0, green = 0, blue = 0, alpha = 1] = values;
  const rgb = [red, green, blue];
  switch (format) {
    case 'hex':
      return `#${rgb.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;
    case 'rgb':
      return `rgb(${rgb.join(', ')})`;
    case 'rgba':
      return `rgba(${[...rgb, alpha > 1 ? alpha / 255 : alpha].join(', ')})`;
  }
}

const rgb = (values: number[]) => `rgb(${values.slice(0, 3).join(', ')})`;

/** Returns the relative luminance as defined by WCAG 2, rounded to three decimals. */
export function getLuminance(color: string): number {
  const [red, green, blue] = parseColor(color).map((value) => {
    const part = value / 255;
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return Number((0.2126 * red + 0.7152 * green + 0.0722 * blue).toFixed(3));
}

export function getContrastRatio(firstColor: string, secondColor: string): number {
  const a = getLuminance(firstColor);
  const b = getLuminance(secondColor);
  return (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);
}

export function darken(color: string, coefficient: number): string {
  const factor = 1 - clamp(coefficient);
  return rgb(parseColor(color).map((value) => value * factor));
}

export function lighten(color: string, coefficient: number): string {
  const factor = clamp(coefficient);
  return rgb(parseColor(color).map((value) => value + (255 - value) * factor));
}

export function emphasize(color: string, coefficient = 0.15): string {
  return getLuminance(color) > 0.5 ? darken(color, coefficient) : lighten(color, coefficient);
}

export function alpha(color: string, value: number): string {
  return `rgba(${[...parseColor(color).slice(0, 3), clamp(value)].join(', ')})`;
}
