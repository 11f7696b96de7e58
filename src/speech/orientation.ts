import { Dimensions, useWindowDimensions } from 'react-native';

type Orientation = 'portrait' | 'landscape';

const orientationOf = ({ width, height }: { width: number; height: number }): Orientation =>
  height >= width ? 'portrait' : 'landscape';

export const useOrientation = (): Orientation => orientationOf(useWindowDimensions());
export const getOrientation = (): Orientation => orientationOf(Dimensions.get('window'));
