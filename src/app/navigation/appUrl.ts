import { parseAddress, type Query, UrlOrigin } from './address.ts';
import { migrateUrl } from './links.ts';

/** A page of the app as it was asked for. */
export interface AppUrl {
  url: string;
  path: string;
  query: Query;
  /** As it was given, when it was another form of link. */
  original: string;
  /** Who asked for the page. */
  ref: string;
  /** What the route's pattern captured. */
  arguments: string[];
  /** A navigator inside the page has already shown the move. */
  thirtPartyNav: boolean;
  fromDeeplink: boolean;
}

export const origin: AppUrl = {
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
  ref = '',
  thirtPartyNav = false,
  fromDeeplink = false,
): AppUrl {
  const url = migrateUrl(original);
  const { path, query } = parseAddress(url);
  return { url, path, query, original, ref, arguments: [], thirtPartyNav, fromDeeplink };
}
