import { Linking } from 'react-native';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { onEachLaunch } from '#app/launch.ts';
import type { AppStore } from '#app/store/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { onDeviceEvent } from '#sdk/native/events.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { navigationPush } from './actions.ts';
// Import this at the start: it collects links until an `AppContainer` is ready.
import './launchLink.ts';
import { leadsToPage } from './rootPages.ts';

const logger = createLogger('applinks');

const DYNAMIC_LINK_PREFIXES = ['https://link.kavuni.com', 'https://speech.kavuni.com'];
const ATTRIBUTION_PREFIX = 'https://go.kavuni.com/';
const LAUNCH_LINK_DELAY_MS = 1000;

/** The native shell or a sign-in module handles these links. */
const IGNORED_PREFIXES = [
  'kavunifamily://open',
  `${deviceinfo.bundleId}://google/link`,
  'kavunifamily://google/link',
  ...DYNAMIC_LINK_PREFIXES,
  'lumestaravin://fastlogin',
  'kavunifamily://fastlogin',
  'kavunifamily://applesignin',
  'dodudavuvoda://applesignin',
  `${deviceinfo.bundleId}://fastlogin`,
  `${deviceinfo.bundleId}://applesignin`,
];

const startsWithAny = (link: string, prefixes: readonly string[]) =>
  prefixes.some((prefix) => link.startsWith(prefix));

/**
 * Removes query and fragment of ignored links, and of links that contain one, such as attribution
 * links. Sign-in callbacks have codes and tokens there.
 */
function withoutSecrets(link: string): string {
  // The inner link may be percent-encoded, even more than once. For a malformed link, `decodeURIComponent`
  // would throw.
  const text = link
    .replace(/%(?:25)*([2-7][\da-f])/gi, (_, code) =>
      String.fromCharCode(Number.parseInt(code, 16)),
    )
    .replaceAll(ATTRIBUTION_PREFIX, 'kavunifamily://')
    .replaceAll('kavuniapp://', 'kavunifamily://');
  const hasIgnoredLink = IGNORED_PREFIXES.some((prefix) => text.includes(prefix));
  return hasIgnoredLink ? link.replace(/[?#].*$/s, '') : link;
}

/** Converts a link of the attribution service into the app link it leads to. Keeps other links. */
function unwrapAttribution(link: string): string {
  if (!link.startsWith(ATTRIBUTION_PREFIX)) return link;
  const appLink = link.replace(ATTRIBUTION_PREFIX, 'kavunifamily://');
  const [, query, ...otherParts] = appLink.split('?');
  const target = /(?:^|&)adj_deep_link=([^&#]+)/.exec(query ?? '')?.[1];
  if (!target || otherParts.length > 0) return appLink;
  return decodeURIComponent(target).replace('kavuniapp://', 'kavunifamily://');
}

function withoutTracking(link: string): string {
  const parts = link.split('?');
  return link.includes('?adjust_') && parts.length === 2 ? parts[0] : link;
}

/** Links received before `startLinkHandling` was called. React Native emits each link only once. */
const earlyLinks: string[] = [];
let helper: ApplinksHelper | undefined;
onEachLaunch(() => {
  helper = undefined;
});
const handleLink = (event: { url: string }) => {
  if (helper) helper.handleUrlEvent(event);
  else earlyLinks.push(event.url);
};
Linking.addEventListener('url', handleLink);
if (IS_ANDROID) onDeviceEvent('KavuniDynamicUrlReceived', handleLink);

/** Call this after the first page has opened, or that page would replace the linked one. */
export function startLinkHandling(store: AppStore): void {
  helper ??= new ApplinksHelper(store);
}

/** Opens links from outside the app, including the one that launched it. */
class ApplinksHelper {
  private hasOpenedLink = false;

  constructor(private readonly store: AppStore) {
    logger.info('ApplinksHelper constructor');
    setTimeout(() => this.openLaunchLink(), LAUNCH_LINK_DELAY_MS);
    for (const url of earlyLinks.splice(0)) this.handleUrlEvent({ url });
  }

  handleUrlEvent = ({ url }: { url: string }): void => {
    logger.info('handleUrlEvent:', withoutSecrets(url));
    this.handleOpenURL(url);
  };

  handleOpenURL(url: string): void {
    if (startsWithAny(url, IGNORED_PREFIXES)) {
      logger.warn(`this url '${withoutSecrets(url)}' is called by 3rd party, so ignore it`);
      return;
    }
    if (!IS_FAMILY_APP || this.store.getState().config.isLeaving) return;
    let link = url;
    if (deviceinfo.edition === 'kavuni') {
      try {
        link = withoutTracking(unwrapAttribution(url));
      } catch {
        logger.warn('ignoring an attribution link with a malformed target');
        return;
      }
    }
    logger.info('handleOpenURL:', withoutSecrets(link));
    this.hasOpenedLink ||= leadsToPage(link);
    this.store.dispatch(navigationPush(link, 'applink', false, true));
  }

  private async openLaunchLink(): Promise<void> {
    const url = await Linking.getInitialURL();
    // Timers are paused while the app is closed, so `url` may already belong to a later launch.
    if (helper !== this) return;
    logger.info('Initial URL:', url && withoutSecrets(url));
    if (!url) return;
    event('applink:start', { url: withoutSecrets(url) });
    // A link that was opened meanwhile is newer than the launch link.
    if (this.hasOpenedLink) return;
    if (!IS_IOS || !startsWithAny(url, DYNAMIC_LINK_PREFIXES)) return this.handleOpenURL(url);
    try {
      const resolvedUrl = await modules.KavuniModule.checkDynamicUrl(url);
      if (resolvedUrl) this.handleOpenURL(resolvedUrl);
    } catch (error) {
      logger.warn('checkDynamicUrl err', error);
    }
  }
}
