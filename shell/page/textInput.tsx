import { type MouseEvent, useRef } from 'react';
import type { TextInputProps } from 'react-native';
import { TextInput as WebTextInput } from 'react-native-web';
import { toWebProps } from './touch.tsx';

/**
 * Behaves as on a phone: calls `onEndEditing` when the field loses the focus, keeps spaces around an e-mail
 * address, and supports `selectTextOnFocus` for clicks too.
 */
export function TextInput({
  onEndEditing,
  onBlur,
  onFocus,
  selectTextOnFocus,
  ...rest
}: TextInputProps) {
  // A click sets the cursor after the focus event, which clears the selection. Select the text again.
  const isFocusing = useRef(false);
  const select = ({ target }: { target: unknown }) => {
    if (selectTextOnFocus) (target as HTMLInputElement).select();
  };
  const mouseHandlers = {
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
      {...toWebProps(rest)}
      {...(rest.keyboardType === 'email-address' && { inputMode: 'text' as const })}
      {...mouseHandlers}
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
