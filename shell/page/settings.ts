import { shell } from '../modules/bridge.ts';

/** This module replaces the app's `settings.ts`, so that the app uses the development backend. */
const { settings } = shell();

export const APP_HOST = 'app.kavuni.com';
export const SPEECH_HOST = 'speech.kavuni.com';
export const SCHOOL_HOST = 'school.kavuni.com';
export const WEBSITE = settings.website;
export const TODDLER_WEBSITE = settings.website;
export const PARTNER_WEBSITE = settings.website;
export const WEBSITE_HOST = 'www.kavuni.com';
export const PARTNER_HOST = 'www.lumestaravin.com';
export const PICTURE_SCHEME = 'http:';
export const DISCOVERY = settings.discovery;
export const ISSUER = settings.issuer;
export const ACCOUNTS = settings.accounts;
export const GAME_CONTENT = settings.gameContent;
export const PARTNER_GAME_CONTENT = settings.gameContent;
export const OLD_GAME_STORAGES: string[] = [];
export const CLASSROOM = `${settings.issuer}/classroom/`;
export const SEARCH = settings.issuer;
export const SEARCH_APP_ID = 'DEVELOPMNT';
export const SEARCH_KEY = '0'.repeat(32);
export const GOOGLE_CLIENT_ID = 'development';
export const CLOUD = settings.cloud;
export const COMMIT_SHORT_REV = settings.revision;
