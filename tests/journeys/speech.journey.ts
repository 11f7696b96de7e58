import type { Page } from 'playwright-core';
import { test } from 'vitest';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { pressBack, receiveLink, withApp } from './app.ts';

const app = withApp();
const SPEECH_DEVICE = { app: 'speech', edition: 'speech' } as const;
const HOST_LINK = `dodudavuvoda://${SPEECH_HOST}`;

const waitForHome = (page: Page) => page.getByTestId('category-lips').waitFor();

test('shows the home page offline, and opens the pages of deep links', async () => {
  const page = await app.open(SPEECH_DEVICE, { signedIn: true });
  await waitForHome(page);
  app.system.backend.faults.set('*', { kind: 'drop' });
  await page.reload();
  await waitForHome(page);
  app.system.backend.faults.clear();

  await receiveLink(page, `${HOST_LINK}/home?tab=pathway`);
  await page.getByTestId('speechHeaderLP-active').waitFor();
  await receiveLink(page, 'dodudavuvoda://feedback');
  await page.getByRole('textbox').waitFor();
  await pressBack(page);
  await page.getByTestId('speechHeaderCatalog-inactive').click();
  await waitForHome(page);
  await receiveLink(page, `${HOST_LINK}/home?tab=pathway`);
  await page.getByTestId('speechHeaderLP-active').waitFor();
});

test('opens the exercise of the link that starts the app', async () => {
  const page = await app.open(SPEECH_DEVICE, { signedIn: true, link: `${HOST_LINK}/exercise/moo` });
  await page.getByText('Allow microphone for voice').waitFor();
  await pressBack(page);
  await waitForHome(page);
});
