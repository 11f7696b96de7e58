import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { pressBack, receiveLink, waitForText, withApp } from './app.ts';
import { addNewsAlert, hasNewsAlert } from './profileActions.ts';
import { earnPraise, speak, waitForPraise } from './voice.ts';

/** A browser with a microphone that beeps and a camera that shows a test picture. */
const app = withApp({
  args: [
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    '--autoplay-policy=no-user-gesture-required',
  ],
});

const EXERCISE_LINK = 'dodudavuvoda://speech.kavuni.com/exercise/';

/** Lets `devicesInUse` tell which media tracks are still live. */
async function recordMediaTracks(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const tracks: MediaStreamTrack[] = [];
    Object.assign(window, { tracks });
    const { mediaDevices } = navigator;
    const getUserMedia = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (constraints) => {
      const stream = await getUserMedia(constraints);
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

const photoFiles = (page: Page) =>
  page.evaluate(() => {
    const { documentDirectory } = window.kavuniApp.shell.info;
    return globalThis.$kavuni?.fs_ls(`${documentDirectory}/Exercise`).value ?? [];
  });

async function openSpeechApp(platform: 'android' | 'ios', link?: string): Promise<Page> {
  const device = { app: 'speech', edition: 'speech', platform } as const;
  const page = await app.open(device, { signedIn: true, link });
  await recordMediaTracks(page);
  return page;
}

async function openExercise(platform: 'android' | 'ios'): Promise<Page> {
  const page = await openSpeechApp(platform, `${EXERCISE_LINK}ma`);
  await page.getByTestId('permissions-continue').click();
  return page;
}

test('takes photos in two exercises, then turns off the microphone and the camera', async () => {
  const page = await openExercise('ios');
  await expect.poll(() => devicesInUse(page)).toEqual(['audio']);
  await earnPraise(page);
  const callNames = async () => (await app.deviceCalls(page)).map(({ what }) => what);
  expect(await callNames()).toContain('repeat_after_the_video.mp3');
  await page.getByText('Take a photo').waitFor();
  await page.getByRole('button', { name: 'Take a photo' }).click();
  await expect.poll(() => photoFiles(page)).toHaveLength(1);
  await speak(page);
  await page.getByTestId('nextExercise').click();

  await page.getByText('Ba', { exact: true }).last().waitFor();
  await earnPraise(page);
  await page.getByTestId('nextExercise').waitFor();
  await expect.poll(() => devicesInUse(page)).toEqual(['audio', 'video']);
  await page.getByRole('button', { name: 'Take a photo' }).click();
  await expect.poll(() => photoFiles(page)).toHaveLength(2);
  // The file name contains the child's id, although on iOS the app doesn't pass it to the camera
  for (const photo of await photoFiles(page)) expect(photo).toMatch(/^\d+\.[\w-]+\.jpg$/);
  // The home page's song is silent during an exercise, or the microphone would hear it
  expect(await callNames()).not.toContain('background.mp3');
  await page.getByTestId('topBarLeftButton-back').click();
  await expect.poll(() => devicesInUse(page)).toEqual([]);
  await expect.poll(callNames).toContain('background.mp3');
});

test('turns off the microphone and the camera when an exercise is left at any step', async () => {
  const page = await openExercise('android');
  const steps: [reach: () => Promise<unknown>, leave: () => Promise<unknown>][] = [
    // Leave as soon as the microphone is on
    [() => Promise.resolve(), () => pressBack(page)],
    [
      () => waitForText(page, 'Almost Done!'),
      () => page.getByTestId('topBarLeftButton-back').click(),
    ],
    [() => waitForPraise(page), () => pressBack(page)],
    [
      () => waitForText(page, 'Take a photo'),
      () => receiveLink(page, `${EXERCISE_LINK.replace('exercise/', 'home')}`),
    ],
  ];
  for (const [reach, leave] of steps) {
    const stepReached = reach();
    // The microphone stays on until somebody speaks, so slow machines don't miss it
    await expect.poll(() => devicesInUse(page)).toContain('audio');
    await speak(page, -10);
    await stepReached;
    await leave();
    await expect.poll(() => devicesInUse(page)).toEqual([]);
    await speak(page);
    await receiveLink(page, `${EXERCISE_LINK}ma`);
  }
  expect(await photoFiles(page)).toEqual([]);
});

test('opens the next exercise on the phone’s native screen, and returns to the app', async () => {
  const page = await openSpeechApp('android');
  // The tooltips cover the exercises until they are closed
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
  const countNextExercises = async () =>
    (await app.deviceCalls(page)).filter(({ what }) => what === 'next exercise').length;
  await expect.poll(countNextExercises).toBe(2);
  await pressBack(page);
  await expect.poll(() => devicesInUse(page)).toEqual([]);

  // A link, such as that of a reminder, closes the exercise, too
  await page.getByTestId('exercise-ay').click();
  await expect.poll(() => devicesInUse(page)).toEqual(['audio']);
  await receiveLink(page, 'dodudavuvoda://speech.kavuni.com/gallery');
  await page.getByText('0 Photos').waitFor();
  await expect.poll(() => page.locator('.exercise-screen').count()).toBe(0);
  await expect.poll(() => devicesInUse(page)).toEqual([]);
});

test('delays an alert for the parents until the exercise is closed', async () => {
  const page = await openExercise('android');
  await expect.poll(() => devicesInUse(page)).toEqual(['audio']);
  const service = await addNewsAlert(app.system);
  await page.reload();
  await expect.poll(() => hasNewsAlert(page)).toBe(true);
  await expect.poll(() => devicesInUse(page)).toEqual(['audio']);
  const alert = page.getByRole('alertdialog');
  // On the home page, the alert would appear within this time
  await page.waitForTimeout(3000);
  expect(await alert.count()).toBe(0);
  await page.getByTestId('topBarLeftButton-back').click();
  await alert.getByRole('button', { name: 'OK' }).click();
  await expect.poll(service.pendingActions).toEqual([]);
  service.close();
});
