// biome-ignore lint/correctness/useReactNativePlatformComponents: React Native ships an inert one for iOS
import { ToastAndroid } from 'react-native';
import { IS_ANDROID } from '#sdk/native/platform.ts';

type Duration = 'short' | 'long';

/** For a platform without toasts; `ToastLayer` draws them. */
export interface ShownToast {
  text: string;
  duration: Duration;
  position: 'top' | 'bottom';
}

let draw: ((toast: ShownToast) => void) | undefined;

/** Gives what ends it. */
export function onToast(listener: (toast: ShownToast) => void): () => void {
  draw = listener;
  return () => {
    if (draw === listener) draw = undefined;
  };
}

export const Toast = {
  /** A short notice, which leaves by itself. */
  show(text: string, duration: Duration, position?: 'top' | 'bottom'): void {
    if (!IS_ANDROID) {
      draw?.({ text, duration, position: position ?? 'bottom' });
      return;
    }
    const time = duration === 'short' ? ToastAndroid.SHORT : ToastAndroid.LONG;
    if (position) {
      const [edge, offset] =
        position === 'bottom' ? [ToastAndroid.BOTTOM, -60] : [ToastAndroid.TOP, 60];
      ToastAndroid.showWithGravityAndOffset(text, time, edge, 0, offset);
    } else ToastAndroid.show(text, time);
  },
};
