import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fail, installDebian, isRootOnDebian } from './prepare.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'chrome'];

/** @returns {string | undefined} */
function onPath() {
  for (const folder of (process.env.PATH ?? '').split(delimiter))
    for (const name of NAMES) if (existsSync(join(folder, name))) return join(folder, name);
}

/**
 * The browser for the journeys: the CHROMIUM setting, the PATH, or Debian's package.
 * @returns {string}
 */
export function findChromium() {
  const set = process.env.CHROMIUM;
  if (set) return existsSync(set) ? set : fail(`CHROMIUM names "${set}", which does not exist.`);
  const found = onPath();
  if (found) return found;
  if (isRootOnDebian()) installDebian('chromium', 'fonts-noto-color-emoji');
  return (
    onPath() ??
    fail('The browser tests need Chromium: install it, or name it with CHROMIUM=/path/to/chromium.')
  );
}
