import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Device } from '../../shell/device.ts';
import { FIRST_PAGE, journey } from './app.ts';
import { logIn, registerAs, signInAs } from './forms.ts';
import { keepSession, login, register } from './session.ts';

const held = journey();

const devices = [
  { platform: 'android', form: 'phone' },
  { platform: 'android', form: 'tablet' },
  { platform: 'ios', form: 'phone' },
  { platform: 'ios', form: 'tablet' },
] as const;

const providers = ['apple', 'facebook', 'google'];
const all = [...providers, 'email'];

interface Edition {
  edition: Device['edition'];
  language?: Device['language'];
  welcome: string;
  /** The ways in. Each device takes another one. */
  ways: string[];
  firstPage: string;
  /** The ways in ask questions first: they have journeys of their own. */
  asks?: boolean;
}

const editions: Edition[] = [
  {
    edition: 'kavuni',
    welcome: 'Welcome to Kavuni',
    ways: all,
    firstPage: FIRST_PAGE,
    asks: true,
  },
  {
    edition: 'kid',
    welcome: 'Welcome to Plumtop',
    ways: all,
    firstPage: 'Personalize the learning experience',
  },
  {
    edition: 'school',
    welcome: 'Welcome to Kavuni School',
    ways: ['email', 'signin'],
    firstPage: 'Classroom',
  },
  {
    edition: 'relva',
    language: 'tr',
    welcome: "Kavuni'ye hoş geldiniz.",
    ways: all,
    firstPage: 'Çocuğunuzun Gelişim Testine Başlayın',
  },
  {
    edition: 'corvanta',
    language: 'tr',
    welcome: "Lumesta Ravin'e\nhoş geldiniz",
    ways: ['corvanta'],
    firstPage: 'Verilerin Saklanması İzni',
    asks: true,
  },
  { edition: 'speech', welcome: 'Welcome to Kavuni', ways: all, firstPage: FIRST_PAGE },
];

async function enter(page: Page, way: string, email: string): Promise<void> {
  await page.getByTestId(`signinbutton-${way}`).click();
  if (way === 'email') await registerAs(page, email);
  else if (way === 'signin') await logIn(page);
  else await signInAs(page, email);
}

test.each(editions)(
  'the edition $edition leads a new family in and knows it again',
  async ({ edition, language = 'en', welcome, ways, firstPage, asks }) => {
    const start = async (device: (typeof devices)[number], place: number) => {
      const page = await held.open({ ...device, edition, language }, { quiet: true });
      const firstPageShows = () => page.getByRole('heading', { name: firstPage }).waitFor();
      expect(await page.getByTestId('welcomeText').textContent()).toBe(welcome);
      const offered = await page
        .getByTestId(/^signinbutton-/)
        .evaluateAll((buttons) => buttons.map(({ dataset }) => dataset.testid?.split('-')[1]));
      expect(offered.sort()).toEqual([...ways].sort());

      const email = `${edition}${place}@example.com`;
      if (asks) {
        const account = { email, password: 'playtime' };
        await register(held.system, account);
        await keepSession(page, await login(held.system, account));
      } else {
        await enter(page, ways[place % ways.length] as string, email);
        await firstPageShows();
      }
      await page.reload();
      await firstPageShows();
    };
    await Promise.all(devices.map(start));
  },
);

test.each([
  ['speech', '[data-testid=welcomeText]', '[data-testid=headerMenuButton]'],
  ['aac', 'role=heading[name="home"]', 'role=heading[name="home"]'],
] as const)(
  'the app %s shows its own first page, with and without an account',
  async (app, welcome, home) => {
    const start = async (device: (typeof devices)[number]) => {
      const page = await held.open({ ...device, app }, { quiet: true });
      await page.locator(welcome).waitFor();
      await keepSession(page, await login(held.system));
      await page.reload();
      await page.locator(home).waitFor();
    };
    await Promise.all(devices.map(start));
  },
);
