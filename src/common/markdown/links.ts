import { Linking } from 'react-native';
import { parseAddress } from '#app/navigation/address.ts';
import { isSupportedLanguage } from '#i18n/language.ts';
import { createLogger } from '#sdk/logger.ts';
import { WEBSITE_HOST } from '#sdk/settings.ts';

const logger = createLogger('markdown');

/** Pages of the website that the app does not show itself. */
const OUTSIDE = ['legal', 'hakkimizda', 'blog', 'about-us', 'tag'];

const CONTENT_SCHEMES = ['http', 'https', 'mailto', 'tel'];

/** Texts come from the network: no link in them may run a script or open a file. */
export const isContentLink = (address: string): boolean =>
  CONTENT_SCHEMES.includes(parseAddress(address).scheme);

/** Whether a link leads to an article of the website, which the app shows itself. */
export function isInAppLink(address: string): boolean {
  const { host, path } = parseAddress(address);
  if (host !== WEBSITE_HOST) return false;
  const [language, page] = path.split('/').filter(Boolean);
  return page !== undefined && isSupportedLanguage(language) && !OUTSIDE.includes(page);
}

export function openLink(address: string, openDeepLink?: (address: string) => void): void {
  if (!isContentLink(address)) return;
  if (openDeepLink && isInAppLink(address)) openDeepLink(address);
  else Linking.openURL(address).catch((error) => logger.warn('no app opens the link', error));
}
