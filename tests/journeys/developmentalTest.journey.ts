import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import type { Device } from '../../shell/device.ts';
import { services } from '../../src/messages/generated/services.ts';
import { pressBack, waitForText, withApp } from './app.ts';
import { press, waitForTransition } from './screening.ts';
import { login, register, saveSession } from './session.ts';

const app = withApp();
const api = services['kavuni.v2.ApiService'];

async function openAsNewParent(email: string, device: Partial<Device>) {
  const page = await app.open(device, { failOnWarnings: true });
  const account = { email, password: 'playtime' };
  await register(app.system, account);
  const tokens = await login(app.system, account);
  await saveSession(page, tokens);
  await page.reload();
  const caller = createCaller(app.system.backend.rpcAddress, tokens.access_token);
  const profileId = claimsOf(tokens).sub as string;
  const childInfo = async () =>
    (await caller.call(api.getChildren, { profileId })).children[0]?.childInfo;
  return { page, childInfo };
}

const waitForHeading = (page: Page, name: string) => page.getByRole('heading', { name }).waitFor();

const waitForChildMode = (page: Page) =>
  expect.poll(async () => JSON.stringify(await app.deviceCalls(page))).toContain('"to":"/child');

async function expectChildModeAfterRestart(page: Page): Promise<void> {
  await page.reload();
  await waitForChildMode(page);
  expect(JSON.stringify(await app.deviceCalls(page))).not.toContain('"to":"/developmentalTest');
}

/** Answers the current question with Yes, and the next one with No while it is still sliding in. */
const answerDuringTransition = (page: Page) =>
  page.evaluate(async () => {
    const buttons = (id: string) =>
      [...document.querySelectorAll<HTMLElement>(`[data-testid="${id}"]`)].sort(
        (a, b) => a.getBoundingClientRect().x - b.getBoundingClientRect().x,
      );
    buttons('answerYes')[0]?.click();
    while (buttons('answerNo').length < 2) await new Promise(requestAnimationFrame);
    buttons('answerNo')[1]?.click();
  });

test('leads from the first question to the child’s games, also after restarts in between', async () => {
  const { page, childInfo } = await openAsNewParent('five@example.com', { form: 'phone' });
  await press(page, 'developmentalTestStart', '36', 'birthdayContinue', 'verbal');
  await press(page, 'speechLevelContinue', '20-50 words', 'wordsPageContinue');
  await press(page, 'therapistAnswerNo');
  await waitForHeading(page, 'Can your child say the numbers from one to three?');
  await press(page, 'answerNo');
  await waitForHeading(page, 'Can your child give you two things when you ask for two?');

  // The parent goes back to correct the age. The earlier answers are kept.
  await press(page, 'developmentalTestBack');
  await waitForTransition(page);
  expect(await page.getByTestId('answerNo').getAttribute('aria-selected')).toBe('true');
  for (let pages = 0; pages < 4; pages++) await press(page, 'developmentalTestBack');
  await press(page, '60', 'birthdayContinue');
  expect(await page.getByTestId('verbal').getAttribute('aria-checked')).toBe('true');
  await press(page, 'speechLevelContinue');
  expect(await page.getByTestId('20-50 words').getAttribute('aria-checked')).toBe('true');
  await press(page, 'wordsPageContinue', 'therapistAnswerYes');
  await press(page, 'speechDelay');
  await page.getByRole('button', { name: 'Other' }).click();
  await page.getByTestId('otherDisorder').fill('Sensory processing');
  await page.getByTestId('otherDisorderDone').click();
  await press(page, 'disordersContinue');

  await waitForHeading(page, 'Can your child count a few things one by one');
  await waitForTransition(page);
  await answerDuringTransition(page);
  await waitForHeading(page, 'Can your child tell or show you what comes next');
  await press(page, 'answerNo', 'answerYes');
  await waitForHeading(page, 'Can your child say the numbers from one to three?');
  await press(
    page,
    'answerCantTell',
    'answerYes',
    'answerYes',
    'answerYes',
    'answerYes',
    'answerYes',
  );

  await page.getByTestId('reportPageTitle').waitFor();
  await expect.poll(childInfo).toMatchObject({
    disorders: 'speechDelay,sensoryProcessing',
    verbal: 'verbal',
    'dt-31': 'yes',
    'dt-32': 'no',
    'dt-33': 'yes',
    'dt-30': 'yes',
  });
  // "Can't Tell" has removed the earlier answer "No"
  expect(await childInfo()).not.toHaveProperty('dt-25');
  const readReports = () =>
    Promise.all(
      ['cognitive', 'social'].map((area) => page.getByTestId(`report-${area}`).innerText()),
    );
  const [cognitive, social] = await readReports();
  expect(cognitive).toContain('Around the age of four');
  expect(social).toContain('Nothing here stood out');

  await page.reload();
  await page.getByTestId('reportPageTitle').waitFor();
  expect(await readReports()).toEqual([cognitive, social]);
  await press(page, 'tips-0');
  expect(await page.getByTestId('tip').count()).toBe(4);
  await press(page, 'tipsDone');
  await page.getByTestId('tipsDone').waitFor({ state: 'detached' });
  await press(page, 'tips-1');
  await page.getByText('Play by simple rules').waitFor();
  await press(page, 'tipsDone', 'reportContinue');
  await page.getByTestId('graphPageTitle').waitFor();
  await page.reload();
  await page.getByTestId('graphPageTitle').waitFor();

  // If the app closes before the path is created, the next start creates it
  const { faults } = app.system.backend;
  faults.set('kavuni.child.v1.LearningPath/History', { kind: 'delay', delay: 60_000 });
  const creatingShown = waitForText(page, 'Creating Curriculum');
  await press(page, 'createCurriculum');
  await creatingShown;
  faults.clear();
  const learningPathLog = page.waitForEvent('console', (message) =>
    message.text().includes('with tags'),
  );
  await page.reload();
  const createdShown = waitForText(page, 'Rotate your device now');
  expect((await learningPathLog).text()).toContain('numbers3: 2');
  await createdShown;
  await waitForChildMode(page);
});

