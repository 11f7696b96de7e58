import { useWindowDimensions } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';

/** Whether the window has room for two columns. Even a tablet's window may be as narrow as a phone. */
export function useIsWide(): boolean {
  const { width } = useWindowDimensions();
  return IS_IPAD && width >= 700;
}
