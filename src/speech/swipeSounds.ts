import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';

const SWIPE = 0.5;

/** For the end of a drag: a list that was flung is heard. */
export const playSwipe =
  (axis: 'x' | 'y') =>
  ({ nativeEvent: { velocity } }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    const speed = velocity?.[axis] ?? 0;
    if (speed <= -SWIPE) SpeechSoundController.swipeUp();
    else if (speed >= SWIPE) SpeechSoundController.swipeDown();
  };
