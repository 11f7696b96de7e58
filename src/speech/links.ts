import { SPEECH_HOST } from '#sdk/settings.ts';

const SCHEME = 'dodudavuvoda://';
const hostPattern = SPEECH_HOST.replaceAll('.', '\\.');

/** Matches the part of this app's links before the path. The host is optional. */
export const URI_PREFIX = new RegExp(`${SCHEME}(?:${hostPattern}(?:/|$|(?=\\?)))?`);
/** Matches links to the home page, with or without a query that selects its tab. */
export const URI_HOMEPREFIX = new RegExp(`${URI_PREFIX.source}(?:home)?/?(?:\\?|$)`);

export const linkTo = (path: string): string => `${SCHEME}${SPEECH_HOST}/${path}`;
