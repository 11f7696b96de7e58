import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { createContent } from '../../backend/seed/content.ts';
import { pressBack, withApp } from './app.ts';
import { gameFrameOf, pauseGame, playToEnd } from './playStep.ts';

const app = withApp();
afterEach(() => app.system.backend.faults.clear());

const CHILD_MODE = { signedIn: true, link: 'kavunifamily://app/child' };

const findRelease = (name: string) => {
  const { games } = createContent(`http://${app.system.backend.httpAddress}`);
  const release = games.find(({ gameManifest }) => gameManifest?.uniqueName === name);
  if (!release) throw new Error(`there is no game with the name ${name}`);
  return release;
};

async function tapGame(page: Page, category: string, name: string): Promise<void> {
  await page.getByTestId(`category-${category}`).click();
  await page.getByTestId(`game-${findRelease(name).gameId}`).click();
}

const readPlayedSeconds = (page: Page) =>
  page.evaluate(() => {
    const { sqlite, systemdb } = globalThis.$kavuni as NonNullable<typeof globalThis.$kavuni>;
    const sql = "SELECT value FROM kavuni_kv WHERE key LIKE 'game-play-duration:%'";
    return Number(sqlite.query(systemdb ?? 0, sql, []).value?.[0]?.[0] ?? 0);
  });

test('earns stars in a game, and pauses it on a long press of the corner button, but not on a tap', async () => {
  const page = await app.open({}, CHILD_MODE);
  const stars = page.getByTestId('avatarsButton');
  await stars.waitFor();
  const starsBefore = await stars.textContent();
  await tapGame(page, 'basic-skills', 'shapes-sorting');

  await gameFrameOf(page).locator('main').waitFor();
  // A short touch. With Playwright's mouse, a busy machine could turn it into a long one.
  const ringOpacity = await page.locator('.game-corner').evaluate((corner) => {
    for (const type of ['pointerdown', 'pointerup']) corner.dispatchEvent(new PointerEvent(type));
    return getComputedStyle(corner.querySelector('.ring') as Element).opacity;
  });
  expect(ringOpacity, 'the ring shows adults how long to hold the button').toBe('1');
  await pressBack(page);
  expect(await page.locator('.game-paused').count()).toBe(0);
  await pauseGame(page);
  await page.getByRole('button', { name: 'Play' }).click();

  await playToEnd(page);
  await page.locator('.game-card').click();
  const seconds = await readPlayedSeconds(page);
  expect(seconds).toBeGreaterThan(0);
  await page.locator('.rest').waitFor({ state: 'detached' });
  await pauseGame(page);
  // The help page names the button that ends a game
  const helpPage = readFileSync('backend/seed/website/faq.en.html', 'utf8');
  const [, exitLabel = ''] = helpPage.match(/To end a game, .*press “(.+?)”/) ?? [];
  await page.locator('.game-paused').getByRole('button', { name: exitLabel, exact: true }).click();
  await page.locator('.game-runner').waitFor({ state: 'detached' });
  await expect.poll(() => stars.textContent()).not.toBe(starsBefore);
  expect(await readPlayedSeconds(page)).toBeGreaterThanOrEqual(seconds);
});

test('lets the child retry a failed game download, and denies the game access to the app and the network', async () => {
  const { gameId, version } = findRelease('shapes-sorting');
  const { content, faults } = app.system.backend;
  // Makes all categories book categories, whose games must open like others
  for (const { labels } of content.categories) labels.isBookCategory = 'true';
  faults.set(`/games/${gameId}/${version}/package.zip`, { kind: 'cut' });
  // No game has been downloaded on this device yet
  const page = await app.open({ form: 'tablet' }, CHILD_MODE);
  await tapGame(page, 'basic-skills', 'shapes-sorting');
  const retryButton = page.locator('.trouble').getByRole('button', { name: 'Play' });
  await retryButton.waitFor();
  faults.clear();
  await retryButton.click();
  await gameFrameOf(page).locator('main').waitFor();

  const game = page.frames().find((frame) => frame.url().includes(gameId));
  const outcomes = await game?.evaluate(async (appUrl) => {
    const forbidden = [
      () => parent.document,
      () => (parent as unknown as { $kavuni: unknown }).$kavuni,
      () => localStorage,
      () => document.cookie,
      () => fetch(appUrl),
      () => fetch('https://example.com'),
    ];
    const attempts = forbidden.map(async (access) => String(await access()));
    return (await Promise.allSettled(attempts)).map(({ status }) => status);
  }, app.system.url);
  expect(new Set(outcomes)).toEqual(new Set(['rejected']));
});
