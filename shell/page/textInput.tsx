import { type MouseEvent, useRef } from 'react';
import type { TextInputProps } from 'react-native';
import { TextInput as WebTextInput } from 'react-native-web';
import { forBrowser } from './touch.tsx';

/**
 * Adds the end of editing, which a browser knows only as the loss of focus, leaves the blanks around an
 * e-mail address and selects a text at once, as phones do.
 */
export function TextInput({
  onEndEditing,
  onBlur,
  onFocus,
  selectTextOnFocus,
  ...rest
}: TextInputProps) {
  // The browser puts the cursor under the pointer only after the focus.
  const isFocusing = useRef(false);
  const select = ({ target }: { target: unknown }) => {
    if (selectTextOnFocus) (target as HTMLInputElement).select();
  };
  const pointer = {
    onMouseDown({ target }: MouseEvent) {
      isFocusing.current = target !== document.activeElement;
    },
    onClick(event: MouseEvent) {
      if (isFocusing.current) select(event);
      isFocusing.current = false;
    },
  };
  return (
    <WebTextInput
      {...forBrowser(rest)}
      {...(rest.keyboardType === 'email-address' && { inputMode: 'text' as const })}
      {...pointer}
      onFocus={(event) => {
        select(event);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        onBlur?.(event);
        const { value: text } = event.target as unknown as HTMLInputElement;
        onEndEditing?.({ ...event, nativeEvent: { ...event.nativeEvent, text } } as never);
      }}
    />
  );
}
