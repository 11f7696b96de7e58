import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fail, installDebianPackages, isRootOnDebian } from './prepare.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'chrome'];

/** @returns {string | undefined} */
function findOnPath() {
  for (const folder of (process.env.PATH ?? '').split(delimiter))
    for (const name of NAMES) if (existsSync(join(folder, name))) return join(folder, name);
}

/**
 * Returns the path in the environment variable CHROMIUM, or else that of Chromium on the PATH.
 * Installs Chromium if there is none and the user is root on Debian.
 * @returns {string}
 */
export function findChromium() {
  const configuredPath = process.env.CHROMIUM;
  if (configuredPath)
    return existsSync(configuredPath)
      ? configuredPath
      : fail(`CHROMIUM is set to "${configuredPath}", which does not exist.`);
  const installedPath = findOnPath();
  if (installedPath) return installedPath;
  if (isRootOnDebian()) installDebianPackages('chromium', 'fonts-noto-color-emoji');
  return (
    findOnPath() ??
    fail('The browser tests need Chromium: install it, or set CHROMIUM=/path/to/chromium.')
  );
}
