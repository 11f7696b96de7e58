import { useWindowDimensions } from 'react-native';

/** Of the texts on a game's page, which would be hard to read across a tablet. */
const WIDEST = 720;
export const MARGIN = 16;

/** From the texts to the page's edge, where strips of pictures run out. */
export const useEdge = () => MARGIN + Math.max(0, (useWindowDimensions().width - WIDEST) / 2);
