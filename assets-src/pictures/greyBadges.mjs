export { format, greyPictures as pictures } from './badges.mjs';
/**
 * Set here because only format and greyPictures come from badges.mjs.
 */
export const folder = 'src/assets/greyBadges';
