// biome-ignore lint/correctness/useReactNativePlatformComponents: React Native ships an inert one for iOS
import { ToastAndroid } from 'react-native';
import { IS_ANDROID } from '#sdk/native/platform.ts';

export const Toast = {
  /** The system's own toast; a platform without one shows nothing. */
  show(text: string, duration: 'short' | 'long', position?: 'top' | 'bottom'): void {
    if (!IS_ANDROID) return;
    const time = duration === 'short' ? ToastAndroid.SHORT : ToastAndroid.LONG;
    if (position) {
      const [edge, offset] =
        position === 'bottom' ? [ToastAndroid.BOTTOM, -60] : [ToastAndroid.TOP, 60];
      ToastAndroid.showWithGravityAndOffset(text, time, edge, 0, offset);
    } else ToastAndroid.show(text, time);
  },
};
