import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { type Connector, createDevToken } from '../../backend/dev-tokens.ts';
import { claimsOf, postForm } from '../../backend/testing.ts';
import { FIRST_PAGE, passGate, pressBack, receiveLink, withApp } from './app.ts';
import { login, register, SAMPLE_FAMILY, saveSession } from './session.ts';

const app = withApp();
const SETTINGS = 'kavunifamily://app/family/settings';
const facebookAccount = { connector: 'facebook', email: 'sam.fox@example.com' } as const;

beforeEach(() => app.system.backend.faults.clear());

async function openAccount(page: Page) {
  await passGate(page);
  await page.getByTestId('account').click();
}

async function openNewAccount(account: typeof SAMPLE_FAMILY, form: 'phone' | 'tablet') {
  const page = await app.open({ form }, { link: SETTINGS });
  await register(app.system, account);
  await saveSession(page, await login(app.system, account));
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

test('connects Google, and shows only the other account after switching to it', async () => {
  await postForm(`http://${app.system.backend.httpAddress}/accounts/remote`, {
    connector: facebookAccount.connector,
    access_token: createDevToken({ ...facebookAccount, givenName: 'Sam', familyName: 'Fox' }),
  });
  const page = await app.open({}, { signedIn: true, link: SETTINGS });
  await openAccount(page);
  await connect(page, 'google', 'robin@example.com');
  await page.getByText('Connected with Google').waitFor();

  await connect(page, facebookAccount.connector, facebookAccount.email);
  await page.getByRole('alertdialog').waitFor();
  await pressBack(page);
  await page.getByText('Connected with Google').waitFor();
  await connect(page, facebookAccount.connector, facebookAccount.email);
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByText('Connected with Google').waitFor();
  await page.getByText(SAMPLE_FAMILY.email).waitFor();

  app.system.backend.faults.set('/accounts/remote', { kind: 'fail', times: 1 });
  await connect(page, facebookAccount.connector, facebookAccount.email);
  await page.getByRole('button', { name: 'Switch Accounts' }).click();
  await page.getByText('Failed to process request').waitFor();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByText(SAMPLE_FAMILY.email).waitFor();

  await connect(page, facebookAccount.connector, facebookAccount.email);
  await page.getByRole('button', { name: 'Switch Accounts' }).click();
  await page.getByText(FIRST_PAGE).waitFor();
  await receiveLink(page, SETTINGS);
  await openAccount(page);
  await page.getByText('Connected with Facebook').waitFor();
  await page.getByText(facebookAccount.email).waitFor();
  expect(await page.getByText(SAMPLE_FAMILY.email).count()).toBe(0);
  expect(await page.getByText('Connected with Google').count()).toBe(0);

  await page.reload();
  await page.getByText(FIRST_PAGE).waitFor();
});

test('changes the password only when the current one is correct', async () => {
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
  await login(app.system, account);
  const ok = page.getByRole('button', { name: 'OK' });
  await ok.click();
  // The button keeps the focus until the alert has faded out
  await ok.waitFor({ state: 'detached' });

  await fill('currentPassword', account.password);
  await page.getByTestId('repeatedPassword').press('Enter');
  await page.getByText('Connections').waitFor();
  await save.waitFor({ state: 'detached' });
  await expect(login(app.system, account)).rejects.toThrow("don't match");
  await login(app.system, { ...account, password: 'pebbles' });
});

test('saves a name when its field loses focus, and shows an alert when saving fails', async () => {
  const account = { email: 'can@example.com', password: 'playtime' };
  const page = await openNewAccount(account, 'phone');
  await page.getByTestId('accountInfo').click();
  app.system.backend.faults.set('kavuni.v2.ApiService/UpdateProfile', { kind: 'drop' });
  await page.getByTestId('firstName').fill('Robyn');
  await page.getByTestId('lastName').click();
  await page.getByText('Failed to process request').waitFor();
  app.system.backend.faults.clear();
  await page.getByRole('button', { name: 'OK' }).click();

  await page.getByTestId('lastName').fill('Hills');
  await page.getByTestId('lastName').press('Enter');
  await pressBack(page);
  await page.getByTestId('lastName').waitFor({ state: 'detached' });
  await page.getByTestId('accountInfo').click();
  expect(await page.getByTestId('lastName').inputValue()).toBe('Hills');
  const savedName = async () => claimsOf(await login(app.system, account)).name;
  await expect.poll(savedName).toBe('Robyn Hills');
});
