import { Dimensions, PixelRatio } from 'react-native';

/** The only widths in which images are requested, so that caches hold few versions of each. */
const WIDTHS = [32, 48, 64, 96, 128, 196, 320, 420, 640, 960];

const nearestWidth = (target: number) =>
  WIDTHS.reduce((best, width) =>
    Math.abs(width - target) < Math.abs(best - target) ? width : best,
  );

function shortSide(): number {
  const { width, height } = Dimensions.get('screen');
  return Math.min(width, height);
}

/** Returns the width to request for an image as wide as the screen minus `margin`. */
export const fullScreen = (margin = 0): number =>
  nearestWidth(PixelRatio.get() * 0.75 * (shortSide() - margin));

/** Returns the width to request for an image as wide as half of the screen, minus `margin`. */
export const halfScreen = (margin = 0): number =>
  nearestWidth((0.5 * shortSide() - margin) * PixelRatio.get());

export const resizedImageUrl = (url: string, width: number): string => `${url}?q=80&w=${width}`;
