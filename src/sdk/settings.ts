export { COMMIT_SHORT_REV } from './revision.ts';

/**
 * Addresses that a build is made with. The development shell puts its own in their place, so
 * nothing else may name an address of the services.
 */
export const APP_HOST = 'app.kavuni.com';
/** In links to pages of the school. */
export const SCHOOL_HOST = 'school.kavuni.com';
/** In links to pages of the speech app. */
export const SPEECH_HOST = 'speech.kavuni.com';
export const WEBSITE = 'https://www.kavuni.com';
export const TODDLER_WEBSITE = 'https://www.plumtop.com';
export const PARTNER_WEBSITE = 'https://www.lumestaravin.com';
/** The hosts by which articles and links to them name the maker's and the partner's website. */
export const WEBSITE_HOST = 'www.kavuni.com';
export const PARTNER_HOST = 'www.lumestaravin.com';
/** Articles and search results name their pictures without it. */
export const PICTURE_SCHEME = 'https:';
export const DISCOVERY = 'rpc.kavuni.com:443';
export const ISSUER = 'https://accounts.kavuni.com';
export const ACCOUNTS = 'https://accounts.kavuni.com';
export const GAME_CONTENT = 'https://content.kavuni.com';
/** For the edition `corvanta`. */
export const PARTNER_GAME_CONTENT = 'https://content.corvanta.kavuni.com';
/** Where older releases still say that their packages lie; they are served by the hosts above. */
export const OLD_GAME_STORAGES = [
  'https://kavuni-games.storage.kavuni.com',
  'http://kavuni-games.storage.kavuni.com',
  'https://eu.storage.kavuni.com/kavuni-games',
  'http://eu.storage.kavuni.com/kavuni-games',
];
export const CLASSROOM = 'https://classroom.googleapis.com/';
/** The hosted search, with a key that can do nothing but search. */
export const SEARCH = 'https://search.kavuni.com';
export const SEARCH_APP_ID = 'Q7ZK2MVX9T';
export const SEARCH_KEY = '5e0c9a71d3b84f26a1870c4e92fbd635';
export const GOOGLE_CLIENT_ID =
  '402817365920-qmzptrwnyxkdhsvbclgfjaeouitrnmwq.apps.googleusercontent.com';
/** Base64 of the remote configuration to start with when there is no network; empty: made here. */
export const CLOUD = '';
