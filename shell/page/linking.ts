import { recordCall, shell } from '../modules/bridge.ts';

/** Schemes of links to the running app. The maker's other apps are not installed on the pretend phone. */
const OWN_SCHEMES = {
  kavuni: ['kavunifamily:', 'kavunischool:', 'lumestaravin:'],
  speech: ['dodudavuvoda:'],
  aac: ['kavuniaac:'],
}[shell().device.app];
const EXTERNAL_SCHEMES = ['http:', 'https:', 'mailto:', 'tel:'];

const listeners = new Set<(event: { url: string }) => void>();

const schemeOf = (url: string) => /^[a-z][a-z0-9+.-]*:/i.exec(url.trim())?.[0].toLowerCase() ?? '';

let launchLink =
  typeof location === 'undefined' ? null : new URLSearchParams(location.search).get('link');

/** Sets the link with which the app is opened next, or `null`. */
export function setLaunchLink(url: string | null): void {
  launchLink = url;
}

/** Passes a link to the running app. */
export function receiveLink(url: string): void {
  for (const listener of [...listeners]) listener({ url });
}

export const Linking = {
  addEventListener(type: string, listener: (event: { url: string }) => void) {
    if (type === 'url') listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  },
  getInitialURL: async () => launchLink,
  async canOpenURL(url: string): Promise<boolean> {
    return [...OWN_SCHEMES, ...EXTERNAL_SCHEMES].includes(schemeOf(url));
  },
  async openURL(url: string): Promise<boolean> {
    const scheme = schemeOf(url);
    if (OWN_SCHEMES.includes(scheme)) {
      setTimeout(() => receiveLink(url));
      return true;
    }
    if (!EXTERNAL_SCHEMES.includes(scheme)) throw new Error(`No app opens "${scheme || url}"`);
    recordCall('link', url);
    if (!shell().silent) {
      if (scheme.startsWith('http')) window.open(url, '_blank', 'noopener,noreferrer');
    }
    return true;
  },
  openSettings: async () => recordCall('system', 'open settings'),
};
