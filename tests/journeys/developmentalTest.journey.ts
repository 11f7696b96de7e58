import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import type { Device } from '../../shell/device.ts';
import { services } from '../../src/messages/generated/services.ts';
import { journey, pressBack, shows } from './app.ts';
import { press, settled } from './screening.ts';
import { keepSession, login, register } from './session.ts';

const held = journey();
const api = services['kavuni.v2.ApiService'];

async function begin(email: string, device: Partial<Device>) {
  const page = await held.open(device, { quiet: true });
  const account = { email, password: 'playtime' };
  await register(held.system, account);
  const tokens = await login(held.system, account);
  await keepSession(page, tokens);
  await page.reload();
  const caller = createCaller(held.system.backend.rpcAddress, tokens.access_token);
  const profileId = claimsOf(tokens).sub as string;
  const childInfo = async () =>
    (await caller.call(api.getChildren, { profileId })).children[0]?.childInfo;
  return { page, childInfo };
}

const heading = (page: Page, name: string) => page.getByRole('heading', { name }).waitFor();

const reachesChild = (page: Page) =>
  expect.poll(async () => JSON.stringify(await held.asked(page))).toContain('"to":"/child');

/** At the next start too, without another test. */
async function staysWithChild(page: Page): Promise<void> {
  await page.reload();
  await reachesChild(page);
  expect(JSON.stringify(await held.asked(page))).not.toContain('"to":"/developmentalTest');
}

/** Says Yes to the question that is read, and No to the next one while it still comes in. */
const answerInHaste = (page: Page) =>
  page.evaluate(async () => {
    const buttons = (id: string) =>
      [...document.querySelectorAll<HTMLElement>(`[data-testid="${id}"]`)].sort(
        (a, b) => a.getBoundingClientRect().x - b.getBoundingClientRect().x,
      );
    buttons('answerYes')[0]?.click();
    while (buttons('answerNo').length < 2) await new Promise(requestAnimationFrame);
    buttons('answerNo')[1]?.click();
  });

test('a parent of a five-year-old goes from the first question to the child’s games', async () => {
  const { page, childInfo } = await begin('five@example.com', { form: 'phone' });
  await press(page, 'developmentalTestStart', '36', 'birthdayContinue', 'verbal');
  await press(page, 'speechLevelContinue', '20-50 words', 'wordsPageContinue');
  await press(page, 'therapistAnswerNo');
  await heading(page, 'Can your child say the numbers from one to three?');
  await press(page, 'answerNo');
  await heading(page, 'Can your child give you two things when you ask for two?');

  // The age was wrong. What was told before still stands.
  await press(page, 'developmentalTestBack');
  await settled(page);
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

  await heading(page, 'Can your child count a few things one by one');
  await settled(page);
  await answerInHaste(page);
  await heading(page, 'Can your child tell or show you what comes next');
  await press(page, 'answerNo', 'answerYes');
  await heading(page, 'Can your child say the numbers from one to three?');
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
  // "Can't Tell" has taken its "No" back.
  expect(await childInfo()).not.toHaveProperty('dt-25');
  const reports = () =>
    Promise.all(
      ['cognitive', 'social'].map((area) => page.getByTestId(`report-${area}`).innerText()),
    );
  const [cognitive, social] = await reports();
  expect(cognitive).toContain('Around the age of four');
  expect(social).toContain('Nothing here stood out');

  // Killed and opened again, the app is where the parent was.
  await page.reload();
  await page.getByTestId('reportPageTitle').waitFor();
  expect(await reports()).toEqual([cognitive, social]);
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

  // Killed before the path was made: it is made now, and of the same answers.
  const { faults } = held.system.backend;
  faults.set('kavuni.child.v1.LearningPath/History', { kind: 'delay', delay: 60_000 });
  const isCreating = shows(page, 'Creating Curriculum');
  await press(page, 'createCurriculum');
  await isCreating;
  faults.clear();
  const path = page.waitForEvent('console', (line) => line.text().includes('with tags'));
  await page.reload();
  const isCreated = shows(page, 'Rotate your device now');
  expect((await path).text()).toContain('numbers3: 2');
  await isCreated;
  await reachesChild(page);
});

test('a toddler needs no questions, a skipped test leads to the games too, and a finished one stays so', async () => {
  const toddler = async () => {
    const { page } = await begin('toddler@example.com', { edition: 'kid', form: 'tablet' });
    const goOn = page.getByTestId('toddlerTestContinue');
    await page.getByTestId('agePicker').waitFor();
    expect(await goOn.isDisabled()).toBe(true);
    await page.getByTestId('24').click();
    await goOn.click();
    await page.getByTestId('music').click();
    const path = page.waitForEvent('console', (line) => line.text().includes('with tags'));
    const isCreating = shows(page, '% completed');
    await goOn.click();
    expect((await path).text()).toContain('{music: 10, sounds: 5}');
    await isCreating;
    await reachesChild(page);
    await staysWithChild(page);
  };
  const skipper = async () => {
    const { page } = await begin('skip@example.com', { platform: 'ios', form: 'small' });
    await press(page, 'developmentalTestStart');
    await page.getByRole('button', { name: 'Ask App Not to Track' }).click();
    await heading(page, 'Pick the age');
    await settled(page);
    await pressBack(page);
    await press(page, 'developmentalTestStart');
    await settled(page);
    // Ages that can't be seen lie behind the button.
    const goOn = page.getByTestId('birthdayContinue');
    await goOn.click({ force: true, position: { x: 50, y: 28 } });
    expect(await goOn.isDisabled()).toBe(true);
    await press(page, '85', 'birthdayContinue');
    // Two of the levels are hidden, until they have been scrolled to.
    await settled(page);
    const more = page.getByTestId('moreBelow');
    const isSeen = () => more.evaluate((arrow) => getComputedStyle(arrow).opacity);
    expect(await isSeen()).toBe('1');
    await page.mouse.move(160, 300);
    await page.mouse.wheel(0, 1000);
    await expect.poll(isSeen).toBe('0');
    await press(page, 'nonVerbal', 'speechLevelContinue');
    await settled(page);
    expect(await more.count()).toBe(0);
    await press(page, 'therapistAnswerNo', 'developmentalTestSkip');
    await page.getByRole('button', { name: 'Cancel' }).click();
    await press(page, 'developmentalTestSkip');
    await page.getByRole('button', { name: 'Skip Anyway' }).click();
    await reachesChild(page);
  };
  const turkish = async () => {
    const { page } = await begin('relva@example.com', { edition: 'relva', language: 'tr' });
    await press(page, 'developmentalTestStart', '3', 'birthdayContinue', 'nonVerbal');
    await press(page, 'speechLevelContinue', 'therapistAnswerNo');
    await press(page, ...Array(6).fill('answerCantTell'));
    await page.getByTestId('reportContinue').waitFor();
    expect(await page.getByText('Nothing here stood out').count()).toBe(0);
    await page.reload();
    await press(page, 'createCurriculum');
    await reachesChild(page);
    await staysWithChild(page);
  };
  await Promise.all([toddler(), skipper(), turkish()]);
});
