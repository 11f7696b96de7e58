import {
  Animated,
  KeyboardAvoidingView,
  type KeyboardAvoidingViewProps,
  type ScrollViewProps,
} from 'react-native';

interface KeyboardAwareScrollViewProps extends ScrollViewProps {
  behaviour?: KeyboardAvoidingViewProps['behavior'];
  keyboardVerticalOffset?: number;
}

/** For iOS, where the keyboard would cover the field that is written in. */
export const KeyboardAwareScrollView = ({
  behaviour = 'padding',
  keyboardVerticalOffset = 20,
  ...rest
}: KeyboardAwareScrollViewProps) => (
  <KeyboardAvoidingView
    behavior={behaviour}
    keyboardVerticalOffset={keyboardVerticalOffset}
    style={{ flex: 1 }}
  >
    <Animated.ScrollView keyboardShouldPersistTaps="handled" {...rest} />
  </KeyboardAvoidingView>
);
