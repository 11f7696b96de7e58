import type { ComponentProps } from 'react';
import { Animated } from 'react-native';

/**
 * A scroll view for text fields. On iOS it scrolls the focused field above the keyboard; on Android
 * the window ends at the keyboard. Set `scrollEnabled={false}` on a field that grows with its text:
 * otherwise only the field scrolls to the cursor, and not the page.
 */
export const KeyboardAwareScrollView = (props: ComponentProps<typeof Animated.ScrollView>) => (
  <Animated.ScrollView
    automaticallyAdjustKeyboardInsets
    keyboardShouldPersistTaps="handled"
    {...props}
  />
);
