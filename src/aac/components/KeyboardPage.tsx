import type { RefObject } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { IS_X } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { useIsLandscape } from '../measures.ts';

interface KeyboardPageProps {
  text: string;
  onChange: (text: string) => void;
  /** Called when the return key is pressed or the text field loses focus. */
  onEndEditing: (text: string) => void;
  /**
   * Whether the navigation bar was touched since the text field got the focus. Then `onEndEditing` isn't
   * called, because the bar's buttons decide what happens to the text.
   */
  isButtonTouched: RefObject<boolean>;
}

/** A text field for words that are not on the boards. */
export function KeyboardPage({ text, onChange, onEndEditing, isButtonTouched }: KeyboardPageProps) {
  const isLandscape = useIsLandscape();
  return (
    <TextInput
      testID="typedText"
      autoFocus
      multiline
      submitBehavior="blurAndSubmit"
      returnKeyType="done"
      placeholder={t('kavuni.aac.dashboard_tsx.typeSomething')}
      placeholderTextColor="#757575"
      value={text}
      onChangeText={onChange}
      onFocus={() => {
        isButtonTouched.current = false;
      }}
      // `text` may be outdated: iOS may correct the last word just before this event
      onEndEditing={({ nativeEvent }) => {
        if (!isButtonTouched.current) onEndEditing(nativeEvent.text);
      }}
      style={[styles.field, IS_X && isLandscape && styles.notchPadding]}
    />
  );
}

const styles = StyleSheet.create({
  notchPadding: { paddingLeft: 64 },
  field: {
    flex: 1,
    padding: 16,
    fontFamily: 'Nunito-Regular',
    fontSize: 25,
    lineHeight: 34,
    color: 'black',
    textAlignVertical: 'top',
  },
});
