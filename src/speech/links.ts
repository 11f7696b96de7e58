import { SPEECH_HOST } from '#sdk/settings.ts';

const SCHEME = 'dodudavuvoda://';
const host = SPEECH_HOST.replaceAll('.', '\\.');

/** What stands before the path in links to this app, with or without the host. */
export const URI_PREFIX = new RegExp(`${SCHEME}(?:${host}(?:/|$|(?=\\?)))?`);
/** Links to the home page, which may choose its tab. */
export const URI_HOMEPREFIX = new RegExp(`${URI_PREFIX.source}(?:home)?/?(?:\\?|$)`);

export const linkTo = (path: string): string => `${SCHEME}${SPEECH_HOST}/${path}`;
