import { useState } from 'react';

/**
 * An e-mail address, and what its field needs. Suggestions and a paste leave blanks around it. They stay
 * in the field: a phone's keyboard loses its place when the text changes under it.
 */
export function useTypedAddress(known = '') {
  const [value, onChangeText] = useState(known);
  return [value.trim(), { value, onChangeText }] as const;
}
