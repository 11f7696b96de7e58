import { type Language, Languages } from '#i18n/languages.ts';
import type { DeviceInfo } from '#sdk/native/modules.ts';
import type { Directories } from './host/directories.ts';

/** What a developer can choose for the pretend phone. */
export const CHOICES = {
  platform: ['android', 'ios'],
  form: ['phone', 'small', 'tablet'],
  app: ['kavuni', 'speech', 'aac'],
  edition: ['kavuni', 'speech', 'kid', 'school', 'relva', 'corvanta'],
  language: Object.keys(Languages) as Language[],
  country: ['US', 'GB', 'TR', 'FR', 'DE', 'ES'],
} as const;

export type Device = { [K in keyof typeof CHOICES]: (typeof CHOICES)[K][number] };

export const DEFAULT_DEVICE: Device = {
  platform: 'android',
  form: 'phone',
  app: 'kavuni',
  edition: 'kavuni',
  language: 'en',
  country: 'US',
};

/** Size of the app's area in portrait, without the status bar, in points. */
export const SCREEN_SIZES: Record<Device['form'], { width: number; height: number }> = {
  phone: { width: 390, height: 800 },
  small: { width: 320, height: 520 },
  tablet: { width: 820, height: 1140 },
};

export function deviceFromQuery(query: URLSearchParams): Device {
  const device: Record<string, string> = { ...DEFAULT_DEVICE };
  for (const [name, allowed] of Object.entries(CHOICES)) {
    const requested = query.get(name);
    if (requested && (allowed as readonly string[]).includes(requested)) device[name] = requested;
  }
  return device as Device;
}

export function deviceToQuery(device: Device): string {
  return new URLSearchParams(device).toString();
}

/** Returns the name of the app's data folder. A change of language or country keeps the data. */
export function installationOf(device: Device): string {
  return [device.platform, device.form, device.app, device.edition].join('-');
}

const BUNDLE_IDS: Record<Device['edition'], string> = {
  kavuni: 'com.kavuni.familyapp',
  speech: 'com.kavuni.speech',
  kid: 'com.kavuni.kid',
  school: 'com.kavuni.school',
  relva: 'com.kavuni.relva',
  corvanta: 'com.corvanta.kavuni',
};

export function deviceInfoOf(
  device: Device,
  installation: { uniqueId: string; directories: Partial<Directories> },
): DeviceInfo {
  return {
    app: device.app,
    edition: device.edition,
    appVersion: '1.0.0',
    buildNumber: '1',
    bundleId: BUNDLE_IDS[device.edition],
    deviceCountry: device.country,
    deviceLocale: `${device.language}-${device.country}`,
    systemVersion: device.platform === 'ios' ? '18.0' : '15',
    uniqueId: installation.uniqueId,
    isTablet: device.form === 'tablet',
    screenLayout: device.form === 'tablet' ? 'xlarge' : 'normal',
    supportsHaptics: true,
    supportsIOSContextMenu: false,
    openGlFragUniVector: 1024,
    ...installation.directories,
  };
}
