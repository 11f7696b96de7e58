import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Device } from '../../shell/device.ts';
import { FIRST_PAGE, withApp } from './app.ts';
import { logIn, registerAs, signInAs } from './forms.ts';
import { login, register, saveSession } from './session.ts';

const app = withApp();

const devices = [
  { platform: 'android', form: 'phone' },
  { platform: 'android', form: 'tablet' },
  { platform: 'ios', form: 'phone' },
  { platform: 'ios', form: 'tablet' },
] as const;

const providers = ['apple', 'facebook', 'google'];
const allMethods = [...providers, 'email'];

interface Edition {
  edition: Device['edition'];
  language?: Device['language'];
  welcome: string;
  /** The sign-in methods that are offered. Each device tests one of them. */
  signInMethods: string[];
  firstPage: string;
  /** Whether `signIn.journey.ts` tests the sign-in. Then this test only stores a session. */
  isSignInTestedElsewhere?: boolean;
}

const editions: Edition[] = [
  {
    edition: 'kavuni',
    welcome: 'Welcome to Kavuni',
    signInMethods: allMethods,
    firstPage: FIRST_PAGE,
    isSignInTestedElsewhere: true,
  },
  {
    edition: 'kid',
    welcome: 'Welcome to Plumtop',
    signInMethods: allMethods,
    firstPage: 'Personalize the learning experience',
  },
  {
    edition: 'school',
    welcome: 'Welcome to Kavuni School',
    signInMethods: ['email', 'signin'],
    firstPage: 'Classroom',
  },
  {
    edition: 'relva',
    language: 'tr',
    welcome: "Kavuni'ye hoş geldiniz.",
    signInMethods: allMethods,
    firstPage: 'Çocuğunuzun Gelişim Testine Başlayın',
  },
  {
    edition: 'corvanta',
    language: 'tr',
    welcome: "Lumesta Ravin'e\nhoş geldiniz",
    signInMethods: ['corvanta'],
    firstPage: 'Verilerin Saklanması İzni',
    isSignInTestedElsewhere: true,
  },
  {
    edition: 'speech',
    welcome: 'Welcome to Kavuni',
    signInMethods: allMethods,
    firstPage: FIRST_PAGE,
  },
];

async function signInWith(page: Page, method: string, email: string): Promise<void> {
  await page.getByTestId(`signinbutton-${method}`).click();
  if (method === 'email') await registerAs(page, email);
  else if (method === 'signin') await logIn(page);
  else await signInAs(page, email);
}

test.each(editions)(
  'shows the first page of the edition $edition after a sign-in and after a restart',
  async ({
    edition,
    language = 'en',
    welcome,
    signInMethods,
    firstPage,
    isSignInTestedElsewhere,
  }) => {
    const start = async (device: (typeof devices)[number], index: number) => {
      const page = await app.open({ ...device, edition, language }, { failOnWarnings: true });
      const waitForFirstPage = () => page.getByRole('heading', { name: firstPage }).waitFor();
      expect(await page.getByTestId('welcomeText').textContent()).toBe(welcome);
      const shownMethods = await page
        .getByTestId(/^signinbutton-/)
        .evaluateAll((buttons) => buttons.map(({ dataset }) => dataset.testid?.split('-')[1]));
      expect(shownMethods.sort()).toEqual([...signInMethods].sort());

      const email = `${edition}${index}@example.com`;
      if (isSignInTestedElsewhere) {
        const account = { email, password: 'playtime' };
        await register(app.system, account);
        await saveSession(page, await login(app.system, account));
      } else {
        await signInWith(page, signInMethods[index % signInMethods.length] as string, email);
        await waitForFirstPage();
      }
      await page.reload();
      await waitForFirstPage();
    };
    await Promise.all(devices.map(start));
  },
);

test.each([
  ['speech', '[data-testid=welcomeText]', '[data-testid=headerMenuButton]'],
  ['aac', 'role=heading[name="home"]', 'role=heading[name="home"]'],
] as const)(
  'shows the first page of the app "%s" without and with an account',
  async (appName, welcome, home) => {
    const start = async (device: (typeof devices)[number]) => {
      const page = await app.open({ ...device, app: appName }, { failOnWarnings: true });
      await page.locator(welcome).waitFor();
      await saveSession(page, await login(app.system));
      await page.reload();
      await page.locator(home).waitFor();
    };
    await Promise.all(devices.map(start));
  },
);
