import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { passGate, pressBack, receiveLink, withApp } from './app.ts';
import { press, waitForTransition } from './screening.ts';
import { speakWhenRecording } from './voice.ts';

const app = withApp({
  args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
});
const SPEECH_DEVICE = { app: 'speech', edition: 'speech' } as const;
const HOST_LINK = `dodudavuvoda://${SPEECH_HOST}`;

const photoFiles = (page: Page) =>
  page.evaluate(() => {
    const { documentDirectory } = window.kavuniApp.shell.info;
    return globalThis.$kavuni?.fs_ls(`${documentDirectory}/Exercise`).value ?? [];
  });

test('shares and deletes photos of an exercise in the gallery', async () => {
  const page = await app.open(SPEECH_DEVICE, { signedIn: true, link: `${HOST_LINK}/exercise/ma` });
  await page.getByTestId('permissions-continue').click();
  await speakWhenRecording(page);
  await page.getByText('Take a photo').waitFor();
  for (const count of [1, 2]) {
    await page.getByTestId('takePhoto').click();
    await expect.poll(() => photoFiles(page)).toHaveLength(count);
  }
  await page.getByTestId('topBarLeftButton-back').click();

  await receiveLink(page, `${HOST_LINK}/gallery`);
  await page.getByText('2 Photos').waitFor();
  const [older, newer] = (await photoFiles(page)).sort();
  await page.getByTestId('photo-1').click();
  await page.getByTestId('headerShare').click();
  const shareCalls = (await app.deviceCalls(page)).filter(({ what }) => what === 'share');
  expect(shareCalls).toMatchObject([{ detail: { path: expect.stringMatching(`${older}$`) } }]);

  // After the last photo in the row is deleted, the pager shows the one before it
  await page.getByTestId('deletePhoto').click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect.poll(() => photoFiles(page)).toEqual([newer]);
  await page.getByTestId('deletePhoto').click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect.poll(() => photoFiles(page)).toEqual([]);
  await page.getByTestId('category-lips').waitFor();
});

test('starts the learning path of a child at the stage that matches its test answers', async () => {
  const page = await app.open(SPEECH_DEVICE, { signedIn: true });
  await page.getByTestId('category-lips').waitFor();
  await receiveLink(page, `${HOST_LINK}/switch`);
  await page.getByTestId('addNewChild').click();
  await page.getByTestId('typeAName').fill('Ada');
  await page.getByTestId('setADailyGoal').click();
  await page.getByTestId('statusPositive').click();

  await press(page, 'developmentalTestStart', '24', 'birthdayContinue', 'verbal');
  await press(page, 'speechLevelContinue', '20-50 words', 'wordsPageContinue');
  await press(page, 'therapistAnswerNo');
  const soundsPageButton = page.getByTestId('improveContinue');
  const yesButton = page.getByTestId('answerYes');
  for (;;) {
    await waitForTransition(page);
    await yesButton.or(soundsPageButton).first().waitFor();
    if (await soundsPageButton.isVisible()) break;
    await yesButton.click();
  }
  await press(page, 'improveContinue', 'reportContinue', 'EngagedButton', 'DoneButton');
  await press(page, 'createCurriculum');

  // The learning path belongs to the child of the test
  await page.getByTestId('ProfileButton').getByText('Ada').first().waitFor();
  await page.getByTestId('speechHeaderLP-inactive').click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByText('Total 3 Levels').waitFor();
  await page.getByRole('button', { name: "Let's Start" }).click();
  await page.getByTestId('stage-default-2-3').getByText('0 of 6 Completed').waitFor();
  await page.getByTestId('stage-default-2-4').getByText('Not started').waitFor();

  // The notification about the unfinished curriculum is cancelled
  const leaveNoticeCalls = (await app.deviceCalls(page)).filter(({ what }) =>
    what.startsWith('leave notice'),
  );
  expect(leaveNoticeCalls.at(-1)?.what).toBe('leave notice cleared');
  await receiveLink(page, `${HOST_LINK}/profile/progress`);
  await page.getByTestId('today').getByText('0 of 30').waitFor();
});

test('shows the parental gate before the parent’s pages, but not on the way back', async () => {
  const page = await app.open(SPEECH_DEVICE, { signedIn: true });
  const home = page.getByTestId('category-lips');
  const closeGateButton = page.getByTestId('closeParentalGate');
  await home.waitFor();
  await page.getByTestId('headerMenuButton').click();
  await closeGateButton.click();
  await closeGateButton.waitFor({ state: 'detached' });
  await page.getByTestId('headerMenuButton').click();
  await passGate(page);
  await page.getByTestId('edit-user').waitFor();
  await closeGateButton.waitFor({ state: 'detached' });
  await pressBack(page);

  await page.getByTestId('ProfileButton').click();
  await page.getByTestId('SwitchButton').click();
  await closeGateButton.click();
  await closeGateButton.waitFor({ state: 'detached' });
  await page.getByTestId('SwitchButton').click();
  await passGate(page);
  await page.getByTestId('addNewChild').waitFor();
  await pressBack(page);
  await page.getByTestId('SwitchButton').waitFor();
  expect(await closeGateButton.count()).toBe(0);

  // A child may open its goal, but the back key must not lead from there to a page behind the gate
  await page.getByText('See Last 7 Days').click();
  await page.getByTestId('setGoal').click();
  await page.getByTestId('EngagedButton').waitFor();
  await pressBack(page);
  await page.getByTestId('EngagedButton').waitFor({ state: 'detached' });
  await page.getByTestId('setGoal').click({ trial: true });
  expect(await page.getByTestId('addNewChild').count()).toBe(0);
});
