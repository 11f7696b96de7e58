import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';

const MIN_SWIPE_VELOCITY = 0.5;

/** Returns an `onScrollEndDrag` handler that plays a sound if the list was flung. */
export const playSwipe =
  (axis: 'x' | 'y') =>
  ({ nativeEvent: { velocity } }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    const speed = velocity?.[axis] ?? 0;
    if (speed <= -MIN_SWIPE_VELOCITY) SpeechSoundController.swipeUp();
    else if (speed >= MIN_SWIPE_VELOCITY) SpeechSoundController.swipeDown();
  };
