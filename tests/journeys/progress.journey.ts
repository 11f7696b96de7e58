import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { passGate, pressBack, receiveLink, withApp } from './app.ts';

const app = withApp();
afterEach(() => app.system.backend.faults.clear());

async function openFamily(device = {}) {
  const page = await app.open(device, { signedIn: true, link: 'kavunifamily://app/family' });
  await passGate(page);
  return page;
}

const readPlayedToday = async (page: Page) =>
  (await page.getByTestId('today-played').textContent())?.split(' / ').map(Number) ?? [];

test('shows the progress of today, by week and by game, and changes the daily goal', async () => {
  const page = await openFamily();
  await page.getByTestId('streak').waitFor();
  const [played, goal] = await readPlayedToday(page);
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
  const readPoints = async (text: RegExp) =>
    Number.parseFloat((await page.getByText(text).last().textContent()) ?? '');
  const allPoints = await readPoints(/^[\d.]+ points were collected$/);
  expect(await readPoints(/^[\d.]+ points$/)).toBeLessThan(allPoints);

  // The report that is still open shows the other child once the parent has selected it
  await pressBack(page);
  const collectedPoints = page.getByText(/points were collected/).last();
  const previousPoints = await collectedPoints.textContent();
  await page.getByTestId('moreButton').click();
  await page.getByTestId('child-settings').click();
  const leo = page.getByRole('button', { name: 'Leo' });
  await leo.click();
  await page.getByTestId('save').last().click();
  await leo.getByText('Active').waitFor();
  await page.getByRole('tab', { name: 'Summary' }).click();
  await page.getByText('Detailed Report').last().waitFor();
  await expect.poll(() => collectedPoints.textContent()).not.toBe(previousPoints);
});

test('shows no figures while the services fail, and an alert when the goal can’t be saved', async () => {
  const OVERWATCH = 'kavuni.overwatch.v1.OverwatchService';
  for (const call of [
    'apipb.SimplifiedAnalytics/ByName',
    `${OVERWATCH}/Status`,
    `${OVERWATCH}/UpdateGoal`,
  ])
    app.system.backend.faults.set(call, { kind: 'drop' });
  // This device has no cached responses from the previous test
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

test('adds a played game to the summary once the service accepts its report', async () => {
  const page = await app.open(
    { form: 'tablet' },
    { signedIn: true, link: 'kavunifamily://app/child?page=home' },
  );
  await page.getByTestId('category-music').click();
  await page.getByRole('button', { name: 'Little Band' }).click();
  const cornerButton = page.locator('.game-corner');
  const { faults } = app.system.backend;
  faults.set('apipb.ListenerService/AppEvent', { kind: 'drop' });
  await cornerButton.hover();
  await page.mouse.down();
  await page.getByRole('dialog').getByRole('button', { name: 'Go Back' }).waitFor();
  await page.mouse.up();
  await page.getByRole('dialog').getByRole('button', { name: 'Go Back' }).click();
  await cornerButton.waitFor({ state: 'detached' });
  faults.clear();

  await receiveLink(page, 'kavunifamily://app/family');
  await passGate(page);
  await page.getByText('Played Today').waitFor();
  await page.getByRole('button', { name: /Little Band.*[1-9]\d* min/ }).waitFor();
});
