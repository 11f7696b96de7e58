import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { createContent } from '../../backend/seed/content.ts';
import { journey, pressBack } from './app.ts';
import { frameOf, holdCorner, playToEnd } from './playStep.ts';

const started = journey();
afterEach(() => started.system.backend.faults.clear());

const CHILD = { signedIn: true, link: 'kavunifamily://app/child' };

const releaseOf = (name: string) => {
  const { games } = createContent(`http://${started.system.backend.httpAddress}`);
  const release = games.find(({ gameManifest }) => gameManifest?.uniqueName === name);
  if (!release) throw new Error(`no game is called ${name}`);
  return release;
};

async function tapGame(page: Page, category: string, name: string): Promise<void> {
  await page.getByTestId(`category-${category}`).click();
  await page.getByTestId(`game-${releaseOf(name).gameId}`).click();
}

const secondsToday = (page: Page) =>
  page.evaluate(() => {
    const { sqlite, systemdb } = globalThis.$kavuni as NonNullable<typeof globalThis.$kavuni>;
    const sql = "SELECT value FROM kavuni_kv WHERE key LIKE 'game-play-duration:%'";
    return Number(sqlite.query(systemdb ?? 0, sql, []).value?.[0]?.[0] ?? 0);
  });

test('a child plays to the end and on, earns stars, and only a grown-up gets out in between', async () => {
  const page = await started.open({}, CHILD);
  const stars = page.getByTestId('avatarsButton');
  await stars.waitFor();
  const before = await stars.textContent();
  await tapGame(page, 'basic-skills', 'shapes-sorting');

  await frameOf(page).locator('main').waitFor();
  // A child's short touch, which a busy machine would draw out
  const ring = await page.locator('.game-corner').evaluate((corner) => {
    for (const type of ['pointerdown', 'pointerup']) corner.dispatchEvent(new PointerEvent(type));
    return getComputedStyle(corner.querySelector('.ring') as Element).opacity;
  });
  expect(ring, 'it shows a grown-up how to hold the button').toBe('1');
  await pressBack(page);
  expect(await page.locator('.game-paused').count()).toBe(0);
  await holdCorner(page);
  await page.getByRole('button', { name: 'Play' }).click();

  await playToEnd(page);
  await page.locator('.game-card').click();
  const seconds = await secondsToday(page);
  expect(seconds).toBeGreaterThan(0);
  await page.locator('.rest').waitFor({ state: 'detached' });
  await holdCorner(page);
  // As the help's questions tell it
  const help = readFileSync('backend/seed/website/faq.en.html', 'utf8');
  const [, way = ''] = help.match(/To end a game, .*press “(.+?)”/) ?? [];
  await page.locator('.game-paused').getByRole('button', { name: way, exact: true }).click();
  await page.locator('.game-runner').waitFor({ state: 'detached' });
  await expect.poll(() => stars.textContent()).not.toBe(before);
  expect(await secondsToday(page)).toBeGreaterThanOrEqual(seconds);
});

test('a download that was cut begins again, and the game reaches nothing but itself', async () => {
  const { gameId, version } = releaseOf('shapes-sorting');
  const { content, faults } = started.system.backend;
  // A book is opened as a game is
  for (const { labels } of content.categories) labels.isBookCategory = 'true';
  faults.set(`/games/${gameId}/${version}/package.zip`, { kind: 'cut' });
  // A device that has no packages yet.
  const page = await started.open({ form: 'tablet' }, CHILD);
  await tapGame(page, 'basic-skills', 'shapes-sorting');
  const again = page.locator('.trouble').getByRole('button', { name: 'Play' });
  await again.waitFor();
  faults.clear();
  await again.click();
  await frameOf(page).locator('main').waitFor();

  const game = page.frames().find((frame) => frame.url().includes(gameId));
  const reached = await game?.evaluate(async (app) => {
    const ways = [
      () => parent.document,
      () => (parent as unknown as { $kavuni: unknown }).$kavuni,
      () => localStorage,
      () => document.cookie,
      () => fetch(app),
      () => fetch('https://example.com'),
    ];
    const tries = ways.map(async (way) => String(await way()));
    return (await Promise.allSettled(tries)).map(({ status }) => status);
  }, started.system.address);
  expect(new Set(reached)).toEqual(new Set(['rejected']));
});
