import { IS_IPAD } from '#app/constants/layout.ts';

export const HEADER_BUTTON_HEIGHT = IS_IPAD ? 64 : 48;
export const TRANSLUCENT_BLACK = '#00000040';
