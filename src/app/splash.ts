import { useEffect, useState } from 'react';
import { IS_ANDROID } from '#sdk/native/platform.ts';

let hasCompleted = false;
let pendingCallbacks: (() => void)[] = [];

export const isSplashCompleted = (): boolean => hasCompleted;

/** Called when the first page has replaced the loading animation. */
export function setSplashCompleted(): void {
  hasCompleted = true;
  const callbacks = pendingCallbacks;
  pendingCallbacks = [];
  for (const callback of callbacks) callback();
}

/** Calls back after the splash screen, or at once on Android, which allows dialogs over it. */
export function runIfSplashCompleted(callback: () => void): void {
  if (hasCompleted || IS_ANDROID) callback();
  else pendingCallbacks.push(callback);
}

export function useSplashCompleted(): boolean {
  const [isCompleted, setIsCompleted] = useState(hasCompleted);
  useEffect(() => {
    if (!isCompleted) runIfSplashCompleted(() => setIsCompleted(true));
  }, [isCompleted]);
  return isCompleted;
}

/** Ends the splash screen. Put it into the `Suspense` of a lazy page, to mount together with it. */
export function SplashEnd(): null {
  useEffect(() => {
    if (hasCompleted) return;
    performance.mark('first page');
    setSplashCompleted();
  }, []);
  return null;
}
