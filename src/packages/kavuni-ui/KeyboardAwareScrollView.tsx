import type { ComponentProps } from 'react';
import { Animated } from 'react-native';

/**
 * Holds fields. On iOS it scrolls clear of the keyboard, wherever on the screen it stands; on Android
 * the window ends there. A field that grows with its text needs `scrollEnabled={false}`: otherwise it
 * follows the cursor only within itself.
 */
export const KeyboardAwareScrollView = (props: ComponentProps<typeof Animated.ScrollView>) => (
  <Animated.ScrollView
    automaticallyAdjustKeyboardInsets
    keyboardShouldPersistTaps="handled"
    {...props}
  />
);
