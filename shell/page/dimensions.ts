import { Dimensions as WebDimensions } from 'react-native-web';
import { SCREEN_SIZES } from '../device.ts';
import { shell } from '../modules/bridge.ts';

/** Returns the pretend phone's size in portrait for "screen". react-native-web would return the monitor's. */
export const Dimensions = {
  get: (name: 'window' | 'screen') =>
    name === 'screen'
      ? { ...WebDimensions.get('window'), ...SCREEN_SIZES[shell().device.form] }
      : WebDimensions.get('window'),
  addEventListener: WebDimensions.addEventListener,
};
