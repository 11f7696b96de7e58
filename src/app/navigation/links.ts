import { createLogger } from '#sdk/logger.ts';
import { APP_HOST } from '#sdk/settings.ts';
import { type Address, parseAddress, url } from './address.ts';

const logger = createLogger('navigation');

const OWN_SCHEMES = [
  'kavunifamily',
  'com.corvanta.kavuni',
  'com.kavuni.app',
  'com.kavuni.familyapp',
];
const APP_HOSTS = [APP_HOST, 'app'];
const WEBSITES = ['kavuni.com', 'lumestaravin.com'].flatMap((domain) => [domain, `www.${domain}`]);

const ARTICLE = '/family/wiki/page/';
const GAME = '/family/catalog/game/';

/** What the phone's own search gives back for an entry that the app put there. */
function activityPage(activity: string): string {
  for (const [kind, page] of [
    ['wiki.', ARTICLE],
    ['game.', GAME],
  ] as const)
    if (activity.startsWith(kind)) return url(page + activity.slice(kind.length));
  return '';
}

const WEB_PAGES: Record<string, string> = {
  games: '/family/catalog',
  oyunlar: '/family/catalog',
  blog: '/family/wiki',
  category: '/family/wiki',
  tag: '/family/wiki',
  kategori: '/family/wiki',
};

function websitePage(path: string): string {
  const [first, second = ''] = path
    .replace(/^\/en\//, '/')
    .replace(/^\/tr\//, '/')
    .split('/')
    .filter(Boolean);
  if (!first) return '/preflight';
  if (first === 'game') return GAME + second;
  return Object.hasOwn(WEB_PAGES, first) ? (WEB_PAGES[first] as string) : ARTICLE + first;
}

function pageOf({ scheme, host, path, query }: Address): string | undefined {
  if (OWN_SCHEMES.includes(scheme)) {
    if (host === 'wiki') return url(ARTICLE + (query.slug ?? ''));
    if (host === 'useractivity') return activityPage(path.replace(/^\//, ''));
    return APP_HOSTS.includes(host) ? undefined : url('/preflight');
  }
  if (!scheme.startsWith('http')) return undefined;
  return url(WEBSITES.includes(host) ? websitePage(path) : '/preflight');
}

/** Turns links of the website, of older versions and of the phone's search into pages of the app. */
export function migrateUrl(text: string): string {
  const address = parseAddress(text);
  if (address.scheme) logger.log('migrateUrl', address.scheme, address.host, address.path);
  return pageOf(address) ?? text;
}
