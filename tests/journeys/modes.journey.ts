import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Device } from '../../shell/device.ts';
import { FIRST_PAGE, passGate, receiveLink, withApp } from './app.ts';
import { addNewsAlert, addProfileAction, hasNewsAlert } from './profileActions.ts';
import { login, register, SAMPLE_FAMILY, saveSession } from './session.ts';

const app = withApp();

const openPath = (page: Page, path: string) =>
  receiveLink(page, `kavunifamily://app.kavuni.com${path}`);

async function openModeSelection(device?: Partial<Device>, account = SAMPLE_FAMILY) {
  const page = await app.open(device);
  await saveSession(page, await login(app.system, account));
  await page.reload();
  // A family that has played before starts on the mode selection, even on a new phone
  if (account !== SAMPLE_FAMILY) {
    await page.getByText(FIRST_PAGE).waitFor();
    await openPath(page, '/appselect');
  }
  await page.getByTestId('appSelectChild').waitFor();
  return page;
}

test('opens child mode, or the parental gate, from the mode selection', async () => {
  const account = { email: 'new@example.com', password: 'playtime' };
  await register(app.system, account);
  const page = await openModeSelection({}, account);
  await page.getByTestId('appSelectFamily').click();
  await page.getByText('Grown-Ups only').waitFor();
  await page.reload();
  await page.getByText(FIRST_PAGE).waitFor();
  await openPath(page, '/appselect');
  await page.getByTestId('appSelectChild').click();
  await page.getByTestId('homeRow').waitFor();
  await expect.poll(() => page.getByTestId('appSelectChild').count()).toBe(0);
});

test('asks for the parental gate before opening the speech app’s store page or a suggested game', async () => {
  const page = await openModeSelection({ form: 'tablet' });
  await page.getByText('New app from Kavuni').click();
  const openedLinks = async () =>
    JSON.stringify((await app.deviceCalls(page)).filter(({ kind }) => kind === 'link'));
  await page.getByText('Learn More').click();
  await page.getByTestId('closeParentalGate').click();
  await page.getByText('Learn More').click();
  expect(await openedLinks()).not.toContain('com.kavuni.speech');
  await passGate(page);
  await expect.poll(openedLinks).toContain('id=com.kavuni.speech');
  await page.getByLabel('Go Back').click();
  await page.getByTestId('appSelectChild').click({ trial: true });
  await page.getByText('Have you tried this game?').click();
  await passGate(page);
  await page.getByText('Similar Games').waitFor();
});

test('asks for a rating when the server requests it, and then completes the request', async () => {
  const service = await addProfileAction(app.system, 'app-review', { title: 'Do you like it?' });
  const page = await openModeSelection();
  await page.getByText('Do you like it?').waitFor();
  await page.getByLabel('Great').click();
  await expect.poll(service.pendingActions).toEqual([]);
  const deviceCalls = JSON.stringify(await app.deviceCalls(page));
  expect(deviceCalls).toContain('review');
  await page.getByText('Do you like it?').waitFor({ state: 'detached' });
  service.close();
});

test('delays alerts for the parents until somebody has passed the parental gate', async () => {
  const service = await addNewsAlert(app.system, {
    positiveButtonText: 'Read',
    positiveButtonURL: 'https://kavuni.com/news',
  });
  const page = await app.open({}, { signedIn: true, link: 'kavunifamily://app/child?page=home' });
  const alert = page.getByRole('alertdialog');
  const countFailures = async () =>
    JSON.stringify(await app.deviceCalls(page)).split('setGoal.updateGoal').length - 1;
  const openCategoryAndReturn = async () => {
    await page.getByTestId('category-vocabulary').click();
    await page.getByTestId('backButton').click();
    await page.getByTestId('category-vocabulary').click({ trial: true });
    expect(await alert.count()).toBe(0);
  };
  const returnToParent = async () => {
    await page.getByTestId('switchButton').getByRole('button').click();
    await passGate(page);
  };
  await expect.poll(() => hasNewsAlert(page)).toBe(true);
  await openCategoryAndReturn();
  expect(await service.pendingActions()).toHaveLength(1);
  await returnToParent();
  await alert.getByRole('button', { name: 'Read' }).click();
  await expect.poll(service.pendingActions).toEqual([]);
  expect(JSON.stringify(await app.deviceCalls(page))).toContain('https://kavuni.com/news');

  const { faults } = app.system.backend;
  faults.set('kavuni.overwatch.v1.OverwatchService/UpdateGoal', {
    kind: 'fail',
    status: 14,
    delay: 2000,
  });
  await page.getByTestId('setGoalButton').click();
  await page.getByTestId('setGoalDone').click();
  await page.getByRole('button', { name: 'Child', exact: true }).click();
  await expect.poll(countFailures).toBeGreaterThan(0);
  await openCategoryAndReturn();
  await returnToParent();
  await alert.getByText(/Please check your internet connection/).waitFor();
  faults.clear();
  service.close();
});
