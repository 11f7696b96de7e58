import type { Page } from 'playwright-core';
import { test } from 'vitest';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { journey, pressBack, receiveLink } from './app.ts';

const app = journey();
const speech = { app: 'speech', edition: 'speech' } as const;
const HOST_LINK = `dodudavuvoda://${SPEECH_HOST}`;

const isHome = (page: Page) => page.getByTestId('category-lips').waitFor();

test('the home page comes from the phone when there is no network, and goes where links lead', async () => {
  const page = await app.open(speech, { signedIn: true });
  await isHome(page);
  app.system.backend.faults.set('*', { kind: 'drop' });
  await page.reload();
  await isHome(page);
  app.system.backend.faults.clear();

  await receiveLink(page, `${HOST_LINK}/home?tab=pathway`);
  await page.getByTestId('speechHeaderLP-active').waitFor();
  await receiveLink(page, 'dodudavuvoda://feedback');
  await page.getByRole('textbox').waitFor();
  await pressBack(page);
  await page.getByTestId('speechHeaderCatalog-inactive').click();
  await isHome(page);
  await receiveLink(page, `${HOST_LINK}/home?tab=pathway`);
  await page.getByTestId('speechHeaderLP-active').waitFor();
});

test('what a reminder names opens when it starts the app', async () => {
  const page = await app.open(speech, { signedIn: true, link: `${HOST_LINK}/exercise/moo` });
  await page.getByText('Allow microphone for voice').waitFor();
  await pressBack(page);
  await isHome(page);
});
