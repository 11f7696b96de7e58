import { UrlOrigin } from '#sdk/native/device.ts';

export { UrlOrigin };

export type Query = Record<string, string>;

/** The parts of an address, absolute or relative. React Native's own parser lacks most of them. */
export interface Address {
  /** Without its colon; empty in a relative address. */
  scheme: string;
  host: string;
  path: string;
  query: Query;
}

const FORM = /^(?:([a-z][a-z\d+.-]*):)?(?:\/\/([^/?#]*))?([^?#]*)(?:\?([^#]*))?/i;

function decodeWord(text: string): string {
  const spaced = text.replace(/\+/g, ' ');
  try {
    return decodeURIComponent(spaced);
  } catch {
    return spaced;
  }
}

export const parseQuery = (text: string): Query =>
  Object.fromEntries(
    text
      .split('&')
      .filter(Boolean)
      .map((pair) => {
        const [key = '', ...value] = pair.split('=');
        return [decodeWord(key), decodeWord(value.join('='))];
      }),
  );

export function parseAddress(text: string): Address {
  const [, scheme = '', host = '', path = '', query = ''] = FORM.exec(text) ?? [];
  return {
    scheme: scheme.toLowerCase(),
    host: host.toLowerCase(),
    path,
    query: parseQuery(query),
  };
}

/** The address of a page of the app. */
export function url(path = '/', query: Record<string, string | number | boolean> = {}): string {
  const pairs = Object.entries(query).map((pair) => pair.map(encodeURIComponent).join('='));
  return `${UrlOrigin}${path.startsWith('/') ? '' : '/'}${path}${pairs.length ? '?' : ''}${pairs.join('&')}`;
}
