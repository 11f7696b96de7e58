import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { services } from '#messages/generated/services.ts';
import { toTimestamp } from '#messages/time.ts';
import type { SavedSession } from '#sdk/native/modules.ts';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { createCaller } from '../../backend/testing.ts';
import type { Device } from '../../shell/device.ts';
import { journey, passGate, receiveLink, shows } from './app.ts';
import { signInAs, suggested } from './forms.ts';
import { expired, keepSession, login, register, SAMPLE_FAMILY } from './session.ts';

const app = journey();
const speech = services['kavuni.speech.v1.Speech'];
const SETTINGS = `dodudavuvoda://${SPEECH_HOST}/settings`;
const ACCOUNT = `${SETTINGS}/account`;

/** Each installation is a phone of its own. */
const open = (device: Partial<Device>) => app.open({ app: 'speech', edition: 'speech', ...device });

const isHome = (page: Page) => page.getByTestId('category-lips').first().waitFor();
const practised = (page: Page, exerciseId: string) => page.getByTestId(`exercise-${exerciseId}`);
const answer = (page: Page, button: string) =>
  page.getByRole('alertdialog').getByRole('button', { name: button, exact: true }).click();

async function startAnonymously(page: Page): Promise<void> {
  await page.getByTestId('shadowButton').click();
  await page.getByTestId('skipButton').click();
  await isHome(page);
}

/** Reports an exercise as the page of the exercise does. */
async function practise(page: Page, exerciseId: string): Promise<void> {
  const { jwt, profileid } = (await page.evaluate(() =>
    window.kavuniApp.shell.bridge.call('accounts.getSession', []),
  )) as SavedSession;
  const family = createCaller(app.system.backend.rpcAddress, jwt);
  const completedAt = toTimestamp(Date.now());
  await family.call(speech.completeKidExercise, { userId: profileid, exerciseId, completedAt });
  family.close();
}

async function giveEmail(page: Page, email: string): Promise<void> {
  await receiveLink(page, ACCOUNT);
  await page.getByTestId('signinbutton-email').click();
  await page.getByTestId('shadowEmail').fill(suggested(email));
  await page.getByTestId('nextButton').click();
}

async function logIn(page: Page, email: string, password: string): Promise<void> {
  await page.getByTestId('speechLoginEmail').fill(email);
  await page.getByTestId('speechLoginPassword').fill(password);
  await page.getByTestId('nextButton').click();
}

/** Follows the last mail to this address. */
async function choosePassword(page: Page, email: string, password: string): Promise<void> {
  const mail = app.system.backend.mails.findLast(({ to }) => to === email);
  const site = await page.context().newPage();
  await site.goto(/http\S+/.exec(mail?.text ?? '')?.[0] ?? '');
  await site.getByRole('textbox').fill(password);
  await site.getByRole('button').click();
  await site.getByText('Your password is saved').waitFor();
  await site.close();
}

test('an anonymous child finds its progress on another phone, and no other family does', async () => {
  const email = 'mother@example.com';
  const first = await open({});
  await startAnonymously(first);
  await practise(first, 'moo');
  app.system.backend.faults.set('/accounts/reset', { kind: 'fail', times: 1 });
  await giveEmail(first, email);
  await first.getByText('Failed to send reset e-mail').waitFor();
  await answer(first, 'OK');
  await first.getByTestId('shadowEmail').waitFor();
  await first.getByTestId('nextButton').click();
  await first.getByText('We’ll send you an email to create password').waitFor();
  await answer(first, 'OK');
  await first.getByText(email).waitFor();
  await choosePassword(first, email, 'remembered');

  const second = await open({ form: 'tablet' });
  await second.getByTestId('speechOnboardingLoginButton').click();
  await logIn(second, email, 'guessed');
  await second.getByText('E-mail and password do not match').waitFor();
  await logIn(second, email, 'remembered');
  await practised(second, 'moo').waitFor();

  // Another family's phone, which then goes on with the account of the first.
  const other = await open({ edition: 'kavuni' });
  await startAnonymously(other);
  await practise(other, 'ah');
  await other.reload();
  await practised(other, 'ah').waitFor();
  await giveEmail(other, email);
  await other.getByTestId('shadowPassword').fill('remembered');
  await other.getByTestId('nextButton').click();
  await answer(other, 'Cancel');
  await giveEmail(other, email);
  await other.getByTestId('shadowPassword').fill('guessed');
  await other.getByTestId('nextButton').click();
  await answer(other, 'Switch Accounts');
  await answer(other, 'OK');
  await other.getByTestId('shadowPassword').fill('remembered');
  await other.getByTestId('nextButton').click();
  await answer(other, 'Switch Accounts');
  await practised(other, 'moo').waitFor();
  expect(await practised(other, 'ah').count()).toBe(0);
});

