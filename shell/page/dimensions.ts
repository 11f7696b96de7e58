import { Dimensions as WebDimensions } from 'react-native-web';
import { SCREENS } from '../device.ts';
import { shell } from '../modules/bridge.ts';

/** The screen is the pretend phone's; a browser would tell the monitor's. */
export const Dimensions = {
  get: (name: 'window' | 'screen') =>
    name === 'screen'
      ? { ...WebDimensions.get('window'), ...SCREENS[shell().device.form] }
      : WebDimensions.get('window'),
  addEventListener: WebDimensions.addEventListener,
};
