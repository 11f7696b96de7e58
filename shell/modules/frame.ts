import type { Asked } from './bridge.ts';

/** What the pretend phone around the app offers; absent when the app's page stands alone. */
export interface Frame {
  lockOrientation(to: 'portrait' | 'landscape' | 'free'): void;
  statusBar(look: { hidden: boolean; color: string; dark: boolean }): void;
  asked(what: Asked): void;
  /** The app has left the screen by itself. */
  left(): void;
}

export function frame(): Frame | undefined {
  if (typeof window === 'undefined' || window.parent === window) return undefined;
  return (window.parent as unknown as { kavuniFrame?: Frame }).kavuniFrame;
}
