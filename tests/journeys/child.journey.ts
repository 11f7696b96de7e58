import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { idOf } from '../../backend/seed/games.ts';
import { journey, passGate, pressBack, pressTwice, receiveLink } from './app.ts';

const held = journey();
const APP = 'kavunifamily://app.kavuni.com';
const LYING = { width: 800, height: 390 };

async function openChild(more = '', device = {}) {
  const page = await held.open(device, { signedIn: true, link: `${APP}/child?page=home${more}` });
  await page.setViewportSize(LYING);
  await page.getByTestId('category-vocabulary').waitFor();
  return page;
}

const gate = (page: Page) => page.getByTestId('gateLockCorrectValueText');

/** Waits until the row has slid in: a card that is pressed on the way is scrolled from the mouse. */
async function isOpen(page: Page, row: string) {
  const open = page.locator(`[data-testid=${row}]:not([aria-hidden=true])`);
  const distance = () =>
    open.evaluate((shown) => Math.abs(new DOMMatrix(getComputedStyle(shown).transform).f));
  await expect.poll(distance).toBeLessThan(1);
}

const sounds = async (page: Page) =>
  (await held.asked(page)).filter(({ kind }) => kind === 'sound').map(({ what }) => what);

async function closeGate(page: Page) {
  await gate(page).waitFor();
  await page.getByTestId('closeParentalGate').click();
  await gate(page).waitFor({ state: 'detached' });
}

/** Presses until what waits for a long press has come, which may be leaving still. */
async function hold(page: Page, button: Locator, awaited: Locator) {
  await awaited.waitFor({ state: 'detached' });
  for (let isThere = false; !isThere; ) {
    await button.hover();
    await page.mouse.down();
    isThere = await awaited.waitFor({ timeout: 5000 }).then(
      () => true,
      () => false,
    );
    // On a card that was still moving nothing was held: try again, and start no game.
    if (!isThere) await page.mouse.move(0, 0);
    await page.mouse.up();
  }
}

const firstGame = (page: Page) =>
  page
    .getByTestId('gameRow')
    .getByRole('button')
    .and(page.getByTestId(/^game-/))
    .first();
const openMenu = (page: Page) => hold(page, firstGame(page), page.getByTestId('menu-settings'));

async function leaveGame(page: Page, way = 'Go Back') {
  const paused = page.locator('.game-paused');
  await hold(page, page.locator('.game-corner'), paused);
  await paused.getByRole('button', { name: way }).click();
  await page.locator('.game-runner').waitFor({ state: 'detached' });
}

test('a child finds a game, its badges and the road by touches alone', async () => {
  // A game that the registry tells half of takes nothing else away.
  const odd = held.system.backend.content.games.find(
    ({ gameId }) => gameId === idOf('first-words'),
  );
  Object.assign(odd ?? {}, { version: '' });
  const page = await openChild();
  await page.getByTestId('category-vocabulary').tap();
  await isOpen(page, 'gameRow');
  await page.getByTestId(`game-${odd?.gameId}`).waitFor();
  const spoken = (await held.asked(page)).filter(({ kind }) => kind === 'speech');
  expect(spoken).toMatchObject([{ what: 'Words' }]);
  await firstGame(page).evaluate((card: HTMLElement) => {
    for (let tap = 0; tap < 3; tap++) card.click();
  });
  await leaveGame(page);
  // Where "Back" was lies the way to the parents.
  await pressTwice(page, page.getByTestId('backButton'));
  await isOpen(page, 'homeRow');
  expect(await gate(page).count()).toBe(0);

  await page.getByTestId('category-daily-life').tap();
  await isOpen(page, 'gameRow');
  await page.getByTestId('sceneCategory-morning').tap();
  await isOpen(page, 'sceneRow');
  await page.getByRole('button', { name: 'Breakfast' }).waitFor();
  await page.getByTestId('backButton').tap();
  await isOpen(page, 'gameRow');
  await pressBack(page);
  await isOpen(page, 'homeRow');

  await page.getByTestId('avatarsButton').first().tap();
  await isOpen(page, 'avatarRow');
  await page.getByTestId('backButton').tap();
  await isOpen(page, 'homeRow');
  await page.getByTestId('learningPathButton').tap();
  await page.getByTestId('homeRow').and(page.locator('[aria-hidden=true]')).waitFor();
  await page.getByTestId('categoryButton').tap();
  await isOpen(page, 'homeRow');
  const heard = await sounds(page);
  expect(heard).toEqual(expect.arrayContaining(['cli.mp3', 'back.mp3']));
  // The song pauses for the game
  expect(heard.filter((sound) => sound.startsWith('theme'))).toHaveLength(2);

  // The app opens the child's page in the mode that the child left.
  await page.getByTestId('learningPathButton').tap();
  await page.getByTestId('learningPath').waitFor();
  await page.getByTestId('avatarsButton').first().tap();
  await isOpen(page, 'avatarRow');
  await page.getByTestId('backButton').tap();
  await page.getByTestId('learningPath').waitFor();
  await page.reload();
  await page.getByTestId('learningPath').waitFor();
  await page.getByTestId('categoryButton').tap();
  await isOpen(page, 'homeRow');
});

test('every way out of child mode ends at the gate', async () => {
  const page = await openChild();
  await page.getByTestId('switchButton').getByRole('button').tap();
  await closeGate(page);
  await receiveLink(page, `${APP}/family/settings`);
  await closeGate(page);
  await page.getByTestId('category-basic-skills').tap();
  await isOpen(page, 'gameRow');
  await pressBack(page);
  await isOpen(page, 'homeRow');
  await page.setViewportSize({ width: 390, height: 800 });
  await page.setViewportSize(LYING);

  await page.getByTestId('category-basic-skills').tap();
  await isOpen(page, 'gameRow');
  await openMenu(page);
  // A switch goes through what lies on top alone.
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
  // A game that a grown-up starts there ends with the child, not in the settings.
  await openMenu(page);
  await page.getByTestId('menu-settings').tap();
  await passGate(page);
  await page.getByTestId('openGame').tap();
  await leaveGame(page);
  await firstGame(page).tap();
  await leaveGame(page, 'Settings');
  await closeGate(page);
  await firstGame(page).waitFor();
  await receiveLink(page, `${APP}/family`);
  await closeGate(page);
  await page.reload();
  await isOpen(page, 'homeRow');
  // Where the menu's report leads a grown-up
  await receiveLink(page, `${APP}/family/settings/feedback`);
  await passGate(page);
  await page.getByTestId('message').waitFor();
});
