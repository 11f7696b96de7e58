import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { gameIdOf } from '../../backend/seed/games.ts';
import { passGate, pressBack, pressTwice, receiveLink, withApp } from './app.ts';

const app = withApp();
const LINK_PREFIX = 'kavunifamily://app.kavuni.com';
const LANDSCAPE = { width: 800, height: 390 };

async function openChildMode(query = '', device = {}) {
  const page = await app.open(device, {
    signedIn: true,
    link: `${LINK_PREFIX}/child?page=home${query}`,
  });
  await page.setViewportSize(LANDSCAPE);
  await page.getByTestId('category-vocabulary').waitFor();
  return page;
}

const gate = (page: Page) => page.getByTestId('gateLockCorrectValueText');

/** Waits until the row has slid in. Until then, a card may move away from the mouse. */
async function waitForRow(page: Page, row: string) {
  const openRow = page.locator(`[data-testid=${row}]:not([aria-hidden=true])`);
  const distance = () =>
    openRow.evaluate((element) => Math.abs(new DOMMatrix(getComputedStyle(element).transform).f));
  await expect.poll(distance).toBeLessThan(1);
}

const playedSounds = async (page: Page) =>
  (await app.deviceCalls(page)).filter(({ kind }) => kind === 'sound').map(({ what }) => what);

async function closeGate(page: Page) {
  await gate(page).waitFor();
  await page.getByTestId('closeParentalGate').click();
  await gate(page).waitFor({ state: 'detached' });
}

/** Holds a button until `expected` is shown. If `expected` is still closing, waits first. */
async function longPress(page: Page, button: Locator, expected: Locator) {
  await expected.waitFor({ state: 'detached' });
  for (let isShown = false; !isShown; ) {
    await button.hover();
    await page.mouse.down();
    isShown = await expected.waitFor({ timeout: 5000 }).then(
      () => true,
      () => false,
    );
    // The card was still moving. Move off it before the release, which would start the game, and retry.
    if (!isShown) await page.mouse.move(0, 0);
    await page.mouse.up();
  }
}

const firstGame = (page: Page) =>
  page
    .getByTestId('gameRow')
    .getByRole('button')
    .and(page.getByTestId(/^game-/))
    .first();
const openMenu = (page: Page) =>
  longPress(page, firstGame(page), page.getByTestId('menu-settings'));

async function leaveGame(page: Page, buttonName = 'Go Back') {
  const paused = page.locator('.game-paused');
  await longPress(page, page.locator('.game-corner'), paused);
  await paused.getByRole('button', { name: buttonName }).click();
  await page.locator('.game-runner').waitFor({ state: 'detached' });
}

test('lets a child open games, badges and the learning path by touch', async () => {
  // A game without a version must not break the page
  const incompleteGame = app.system.backend.content.games.find(
    ({ gameId }) => gameId === gameIdOf('first-words'),
  );
  Object.assign(incompleteGame ?? {}, { version: '' });
  const page = await openChildMode();
  await page.getByTestId('category-vocabulary').tap();
  await waitForRow(page, 'gameRow');
  await page.getByTestId(`game-${incompleteGame?.gameId}`).waitFor();
  const speechCalls = (await app.deviceCalls(page)).filter(({ kind }) => kind === 'speech');
  expect(speechCalls).toMatchObject([{ what: 'Words' }]);
  await firstGame(page).evaluate((card: HTMLElement) => {
    for (let tap = 0; tap < 3; tap++) card.click();
  });
  await leaveGame(page);
  // "Back" is replaced by the button for parents, which the second press must not hit
  await pressTwice(page, page.getByTestId('backButton'));
  await waitForRow(page, 'homeRow');
  expect(await gate(page).count()).toBe(0);

  await page.getByTestId('category-daily-life').tap();
  await waitForRow(page, 'gameRow');
  await page.getByTestId('sceneCategory-morning').tap();
  await waitForRow(page, 'sceneRow');
  await page.getByRole('button', { name: 'Breakfast' }).waitFor();
  await page.getByTestId('backButton').tap();
  await waitForRow(page, 'gameRow');
  await pressBack(page);
  await waitForRow(page, 'homeRow');

  await page.getByTestId('avatarsButton').first().tap();
  await waitForRow(page, 'avatarRow');
  await page.getByTestId('backButton').tap();
  await waitForRow(page, 'homeRow');
  await page.getByTestId('learningPathButton').tap();
  await page.getByTestId('homeRow').and(page.locator('[aria-hidden=true]')).waitFor();
  await page.getByTestId('categoryButton').tap();
  await waitForRow(page, 'homeRow');
  const soundNames = await playedSounds(page);
  expect(soundNames).toEqual(expect.arrayContaining(['cli.mp3', 'back.mp3']));
  // The theme song stops during a game and starts again afterwards
  expect(soundNames.filter((sound) => sound.startsWith('theme'))).toHaveLength(2);

  // After a restart, child mode shows the learning path again if the child was there last
  await page.getByTestId('learningPathButton').tap();
  await page.getByTestId('learningPath').waitFor();
  await page.getByTestId('avatarsButton').first().tap();
  await waitForRow(page, 'avatarRow');
  await page.getByTestId('backButton').tap();
  await page.getByTestId('learningPath').waitFor();
  await page.reload();
  await page.getByTestId('learningPath').waitFor();
  await page.getByTestId('categoryButton').tap();
  await waitForRow(page, 'homeRow');
});

test('asks for the parental gate before leaving child mode', async () => {
  const page = await openChildMode();
  await page.getByTestId('switchButton').getByRole('button').tap();
  await closeGate(page);
  await receiveLink(page, `${LINK_PREFIX}/family/settings`);
  await closeGate(page);
  await page.getByTestId('category-basic-skills').tap();
  await waitForRow(page, 'gameRow');
  await pressBack(page);
  await waitForRow(page, 'homeRow');
  await page.setViewportSize({ width: 390, height: 800 });
  await page.setViewportSize(LANDSCAPE);

  await page.getByTestId('category-basic-skills').tap();
  await waitForRow(page, 'gameRow');
  await openMenu(page);
  // Switch users can't reach the games behind the menu
  await firstGame(page).waitFor({ state: 'detached' });
  await page.getByTestId('menu-report').tap();
  await closeGate(page);
  await openMenu(page);
  await page.getByTestId('menu-settings').tap();
  await passGate(page);
  await page.getByTestId('closeGameSettings').waitFor();
  await firstGame(page).waitFor({ state: 'detached' });
  await page.getByTestId('closeGameSettings').tap();
  await firstGame(page).waitFor();
  // After a game started from its settings, the child's page opens
  await openMenu(page);
  await page.getByTestId('menu-settings').tap();
  await passGate(page);
  await page.getByTestId('openGame').tap();
  await leaveGame(page);
  await firstGame(page).tap();
  await leaveGame(page, 'Settings');
  await closeGate(page);
  await firstGame(page).waitFor();
  await receiveLink(page, `${LINK_PREFIX}/family`);
  await closeGate(page);
  await page.reload();
  await waitForRow(page, 'homeRow');
  // A link to the feedback page leads to the gate first
  await receiveLink(page, `${LINK_PREFIX}/family/settings/feedback`);
  await passGate(page);
  await page.getByTestId('message').waitFor();
});
