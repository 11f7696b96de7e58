import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { receiveLink, withApp } from './app.ts';
import { earnPraise, speak } from './voice.ts';

const app = withApp({
  args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
});
const SPEECH_DEVICE = { app: 'speech', edition: 'speech' } as const;

const openPath = (page: Page, path: string) =>
  receiveLink(page, `dodudavuvoda://${SPEECH_HOST}/${path}`);
const waitForHomeOf = (page: Page, name: string) =>
  page.getByTestId('ProfileButton').getByText(name).waitFor();

async function selectChild(page: Page, name: string): Promise<void> {
  await openPath(page, 'switch');
  await page
    .getByTestId(/^switch-user-/)
    .filter({ hasText: name })
    .click();
}

const namesOf = async (rows: Locator) =>
  (await rows.allInnerTexts()).map((text) => text.split('\n')[0]);

/** Reads the progress with the sounds "b" and "n". */
async function readSoundProgress(page: Page): Promise<string[]> {
  await openPath(page, 'profile/syllables');
  const readSyllable = (sound: string) => page.getByTestId(`syllable-${sound}`).innerText();
  return (await Promise.all(['b', 'n'].map(readSyllable))).map((text) => text.replace(/\s+/g, ' '));
}

test('shows the progress of a child on another device', async () => {
  const phone = await app.open(SPEECH_DEVICE, { signedIn: true });
  await waitForHomeOf(phone, 'Mia');
  await openPath(phone, 'settings');
  await phone.getByTestId('add-new-child').click();
  await phone.getByTestId('typeAName').fill('Nor');
  await phone.getByTestId('setADailyGoal').click();
  await phone.getByText('developmental test for').waitFor();
  await phone.getByTestId('statusNegative').click();
  await openPath(phone, 'home');
  await waitForHomeOf(phone, 'Mia');
  // Edit the new child while another one is selected
  await openPath(phone, 'switch');
  await phone.getByTestId('editButton').click();
  await phone
    .getByTestId(/^edit-user-/)
    .filter({ hasText: 'Nor' })
    .click();
  await phone.getByTestId('typeAName').fill('Nora');
  await phone.getByTestId('setADailyGoal').click();
  await phone.getByTestId('EngagedButton').click();
  await phone.getByTestId('DoneButton').click();
  await waitForHomeOf(phone, 'Mia');

  const otherPhone = await app.open({ ...SPEECH_DEVICE, platform: 'ios' }, { signedIn: true });
  await waitForHomeOf(otherPhone, 'Mia');

  await selectChild(phone, 'Nora');
  await waitForHomeOf(phone, 'Nora');
  await openPath(phone, 'exercise/ma');
  await phone.getByTestId('permissions-continue').click();
  // The first exercise is a tutorial, only the second one counts
  await speak(phone, -10);
  await phone.getByTestId('nextExercise').waitFor();
  await speak(phone);
  await phone.getByTestId('nextExercise').click();
  await earnPraise(phone);
  const startedSounds = [expect.stringContaining('1 of'), expect.stringContaining('0 of 2')];
  await expect.poll(() => readSoundProgress(phone)).toEqual(startedSounds);
  await openPath(phone, 'profile/progress');
  await phone
    .getByTestId('today')
    .getByText(/^[1-5] of 30/)
    .waitFor();

  expect((await readSoundProgress(otherPhone))[1]).toContain('2 of 2');
  await selectChild(otherPhone, 'Nora');
  await expect.poll(() => readSoundProgress(otherPhone)).toEqual(startedSounds);
});

test('renames a child, changes its goal, and removes all children but the last one', async () => {
  const page = await app.open(
    { ...SPEECH_DEVICE, platform: 'ios', form: 'tablet' },
    { signedIn: true },
  );
  await page.setViewportSize({ width: 1140, height: 820 });
  await waitForHomeOf(page, 'Mia');
  await page.getByTestId('speechHeaderLP-inactive').click();
  await page.getByTestId('speechHeaderLP-active').waitFor();
  await openPath(page, 'settings');
  await page.getByTestId('edit-user').click();
  await page.getByTestId('typeAName').fill('Mia Lou');
  app.system.backend.faults.set('kavuni.speech.v1.Speech/UpdateUser', { kind: 'drop', times: 1 });
  await page.getByTestId('doneButton').click();
  await page.getByText('Please check your internet connection').waitFor();
  await page.getByTestId('statusPositive').click();
  await page.getByText('Mia Lou').filter({ visible: true }).first().waitFor();

  await page.getByTestId('today').getByText('0 of 16').waitFor();
  await page.getByTestId('setGoal').click();
  await page.getByTestId('EngagedButton').click();
  await page.getByTestId('DoneButton').click();
  await page.getByTestId('today').getByText('0 of 30').waitFor();

  // The last child can't be removed. After each removal, one of the others is selected.
  const children = page.getByTestId(/^edit-user-/);
  for (let isLast = false; !isLast; ) {
    await openPath(page, 'switch');
    await page.getByTestId('editButton').click();
    const names = await namesOf(children);
    await children.first().click();
    await page.getByTestId('setADailyGoal').waitFor();
    isLast = names.length === 1;
    expect(await page.getByTestId('RemoveTextButton').count()).toBe(isLast ? 0 : 1);
    if (isLast) break;
    await page.getByTestId('RemoveTextButton').click();
    await page.getByRole('button', { name: 'Cancel' }).click();
    await page.getByTestId('RemoveTextButton').click();
    await page.getByTestId('RemovePopupButton').click();
    await expect.poll(() => namesOf(children)).toEqual(names.slice(1));
    await openPath(page, 'profile');
    await page
      .getByText(names[1] as string)
      .filter({ visible: true })
      .first()
      .waitFor();
  }

  await openPath(page, 'settings');
  await page.getByTestId('signOut').click();
  await page.getByText('Yes', { exact: true }).click();
  await page.getByText('Welcome to').first().waitFor();
  // No song starts after the welcome page has opened
  const callNames = (await app.deviceCalls(page)).map(({ what }) => what);
  expect(callNames.lastIndexOf('background.mp3')).toBeLessThan(
    callNames.lastIndexOf('leave notice on'),
  );
});
