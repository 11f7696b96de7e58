import { useWindowDimensions } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';

/** Whether this is a tablet with room for two columns: its window may be as narrow as a phone. */
export function useIsWide(): boolean {
  const { width } = useWindowDimensions();
  return IS_IPAD && width >= 700;
}
