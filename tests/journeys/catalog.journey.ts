import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { gameIdOf } from '../../backend/seed/games.ts';
import { changeSetting, passGate, pressBack, pressTwice, withApp } from './app.ts';

const app = withApp();
const { open } = app;

const CATALOG_LINK = 'kavunifamily://app/family/catalog';
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openCatalog(path = '', device = {}) {
  const page = await open(device, { signedIn: true, link: CATALOG_LINK + path });
  await passGate(page);
  return page;
}

test('adds a game, and opens it with a setting that was changed just before leaving its page', async () => {
  const page = await openCatalog();
  await heading(page, 'Game of the Week').waitFor();
  await pressTwice(page, button(page, 'Add Picture Puzzles').last());
  await button(page, 'View Picture Puzzles').click();
  await button(page, 'Number of pieces: 4').click();
  await page.getByRole('radio', { name: '2' }).click();
  await button(page, 'Number of pieces: 2').waitFor();
  const updateResponse = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('UpdateGameEntry')),
  );
  // Leave the page before the change is sent
  await pressBack(page);
  await heading(page, 'Game of the Week').waitFor();
  await updateResponse;
  await page.reload();
  await passGate(page);
  await heading(page, 'Game of the Week').waitFor();
  await button(page, 'View Picture Puzzles').click();
  await button(page, 'Number of pieces: 2').waitFor();
  await button(page, 'Open').first().click();
  const game = page.frameLocator('.game-runner iframe');
  await game.locator('[data-hint=touch]').waitFor();
  // Two pieces, their two places, the picture and three stars to earn
  expect(await game.locator('.sprite').count()).toBe(8);
  // The parent's pages are closed, since a child will have the device when the game ends
  await page.getByTestId('tabGames').waitFor({ state: 'detached' });
});

test('ignores the second of two quick presses when a game is added or removed', async () => {
  const page = await openCatalog('/game/opposites');
  let changes = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('UpdateGameEntry')) changes++;
  });
  const addLabel = 'Add Opposites';
  await button(page, addLabel).last().waitFor();
  await pressTwice(page, button(page, addLabel).last(), 0.1);
  await button(page, 'Remove').hover();
  await pressTwice(page, button(page, 'Remove'), 0.9);
  await button(page, addLabel).last().click();
  await button(page, 'Remove').waitFor();
  expect(changes).toBe(3);
  // An added game is downloaded at once, since the family may go offline soon
  const isOnPhone = (id: string) =>
    page.evaluate((game) => {
      const { documentDirectory } = window.kavuniApp.shell.info;
      return globalThis.$kavuni?.fs_exists(`${documentDirectory}/games/${game}`);
    }, id);
  await expect.poll(() => isOnPhone(gameIdOf('opposites'))).toBe(true);
});

test('replaces the shown game by a similar one, and keeps separate settings for each', async () => {
  const page = await openCatalog('/game/daily-routine', { form: 'small' });
  const spokenHelp = page.getByRole('switch', { name: 'Spoken help' });
  await spokenHelp.click();
  await button(page, 'Add Brush Your Teeth').waitFor();
  await button(page, 'View How Do I Feel?').click();
  await heading(page, 'How Do I Feel?').waitFor();
  expect(await spokenHelp.isChecked()).toBe(true);
  await page.getByTestId('setting-spokenHelp').waitFor();

  await button(page, 'View My Day').click();
  await heading(page, 'My Day').waitFor();
  await spokenHelp.waitFor();
  expect(await spokenHelp.isChecked()).toBe(false);

  await button(page, 'Morning').click();
  const scene = page.getByRole('switch', { name: 'Breakfast' });
  await scene.waitFor();
  const neighbours = page.getByRole('switch', { name: /^(Waking up|Getting dressed)$/ });
  const [firstTop, ...otherTops] = await neighbours.evaluateAll((cards) =>
    cards.map((card) => card.getBoundingClientRect().top),
  );
  expect(otherTops).toEqual([firstTop]);
  await changeSetting(page, scene);
  await pressBack(page);
  await button(page, 'Morning').click();
  expect(await scene.getAttribute('aria-checked')).toBe('false');
  await changeSetting(page, scene);
  expect(await scene.getAttribute('aria-checked')).toBe('true');
});

test('switches off a single word of a game', async () => {
  const page = await openCatalog('/game/first-words');
  const apple = page.getByRole('switch', { name: 'apple' });
  await button(page, 'See All').click();
  await apple.click();
  await expect.poll(() => apple.isChecked()).toBe(false);
});

test('merges game settings from two devices, and sends a failed change again after a restart', async () => {
  const devices = [
    await openCatalog('/game/daily-routine'),
    await openCatalog('/game/daily-routine', { form: 'tablet' }),
  ] as const;
  const [phone, tablet] = devices;
  const scene = (page: Page, name: string) => page.getByRole('switch', { name, exact: true });
  const switchState = (page: Page, name: string) => scene(page, name).getAttribute('aria-checked');
  const toggleScene = (page: Page, name: string) => changeSetting(page, scene(page, name));
  for (const page of devices) await button(page, 'Evening').click();
  for (const page of devices) await scene(page, 'Bath time').waitFor();
  await toggleScene(phone, 'Bath time');
  await toggleScene(tablet, 'Good night');
  expect([await switchState(tablet, 'Bath time'), await switchState(tablet, 'Good night')]).toEqual(
    ['false', 'false'],
  );

  const { faults } = app.system.backend;
  faults.set('kavuni.v2.ApiService/UpdateGameEntry', { kind: 'fail', status: 14 });
  await toggleScene(tablet, 'A bedtime story');
  // No alert: the change is stored on the phone and sent later
  expect(await tablet.getByRole('alertdialog').count()).toBe(0);
  faults.clear();
  const updateResponse = tablet.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('UpdateGameEntry')),
  );
  await tablet.reload();
  await passGate(tablet);
  await updateResponse;
  await button(tablet, 'Evening').click();
  await scene(tablet, 'A bedtime story').waitFor();
  expect(await switchState(tablet, 'A bedtime story')).toBe('false');
});
