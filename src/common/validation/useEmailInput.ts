import { useState } from 'react';

/**
 * Returns the typed e-mail address without surrounding spaces, and the props for its text field.
 * Keyboard suggestions and pasting add such spaces. They stay in the text field, since the cursor
 * would jump if its text was changed.
 */
export function useEmailInput(initial = '') {
  const [value, onChangeText] = useState(initial);
  return [value.trim(), { value, onChangeText }] as const;
}
