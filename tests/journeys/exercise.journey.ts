import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey, pressBack, receiveLink, shows } from './app.ts';
import { hasNews, sendNews } from './askParents.ts';
import { earnPraise, isPraised, speak } from './voice.ts';

/** A browser with a microphone that beeps and a camera that shows a test picture. */
const app = journey({
  args: [
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    '--autoplay-policy=no-user-gesture-required',
  ],
});

const LINK = 'dodudavuvoda://speech.kavuni.com/exercise/';

/** Keeps what the browser hands out, to see whether it is given back. */
async function watchDevices(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const tracks: MediaStreamTrack[] = [];
    Object.assign(window, { tracks });
    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      tracks.push(...stream.getTracks());
      return stream;
    };
  });
  await page.reload();
}

const devicesInUse = (page: Page): Promise<string[]> =>
  page.evaluate(() =>
    (window as unknown as { tracks: MediaStreamTrack[] }).tracks
      .filter(({ readyState }) => readyState === 'live')
      .map(({ kind }) => kind)
      .sort(),
  );

const photos = (page: Page) =>
  page.evaluate(() => {
    const { documentDirectory } = window.kavuniApp.shell.info;
    return globalThis.$kavuni?.fs_ls(`${documentDirectory}/Exercise`).value ?? [];
  });

async function openSpeech(platform: 'android' | 'ios', link?: string): Promise<Page> {
  const device = { app: 'speech', edition: 'speech', platform } as const;
  const page = await app.open(device, { signedIn: true, link });
  await watchDevices(page);
  return page;
}

async function openExercise(platform: 'android' | 'ios'): Promise<Page> {
  const page = await openSpeech(platform, `${LINK}ma`);
  await page.getByTestId('permissions-continue').click();
  return page;
}

test('a first exercise with a voice that explains, a second without, and a photo of each', async () => {
  const page = await openExercise('ios');
  await expect.poll(() => devicesInUse(page)).toEqual(['audio']);
  await earnPraise(page);
  const heard = async () => (await app.asked(page)).map(({ what }) => what);
  expect(await heard()).toContain('repeat_after_the_video.mp3');
  await page.getByText('Take a photo').waitFor();
  await page.getByRole('button', { name: 'Take a photo' }).click();
  await expect.poll(() => photos(page)).toHaveLength(1);
  await speak(page);
  await page.getByTestId('nextExercise').click();

  await page.getByText('Ba', { exact: true }).last().waitFor();
  await earnPraise(page);
  await page.getByTestId('nextExercise').waitFor();
  await expect.poll(() => devicesInUse(page)).toEqual(['audio', 'video']);
  await page.getByRole('button', { name: 'Take a photo' }).click();
  await expect.poll(() => photos(page)).toHaveLength(2);
  // iOS is not told whose they are, and two children may use the phone.
  for (const photo of await photos(page)) expect(photo).toMatch(/^\d+\.[\w-]+\.jpg$/);
  // The song belongs to the home page, and would play into what the child says.
  expect(await heard()).not.toContain('background.mp3');
  await page.getByTestId('topBarLeftButton-back').click();
  await expect.poll(() => devicesInUse(page)).toEqual([]);
  await expect.poll(heard).toContain('background.mp3');
});

test('left at any step, by any way, the phone neither hears nor sees the child', async () => {
  const page = await openExercise('android');
  const steps: [reach: () => Promise<unknown>, leave: () => Promise<unknown>][] = [
    // As soon as it hears
    [() => Promise.resolve(), () => pressBack(page)],
    [() => shows(page, 'Almost Done!'), () => page.getByTestId('topBarLeftButton-back').click()],
    [() => isPraised(page), () => pressBack(page)],
    [
      () => shows(page, 'Take a photo'),
      () => receiveLink(page, `${LINK.replace('exercise/', 'home')}`),
    ],
  ];
  for (const [reach, leave] of steps) {
    const isReached = reach();
    // It hears the child until somebody has spoken, however slow the machine is.
    await expect.poll(() => devicesInUse(page)).toContain('audio');
    await speak(page, -10);
    await isReached;
    await leave();
    await expect.poll(() => devicesInUse(page)).toEqual([]);
    await speak(page);
    await receiveLink(page, `${LINK}ma`);
  }
  expect(await photos(page)).toEqual([]);
});

test('the phone’s own screen goes from one exercise to the next, and back to the app', async () => {
  const page = await openSpeech('android');
  // They lie over the exercises until they are tapped.
  for (const hint of ['pathwayTooltip', 'profileTooltip'])
    await page.getByTestId(hint).getByRole('button').click();
  await page.getByTestId('exercise-ay').click();
  await page.getByTestId('permissions-continue').click();
  await earnPraise(page);
  await page.getByTestId('nextExercise').waitFor();
  await speak(page);
  await page.getByTestId('nextExercise').click();
  await earnPraise(page);
  await speak(page);
  const told = async () =>
    (await app.asked(page)).filter(({ what }) => what === 'next exercise').length;
  await expect.poll(told).toBe(2);
  await pressBack(page);
  await expect.poll(() => devicesInUse(page)).toEqual([]);

  // A reminder's link leads away from it too.
  await page.getByTestId('exercise-ay').click();
  await expect.poll(() => devicesInUse(page)).toEqual(['audio']);
  await receiveLink(page, 'dodudavuvoda://speech.kavuni.com/gallery');
  await page.getByText('0 Photos').waitFor();
  await expect.poll(() => page.locator('.exercise-screen').count()).toBe(0);
  await expect.poll(() => devicesInUse(page)).toEqual([]);
});

test('a message for the parents waits until the exercise is closed', async () => {
  const page = await openExercise('android');
  await expect.poll(() => devicesInUse(page)).toEqual(['audio']);
  const service = await sendNews(app.system);
  await page.reload();
  await expect.poll(() => hasNews(page)).toBe(true);
  await expect.poll(() => devicesInUse(page)).toEqual(['audio']);
  const alert = page.getByRole('alertdialog');
  // At home it would be on show a second after the page.
  await page.waitForTimeout(3000);
  expect(await alert.count()).toBe(0);
  await page.getByTestId('topBarLeftButton-back').click();
  await alert.getByRole('button', { name: 'OK' }).click();
  await expect.poll(service.open).toEqual([]);
  service.close();
});
