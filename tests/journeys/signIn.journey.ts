import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { DEFAULT_DEVICE, type Device, deviceToQuery } from '../../shell/device.ts';
import { journey, passGate, pressBack } from './app.ts';
import { isInProfile } from './askParents.ts';
import { logIn, registerAs, signInAs, suggested } from './forms.ts';
import { register, SAMPLE_FAMILY } from './session.ts';

const held = journey();
const LOADING = 'kavuni.batcher.v1.BatchService/GetStream';

beforeEach(() => held.system.backend.faults.clear());

let last: Page | undefined;

/** The first screen on a new device, past what iOS asks at a first visit. */
async function open(device: Partial<Device> = { platform: 'ios' }): Promise<Page> {
  // Erased under it, the phone would fail whatever the app still does.
  await last?.context().close();
  const { address, secret } = held.system;
  const query = deviceToQuery({ ...DEFAULT_DEVICE, ...device });
  await fetch(`${address}/device/erase?${query}`, {
    method: 'POST',
    headers: { 'x-run': secret },
  });
  const page = await held.open(device);
  last = page;
  await page.getByTestId('welcomeText').waitFor();
  if (device.platform === 'ios') await answer(page, 'No');
  return page;
}

const answer = (page: Page, button: string) =>
  page.getByRole('alertdialog').getByRole('button', { name: button, exact: true }).click();

async function openForm(page: Page, way: 'signInButton' | 'signinbutton-email'): Promise<void> {
  if (way === 'signinbutton-email') await page.getByTestId('seeOtherOptionsButton').click();
  await page.getByTestId(way).click();
  await answer(page, 'Ask App Not to Track');
}

/** The phone knows the parent's answer; of e-mails, only a no is kept. */
const isNoted = (page: Page, label: string) =>
  expect.poll(() => isInProfile(page, label), { message: label }).toBe(true);

/** The first page behind the sign-in goes on by itself, so its history tells. */
const arrival = (page: Page) =>
  expect
    .poll(async () => JSON.stringify(await held.asked(page)))
    .toMatch(/"to":"\/preflight","from":"\/boarding"/);

test.each(['apple', 'google', 'facebook'] as const)('a parent signs in with %s', async (name) => {
  const page = await open();
  await page.getByTestId('seeOtherOptionsButton').click();
  const button = page.getByRole('button', { name: new RegExp(`with ${name}`, 'i') });
  await button.click();
  await answer(page, 'Allow');

  await page.getByRole('button', { name: 'Cancel', exact: true }).click();
  await expect.poll(() => page.getByTestId('loadingLayer').count()).toBe(0);
  expect(await page.getByRole('alertdialog').count()).toBe(0);

  await button.click();
  await signInAs(page, 'taken@example.com');
  await page.getByText('email not available').waitFor();
  await answer(page, 'OK');

  await button.click();
  await signInAs(page, `${name}@example.com`);
  await arrival(page);
});

test('on Android a child cannot start a sign-in', async () => {
  const page = await open({ platform: 'android' });
  const button = page.getByRole('button', { name: 'Continue with Google' });
  await button.click();
  await page.getByTestId('parentalGateHeader').waitFor();
  // Nor by a switch, which goes through all that is not hidden.
  await button.waitFor({ state: 'detached' });
  await pressBack(page);
  await button.click();
  await passGate(page);
  await page.getByRole('button', { name: 'Let it fail' }).click();
  await answer(page, 'OK');
  await button.click();
  await signInAs(page, 'android@example.com');
  await arrival(page);
});

test('a parent registers, after trying an e-mail that is taken', async () => {
  const page = await open();
  await page.getByTestId('privacyLink').click();
  await page.getByTestId('closePrivacy').click();
  await openForm(page, 'signinbutton-email');
  await registerAs(page, SAMPLE_FAMILY.email);
  await page.getByText('Account in Use').waitFor();
  await page.getByTestId('errorModalOkBtn').click();
  await page.getByRole('switch').click();
  await registerAs(page, 'registered@example.com');
  await arrival(page);
  await isNoted(page, 'campaign_emails');
});

test.each([
  [LOADING, 'fail', 'interrupted@example.com'],
  ['/accounts/register', 'cut', 'unanswered@example.com'],
] as const)('a registration that %s let down goes on', async (call, kind, email) => {
  const page = await open();
  held.system.backend.faults.set(call, { kind });
  await openForm(page, 'signinbutton-email');
  await registerAs(page, email);
  await page.getByText('Connection Error').waitFor();
  held.system.backend.faults.clear();
  await page.getByTestId('errorModalOkBtn').click();
  await registerAs(page, email);
  await arrival(page);
});

test('a parent logs in, after a wrong password and a lost network', async () => {
  const page = await open();
  await openForm(page, 'signInButton');
  await logIn(page, { ...SAMPLE_FAMILY, password: 'guessed' });
  await page.getByText('E-mail and password do not match').waitFor();
  await page.context().setOffline(true);
  await logIn(page);
  await page.getByText('There is a problem about your internet connection').waitFor();
  await page.context().setOffline(false);
  await logIn(page);
  await arrival(page);
});

test('an account without a password leads to its provider', async () => {
  const email = 'social@example.com';
  const first = await open();
  await first.getByTestId('signinbutton-apple').click();
  await answer(first, 'Allow');
  await signInAs(first, email);
  await arrival(first);

  const page = await open();
  await openForm(page, 'signInButton');
  await logIn(page, { email, password: 'playtime' });
  await page.getByText('E-Mail in use').waitFor();
  await page.getByRole('button', { name: 'Connect with Apple' }).click();
  await signInAs(page, email);
  await arrival(page);
});

test('a forgotten password is replaced by way of the mail', async () => {
  const email = 'forgetful@example.com';
  await register(held.system, { email, password: 'forgotten' });
  const page = await open();
  await openForm(page, 'signInButton');
  await page.getByTestId('forgotPassword').click();
  await page.getByTestId('forgotPasswordEmailAddress').fill(suggested(email));
  await page.getByTestId('sendLink').click();
  await page.getByTestId('forgotPswrdOkBtn').click();

  const mail = held.system.backend.mails.find(({ to }) => to === email);
  const site = await page.context().newPage();
  await site.goto(/http\S+/.exec(mail?.text ?? '')?.[0] ?? '');
  await site.getByRole('textbox').fill('remembered');
  await site.getByRole('button').click();
  await site.getByText('Your password is saved').waitFor();

  await logIn(page, { email, password: 'remembered' });
  await arrival(page);
});

test('the partner asks for a consent, which can be refused', async () => {
  const page = await held.open({ edition: 'corvanta', language: 'tr', platform: 'ios' });
  const start = async () => {
    await page.getByTestId('signinbutton-corvanta').click();
    await signInAs(page, 'partner@example.com');
  };
  await start();
  await page.getByTestId('rejectPrivacy').click();
  await start();
  // The question for the consent came by the same call, which must not be the one that fails.
  await page.getByTestId('acceptPrivacy').waitFor();
  held.system.backend.faults.set('/accounts/remoteConsent', { kind: 'fail', times: 1 });
  await page.getByTestId('acceptPrivacy').click();
  await answer(page, 'OK');
  await page.getByTestId('marketingPermission').click();
  await page.getByTestId('acceptPrivacy').click();
  await arrival(page);
  await isNoted(page, 'campaign_emails');
  await page.getByRole('link', { name: 'Gizlilik Politikamızı' }).click();
  await page.getByTestId('closePolicy').click();
  await page.getByTestId('giveConsent').click();
  await isNoted(page, 'corvanta_aydinlatma');
});
