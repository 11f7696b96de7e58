import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { changeSetting, passGate, receiveLink, resumeApp, withApp } from './app.ts';
import { gameFrameOf } from './playStep.ts';

const { open } = withApp();

const LINK_PREFIX = 'kavunifamily://app';
const PATH_LINK = `${LINK_PREFIX}/child?page=lp`;
const GAME = `${LINK_PREFIX}/family/catalog/game/daily-routine`;
const SETTINGS = `${LINK_PREFIX}/family/settings`;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const breakfast = (page: Page) => page.getByRole('switch', { name: 'Breakfast' });

test('shows changes from the phone on the tablet when its app returns to the foreground', async () => {
  const tablet = await open({ form: 'tablet' }, { signedIn: true, link: PATH_LINK });
  const lockedLevel = tablet.locator('[data-testid^=level-][aria-disabled=true]').first();
  const level = Number((await lockedLevel.getAttribute('data-testid'))?.replace('level-', ''));
  const nextLevel = tablet.getByTestId(`level-${level}`);

  const phone = await open({}, { signedIn: true, link: PATH_LINK });
  await phone.getByTestId(`level-${level - 1}`).click();
  await gameFrameOf(phone).locator('main').waitFor();
  const game = phone.frames().find((frame) => frame.parentFrame());
  await game?.evaluate(() => parent.postMessage({ type: 'end' }, '*'));
  await phone.locator('.game-cover.rest').waitFor();
  await button(phone, 'Go Back').click();

  await receiveLink(phone, GAME);
  await passGate(phone);
  await button(phone, 'Morning').click();
  await changeSetting(phone, breakfast(phone));

  await receiveLink(phone, SETTINGS);
  await phone.getByTestId('child-settings').click();
  await button(phone, 'Leo').click();
  await phone.getByTestId('removeChild').click();
  await button(phone, 'Yes').click();
  await phone.getByTestId('addChild').click();
  await phone.getByTestId('childName').fill('Noor');
  await phone.getByTestId('add').click();
  await button(phone, 'Noor').waitFor();

  await resumeApp(tablet);
  await expect.poll(() => nextLevel.isEnabled()).toBe(true);
  await receiveLink(tablet, GAME);
  await passGate(tablet);
  await button(tablet, 'Morning').click();
  await breakfast(tablet).waitFor();
  expect(await breakfast(tablet).isChecked()).toBe(false);
  await receiveLink(tablet, SETTINGS);
  await tablet.getByTestId('child-settings').click();
  await button(tablet, 'Noor').waitFor();
  expect(await button(tablet, 'Leo').count()).toBe(0);
});
