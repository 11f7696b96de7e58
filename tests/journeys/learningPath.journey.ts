import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { services } from '../../src/messages/generated/services.ts';
import { withApp } from './app.ts';
import { stopAutoStart } from './playStep.ts';
import { login, saveSession } from './session.ts';

const app = withApp();
afterEach(() => app.system.backend.faults.clear());

const LEARNING_PATH = 'kavuni.child.v1.LearningPath';
const LEVEL_COUNT = 10;

/** Gives every run the same games. */
function seedRandom(): void {
  let state = 11;
  Math.random = () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

/** Opens the learning path in the edition "kid", in which the sample family has no progress. */
async function openPath(platform: 'android' | 'ios'): Promise<Page> {
  const device = { edition: 'kid', platform, form: 'tablet' } as const;
  const page = await app.open(device, { link: 'kavunifamily://app/child?page=lp' });
  await page.setViewportSize({ width: 1180, height: 820 });
  await page.addInitScript(seedRandom);
  await saveSession(page, await login(app.system));
  await page.reload();
  await stopAutoStart(page);
  return page;
}

async function countCompletedLevels(): Promise<number> {
  const tokens = await login(app.system);
  const caller = createCaller(app.system.backend.rpcAddress, tokens.access_token);
  const { children } = await caller.call(services['kavuni.v2.ApiService'].getChildren, {
    profileId: claimsOf(tokens).sub,
  });
  const counts = await Promise.all(
    children.map(async ({ id }) => {
      const request = { childId: id, edition: 'kid' };
      const { progress } = await caller.call(services[LEARNING_PATH].history, request);
      return progress.filter(({ completedAt }) => completedAt).length;
    }),
  );
  caller.close();
  return Math.max(...counts);
}

const gameIdIn = (url: string | null) => url?.match(/[\da-f]{24}/)?.[0];

const gameIdOf = async (page: Page, level: number) => {
  const picture = page.getByTestId(`level-${level}`).locator('img').first();
  return gameIdIn(await picture.getAttribute('src'));
};

/** Sends the messages with which a game reports two stars and its end. Returns the game's id. */
async function finishGame(page: Page): Promise<string | undefined> {
  await expect.poll(() => page.locator('.game-cover').count()).toBe(0);
  const frame = await page.waitForSelector('.game-runner iframe');
  const url = await frame.getAttribute('src');
  const game = await frame.contentFrame();
  await game?.evaluate(() => {
    parent.postMessage({ type: 'stars', stars: 2 }, '*');
    parent.postMessage({ type: 'end' }, '*');
  });
  await page.locator('.game-cover.rest').waitFor();
  return gameIdIn(url);
}

test('completes ten levels while the learning path service fails, and continues on another device', async () => {
  for (const call of ['History', 'BatchUserProgress'])
    app.system.backend.faults.set(`${LEARNING_PATH}/${call}`, { kind: 'drop' });
  const firstDevice = await openPath('android');
  const firstLevel = firstDevice.getByTestId('level-1');
  await firstLevel.waitFor();
  const games = [await gameIdOf(firstDevice, 1)];
  await firstLevel.click();
  for (let level = 1; level <= LEVEL_COUNT; level++) {
    const playedGame = await finishGame(firstDevice);
    if (level === 1) expect(playedGame).toBe(games[0]);
    else games.push(playedGame);
    if (level < LEVEL_COUNT) await firstDevice.locator('.game-cover.rest .game-card').click();
  }
  expect(new Set(games).size).toBe(LEVEL_COUNT);

  // Children who can't read press the highlighted button
  await firstDevice.locator('.rest .choice', { has: firstDevice.locator('[data-main]') }).click();
  // Completing the last level has added new ones to the path
  const nextGame = await gameIdOf(firstDevice, LEVEL_COUNT + 1);
  expect(nextGame).toBeTruthy();
  await firstDevice.getByTestId(`level-${LEVEL_COUNT + 2}`).waitFor();
  await firstDevice.getByTestId(`level-${LEVEL_COUNT + 1}`).click();
  await firstDevice.waitForSelector('.game-runner iframe');

  app.system.backend.faults.clear();
  await firstDevice.reload();
  await expect.poll(countCompletedLevels).toBe(LEVEL_COUNT);

  const secondDevice = await openPath('ios');
  expect(await gameIdOf(secondDevice, LEVEL_COUNT + 1)).toBe(nextGame);
  await secondDevice.getByTestId(`level-${LEVEL_COUNT + 1}`).click();
  expect(await finishGame(secondDevice)).toBe(nextGame);
});
