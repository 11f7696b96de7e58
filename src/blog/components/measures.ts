import { FAMILY_MARGIN, IS_IOS, IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { fullScreen } from '#common/markdown/imageSize.ts';

/** Space above the bar of the blog's pages. */
export const PAGE_TOP = IS_X ? 24 : IS_IOS ? 8 : 0;
export const COLUMNS = IS_IPAD ? 2 : 1;
/** The width in which lists request their pictures. */
export const CARD_PICTURE_WIDTH = fullScreen(2 * FAMILY_MARGIN);
