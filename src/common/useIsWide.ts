import { useWindowDimensions } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';

/** Whether this is a tablet whose window has room for two columns. */
export function useIsWide(): boolean {
  const { width } = useWindowDimensions();
  return IS_IPAD && width >= 700;
}
