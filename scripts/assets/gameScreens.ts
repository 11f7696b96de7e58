// Plays the sample games and saves screenshots for the catalogue:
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
/** Time until new objects in a game stop moving. */
const SETTLING_MS = 1800;

const { games } = createContent('http://backend.test');
const packages = createGamePackages(() => games);
const selectedNames = new Set(process.argv.slice(2));

const cwebpOptions = ['-quiet', '-m', '6', '-sharp_yuv', '-q', '80', '-o', '-', '--', '-'];

async function captureGame(browser: Browser, { gameId, version, gameManifest }: GameRelease) {
  const name = gameManifest?.uniqueName ?? '';
  const zip = (await packages.zip(gameId, version)) as Uint8Array;
  const child = { firstName: 'Ada', sound: true };
  const start = { language: 'en', settings: {}, localState: '', child };
  const { page, messages, step } = await openGame(browser, zip, start, viewport);
  const countStars = () => messages.filter(({ type }) => type === 'stars').length;
  const isOver = () => messages.some(({ type }) => type === 'end' || type === 'boards');
  for (let shot = 0; shot < SHOTS; shot++) {
    while (countStars() < shot && !isOver()) await step();
    while (!messages.some(({ type }) => type === 'speak')) await page.waitForTimeout(100);
    // After the first shot, a game first celebrates the star that was won.
    await page.waitForTimeout(shot ? 2 * SETTLING_MS : SETTLING_MS);
    if (isOver()) break;
    const input = await page.screenshot();
    const file = `${folder}${name}-${shot + 1}.webp`;
    writeFileSync(file, execFileSync('cwebp', cwebpOptions, { input, maxBuffer: 1 << 26 }));
  }
  await page.close();
}

mkdirSync(folder, { recursive: true });
const browser = await chromium.launch({ executablePath: findChromium() });
const selectedGames = games.filter(
  ({ gameManifest }) => !selectedNames.size || selectedNames.has(gameManifest?.uniqueName ?? ''),
);
// Captures three games at a time: more would slow each other down.
const captureNext = async (): Promise<void> => {
  const game = selectedGames.shift();
  if (!game) return;
  await captureGame(browser, game);
  await captureNext();
};
await Promise.all([captureNext(), captureNext(), captureNext()]);
await browser.close();
