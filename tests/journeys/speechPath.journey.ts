import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { journey, receiveLink } from './app.ts';

const app = journey({
  args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
});
const speech = { app: 'speech', edition: 'speech' } as const;
const HOST_LINK = `dodudavuvoda://${SPEECH_HOST}`;

const photos = (page: Page) =>
  page.evaluate(() => {
    const { documentDirectory } = window.kavuniApp.shell.info;
    return globalThis.$kavuni?.fs_ls(`${documentDirectory}/Exercise`).value ?? [];
  });

const speak = (page: Page) => page.evaluate(() => window.kavuniApp.speak({ power: -10 }));

test('a photo taken in an exercise is found in the gallery, shared and deleted', async () => {
  const page = await app.open(speech, { signedIn: true, link: `${HOST_LINK}/exercise/ma` });
  await page.getByTestId('permissions-continue').click();
  await page.getByText('Repeat after the video').waitFor();
  await page.getByText('Repeat after the video').waitFor({ state: 'hidden' });
  await speak(page);
  await page.getByText('Take a photo').waitFor();
  for (const count of [1, 2]) {
    await page.getByTestId('takePhoto').click();
    await expect.poll(() => photos(page)).toHaveLength(count);
  }
  await page.getByTestId('topBarLeftButton-back').click();

  await receiveLink(page, `${HOST_LINK}/gallery`);
  await page.getByText('2 Photos').waitFor();
  const [older, newer] = (await photos(page)).sort();
  await page.getByTestId('photo-1').click();
  await page.getByTestId('headerShare').click();
  const shared = (await app.asked(page)).filter(({ what }) => what === 'share');
  expect(shared).toMatchObject([{ detail: { path: expect.stringMatching(`${older}$`) } }]);

  // The last one goes, and the pager stands on the one before it.
  await page.getByTestId('deletePhoto').click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect.poll(() => photos(page)).toEqual([newer]);
  await page.getByTestId('deletePhoto').click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect.poll(() => photos(page)).toEqual([]);
  await page.getByTestId('category-lips').waitFor();
});
