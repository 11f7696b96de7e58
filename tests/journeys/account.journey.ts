import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { type Connector, createDevToken } from '../../backend/dev-tokens.ts';
import { claimsOf, postForm } from '../../backend/testing.ts';
import { FIRST_PAGE, journey, passGate, pressBack, receiveLink } from './app.ts';
import { keepSession, login, register, SAMPLE_FAMILY } from './session.ts';

const held = journey();
const SETTINGS = 'kavunifamily://app/family/settings';
const sam = { connector: 'facebook', email: 'sam.fox@example.com' } as const;

beforeEach(() => held.system.backend.faults.clear());

async function openAccount(page: Page) {
  await passGate(page);
  await page.getByTestId('account').click();
}

/** The account page of a parent who has just registered. */
async function openNewAccount(account: typeof SAMPLE_FAMILY, form: 'phone' | 'tablet') {
  const page = await held.open({ form }, { link: SETTINGS });
  await register(held.system, account);
  await keepSession(page, await login(held.system, account));
  await page.reload();
  await openAccount(page);
  return page;
}

async function connect(page: Page, connector: Connector, email: string) {
  await page.getByTestId(`signinbutton-${connector}`).click();
  const sheet = page.getByRole('dialog');
  await sheet.getByLabel('E-mail').fill(email);
  await sheet.getByRole('button', { name: 'Continue' }).click();
}

test('a parent connects Google, then switches to another account and sees nothing of the old one', async () => {
  await postForm(`http://${held.system.backend.httpAddress}/accounts/remote`, {
    connector: sam.connector,
    access_token: createDevToken({ ...sam, givenName: 'Sam', familyName: 'Fox' }),
  });
  const page = await held.open({}, { signedIn: true, link: SETTINGS });
  await openAccount(page);
  await connect(page, 'google', 'robin@example.com');
  await page.getByText('Connected with Google').waitFor();

  await connect(page, sam.connector, sam.email);
  await page.getByRole('alertdialog').waitFor();
  await pressBack(page);
  await page.getByText('Connected with Google').waitFor();
  await connect(page, sam.connector, sam.email);
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByText('Connected with Google').waitFor();
  await page.getByText(SAMPLE_FAMILY.email).waitFor();

  held.system.backend.faults.set('/accounts/remote', { kind: 'fail', times: 1 });
  await connect(page, sam.connector, sam.email);
  await page.getByRole('button', { name: 'Switch Accounts' }).click();
  await page.getByText('Failed to process request').waitFor();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByText(SAMPLE_FAMILY.email).waitFor();

  await connect(page, sam.connector, sam.email);
  await page.getByRole('button', { name: 'Switch Accounts' }).click();
  await page.getByText(FIRST_PAGE).waitFor();
  await receiveLink(page, SETTINGS);
  await openAccount(page);
  await page.getByText('Connected with Facebook').waitFor();
  await page.getByText(sam.email).waitFor();
  expect(await page.getByText(SAMPLE_FAMILY.email).count()).toBe(0);
  expect(await page.getByText('Connected with Google').count()).toBe(0);

  await page.reload();
  await page.getByText(FIRST_PAGE).waitFor();
});

test('the password changes only for those who know the current one', async () => {
  const account = { email: 'ada@example.com', password: 'playtime' };
  const page = await openNewAccount(account, 'tablet');
  await page.getByTestId('accountInfo').click();
  await page.getByTestId('lastName').waitFor();
  await pressBack(page);
  await page.getByRole('button', { name: 'Change Password' }).click();
  const fill = (id: string, text: string) => page.getByTestId(id).fill(text);
  const save = page.getByTestId('save');
  await fill('currentPassword', 'a guess');
  await fill('newPassword', 'pebbles');
  await fill('repeatedPassword', 'pebble');
  expect(await save.isDisabled()).toBe(true);
  await fill('repeatedPassword', 'pebbles');
  await save.click();
  await page.getByText('Incorrect Password').waitFor();
  await login(held.system, account);
  const ok = page.getByRole('button', { name: 'OK' });
  await ok.click();
  // As it fades, it keeps the browser's focus.
  await ok.waitFor({ state: 'detached' });

  await fill('currentPassword', account.password);
  await page.getByTestId('repeatedPassword').press('Enter');
  await page.getByText('Connections').waitFor();
  await save.waitFor({ state: 'detached' });
  await expect(login(held.system, account)).rejects.toThrow("don't match");
  await login(held.system, { ...account, password: 'pebbles' });
});

test('a name is kept when the field is left, and a failure is told', async () => {
  const account = { email: 'can@example.com', password: 'playtime' };
  const page = await openNewAccount(account, 'phone');
  await page.getByTestId('accountInfo').click();
  held.system.backend.faults.set('kavuni.v2.ApiService/UpdateProfile', { kind: 'drop' });
  await page.getByTestId('firstName').fill('Robyn');
  await page.getByTestId('lastName').click();
  await page.getByText('Failed to process request').waitFor();
  held.system.backend.faults.clear();
  await page.getByRole('button', { name: 'OK' }).click();

  await page.getByTestId('lastName').fill('Hills');
  await page.getByTestId('lastName').press('Enter');
  await pressBack(page);
  await page.getByTestId('lastName').waitFor({ state: 'detached' });
  await page.getByTestId('accountInfo').click();
  expect(await page.getByTestId('lastName').inputValue()).toBe('Hills');
  const savedName = async () => claimsOf(await login(held.system, account)).name;
  await expect.poll(savedName).toBe('Robyn Hills');
});
