import { createLogger } from '#sdk/logger.ts';
import { APP_HOST } from '#sdk/settings.ts';
import { type ParsedUrl, parseUrl, url } from './address.ts';

const logger = createLogger('navigation');

const APP_SCHEMES = [
  'kavunifamily',
  'com.corvanta.kavuni',
  'com.kavuni.app',
  'com.kavuni.familyapp',
];
const APP_HOSTS = [APP_HOST, 'app'];
const WEBSITES = ['kavuni.com', 'lumestaravin.com'].flatMap((domain) => [domain, `www.${domain}`]);

const ARTICLE_PATH = '/family/wiki/page/';
const GAME_PATH = '/family/catalog/game/';

/**
 * Returns the page of an entry that the app added to the phone's search, or '' if it is unknown.
 */
function activityPage(activity: string): string {
  for (const [prefix, path] of [
    ['wiki.', ARTICLE_PATH],
    ['game.', GAME_PATH],
  ] as const)
    if (activity.startsWith(prefix)) return url(path + activity.slice(prefix.length));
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
  const [firstSegment, secondSegment = ''] = path
    .replace(/^\/en\//, '/')
    .replace(/^\/tr\//, '/')
    .split('/')
    .filter(Boolean);
  if (!firstSegment) return '/preflight';
  if (firstSegment === 'game') return GAME_PATH + secondSegment;
  return Object.hasOwn(WEB_PAGES, firstSegment)
    ? WEB_PAGES[firstSegment]
    : ARTICLE_PATH + firstSegment;
}

function findAppPage({ scheme, host, path, query }: ParsedUrl): string | undefined {
  if (APP_SCHEMES.includes(scheme)) {
    if (host === 'wiki') return url(ARTICLE_PATH + (query.slug ?? ''));
    if (host === 'useractivity') return activityPage(path.replace(/^\//, ''));
    return APP_HOSTS.includes(host) ? undefined : url('/preflight');
  }
  if (!scheme.startsWith('http')) return undefined;
  return url(WEBSITES.includes(host) ? websitePage(path) : '/preflight');
}

/**
 * Converts links of the website, of older versions and of the phone's search into URLs of app
 * pages. Returns URLs of app pages unchanged.
 */
export function migrateUrl(text: string): string {
  const parsedUrl = parseUrl(text);
  if (parsedUrl.scheme) logger.log('migrateUrl', parsedUrl.scheme, parsedUrl.host, parsedUrl.path);
  return findAppPage(parsedUrl) ?? text;
}
