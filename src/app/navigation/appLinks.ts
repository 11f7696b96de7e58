import { Linking } from 'react-native';
import { atLaunch } from '#app/launch.ts';
import type { AppStore } from '#app/store/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { onDeviceEvent } from '#sdk/native/events.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { navigationPush } from './actions.ts';
// Loaded with the start, long before the pages that ask it
import './launchLink.ts';
import { leadsToPage } from './rootPages.ts';

const logger = createLogger('applinks');

const DYNAMIC_LINKS = ['https://link.kavuni.com', 'https://speech.kavuni.com'];
const ATTRIBUTION_LINKS = 'https://go.kavuni.com/';
const LAUNCH_LINK_DELAY = 1000;

/** Answered by the native shell or a sign-in module. */
const IGNORED = [
  'kavunifamily://open',
  `${deviceinfo.bundleId}://google/link`,
  'kavunifamily://google/link',
  ...DYNAMIC_LINKS,
  'lumestaravin://fastlogin',
  'kavunifamily://fastlogin',
  'kavunifamily://applesignin',
  'dodudavuvoda://applesignin',
  `${deviceinfo.bundleId}://fastlogin`,
  `${deviceinfo.bundleId}://applesignin`,
];

const beginsWithOne = (link: string, prefixes: readonly string[]) =>
  prefixes.some((prefix) => link.startsWith(prefix));

/** Sign-in callbacks carry codes and tokens behind their path. */
const withoutSecrets = (link: string): string =>
  beginsWithOne(link, IGNORED) ? link.replace(/[?#].*$/s, '') : link;

/** The link that the attribution service was asked to lead to. */
function unwrapAttribution(link: string): string {
  if (!link.startsWith(ATTRIBUTION_LINKS)) return link;
  const own = link.replace(ATTRIBUTION_LINKS, 'kavunifamily://');
  const [, query, ...rest] = own.split('?');
  const target = /(?:^|&)adj_deep_link=([^&#]+)/.exec(query ?? '')?.[1];
  if (!target || rest.length > 0) return own;
  return decodeURIComponent(target).replace('kavuniapp://', 'kavunifamily://');
}

function withoutTracking(link: string): string {
  const parts = link.split('?');
  return link.includes('?adjust_') && parts.length === 2 ? (parts[0] as string) : link;
}

/** Links that come before the first page is chosen. The phone tells each only once. */
const early: string[] = [];
let helper: ApplinksHelper | undefined;
atLaunch(() => {
  helper = undefined;
});
const receive = (event: { url: string }) => {
  if (helper) helper.handleUrlEvent(event);
  else early.push(event.url);
};
Linking.addEventListener('url', receive);
if (IS_ANDROID) onDeviceEvent('KavuniDynamicUrlReceived', receive);

/** To be called once there is a first page, which a link would race otherwise. */
export function openLinks(store: AppStore): void {
  helper ??= new ApplinksHelper(store);
}

/** Opens the links that reach the app from outside, and first the one that launched it. */
class ApplinksHelper {
  private hasOpened = false;

  constructor(private readonly store: AppStore) {
    logger.info('ApplinksHelper constructor');
    setTimeout(() => this.openLaunchLink(), LAUNCH_LINK_DELAY);
    for (const url of early.splice(0)) this.handleUrlEvent({ url });
  }

  handleUrlEvent = ({ url }: { url: string }): void => {
    logger.info('handleUrlEvent:', withoutSecrets(url));
    this.handleOpenURL(url);
  };

  handleOpenURL(url: string): void {
    if (beginsWithOne(url, IGNORED)) {
      logger.warn(`this url '${withoutSecrets(url)}' is called by 3rd party, so ignore it`);
      return;
    }
    if (deviceinfo.app !== 'kavuni' || this.store.getState().config.isLeaving) return;
    let link = url;
    if (deviceinfo.edition === 'kavuni') {
      try {
        link = withoutTracking(unwrapAttribution(url));
      } catch {
        logger.warn('a link with a malformed target was dropped');
        return;
      }
    }
    logger.info('handleOpenURL:', link);
    this.hasOpened ||= leadsToPage(link);
    this.store.dispatch(navigationPush(link, 'applink', false, true));
  }

  private async openLaunchLink(): Promise<void> {
    const url = await Linking.getInitialURL();
    // Timers rest while the app is closed: this may be the link of a later launch.
    if (helper !== this) return;
    logger.info('Initial URL:', url && withoutSecrets(url));
    if (!url) return;
    event('applink:start', { url: withoutSecrets(url) });
    // It is older than any link that has come since.
    if (this.hasOpened) return;
    if (!IS_IOS || !beginsWithOne(url, DYNAMIC_LINKS)) return this.handleOpenURL(url);
    try {
      const resolved = await modules.KavuniModule.checkDynamicUrl(url);
      if (resolved) this.handleOpenURL(resolved);
    } catch (error) {
      logger.warn('checkDynamicUrl err', error);
    }
  }
}
