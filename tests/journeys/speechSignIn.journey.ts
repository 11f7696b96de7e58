import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { services } from '#messages/generated/services.ts';
import { toTimestamp } from '#messages/time.ts';
import type { SavedSession } from '#sdk/native/modules.ts';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { createCaller } from '../../backend/testing.ts';
import type { Device } from '../../shell/device.ts';
import { passGate, receiveLink, waitForText, withApp } from './app.ts';
import { addSpace, signInAs } from './forms.ts';
import { expired, login, register, SAMPLE_FAMILY, saveSession } from './session.ts';

const app = withApp();
const speech = services['kavuni.speech.v1.Speech'];
const SETTINGS = `dodudavuvoda://${SPEECH_HOST}/settings`;
const ACCOUNT_LINK = `${SETTINGS}/account`;

/** Opens the speech app. Each platform, form and edition has its own phone, with its own data. */
const open = (device: Partial<Device>) => app.open({ app: 'speech', edition: 'speech', ...device });

const waitForHome = (page: Page) => page.getByTestId('category-lips').first().waitFor();
const exerciseCard = (page: Page, exerciseId: string) => page.getByTestId(`exercise-${exerciseId}`);
const answerAlert = (page: Page, button: string) =>
  page.getByRole('alertdialog').getByRole('button', { name: button, exact: true }).click();

async function startAnonymously(page: Page): Promise<void> {
  await page.getByTestId('shadowButton').click();
  await page.getByTestId('skipButton').click();
  await waitForHome(page);
}

/** Reports a completed exercise to the service, as the exercise page does. */
async function completeExercise(page: Page, exerciseId: string): Promise<void> {
  const { jwt, profileid } = (await page.evaluate(() =>
    window.kavuniApp.shell.bridge.call('accounts.getSession', []),
  )) as SavedSession;
  const caller = createCaller(app.system.backend.rpcAddress, jwt);
  const completedAt = toTimestamp(Date.now());
  await caller.call(speech.completeKidExercise, { userId: profileid, exerciseId, completedAt });
  caller.close();
}

async function submitEmail(page: Page, email: string): Promise<void> {
  await receiveLink(page, ACCOUNT_LINK);
  await page.getByTestId('signinbutton-email').click();
  await page.getByTestId('shadowEmail').fill(addSpace(email));
  await page.getByTestId('nextButton').click();
}

async function logIn(page: Page, email: string, password: string): Promise<void> {
  await page.getByTestId('speechLoginEmail').fill(email);
  await page.getByTestId('speechLoginPassword').fill(password);
  await page.getByTestId('nextButton').click();
}

/** Uses the link in the last e-mail to this address. */
async function choosePassword(page: Page, email: string, password: string): Promise<void> {
  const mail = app.system.backend.mails.findLast(({ to }) => to === email);
  const site = await page.context().newPage();
  await site.goto(/http\S+/.exec(mail?.text ?? '')?.[0] ?? '');
  await site.getByRole('textbox').fill(password);
  await site.getByRole('button').click();
  await site.getByText('Your password is saved').waitFor();
  await site.close();
}

