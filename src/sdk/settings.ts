/**
 * Addresses that a build is made with. The development shell puts its own in their place, so
 * nothing else may name an address of the services.
 */
export const APP_HOST = 'app.kavuni.com';
export const WEBSITE = 'https://www.kavuni.com';
export const DISCOVERY = 'rpc.kavuni.com:443';
export const ISSUER = 'https://accounts.kavuni.com';
export const ACCOUNTS = 'https://accounts.kavuni.com';
export const GAME_CONTENT = 'https://content.kavuni.com';
export const CLASSROOM = 'https://classroom.googleapis.com/';
export const GOOGLE_CLIENT_ID =
  '402817365920-qmzptrwnyxkdhsvbclgfjaeouitrnmwq.apps.googleusercontent.com';
/** Base64 of the remote configuration to start with when there is no network; empty: made here. */
export const CLOUD = '';
