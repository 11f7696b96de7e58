import { Dimensions, PixelRatio } from 'react-native';

/** The widths at which pictures are asked for, so that the image service and the cache see few. */
const STEPS = [32, 48, 64, 96, 128, 196, 320, 420, 640, 960];

const nearestStep = (target: number) =>
  STEPS.reduce((best, step) => (Math.abs(step - target) < Math.abs(best - target) ? step : best));

function shortSide(): number {
  const { width, height } = Dimensions.get('screen');
  return Math.min(width, height);
}

/** The width to ask for when a picture fills the screen but for a margin. */
export const fullScreen = (margin = 0): number =>
  nearestStep(PixelRatio.get() * 0.75 * (shortSide() - margin));

/** The same for half of the screen. */
export const halfScreen = (margin = 0): number =>
  nearestStep((0.5 * shortSide() - margin) * PixelRatio.get());

/** A picture of the image service in the given width. */
export const inWidth = (address: string, width: number): string => `${address}?q=80&w=${width}`;
