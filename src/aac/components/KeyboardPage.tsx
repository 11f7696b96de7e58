import type { RefObject } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { IS_X } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { useIsLandscape } from '../measures.ts';

interface KeyboardPageProps {
  text: string;
  onChange: (text: string) => void;
  /** The return key, or a touch elsewhere. */
  onEnd: (text: string) => void;
  /** Set while a button of the bar is touched: its own press decides about the text. */
  isButtonTouched: RefObject<boolean>;
}

/** For words that the boards lack. */
export function KeyboardPage({ text, onChange, onEnd, isButtonTouched }: KeyboardPageProps) {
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
      // An iPhone corrects the last word as the field is left: the page is not drawn anew in between
      onEndEditing={({ nativeEvent }) => {
        if (!isButtonTouched.current) onEnd(nativeEvent.text);
      }}
      style={[styles.field, IS_X && isLandscape && styles.clear]}
    />
  );
}

const styles = StyleSheet.create({
  clear: { paddingLeft: 64 },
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