test('a family registers, or comes by way of a provider after the gate', async () => {
  const page = await open({ country: 'GB', form: 'tablet', edition: 'kavuni' });
  await page.getByTestId('seeOtherOptionsButton').click();
  await page.getByTestId('signinbutton-email').click();
  const registerAs = async (email: string) => {
    await page.getByTestId('speechRegisterEmail').fill(email);
    await page.getByTestId('nextButton').click();
    await page.getByTestId('speechRegisterPassword').fill('playtime');
    await page.getByTestId('registerButton').click();
  };
  await registerAs(SAMPLE_FAMILY.email);
  await page.getByText('Account in Use').waitFor();
  await page.getByTestId('errorModalOkBtn').click();
  await page.getByRole('switch').click();
  await registerAs('registered@example.com');
  await isHome(page);
  await receiveLink(page, SETTINGS);
  await page.getByTestId('notifications').click();
  await page.getByRole('switch', { name: 'Campaign E-mails', checked: false }).waitFor();

  const social = await open({ edition: 'kid' });
  await social.getByTestId('signinbutton-google').click();
  await passGate(social);
  await signInAs(social, 'google@example.com');
  await isHome(social);
});

test('a start without a network leads back to the welcome, and goes on later', async () => {
  const page = await open({ edition: 'relva' });
  app.system.backend.faults.set('/accounts/shadowRegister', { kind: 'cut', times: 1 });
  await page.getByTestId('shadowButton').click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByTestId('shadowButton').click();
  const isPreparing = shows(page, 'Getting ready..');
  await page.getByTestId('skipButton').click();
  await isPreparing;
  await page.getByText('There is a problem about your internet connection').waitFor();
  await answer(page, 'OK');
  await startAnonymously(page);
  await receiveLink(page, SETTINGS);
  await page.getByTestId('signOut').click();
  await page.getByText('All progress and photos will be lost').waitFor();
  await answer(page, 'No');
  await receiveLink(page, ACCOUNT);
  await page.getByTestId('signinbutton-google').click();
  await signInAs(page, 'connected@example.com');
  await page.getByText('Connected with Google').waitFor();
});

test('a session that was ended elsewhere leads to the welcome, however early the app hears of it', async () => {
  const page = await open({ form: 'small' });
  const account = { email: 'elsewhere@example.com', password: 'playtime' };
  await register(app.system, account);
  await keepSession(page, expired(await login(app.system, account)));
  app.system.backend.faults.set('/accounts/refresh', { kind: 'fail', status: 401, times: 1 });
  await page.reload();
  await page.getByText('You have been signed out').waitFor();
  await answer(page, 'OK');
  await startAnonymously(page);
});

test('iPhones ask their questions before the first sign-in', async () => {
  const email = 'ios@example.com';
  await register(app.system, { email, password: 'playtime' });
  const page = await open({ platform: 'ios' });
  await answer(page, 'No');
  await page.getByTestId('speechOnboardingLoginButton').click();
  await answer(page, 'Ask App Not to Track');
  await logIn(page, email, 'playtime');
  await isHome(page);
  // Whoever leaves the app from now on is not asked to sign in.
  const notices = ['leave notice text', 'leave notice cleared'];
  const asked = (await app.asked(page)).filter(({ what }) => notices.includes(what));
  expect(asked.map(({ what }) => what)).toEqual(notices);
});
