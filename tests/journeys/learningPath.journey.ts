import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { services } from '../../src/messages/generated/services.ts';
import { journey } from './app.ts';
import { waitForTouch } from './playStep.ts';
import { keepSession, login } from './session.ts';

const held = journey();
afterEach(() => held.system.backend.faults.clear());

const PATH = 'kavuni.child.v1.LearningPath';
const LEVELS = 10;

/** The same games for every run. */
function throwSameDice(): void {
  let state = 11;
  Math.random = () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

/** A device of the sample family, which has no path yet in this edition. */
async function openPath(platform: 'android' | 'ios'): Promise<Page> {
  const device = { edition: 'kid', platform, form: 'tablet' } as const;
  const page = await held.open(device, { link: 'kavunifamily://app/child?page=lp' });
  await page.setViewportSize({ width: 1180, height: 820 });
  await page.addInitScript(throwSameDice);
  await keepSession(page, await login(held.system));
  await page.reload();
  await waitForTouch(page);
  return page;
}

async function completedAtService(): Promise<number> {
  const tokens = await login(held.system);
  const caller = createCaller(held.system.backend.rpcAddress, tokens.access_token);
  const { children } = await caller.call(services['kavuni.v2.ApiService'].getChildren, {
    profileId: claimsOf(tokens).sub,
  });
  const counts = await Promise.all(
    children.map(async ({ id }) => {
      const request = { childId: id, edition: 'kid' };
      const { progress } = await caller.call(services[PATH].history, request);
      return progress.filter(({ completedAt }) => completedAt).length;
    }),
  );
  caller.close();
  return Math.max(...counts);
}

const idIn = (address: string | null) => address?.match(/[\da-f]{24}/)?.[0];

const gameOf = async (page: Page, level: number) => {
  const picture = page.getByTestId(`level-${level}`).locator('img').first();
  return idIn(await picture.getAttribute('src'));
};

/** The game itself says how it went, as every game does. Gives its id. */
async function finishGame(page: Page): Promise<string | undefined> {
  await expect.poll(() => page.locator('.game-cover').count()).toBe(0);
  const frame = await page.waitForSelector('.game-runner iframe');
  const address = await frame.getAttribute('src');
  const game = await frame.contentFrame();
  await game?.evaluate(() => {
    parent.postMessage({ type: 'stars', stars: 2 }, '*');
    parent.postMessage({ type: 'end' }, '*');
  });
  await page.locator('.game-cover.rest').waitFor();
  return idIn(address);
}

test('a child plays ten levels without a connection; another device goes on from there', async () => {
  for (const call of ['History', 'BatchUserProgress'])
    held.system.backend.faults.set(`${PATH}/${call}`, { kind: 'drop' });
  const first = await openPath('android');
  const start = first.getByTestId('level-1');
  await start.waitFor();
  const games = [await gameOf(first, 1)];
  await start.click();
  for (let level = 1; level <= LEVELS; level++) {
    const played = await finishGame(first);
    if (level === 1) expect(played).toBe(games[0]);
    else games.push(played);
    if (level < LEVELS) await first.locator('.game-cover.rest .game-card').click();
  }
  expect(new Set(games).size).toBe(LEVELS);

  // Who can't read presses the green button.
  await first.locator('.rest .choice', { has: first.locator('[data-main]') }).click();
  // The last level was done: the road has grown, and the child walks on.
  const next = await gameOf(first, LEVELS + 1);
  expect(next).toBeTruthy();
  await first.getByTestId(`level-${LEVELS + 2}`).waitFor();
  await first.getByTestId(`level-${LEVELS + 1}`).click();
  await first.waitForSelector('.game-runner iframe');

  held.system.backend.faults.clear();
  await first.reload();
  await expect.poll(completedAtService).toBe(LEVELS);

  const second = await openPath('ios');
  expect(await gameOf(second, LEVELS + 1)).toBe(next);
  await second.getByTestId(`level-${LEVELS + 1}`).click();
  expect(await finishGame(second)).toBe(next);
});
