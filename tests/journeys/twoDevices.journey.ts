import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { changeSetting, journey, passGate, receiveLink, takeUp } from './app.ts';
import { frameOf } from './playStep.ts';

const { open } = journey();

const APP = 'kavunifamily://app';
const PATH = `${APP}/child?page=lp`;
const GAME = `${APP}/family/catalog/game/daily-routine`;
const SETTINGS = `${APP}/family/settings`;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const breakfast = (page: Page) => page.getByRole('switch', { name: 'Breakfast' });

test('what a family does on its phone is there when it takes up its tablet', async () => {
  const tablet = await open({ form: 'tablet' }, { signedIn: true, link: PATH });
  const locked = tablet.locator('[data-testid^=level-][aria-disabled=true]').first();
  const level = Number((await locked.getAttribute('data-testid'))?.replace('level-', ''));
  const next = tablet.getByTestId(`level-${level}`);

  const phone = await open({}, { signedIn: true, link: PATH });
  await phone.getByTestId(`level-${level - 1}`).click();
  await frameOf(phone).locator('main').waitFor();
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

  await takeUp(tablet);
  await expect.poll(() => next.isEnabled()).toBe(true);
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
