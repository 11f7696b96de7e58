import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { idOf } from '../../backend/seed/games.ts';
import { changeSetting, journey, passGate, pressBack, pressTwice } from './app.ts';

const held = journey();
const { open } = held;

const CATALOG = 'kavunifamily://app/family/catalog';
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openCatalog(more = '', device = {}) {
  const page = await open(device, { signedIn: true, link: CATALOG + more });
  await passGate(page);
  return page;
}

test('a game is added, set in passing, and played as it was set', async () => {
  const page = await openCatalog();
  await heading(page, 'Game of the Week').waitFor();
  await pressTwice(page, button(page, 'Add Picture Puzzles').last());
  await button(page, 'View Picture Puzzles').click();
  await button(page, 'Number of pieces: 4').click();
  await page.getByRole('radio', { name: '2' }).click();
  await button(page, 'Number of pieces: 2').waitFor();
  const saved = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('UpdateGameEntry')),
  );
  // Sooner than the change is sent.
  await pressBack(page);
  await heading(page, 'Game of the Week').waitFor();
  await saved;
  await page.reload();
  await passGate(page);
  await heading(page, 'Game of the Week').waitFor();
  await button(page, 'View Picture Puzzles').click();
  await button(page, 'Number of pieces: 2').waitFor();
  await button(page, 'Open').first().click();
  const game = page.frameLocator('.game-runner iframe');
  await game.locator('[data-hint=touch]').waitFor();
  // Two pieces and their places, the picture, and three stars to earn.
  expect(await game.locator('.sprite').count()).toBe(8);
  // The child has the device now, whenever the game ends.
  await page.getByTestId('tabGames').waitFor({ state: 'detached' });
});

test('a game that is added or removed with two presses is not removed or added again', async () => {
  const page = await openCatalog('/game/opposites');
  let changes = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('UpdateGameEntry')) changes++;
  });
  const add = 'Add Opposites';
  await button(page, add).last().waitFor();
  await pressTwice(page, button(page, add).last(), 0.1);
  await button(page, 'Remove').hover();
  await pressTwice(page, button(page, 'Remove'), 0.9);
  await button(page, add).last().click();
  await button(page, 'Remove').waitFor();
  expect(changes).toBe(3);
  // Fetched at once: the family may be about to leave its network.
  const isOnPhone = (id: string) =>
    page.evaluate((game) => {
      const { documentDirectory } = window.kavuniApp.shell.info;
      return globalThis.$kavuni?.fs_exists(`${documentDirectory}/games/${game}`);
    }, id);
  await expect.poll(() => isOnPhone(idOf('opposites'))).toBe(true);
});

test('a similar game takes the place of the one on show, and each keeps its settings', async () => {
  const page = await openCatalog('/game/daily-routine', { form: 'small' });
  const help = page.getByRole('switch', { name: 'Spoken help' });
  await help.click();
  await button(page, 'Add Brush Your Teeth').waitFor();
  await button(page, 'View How Do I Feel?').click();
  await heading(page, 'How Do I Feel?').waitFor();
  expect(await help.isChecked()).toBe(true);
  await page.getByTestId('setting-spokenHelp').waitFor();

  await button(page, 'View My Day').click();
  await heading(page, 'My Day').waitFor();
  await help.waitFor();
  expect(await help.isChecked()).toBe(false);

  await button(page, 'Morning').click();
  const scene = page.getByRole('switch', { name: 'Breakfast' });
  await scene.waitFor();
  const neighbours = page.getByRole('switch', { name: /^(Waking up|Getting dressed)$/ });
  const [left, ...right] = await neighbours.evaluateAll((cards) =>
    cards.map((card) => card.getBoundingClientRect().top),
  );
  expect(right).toEqual([left]);
  await changeSetting(page, scene);
  await pressBack(page);
  await button(page, 'Morning').click();
  expect(await scene.getAttribute('aria-checked')).toBe('false');
  await changeSetting(page, scene);
  expect(await scene.getAttribute('aria-checked')).toBe('true');
});

test('a parent leaves a word out of a game', async () => {
  const page = await openCatalog('/game/first-words');
  const apple = page.getByRole('switch', { name: 'apple' });
  await button(page, 'See All').click();
  await apple.click();
  await expect.poll(() => apple.isChecked()).toBe(false);
});

test('two devices set one game, and what one could not save outlives its app', async () => {
  const devices = [
    await openCatalog('/game/daily-routine'),
    await openCatalog('/game/daily-routine', { form: 'tablet' }),
  ] as const;
  const [phone, tablet] = devices;
  const scene = (page: Page, name: string) => page.getByRole('switch', { name, exact: true });
  const isOn = (page: Page, name: string) => scene(page, name).getAttribute('aria-checked');
  const change = (page: Page, name: string) => changeSetting(page, scene(page, name));
  for (const page of devices) await button(page, 'Evening').click();
  for (const page of devices) await scene(page, 'Bath time').waitFor();
  await change(phone, 'Bath time');
  await change(tablet, 'Good night');
  expect([await isOn(tablet, 'Bath time'), await isOn(tablet, 'Good night')]).toEqual([
    'false',
    'false',
  ]);

  const { faults } = held.system.backend;
  faults.set('kavuni.v2.ApiService/UpdateGameEntry', { kind: 'fail', status: 14 });
  await change(tablet, 'A bedtime story');
  // It is kept, and nobody has to do anything about it.
  expect(await tablet.getByRole('alertdialog').count()).toBe(0);
  faults.clear();
  const saved = tablet.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('UpdateGameEntry')),
  );
  await tablet.reload();
  await passGate(tablet);
  await saved;
  await button(tablet, 'Evening').click();
  await scene(tablet, 'A bedtime story').waitFor();
  expect(await isOn(tablet, 'A bedtime story')).toBe('false');
});
