import { Dimensions, PixelRatio } from 'react-native';

/** The only widths requested, so that the image service and the cache hold few versions of an image. */
const STEPS = [32, 48, 64, 96, 128, 196, 320, 420, 640, 960];

const nearestStep = (target: number) =>
  STEPS.reduce((best, step) => (Math.abs(step - target) < Math.abs(best - target) ? step : best));

function shortSide(): number {
  const { width, height } = Dimensions.get('screen');
  return Math.min(width, height);
}

/** Returns the width in which to request an image that fills the screen except for `margin`. */
export const fullScreen = (margin = 0): number =>
  nearestStep(PixelRatio.get() * 0.75 * (shortSide() - margin));

/** Returns the width in which to request an image that fills half of the screen. */
export const halfScreen = (margin = 0): number =>
  nearestStep((0.5 * shortSide() - margin) * PixelRatio.get());

/** Returns the image service's URL for an image in the given width. */
export const inWidth = (url: string, width: number): string => `${url}?q=80&w=${width}`;
