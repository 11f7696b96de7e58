import { APP_HOST } from '#sdk/settings.ts';

/** Granted while a user is signed in. */
export const AUTHORIZATION_USER = 'kavuni.com/user';
/**
 * Granted when a parent passes the parental gate to a page for parents, or when a teacher signs in.
 * Revoked when a child may get the device.
 */
export const AUTHORIZATION_PARENT = `${APP_HOST}/family`;
export const AUTHORIZATION_TUTORIAL = `${APP_HOST}/tutorial`;
