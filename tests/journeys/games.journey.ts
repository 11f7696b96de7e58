import { type Browser, chromium } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { createGamePackages } from '../../backend/games.ts';
import { createContent } from '../../backend/seed/content.ts';
import type { GameStart } from '../../games/protocol.ts';
import { findChromium } from '../../scripts/chromium.mjs';
import { openGame } from './gamePlayer.ts';

const { games } = createContent('http://backend.test');
const packages = createGamePackages(() => games);
const languages = ['en', 'tr', 'fr', 'de', 'es'];

let browser: Browser;
beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium() });
});
afterAll(() => browser?.close());

async function playThrough(
  zip: Uint8Array,
  start: GameStart,
  viewport?: { width: number; height: number },
) {
  const { page, heard, errors, step } = await openGame(browser, zip, start, viewport);
  const isOver = () => heard.some(({ type }) => type === 'end' || type === 'boards');
  while (!isOver() && !errors.length) await step();
  await page.close();
  expect(errors).toEqual([]);
  return heard;
}

const cases = games.map(({ gameId, version, gameManifest }, i) => ({
  name: gameManifest?.uniqueName ?? '',
  gameId,
  version,
  language: languages[i % languages.length],
  isUpright: i % 2 === 0,
}));

test.concurrent.each(cases)(
  '$name can be played to its end ($language)',
  {
    timeout: 180_000,
  },
  async ({ name, gameId, version, language, isUpright }) => {
    const zip = (await packages.zip(gameId, version)) as Uint8Array;
    const start: GameStart = {
      language,
      settings: {},
      localState: '',
      child: { firstName: 'Ada', sound: true },
    };
    const heard = await playThrough(
      zip,
      start,
      isUpright ? undefined : { width: 800, height: 390 },
    );
    const types = heard.map(({ type }) => type);
    expect(types).toContain('speak');
    if (name === 'talking-board') return expect(types).toContain('boards');
    expect(types.filter((type) => type === 'stars').length).toBeGreaterThan(1);
    if (name === 'colours') expect(types).toContain('drawing');
    if (name === 'memory') expect(types).toContain('save');
  },
);
