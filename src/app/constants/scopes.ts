import { APP_HOST } from '#sdk/settings.ts';

/** Granted while a user is signed in. */
export const AUTHORIZATION_USER = 'kavuni.com/user';
/** Granted while a parent or teacher has the device, as after passing the parental gate. */
export const AUTHORIZATION_PARENT = `${APP_HOST}/family`;
export const AUTHORIZATION_TUTORIAL = `${APP_HOST}/tutorial`;