test('shows the progress of an anonymous account on other phones after adding an e-mail address', async () => {
  const email = 'mother@example.com';
  const firstPhone = await open({});
  await startAnonymously(firstPhone);
  await completeExercise(firstPhone, 'moo');
  app.system.backend.faults.set('/accounts/reset', { kind: 'fail', times: 1 });
  await submitEmail(firstPhone, email);
  await firstPhone.getByText('Failed to send reset e-mail').waitFor();
  await answerAlert(firstPhone, 'OK');
  await firstPhone.getByTestId('shadowEmail').waitFor();
  await firstPhone.getByTestId('nextButton').click();
  await firstPhone.getByText('We’ll send you an email to create password').waitFor();
  await answerAlert(firstPhone, 'OK');
  await firstPhone.getByText(email).waitFor();
  await choosePassword(firstPhone, email, 'remembered');

  const secondPhone = await open({ form: 'tablet' });
  await secondPhone.getByTestId('speechOnboardingLoginButton').click();
  await logIn(secondPhone, email, 'guessed');
  await secondPhone.getByText('E-mail and password do not match').waitFor();
  await logIn(secondPhone, email, 'remembered');
  await exerciseCard(secondPhone, 'moo').waitFor();

  // The phone of another family, which then switches to the account of the first one
  const otherFamilyPhone = await open({ edition: 'kavuni' });
  await startAnonymously(otherFamilyPhone);
  await completeExercise(otherFamilyPhone, 'ah');
  await otherFamilyPhone.reload();
  await exerciseCard(otherFamilyPhone, 'ah').waitFor();
  await submitEmail(otherFamilyPhone, email);
  await otherFamilyPhone.getByTestId('shadowPassword').fill('remembered');
  await otherFamilyPhone.getByTestId('nextButton').click();
  await answerAlert(otherFamilyPhone, 'Cancel');
  await submitEmail(otherFamilyPhone, email);
  await otherFamilyPhone.getByTestId('shadowPassword').fill('guessed');
  await otherFamilyPhone.getByTestId('nextButton').click();
  await answerAlert(otherFamilyPhone, 'Switch Accounts');
  await answerAlert(otherFamilyPhone, 'OK');
  await otherFamilyPhone.getByTestId('shadowPassword').fill('remembered');
  await otherFamilyPhone.getByTestId('nextButton').click();
  await answerAlert(otherFamilyPhone, 'Switch Accounts');
  await exerciseCard(otherFamilyPhone, 'moo').waitFor();
  expect(await exerciseCard(otherFamilyPhone, 'ah').count()).toBe(0);
});

test('registers a family by e-mail, or signs in with Google behind the parental gate', async () => {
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
  await waitForHome(page);
  await receiveLink(page, SETTINGS);
  await page.getByTestId('notifications').click();
  await page.getByRole('switch', { name: 'Campaign E-mails', checked: false }).waitFor();

  const kidEditionPage = await open({ edition: 'kid' });
  await kidEditionPage.getByTestId('signinbutton-google').click();
  await passGate(kidEditionPage);
  await signInAs(kidEditionPage, 'google@example.com');
  await waitForHome(kidEditionPage);
});

test('returns to the welcome page when an anonymous start fails, and succeeds later', async () => {
  const page = await open({ edition: 'relva' });
  app.system.backend.faults.set('/accounts/shadowRegister', { kind: 'cut', times: 1 });
  await page.getByTestId('shadowButton').click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByTestId('shadowButton').click();
  const preparingShown = waitForText(page, 'Getting ready..');
  await page.getByTestId('skipButton').click();
  await preparingShown;
  await page.getByText('There is a problem about your internet connection').waitFor();
  await answerAlert(page, 'OK');
  await startAnonymously(page);
  await receiveLink(page, SETTINGS);
  await page.getByTestId('signOut').click();
  await page.getByText('All progress and photos will be lost').waitFor();
  await answerAlert(page, 'No');
  await receiveLink(page, ACCOUNT_LINK);
  await page.getByTestId('signinbutton-google').click();
  await signInAs(page, 'connected@example.com');
  await page.getByText('Connected with Google').waitFor();
});

test('opens the welcome page when the service refuses to refresh the session', async () => {
  const page = await open({ form: 'small' });
  const account = { email: 'elsewhere@example.com', password: 'playtime' };
  await register(app.system, account);
  await saveSession(page, expired(await login(app.system, account)));
  app.system.backend.faults.set('/accounts/refresh', { kind: 'fail', status: 401, times: 1 });
  await page.reload();
  await page.getByText('You have been signed out').waitFor();
  await answerAlert(page, 'OK');
  await startAnonymously(page);
});

test('asks about notifications and tracking before the first sign-in on iOS', async () => {
  const email = 'ios@example.com';
  await register(app.system, { email, password: 'playtime' });
  const page = await open({ platform: 'ios' });
  await answerAlert(page, 'No');
  await page.getByTestId('speechOnboardingLoginButton').click();
  await answerAlert(page, 'Ask App Not to Track');
  await logIn(page, email, 'playtime');
  await waitForHome(page);
  // The notification that asks users to sign in when they leave the app is cancelled
  const notices = ['leave notice text', 'leave notice cleared'];
  const noticeCalls = (await app.deviceCalls(page)).filter(({ what }) => notices.includes(what));
  expect(noticeCalls.map(({ what }) => what)).toEqual(notices);
});
