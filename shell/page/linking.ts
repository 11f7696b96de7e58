import { ask, shell } from '../modules/bridge.ts';

/** The running app is the only one of its maker on the pretend phone. */
const OWN_SCHEMES = {
  kavuni: ['kavunifamily:', 'kavunischool:', 'lumestaravin:'],
  speech: ['dodudavuvoda:'],
  aac: ['kavuniaac:'],
}[shell().device.app];
const OUTSIDE_SCHEMES = ['http:', 'https:', 'mailto:', 'tel:'];

const listeners = new Set<(event: { url: string }) => void>();

const schemeOf = (url: string) => /^[a-z][a-z0-9+.-]*:/i.exec(url.trim())?.[0].toLowerCase() ?? '';

let launchLink =
  typeof location === 'undefined' ? null : new URLSearchParams(location.search).get('link');

/** The window that opens next was asked for by this link, or by none. */
export function setLaunchLink(url: string | null): void {
  launchLink = url;
}

/** A link that reaches the running app from outside. */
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
    return [...OWN_SCHEMES, ...OUTSIDE_SCHEMES].includes(schemeOf(url));
  },
  async openURL(url: string): Promise<boolean> {
    const scheme = schemeOf(url);
    if (OWN_SCHEMES.includes(scheme)) {
      setTimeout(() => receiveLink(url));
      return true;
    }
    if (!OUTSIDE_SCHEMES.includes(scheme)) throw new Error(`No app opens "${scheme || url}"`);
    ask('link', url);
    if (!shell().silent) {
      if (scheme.startsWith('http')) window.open(url, '_blank', 'noopener,noreferrer');
    }
    return true;
  },
  openSettings: async () => ask('system', 'open settings'),
};
