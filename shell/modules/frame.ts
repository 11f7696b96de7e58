import type { DeviceCall } from './bridge.ts';

/** Functions of the page that draws the phone around the app. */
export interface Frame {
  lockOrientation(orientation: 'portrait' | 'landscape' | 'free'): void;
  statusBar(style: { hidden: boolean; color: string; dark: boolean }): void;
  /** Adds a call to the list beside the phone. */
  showCall(call: DeviceCall): void;
  /** Called when the app closes itself, as when Back is pressed on its first page. */
  appExited(): void;
}

/** Returns `undefined` if the app's page is open without a phone around it. */
export function frame(): Frame | undefined {
  if (typeof window === 'undefined' || window.parent === window) return undefined;
  return (window.parent as unknown as { kavuniFrame?: Frame }).kavuniFrame;
}
