import { useWindowDimensions } from 'react-native';

/** Maximum width of the texts on a game's page. Longer lines would be hard to read on a tablet. */
const MAX_TEXT_WIDTH = 720;
export const MARGIN = 16;

/** Returns the space between the texts and the edge of the page. */
export const useTextMargin = () =>
  MARGIN + Math.max(0, (useWindowDimensions().width - MAX_TEXT_WIDTH) / 2);
