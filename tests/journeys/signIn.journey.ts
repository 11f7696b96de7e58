import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { DEFAULT_DEVICE, type Device, deviceToQuery } from '../../shell/device.ts';
import { passGate, pressBack, withApp } from './app.ts';
import { addSpace, logIn, registerAs, signInAs } from './forms.ts';
import { isInProfile } from './profileActions.ts';
import { register, SAMPLE_FAMILY } from './session.ts';

const app = withApp();
const LOAD_ACCOUNT = 'kavuni.batcher.v1.BatchService/GetStream';

beforeEach(() => app.system.backend.faults.clear());

let previousPage: Page | undefined;

/** Erases the device first. Answers the question that iOS users get at the first launch. */
async function open(device: Partial<Device> = { platform: 'ios' }): Promise<Page> {
  // Close the previous page first: its remaining calls would fail on the erased device
  await previousPage?.context().close();
  const { url, secret } = app.system;
  const query = deviceToQuery({ ...DEFAULT_DEVICE, ...device });
  await fetch(`${url}/device/erase?${query}`, {
    method: 'POST',
    headers: { 'x-run': secret },
  });
  const page = await app.open(device);
  previousPage = page;
  await page.getByTestId('welcomeText').waitFor();
  if (device.platform === 'ios') await answerAlert(page, 'No');
  return page;
}

const answerAlert = (page: Page, button: string) =>
  page.getByRole('alertdialog').getByRole('button', { name: button, exact: true }).click();

async function openForm(page: Page, method: 'signInButton' | 'signinbutton-email'): Promise<void> {
  if (method === 'signinbutton-email') await page.getByTestId('seeOtherOptionsButton').click();
  await page.getByTestId(method).click();
  await answerAlert(page, 'Ask App Not to Track');
}

/** Waits until the stored profile has the label. `campaign_emails` is stored only after a refusal. */
const expectInProfile = (page: Page, label: string) =>
  expect.poll(() => isInProfile(page, label), { message: label }).toBe(true);

/**
 * Waits until a sign-in has opened `/preflight`. That page soon closes, so this reads the analytics events.
 */
const waitForSignIn = (page: Page) =>
  expect
    .poll(async () => JSON.stringify(await app.deviceCalls(page)))
    .toMatch(/"to":"\/preflight","from":"\/boarding"/);

test.each(['apple', 'google', 'facebook'] as const)(
  'signs in with %s after a cancelled and a rejected attempt',
  async (name) => {
    const page = await open();
    await page.getByTestId('seeOtherOptionsButton').click();
    const button = page.getByRole('button', { name: new RegExp(`with ${name}`, 'i') });
    await button.click();
    await answerAlert(page, 'Allow');

    await page.getByRole('button', { name: 'Cancel', exact: true }).click();
    await expect.poll(() => page.getByTestId('loadingLayer').count()).toBe(0);
    expect(await page.getByRole('alertdialog').count()).toBe(0);

    await button.click();
    await signInAs(page, 'taken@example.com');
    await page.getByText('email not available').waitFor();
    await answerAlert(page, 'OK');

    await button.click();
    await signInAs(page, `${name}@example.com`);
    await waitForSignIn(page);
  },
);

test('asks for the parental gate before a sign-in on Android', async () => {
  const page = await open({ platform: 'android' });
  const button = page.getByRole('button', { name: 'Continue with Google' });
  await button.click();
  await page.getByTestId('parentalGateHeader').waitFor();
  // Switch users can't reach the button behind the gate
  await button.waitFor({ state: 'detached' });
  await pressBack(page);
  await button.click();
  await passGate(page);
  await page.getByRole('button', { name: 'Let it fail' }).click();
  await answerAlert(page, 'OK');
  await button.click();
  await signInAs(page, 'android@example.com');
  await waitForSignIn(page);
});

