import { UrlOrigin } from '#sdk/native/device.ts';

export { UrlOrigin };

export type Query = Record<string, string>;

/**
 * React Native's `URL` finds host and path only in `http(s)` URLs, not in those with the app's own
 * schemes.
 */
export interface ParsedUrl {
  /** For example "https", without the colon; empty in a relative URL. */
  scheme: string;
  host: string;
  path: string;
  query: Query;
}

const URL_PATTERN = /^(?:([a-z][a-z\d+.-]*):)?(?:\/\/([^/?#]*))?([^?#]*)(?:\?([^#]*))?/i;

function decodeComponent(text: string): string {
  const withSpaces = text.replace(/\+/g, ' ');
  try {
    return decodeURIComponent(withSpaces);
  } catch {
    return withSpaces;
  }
}

const parseQuery = (text: string): Query =>
  Object.fromEntries(
    text
      .split('&')
      .filter(Boolean)
      .map((pair) => {
        const [key = '', ...value] = pair.split('=');
        return [decodeComponent(key), decodeComponent(value.join('='))];
      }),
  );

export function parseUrl(text: string): ParsedUrl {
  const [, scheme = '', host = '', path = '', query = ''] = URL_PATTERN.exec(text) ?? [];
  return {
    scheme: scheme.toLowerCase(),
    host: host.toLowerCase(),
    path,
    query: parseQuery(query),
  };
}

export function url(path = '/', query: Record<string, string | number | boolean> = {}): string {
  const pairs = Object.entries(query).map((pair) => pair.map(encodeURIComponent).join('='));
  return `${UrlOrigin}${path.startsWith('/') ? '' : '/'}${path}${pairs.length ? '?' : ''}${pairs.join('&')}`;
}
