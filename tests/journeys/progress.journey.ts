import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { journey, passGate, pressBack, receiveLink } from './app.ts';

const started = journey();
afterEach(() => started.system.backend.faults.clear());

async function openFamily(device = {}) {
  const page = await started.open(device, { signedIn: true, link: 'kavunifamily://app/family' });
  await passGate(page);
  return page;
}

const playedToday = async (page: Page) =>
  (await page.getByTestId('today-played').textContent())?.split(' / ').map(Number) ?? [];

test('a parent sees the day, lowers its goal and looks into weeks and games', async () => {
  const page = await openFamily();
  await page.getByTestId('streak').waitFor();
  const [played, goal] = await playedToday(page);
  expect([played > 0, goal]).toEqual([true, 16]);
  const streak = await page.getByTestId('streak').textContent();

  await page.getByTestId('setGoalButton').click();
  await page.getByTestId('goal-basic').click();
  await page.getByTestId('setGoalDone').click();
  await page.getByText(`${played} / 8`).waitFor();
  expect(await page.getByTestId('streak').textContent()).not.toBe(streak);

  await page.getByTestId('detailedReportButton').click();
  await page.getByText('Played in the Last 7 Days').waitFor();
  await page.getByText('Month').click();
  await page.getByText('This week,').first().waitFor();
  await page.getByText('First Words').last().click();
  await page.getByText('Last 4 Weeks', { exact: true }).first().waitFor();
  await page
    .getByText(/% knowledge/)
    .first()
    .waitFor();
  await page.getByText('Play Duration').waitFor();
  const points = async (text: RegExp) =>
    Number.parseFloat((await page.getByText(text).last().textContent()) ?? '');
  const ofAllGames = await points(/^[\d.]+ points were collected$/);
  expect(await points(/^[\d.]+ points$/)).toBeLessThan(ofAllGames);

  // The report that is still open follows the parent to the other child.
  await pressBack(page);
  const collected = page.getByText(/points were collected/).last();
  const before = await collected.textContent();
  await page.getByTestId('moreButton').click();
  await page.getByTestId('child-settings').click();
  const leo = page.getByRole('button', { name: 'Leo' });
  await leo.click();
  await page.getByTestId('save').last().click();
  await leo.getByText('Active').waitFor();
  await page.getByRole('tab', { name: 'Summary' }).click();
  await page.getByText('Detailed Report').last().waitFor();
  await expect.poll(() => collected.textContent()).not.toBe(before);
});

test('without the services no figure is made up, and a goal that was not saved is told', async () => {
  const overwatch = 'kavuni.overwatch.v1.OverwatchService';
  for (const call of [
    'apipb.SimplifiedAnalytics/ByName',
    `${overwatch}/Status`,
    `${overwatch}/UpdateGoal`,
  ])
    started.system.backend.faults.set(call, { kind: 'drop' });
  // A device that has no answers of a moment ago.
  const page = await openFamily({ platform: 'ios' });
  await page.getByText('Fetching').first().waitFor({ state: 'detached' });
  await page.getByText('– / –').waitFor();
  expect(await page.getByText(/\d/).allTextContents()).toEqual([
    expect.stringMatching(/^[A-Z][a-z]+ \d+$/),
  ]);

  await page.getByTestId('setGoalButton').click();
  await page.getByTestId('setGoalDone').click();
  await page.getByText(/Please check your internet connection/).waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByTestId('allowNotification').click();
  await page.getByText('would like to send you notifications').waitFor();
});

test('what the child has played without a network is in the summary once it is back', async () => {
  const page = await started.open(
    { form: 'tablet' },
    { signedIn: true, link: 'kavunifamily://app/child?page=home' },
  );
  await page.getByTestId('category-music').click();
  await page.getByRole('button', { name: 'Little Band' }).click();
  const corner = page.locator('.game-corner');
  const { faults } = started.system.backend;
  faults.set('apipb.ListenerService/AppEvent', { kind: 'drop' });
  await corner.hover();
  await page.mouse.down();
  await page.getByRole('dialog').getByRole('button', { name: 'Go Back' }).waitFor();
  await page.mouse.up();
  await page.getByRole('dialog').getByRole('button', { name: 'Go Back' }).click();
  await corner.waitFor({ state: 'detached' });
  faults.clear();

  await receiveLink(page, 'kavunifamily://app/family');
  await passGate(page);
  await page.getByText('Played Today').waitFor();
  await page.getByRole('button', { name: /Little Band.*[1-9]\d* min/ }).waitFor();
});
