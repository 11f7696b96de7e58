import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Device } from '../../shell/device.ts';
import { FIRST_PAGE, journey, passGate, receiveLink } from './app.ts';
import { askParents, hasNews, sendNews } from './askParents.ts';
import { keepSession, login, register, SAMPLE_FAMILY } from './session.ts';

const held = journey();

const follow = (page: Page, path: string) =>
  receiveLink(page, `kavunifamily://app.kavuni.com${path}`);

async function selectMode(device?: Partial<Device>, account = SAMPLE_FAMILY) {
  const page = await held.open(device);
  await keepSession(page, await login(held.system, account));
  await page.reload();
  // A family that has played before is at the crossroads already, also on a new phone.
  if (account !== SAMPLE_FAMILY) {
    await page.getByText(FIRST_PAGE).waitFor();
    await follow(page, '/appselect');
  }
  await page.getByTestId('appSelectChild').waitFor();
  return page;
}

test('for a new parent the crossroads lead to the child and, past the gate, to the parents', async () => {
  const account = { email: 'new@example.com', password: 'playtime' };
  await register(held.system, account);
  const page = await selectMode({}, account);
  await page.getByTestId('appSelectFamily').click();
  await page.getByText('Grown-Ups only').waitFor();
  await page.reload();
  await page.getByText(FIRST_PAGE).waitFor();
  await follow(page, '/appselect');
  await page.getByTestId('appSelectChild').click();
  await page.getByTestId('homeRow').waitFor();
  await expect.poll(() => page.getByTestId('appSelectChild').count()).toBe(0);
});

test('the speech app is announced, with a way back and, past the gate, to its store', async () => {
  const page = await selectMode({ form: 'tablet' });
  await page.getByText('New app from Kavuni').click();
  const opened = async () =>
    JSON.stringify((await held.asked(page)).filter(({ kind }) => kind === 'link'));
  await page.getByText('Learn More').click();
  await page.getByTestId('closeParentalGate').click();
  await page.getByText('Learn More').click();
  expect(await opened()).not.toContain('com.kavuni.speech');
  await passGate(page);
  await expect.poll(opened).toContain('id=com.kavuni.speech');
  await page.getByLabel('Go Back').click();
  await page.getByTestId('appSelectChild').click({ trial: true });
  await page.getByText('Have you tried this game?').click();
  await passGate(page);
  await page.getByText('Similar Games').waitFor();
});

test('a rating that the server asks for is asked for once', async () => {
  const service = await askParents(held.system, 'app-review', { title: 'Do you like it?' });
  const page = await selectMode();
  await page.getByText('Do you like it?').waitFor();
  await page.getByLabel('Great').click();
  await expect.poll(service.open).toEqual([]);
  const asked = JSON.stringify(await held.asked(page));
  expect(asked).toContain('review');
  await page.getByText('Do you like it?').waitFor({ state: 'detached' });
  service.close();
});

test('a child who plays sees no message for the parents, who get them all past the gate', async () => {
  const service = await sendNews(held.system, {
    positiveButtonText: 'Read',
    positiveButtonURL: 'https://kavuni.com/news',
  });
  const page = await held.open({}, { signedIn: true, link: 'kavunifamily://app/child?page=home' });
  const alert = page.getByRole('alertdialog');
  const failures = async () =>
    JSON.stringify(await held.asked(page)).split('setGoal.updateGoal').length - 1;
  const play = async () => {
    await page.getByTestId('category-vocabulary').click();
    await page.getByTestId('backButton').click();
    await page.getByTestId('category-vocabulary').click({ trial: true });
    expect(await alert.count()).toBe(0);
  };
  const handBack = async () => {
    await page.getByTestId('switchButton').getByRole('button').click();
    await passGate(page);
  };
  await expect.poll(() => hasNews(page)).toBe(true);
  await play();
  expect(await service.open()).toHaveLength(1);
  await handBack();
  await alert.getByRole('button', { name: 'Read' }).click();
  await expect.poll(service.open).toEqual([]);
  expect(JSON.stringify(await held.asked(page))).toContain('https://kavuni.com/news');

  const { faults } = held.system.backend;
  faults.set('kavuni.overwatch.v1.OverwatchService/UpdateGoal', {
    kind: 'fail',
    status: 14,
    delay: 2000,
  });
  await page.getByTestId('setGoalButton').click();
  await page.getByTestId('setGoalDone').click();
  await page.getByRole('button', { name: 'Child', exact: true }).click();
  await expect.poll(failures).toBeGreaterThan(0);
  await play();
  await handBack();
  await alert.getByText(/Please check your internet connection/).waitFor();
  faults.clear();
  service.close();
});
