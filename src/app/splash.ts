import { useEffect, useState } from 'react';
import { IS_ANDROID } from '#sdk/native/platform.ts';

let completed = false;
let pending: (() => void)[] = [];

export const isSplashCompleted = (): boolean => completed;

/** The first real page has taken the place of the loading animation. */
export function setSplashCompleted(): void {
  completed = true;
  const callbacks = pending;
  pending = [];
  for (const callback of callbacks) callback();
}

/** At once on Android, whose system does not mind what is shown over a splash screen. */
export function runIfSplashCompleted(callback: () => void): void {
  if (completed || IS_ANDROID) callback();
  else pending.push(callback);
}

export function useSplashCompleted(): boolean {
  const [isCompleted, setIsCompleted] = useState(completed);
  useEffect(() => {
    if (!isCompleted) runIfSplashCompleted(() => setIsCompleted(true));
  }, [isCompleted]);
  return isCompleted;
}

/** Stands beside a page that may still be loading, and so is mounted together with it. */
export function SplashEnd(): null {
  useEffect(() => {
    if (completed) return;
    performance.mark('first page');
    setSplashCompleted();
  }, []);
  return null;
}
