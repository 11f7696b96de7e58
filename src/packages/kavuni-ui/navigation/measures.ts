import { IS_IPAD, IS_X } from '#app/constants/layout.ts';

export const SIDE_INSET = IS_IPAD ? 24 : 16;
export const TOP_INSET = IS_X ? 24 : 8;
