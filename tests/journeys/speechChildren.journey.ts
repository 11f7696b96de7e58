import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { journey, receiveLink } from './app.ts';
import { earnPraise, speak } from './voice.ts';

const app = journey({
  args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
});
const speech = { app: 'speech', edition: 'speech' } as const;

const open = (page: Page, path: string) =>
  receiveLink(page, `dodudavuvoda://${SPEECH_HOST}/${path}`);
const isHomeOf = (page: Page, name: string) =>
  page.getByTestId('ProfileButton').getByText(name).waitFor();

async function choose(page: Page, name: string): Promise<void> {
  await open(page, 'switch');
  await page
    .getByTestId(/^switch-user-/)
    .filter({ hasText: name })
    .click();
}

const namesOf = async (rows: Locator) =>
  (await rows.allInnerTexts()).map((text) => text.split('\n')[0]);

/** How the sounds b and n go, as the parent reads it. */
async function soundsOf(page: Page): Promise<string[]> {
  await open(page, 'profile/syllables');
  const read = (sound: string) => page.getByTestId(`syllable-${sound}`).innerText();
  return (await Promise.all(['b', 'n'].map(read))).map((text) => text.replace(/\s+/g, ' '));
}

test('a child that practises on one device finds its progress on another', async () => {
  const phone = await app.open(speech, { signedIn: true });
  await isHomeOf(phone, 'Mia');
  await open(phone, 'settings');
  await phone.getByTestId('add-new-child').click();
  await phone.getByTestId('typeAName').fill('Nor');
  await phone.getByTestId('setADailyGoal').click();
  await phone.getByText('developmental test for').waitFor();
  await phone.getByTestId('statusNegative').click();
  await open(phone, 'home');
  await isHomeOf(phone, 'Mia');
  // While the app is another child's
  await open(phone, 'switch');
  await phone.getByTestId('editButton').click();
  await phone
    .getByTestId(/^edit-user-/)
    .filter({ hasText: 'Nor' })
    .click();
  await phone.getByTestId('typeAName').fill('Nora');
  await phone.getByTestId('setADailyGoal').click();
  await phone.getByTestId('EngagedButton').click();
  await phone.getByTestId('DoneButton').click();
  await isHomeOf(phone, 'Mia');

  const other = await app.open({ ...speech, platform: 'ios' }, { signedIn: true });
  await isHomeOf(other, 'Mia');

  await choose(phone, 'Nora');
  await isHomeOf(phone, 'Nora');
  await open(phone, 'exercise/ma');
  await phone.getByTestId('permissions-continue').click();
  // The first exercise explains itself; the second one counts.
  await speak(phone, -10);
  await phone.getByTestId('nextExercise').waitFor();
  await speak(phone);
  await phone.getByTestId('nextExercise').click();
  await earnPraise(phone);
  const begun = [expect.stringContaining('1 of'), expect.stringContaining('0 of 2')];
  await expect.poll(() => soundsOf(phone)).toEqual(begun);
  await open(phone, 'profile/progress');
  await phone
    .getByTestId('today')
    .getByText(/^[1-5] of 30/)
    .waitFor();

  expect((await soundsOf(other))[1]).toContain('2 of 2');
  await choose(other, 'Nora');
  await expect.poll(() => soundsOf(other)).toEqual(begun);
});

test('the parent names a child, sets its goal and removes another, also when the network fails', async () => {
  const page = await app.open({ ...speech, platform: 'ios', form: 'tablet' }, { signedIn: true });
  await page.setViewportSize({ width: 1140, height: 820 });
  await isHomeOf(page, 'Mia');
  await page.getByTestId('speechHeaderLP-inactive').click();
  await page.getByTestId('speechHeaderLP-active').waitFor();
  await open(page, 'settings');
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

  // The last child stays, and always one of those that are left is the active one.
  const children = page.getByTestId(/^edit-user-/);
  for (let isLast = false; !isLast; ) {
    await open(page, 'switch');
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
    await open(page, 'profile');
    await page
      .getByText(names[1] as string)
      .filter({ visible: true })
      .first()
      .waitFor();
  }

  await open(page, 'settings');
  await page.getByTestId('signOut').click();
  await page.getByText('Yes', { exact: true }).click();
  await page.getByText('Welcome to').first().waitFor();
  // The settings leave with the song, and the welcome silences it.
  const heard = (await app.asked(page)).map(({ what }) => what);
  expect(heard.lastIndexOf('background.mp3')).toBeLessThan(heard.lastIndexOf('leave notice on'));
});
