import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey, passGate, pressBack, receiveLink } from './app.ts';

const { open, asked } = journey();

const FAMILY = 'kavunifamily://app/family';
const gate = (page: Page) => page.getByTestId('parentalGateHeader');
const activeTab = (page: Page, name?: string) =>
  page.getByRole('tab', { selected: true, name }).waitFor();

async function openFamily(link: string) {
  const page = await open({}, { signedIn: true, link });
  await gate(page).waitFor();
  return page;
}

/** The pages that the app told analytics about, the latest last. */
const visited = async (page: Page) =>
  (await asked(page)).flatMap(({ detail }) =>
    Array.isArray(detail) && detail[0] === 'app:navigation' ? [detail[1].to] : [],
  );

test('a grown-up passes the gate to the tabs, and the child gets no further than before', async () => {
  const page = await openFamily(FAMILY);
  await pressBack(page);
  await gate(page).waitFor({ state: 'detached' });

  await receiveLink(page, FAMILY);
  await passGate(page);
  await page.getByTestId('moreButton').click();
  await page.getByTestId('tabGames').click();
  await activeTab(page, 'Games');
  expect((await visited(page)).slice(-2)).toEqual(['/family/settings', '/family/catalog']);
  await pressBack(page);
  await activeTab(page, 'Summary');

  await receiveLink(page, 'kavunifamily://app/child');
  await page.getByRole('tab').first().waitFor({ state: 'detached' });
  await receiveLink(page, FAMILY);
  await gate(page).waitFor();
});

test('a link from outside lands on its page once the gate is passed', async () => {
  const page = await openFamily(`${FAMILY}/wiki`);
  await passGate(page);
  await activeTab(page, 'Blog');
  for (const _ of ['first', 'second']) {
    await receiveLink(page, `${FAMILY}/goal`);
    await page.getByRole('heading', { name: 'Set a Daily Goal' }).waitFor();
    await pressBack(page);
    await page.getByRole('heading', { name: 'Set a Daily Goal' }).waitFor({ state: 'detached' });
  }
  await activeTab(page, 'Blog');
  await receiveLink(page, 'com.kavuni.app://app/family/catalog');
  await activeTab(page, 'Games');
});

test('a phone that starts sideways shows the whole gate', async () => {
  const page = await openFamily(FAMILY);
  await page.setViewportSize({ width: 800, height: 390 });
  await page.reload();
  const words = await page.getByTestId('gateLockCorrectValueText').boundingBox();
  const key = await page.getByTestId('numpad-1').boundingBox();
  expect(words?.height).toBeGreaterThan(0);
  expect(key?.x).toBeGreaterThan((words?.x ?? 0) + (words?.width ?? 0));
});
