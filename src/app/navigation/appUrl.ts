import { parseUrl, type Query, UrlOrigin } from './address.ts';
import { migrateUrl } from './links.ts';

export interface AppUrl {
  url: string;
  path: string;
  query: Query;
  /** The URL as requested, before `migrateUrl`. */
  original: string;
  /** Where the page was opened from, such as "settings" or "applink". Used for analytics. */
  ref: string;
  /** Capture groups of the route's pattern. */
  arguments: string[];
  /** Whether a navigator inside the page already shows the screen of this URL. */
  thirtPartyNav: boolean;
  fromDeeplink: boolean;
}

export const initialUrl: AppUrl = {
  url: UrlOrigin,
  path: '/',
  query: {},
  original: UrlOrigin,
  ref: '',
  arguments: [],
  thirtPartyNav: false,
  fromDeeplink: false,
};

export function createUrl(
  original: string,
  referrer = '',
  thirtPartyNav = false,
  fromDeeplink = false,
): AppUrl {
  const url = migrateUrl(original);
  const { path, query } = parseUrl(url);
  return { url, path, query, original, ref: referrer, arguments: [], thirtPartyNav, fromDeeplink };
}
