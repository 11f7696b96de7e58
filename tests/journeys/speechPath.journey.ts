import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { journey, passGate, pressBack, receiveLink } from './app.ts';
import { press, settled } from './screening.ts';
import { speakInTurn } from './voice.ts';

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

test('a photo taken in an exercise is found in the gallery, shared and deleted', async () => {
  const page = await app.open(speech, { signedIn: true, link: `${HOST_LINK}/exercise/ma` });
  await page.getByTestId('permissions-continue').click();
  await speakInTurn(page);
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

test('after the first test a child’s path begins where its answers say', async () => {
  const page = await app.open(speech, { signedIn: true });
  await page.getByTestId('category-lips').waitFor();
  await receiveLink(page, `${HOST_LINK}/switch`);
  await page.getByTestId('addNewChild').click();
  await page.getByTestId('typeAName').fill('Ada');
  await page.getByTestId('setADailyGoal').click();
  await page.getByTestId('statusPositive').click();

  await press(page, 'developmentalTestStart', '24', 'birthdayContinue', 'verbal');
  await press(page, 'speechLevelContinue', '20-50 words', 'wordsPageContinue');
  await press(page, 'therapistAnswerNo');
  const sounds = page.getByTestId('improveContinue');
  const yes = page.getByTestId('answerYes');
  for (;;) {
    await settled(page);
    await yes.or(sounds).first().waitFor();
    if (await sounds.isVisible()) break;
    await yes.click();
  }
  await press(page, 'improveContinue', 'reportContinue', 'EngagedButton', 'DoneButton');
  await press(page, 'createCurriculum');

  // The path is that of the child the test was about
  await page.getByTestId('ProfileButton').getByText('Ada').first().waitFor();
  await page.getByTestId('speechHeaderLP-inactive').click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByText('Total 3 Levels').waitFor();
  await page.getByRole('button', { name: "Let's Start" }).click();
  await page.getByTestId('stage-default-2-3').getByText('0 of 6 Completed').waitFor();
  await page.getByTestId('stage-default-2-4').getByText('Not started').waitFor();

  // Whoever leaves the app now is not told that the curriculum is on its way.
  const notices = (await app.asked(page)).filter(({ what }) => what.startsWith('leave notice'));
  expect(notices.at(-1)?.what).toBe('leave notice cleared');
  await receiveLink(page, `${HOST_LINK}/profile/progress`);
  await page.getByTestId('today').getByText('0 of 30').waitFor();
});

test('the gate leads to the parent’s page and is gone on the way back', async () => {
  const page = await app.open(speech, { signedIn: true });
  const home = page.getByTestId('category-lips');
  const gate = page.getByTestId('closeParentalGate');
  await home.waitFor();
  await page.getByTestId('headerMenuButton').click();
  await gate.click();
  await gate.waitFor({ state: 'detached' });
  await page.getByTestId('headerMenuButton').click();
  await passGate(page);
  await page.getByTestId('edit-user').waitFor();
  await gate.waitFor({ state: 'detached' });
  await pressBack(page);

  await page.getByTestId('ProfileButton').click();
  await page.getByTestId('SwitchButton').click();
  await gate.click();
  await gate.waitFor({ state: 'detached' });
  await page.getByTestId('SwitchButton').click();
  await passGate(page);
  await page.getByTestId('addNewChild').waitFor();
  await pressBack(page);
  await page.getByTestId('SwitchButton').waitFor();
  expect(await gate.count()).toBe(0);

  // A child may open its goal, and comes back from there to no page that lies behind the gate
  await page.getByText('See Last 7 Days').click();
  await page.getByTestId('setGoal').click();
  await page.getByTestId('EngagedButton').waitFor();
  await pressBack(page);
  await page.getByTestId('EngagedButton').waitFor({ state: 'detached' });
  await page.getByTestId('setGoal').click({ trial: true });
  expect(await page.getByTestId('addNewChild').count()).toBe(0);
});
