import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { passGate, pressBack, receiveLink, withApp } from './app.ts';

const { open, deviceCalls } = withApp();

const FAMILY_LINK = 'kavunifamily://app/family';
const gate = (page: Page) => page.getByTestId('parentalGateHeader');
const waitForActiveTab = (page: Page, name?: string) =>
  page.getByRole('tab', { selected: true, name }).waitFor();

async function openFamily(link: string) {
  const page = await open({}, { signedIn: true, link });
  await gate(page).waitFor();
  return page;
}

/** The app reports the paths of visited pages to analytics. */
const visitedPages = async (page: Page) =>
  (await deviceCalls(page)).flatMap(({ detail }) =>
    Array.isArray(detail) && detail[0] === 'app:navigation' ? [detail[1].to] : [],
  );

test('shows the parental gate before the family pages, and again after child mode', async () => {
  const page = await openFamily(FAMILY_LINK);
  await pressBack(page);
  await gate(page).waitFor({ state: 'detached' });

  await receiveLink(page, FAMILY_LINK);
  await passGate(page);
  await page.getByTestId('moreButton').click();
  await page.getByTestId('tabGames').click();
  await waitForActiveTab(page, 'Games');
  expect((await visitedPages(page)).slice(-2)).toEqual(['/family/settings', '/family/catalog']);
  await pressBack(page);
  await waitForActiveTab(page, 'Summary');

  await receiveLink(page, 'kavunifamily://app/child');
  await page.getByRole('tab').first().waitFor({ state: 'detached' });
  await receiveLink(page, FAMILY_LINK);
  await gate(page).waitFor();
});

test('opens the page of a deep link after the parental gate', async () => {
  const page = await openFamily(`${FAMILY_LINK}/wiki`);
  await passGate(page);
  await waitForActiveTab(page, 'Blog');
  for (const _ of ['first', 'second']) {
    await receiveLink(page, `${FAMILY_LINK}/goal`);
    await page.getByRole('heading', { name: 'Set a Daily Goal' }).waitFor();
    await pressBack(page);
    await page.getByRole('heading', { name: 'Set a Daily Goal' }).waitFor({ state: 'detached' });
  }
  await waitForActiveTab(page, 'Blog');
  await receiveLink(page, 'com.kavuni.app://app/family/catalog');
  await waitForActiveTab(page, 'Games');
});

test('shows the parental gate’s number beside its keys when the app starts in landscape', async () => {
  const page = await openFamily(FAMILY_LINK);
  await page.setViewportSize({ width: 800, height: 390 });
  await page.reload();
  const numberBox = await page.getByTestId('gateLockCorrectValueText').boundingBox();
  const keyBox = await page.getByTestId('numpad-1').boundingBox();
  expect(numberBox?.height).toBeGreaterThan(0);
  expect(keyBox?.x).toBeGreaterThan((numberBox?.x ?? 0) + (numberBox?.width ?? 0));
});
