const beginnings: Array<() => void> = [];

/** For what holds from one opening of the app to the next: runs now, and as each later one begins. */
export function atLaunch(begin: () => void): void {
  beginnings.push(begin);
  begin();
}

/**
 * Android closes the app's window when it is left with Back, and may keep the script: another window
 * then begins anew in it, with a link of its own.
 */
export function launchAnew(): void {
  for (const begin of beginnings) begin();
}
