import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import type { Device } from '../../shell/device.ts';
import { services } from '../../src/messages/generated/services.ts';
import { FIRST_PAGE, journey, passGate, receiveLink } from './app.ts';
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
});

test('a rating that the server asks for is asked for once', async () => {
  const { access_token } = await login(held.system);
  const profileId = claimsOf({ access_token }).sub as string;
  const caller = createCaller(held.system.backend.rpcAddress, access_token);
  const api = services['kavuni.v2.ApiService'];
  await caller.call(api.addProfileAction, {
    profileId,
    action: { kind: 'app-review', editions: ['kavuni'], payload: { title: 'Do you like it?' } },
  });
  const page = await selectMode();
  await page.getByText('Do you like it?').waitFor();
  await page.getByLabel('Great').click();
  await expect
    .poll(async () => (await caller.call(api.getProfile, { id: profileId })).actions)
    .toEqual([]);
  const asked = JSON.stringify(await held.asked(page));
  expect(asked).toContain('review');
  await page.getByText('Do you like it?').waitFor({ state: 'detached' });
  caller.close();
});