test('opens child mode after a toddler test, a skipped test and a completed test', async () => {
  const completeToddlerTest = async () => {
    const { page } = await openAsNewParent('toddler@example.com', {
      edition: 'kid',
      form: 'tablet',
    });
    const continueButton = page.getByTestId('toddlerTestContinue');
    await page.getByTestId('agePicker').waitFor();
    expect(await continueButton.isDisabled()).toBe(true);
    await page.getByTestId('24').click();
    await continueButton.click();
    await page.getByTestId('music').click();
    const learningPathLog = page.waitForEvent('console', (message) =>
      message.text().includes('with tags'),
    );
    const creatingShown = waitForText(page, '% completed');
    await continueButton.click();
    expect((await learningPathLog).text()).toContain('{music: 10, sounds: 5}');
    await creatingShown;
    await waitForChildMode(page);
    await expectChildModeAfterRestart(page);
  };
  const skipTest = async () => {
    const { page } = await openAsNewParent('skip@example.com', { platform: 'ios', form: 'small' });
    await press(page, 'developmentalTestStart');
    await page.getByRole('button', { name: 'Ask App Not to Track' }).click();
    await waitForHeading(page, 'Pick the age');
    await waitForTransition(page);
    await pressBack(page);
    await press(page, 'developmentalTestStart');
    await waitForTransition(page);
    // A press on the disabled button must not select an age behind it
    const continueButton = page.getByTestId('birthdayContinue');
    await continueButton.click({ force: true, position: { x: 50, y: 28 } });
    expect(await continueButton.isDisabled()).toBe(true);
    await press(page, '85', 'birthdayContinue');
    // An arrow is shown until the parent has scrolled to the last two levels
    await waitForTransition(page);
    const scrollArrow = page.getByTestId('moreBelow');
    const arrowOpacity = () => scrollArrow.evaluate((arrow) => getComputedStyle(arrow).opacity);
    expect(await arrowOpacity()).toBe('1');
    await page.mouse.move(160, 300);
    await page.mouse.wheel(0, 1000);
    await expect.poll(arrowOpacity).toBe('0');
    await press(page, 'nonVerbal', 'speechLevelContinue');
    await waitForTransition(page);
    expect(await scrollArrow.count()).toBe(0);
    await press(page, 'therapistAnswerNo', 'developmentalTestSkip');
    await page.getByRole('button', { name: 'Cancel' }).click();
    await press(page, 'developmentalTestSkip');
    await page.getByRole('button', { name: 'Skip Anyway' }).click();
    await waitForChildMode(page);
  };
  const completeTurkishTest = async () => {
    const { page } = await openAsNewParent('relva@example.com', {
      edition: 'relva',
      language: 'tr',
    });
    await press(page, 'developmentalTestStart', '3', 'birthdayContinue', 'nonVerbal');
    await press(page, 'speechLevelContinue', 'therapistAnswerNo');
    await press(page, ...Array(6).fill('answerCantTell'));
    await page.getByTestId('reportContinue').waitFor();
    expect(await page.getByText('Nothing here stood out').count()).toBe(0);
    await page.reload();
    await press(page, 'createCurriculum');
    await waitForChildMode(page);
    await expectChildModeAfterRestart(page);
  };
  await Promise.all([completeToddlerTest(), skipTest(), completeTurkishTest()]);
});
