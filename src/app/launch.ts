const launchCallbacks: Array<() => void> = [];

/** Calls `callback` now and at each later launch in the same process, to reset old state. */
export function onEachLaunch(callback: () => void): void {
  launchCallbacks.push(callback);
  callback();
}

/**
 * Called when the app is launched again in the same process. After Back on the first page, Android
 * closes the app's window but may keep its JavaScript running.
 */
export function runLaunchCallbacks(): void {
  for (const callback of launchCallbacks) callback();
}
