// biome-ignore lint/correctness/useReactNativePlatformComponents: React Native ships an inert one for iOS
import { ToastAndroid } from 'react-native';
import { IS_ANDROID } from '#sdk/native/platform.ts';

type Duration = 'short' | 'long';

/** A toast shown by `ToastLayer`. */
export interface ShownToast {
  text: string;
  duration: Duration;
  position: 'top' | 'bottom';
}

let toastListener: ((toast: ShownToast) => void) | undefined;

/** Sets the only listener. Returns a function that removes it. */
export function setToastListener(listener: (toast: ShownToast) => void): () => void {
  toastListener = listener;
  return () => {
    if (toastListener === listener) toastListener = undefined;
  };
}

export const Toast = {
  show(text: string, duration: Duration, position?: 'top' | 'bottom'): void {
    if (!IS_ANDROID) {
      toastListener?.({ text, duration, position: position ?? 'bottom' });
      return;
    }
    const nativeDuration = duration === 'short' ? ToastAndroid.SHORT : ToastAndroid.LONG;
    if (position) {
      const [edge, offset] =
        position === 'bottom' ? [ToastAndroid.BOTTOM, -60] : [ToastAndroid.TOP, 60];
      ToastAndroid.showWithGravityAndOffset(text, nativeDuration, edge, 0, offset);
    } else ToastAndroid.show(text, nativeDuration);
  },
};
