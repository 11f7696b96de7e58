import { Linking } from 'react-native';
import { parseUrl } from '#app/navigation/address.ts';
import { isSupportedLanguage } from '#i18n/language.ts';
import { createLogger } from '#sdk/logger.ts';
import { WEBSITE_HOST } from '#sdk/settings.ts';

const logger = createLogger('markdown');

/** Pages of the website that open in the browser. */
const BROWSER_PAGES = ['legal', 'hakkimizda', 'blog', 'about-us', 'tag'];

const CONTENT_SCHEMES = ['http', 'https', 'mailto', 'tel'];

/** Texts come from the network: links in them must not run scripts or open files. */
export const isContentLink = (url: string): boolean =>
  CONTENT_SCHEMES.includes(parseUrl(url).scheme);

/** Whether a link leads to an article of the website, which the app shows itself. */
export function isInAppLink(url: string): boolean {
  const { host, path } = parseUrl(url);
  if (host !== WEBSITE_HOST) return false;
  const [language, page] = path.split('/').filter(Boolean);
  return page !== undefined && isSupportedLanguage(language) && !BROWSER_PAGES.includes(page);
}

export function openLink(url: string, openDeepLink?: (url: string) => void): void {
  if (!isContentLink(url)) return;
  if (openDeepLink && isInAppLink(url)) openDeepLink(url);
  else Linking.openURL(url).catch((error) => logger.warn('failed to open the link:', error));
}
