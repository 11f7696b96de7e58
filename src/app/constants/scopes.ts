import { APP_HOST } from '#sdk/settings.ts';

/** A user is signed in. */
export const AUTHORIZATION_USER = 'kavuni.com/user';
/** A grown-up has passed the parental gate since the child last took over. */
export const AUTHORIZATION_PARENT = `${APP_HOST}/family`;
export const AUTHORIZATION_TUTORIAL = `${APP_HOST}/tutorial`;
