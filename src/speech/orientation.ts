import { Dimensions, useWindowDimensions } from 'react-native';

export type Orientation = 'portrait' | 'landscape';

const orientationOf = ({ width, height }: { width: number; height: number }): Orientation =>
  height >= width ? 'portrait' : 'landscape';

/** The layout of now; the component is drawn again when the window changes. */
export const useOrientation = (): Orientation => orientationOf(useWindowDimensions());
export const getOrientation = (): Orientation => orientationOf(Dimensions.get('window'));