test('registers a parent after an attempt with an e-mail address that is taken', async () => {
  const page = await open();
  await page.getByTestId('privacyLink').click();
  await page.getByTestId('closePrivacy').click();
  await openForm(page, 'signinbutton-email');
  await registerAs(page, SAMPLE_FAMILY.email);
  await page.getByText('Account in Use').waitFor();
  await page.getByTestId('errorModalOkBtn').click();
  await page.getByRole('switch').click();
  await registerAs(page, 'registered@example.com');
  await waitForSignIn(page);
  await expectInProfile(page, 'campaign_emails');
});

test.each([
  [LOAD_ACCOUNT, 'fail', 'interrupted@example.com'],
  ['/accounts/register', 'cut', 'unanswered@example.com'],
] as const)(
  'completes a registration at the second attempt when %s has failed at the first',
  async (call, kind, email) => {
    const page = await open();
    app.system.backend.faults.set(call, { kind });
    await openForm(page, 'signinbutton-email');
    await registerAs(page, email);
    await page.getByText('Connection Error').waitFor();
    app.system.backend.faults.clear();
    await page.getByTestId('errorModalOkBtn').click();
    await registerAs(page, email);
    await waitForSignIn(page);
  },
);

test('logs in after attempts with a wrong password and without a network', async () => {
  const page = await open();
  await openForm(page, 'signInButton');
  await logIn(page, { ...SAMPLE_FAMILY, password: 'guessed' });
  await page.getByText('E-mail and password do not match').waitFor();
  await page.context().setOffline(true);
  await logIn(page);
  await page.getByText('There is a problem about your internet connection').waitFor();
  await page.context().setOffline(false);
  await logIn(page);
  await waitForSignIn(page);
});

test('offers the provider’s sign-in when an account has no password', async () => {
  const email = 'social@example.com';
  const firstPage = await open();
  await firstPage.getByTestId('signinbutton-apple').click();
  await answerAlert(firstPage, 'Allow');
  await signInAs(firstPage, email);
  await waitForSignIn(firstPage);

  const page = await open();
  await openForm(page, 'signInButton');
  await logIn(page, { email, password: 'playtime' });
  await page.getByText('E-Mail in use').waitFor();
  await page.getByRole('button', { name: 'Connect with Apple' }).click();
  await signInAs(page, email);
  await waitForSignIn(page);
});

test('resets a forgotten password by e-mail', async () => {
  const email = 'forgetful@example.com';
  await register(app.system, { email, password: 'forgotten' });
  const page = await open();
  await openForm(page, 'signInButton');
  await page.getByTestId('forgotPassword').click();
  await page.getByTestId('forgotPasswordEmailAddress').fill(addSpace(email));
  await page.getByTestId('sendLink').click();
  await page.getByTestId('forgotPswrdOkBtn').click();

  const mail = app.system.backend.mails.find(({ to }) => to === email);
  const site = await page.context().newPage();
  await site.goto(/http\S+/.exec(mail?.text ?? '')?.[0] ?? '');
  await site.getByRole('textbox').fill('remembered');
  await site.getByRole('button').click();
  await site.getByText('Your password is saved').waitFor();

  await logIn(page, { email, password: 'remembered' });
  await waitForSignIn(page);
});

test('signs in to the partner’s edition once the parent has given consent', async () => {
  const page = await app.open({ edition: 'corvanta', language: 'tr', platform: 'ios' });
  const signIn = async () => {
    await page.getByTestId('signinbutton-corvanta').click();
    await signInAs(page, 'partner@example.com');
  };
  await signIn();
  await page.getByTestId('rejectPrivacy').click();
  await signIn();
  // The request that opens the consent page has the same URL, and must not fail
  await page.getByTestId('acceptPrivacy').waitFor();
  app.system.backend.faults.set('/accounts/remoteConsent', { kind: 'fail', times: 1 });
  await page.getByTestId('acceptPrivacy').click();
  await answerAlert(page, 'OK');
  await page.getByTestId('marketingPermission').click();
  await page.getByTestId('acceptPrivacy').click();
  await waitForSignIn(page);
  await expectInProfile(page, 'campaign_emails');
  await page.getByRole('link', { name: 'Gizlilik Politikamızı' }).click();
  await page.getByTestId('closePolicy').click();
  await page.getByTestId('giveConsent').click();
  await expectInProfile(page, 'corvanta_aydinlatma');
});
