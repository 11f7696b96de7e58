export { COMMIT_SHORT_REV } from './revision.ts';

/**
 * The development shell replaces this module with its own, so don't write the URL of a service
 * anywhere else.
 */
export const APP_HOST = 'app.kavuni.com';
/** Host in links to pages of the school. */
export const SCHOOL_HOST = 'school.kavuni.com';
/** Host in links to pages of the speech app. */
export const SPEECH_HOST = 'speech.kavuni.com';
export const WEBSITE = 'https://www.kavuni.com';
export const TODDLER_WEBSITE = 'https://www.plumtop.com';
export const PARTNER_WEBSITE = 'https://www.lumestaravin.com';
/** Hosts of our website and the partner's, in articles and in links to articles. */
export const WEBSITE_HOST = 'www.kavuni.com';
export const PARTNER_HOST = 'www.lumestaravin.com';
/** Image URLs in articles and search results lack the scheme. */
export const PICTURE_SCHEME = 'https:';
export const DISCOVERY = 'rpc.kavuni.com:443';
export const ISSUER = 'https://accounts.kavuni.com';
export const ACCOUNTS = 'https://accounts.kavuni.com';
export const GAME_CONTENT = 'https://content.kavuni.com';
/** In the edition `corvanta`, replaces the old URLs below, instead of `GAME_CONTENT`. */
export const PARTNER_GAME_CONTENT = 'https://content.corvanta.kavuni.com';
/** URL prefixes in older game releases. The app replaces them with one of the two URLs above. */
export const OLD_GAME_STORAGES = [
  'https://kavuni-games.storage.kavuni.com',
  'http://kavuni-games.storage.kavuni.com',
  'https://eu.storage.kavuni.com/kavuni-games',
  'http://eu.storage.kavuni.com/kavuni-games',
];
export const CLASSROOM = 'https://classroom.googleapis.com/';
/** `SEARCH_KEY` only allows searching. */
export const SEARCH = 'https://search.kavuni.com';
export const SEARCH_APP_ID = 'Q7ZK2MVX9T';
export const SEARCH_KEY = '5e0c9a71d3b84f26a1870c4e92fbd635';
export const GOOGLE_CLIENT_ID =
  '402817365920-qmzptrwnyxkdhsvbclgfjaeouitrnmwq.apps.googleusercontent.com';
/** Initial remote configuration as base64. If empty, `config.ts` builds one from the URLs above. */
export const CLOUD = '';
