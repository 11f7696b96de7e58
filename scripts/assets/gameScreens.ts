// Plays the sample games and photographs them for the catalogue:
// npx tsx scripts/assets/gameScreens.ts [name ...]. Needs Chromium and cwebp.
import { execFileSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { type Browser, chromium } from 'playwright-core';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import { createGamePackages } from '../../backend/games.ts';
import { createContent } from '../../backend/seed/content.ts';
import { openGame } from '../../tests/journeys/gamePlayer.ts';
import { findChromium } from '../chromium.mjs';

const folder = fileURLToPath(new URL('../../backend/seed/screens/', import.meta.url));
const viewport = { width: 800, height: 600 };
const SHOTS = 3;
/** Until what has just come stands still. */
const SETTLING = 1800;

const { games } = createContent('http://backend.test');
const packages = createGamePackages(() => games);
const wanted = new Set(process.argv.slice(2));

const compress = ['-quiet', '-m', '6', '-sharp_yuv', '-q', '80', '-o', '-', '--', '-'];

async function photograph(browser: Browser, { gameId, version, gameManifest }: GameRelease) {
  const name = gameManifest?.uniqueName ?? '';
  const zip = (await packages.zip(gameId, version)) as Uint8Array;
  const child = { firstName: 'Ada', sound: true };
  const start = { language: 'en', settings: {}, localState: '', child };
  const { page, heard, step } = await openGame(browser, zip, start, viewport);
  const stars = () => heard.filter(({ type }) => type === 'stars').length;
  const isOver = () => heard.some(({ type }) => type === 'end' || type === 'boards');
  for (let shot = 0; shot < SHOTS; shot++) {
    while (stars() < shot && !isOver()) await step();
    while (!heard.some(({ type }) => type === 'speak')) await page.waitForTimeout(100);
    // The cheers for the star go first.
    await page.waitForTimeout(shot ? 2 * SETTLING : SETTLING);
    if (isOver()) break;
    const input = await page.screenshot();
    const file = `${folder}${name}-${shot + 1}.webp`;
    writeFileSync(file, execFileSync('cwebp', compress, { input, maxBuffer: 1 << 26 }));
  }
  await page.close();
}

mkdirSync(folder, { recursive: true });
const browser = await chromium.launch({ executablePath: findChromium() });
const chosen = games.filter(
  ({ gameManifest }) => !wanted.size || wanted.has(gameManifest?.uniqueName ?? ''),
);
// More at a time would keep each other waiting.
const photographNext = async (): Promise<void> => {
  const game = chosen.shift();
  if (!game) return;
  await photograph(browser, game);
  await photographNext();
};
await Promise.all([photographNext(), photographNext(), photographNext()]);
await browser.close();
