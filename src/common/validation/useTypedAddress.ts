import { useState } from 'react';

/**
 * Returns a typed e-mail address without surrounding spaces, and the props for its text field. The field
 * keeps the spaces that keyboard suggestions and pasting add: the cursor would jump if its text was changed.
 */
export function useTypedAddress(initial = '') {
  const [value, onChangeText] = useState(initial);
  return [value.trim(), { value, onChangeText }] as const;
}
