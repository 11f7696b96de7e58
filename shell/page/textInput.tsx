import type { TextInputProps } from 'react-native';
import { TextInput as WebTextInput } from 'react-native-web';
import { forBrowser } from './touch.tsx';

/**
 * Adds the end of editing, which a browser knows only as the loss of focus, and leaves the blanks
 * around an e-mail address, as phones do.
 */
export function TextInput({ onEndEditing, onBlur, ...rest }: TextInputProps) {
  return (
    <WebTextInput
      {...forBrowser(rest)}
      {...(rest.keyboardType === 'email-address' && { inputMode: 'text' as const })}
      onBlur={(event) => {
        onBlur?.(event);
        const { value: text } = event.target as unknown as HTMLInputElement;
        onEndEditing?.({ ...event, nativeEvent: { ...event.nativeEvent, text } } as never);
      }}
    />
  );
}
