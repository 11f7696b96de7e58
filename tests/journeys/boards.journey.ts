import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { TREMOR_MS } from '#common/pressGuard.ts';
import { moveClock } from '../../shell/clock.ts';
import { pressBack, waitForText, withApp } from './app.ts';

const app = withApp();
const WEEK_MS = 7 * 24 * 3_600_000;

afterEach(() => moveClock(0));

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const sentence = (page: Page) => page.getByTestId('sentence');

async function spokenTexts(page: Page) {
  return (await app.deviceCalls(page))
    .filter(({ kind }) => kind === 'speech')
    .map(({ what }) => what);
}

async function speakSentence(page: Page, sentenceText: string) {
  await sentence(page).tap();
  await expect.poll(async () => (await spokenTexts(page)).at(-1)).toBe(sentenceText);
}

const isCardVisible = (page: Page, name: string) => button(page, name).last().isVisible();

/** Turns the board's pages until the card is visible. */
async function tapCard(page: Page, name: string) {
  for (let turns = 0; turns < 12 && !(await isCardVisible(page, name)); turns++) {
    const title = await page.getByRole('heading').first().textContent();
    await button(page, 'Next Page').tap();
    await expect.poll(() => page.getByRole('heading').first().textContent()).not.toBe(title);
    // A card that has just appeared under the finger ignores touches for a moment
    await page.waitForTimeout(400);
  }
  await button(page, name).last().tap();
}

async function goHome(page: Page) {
  if ((await page.getByRole('heading').first().textContent()) === 'home') return;
  await page.getByTestId('bar-house').tap();
  await page.getByRole('heading', { name: 'home', exact: true }).waitFor();
}

/**
 * Replaces the sentence. `apple < food < all words` is the word "apple" in the folder "food" in the folder
 * "all words".
 */
async function buildSentence(page: Page, ...words: string[]) {
  await page.getByTestId('undo').hover();
  await page.mouse.down();
  await expect.poll(() => sentence(page).getAttribute('aria-label')).toBe('');
  await page.mouse.up();
  for (const word of words) {
    await goHome(page);
    const [name, ...folders] = word.split(' < ');
    for (const folder of folders.reverse()) {
      await tapCard(page, folder);
      await page.getByRole('heading', { name: folder, exact: true }).waitFor();
    }
    await tapCard(page, name);
  }
}

test('opens the boards from a game, speaks sentences built by touch, and returns to the games', async () => {
  const page = await app.open(
    {},
    { signedIn: true, link: 'kavunifamily://app.kavuni.com/child?page=home' },
  );
  await page.setViewportSize({ width: 800, height: 390 });
  await page.getByTestId('category-vocabulary').tap();
  await page.getByTestId('gameRow').getByText('Talking Board').tap();

  await buildSentence(
    page,
    'I',
    'want',
    'to',
    'eat',
    'an < food < all words',
    'apple < food < all words',
  );
  await speakSentence(page, 'I want to eat an apple');
  await buildSentence(page, 'She', 'go', 'to', 'school < places < all words');
  await speakSentence(page, 'She goes to school');
  await buildSentence(page, 'do', 'You', 'want', 'more');
  await speakSentence(page, 'do You want more');

  // Two quick presses of the home button do not close the boards
  await tapCard(page, 'all words');
  await page.getByTestId('bar-house').evaluate((homeButton: HTMLElement) => {
    homeButton.click();
    homeButton.click();
  });
  await goHome(page);
  await pressBack(page);
  await page.getByTestId('gameRow').waitFor();
});

/** Returns a function that sends touch events to a card, `x` and `y` points beside its middle. */
async function prepareTouch(page: Page, name: string) {
  const box = await button(page, name).last().boundingBox();
  if (!box) throw new Error(`${name} is not visible`);
  const devtools = await page.context().newCDPSession(page);
  const middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0, time?: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      timestamp: time && time / 1000,
      touchPoints: type === 'touchEnd' ? [] : [{ x: middle.x + x, y: middle.y + y }],
    });
}

test('adds each word once when its card is touched twice in quick succession', async () => {
  const page = await app.open({ app: 'aac' });
  const words = ['I', 'want', 'more', 'help', 'like'];
  const touches = await Promise.all(words.map((word) => prepareTouch(page, word)));
  // Both touches of a card are sent at once, before the app has handled the first one
  for (const touch of touches)
    await Promise.all([
      touch('touchStart'),
      touch('touchEnd'),
      touch('touchStart', 3, 2),
      touch('touchEnd'),
    ]);
  await expect
    .poll(() => sentence(page).getAttribute('aria-label'))
    .toMatch(/^I want more help \S+$/);
  expect(await spokenTexts(page)).toHaveLength(5);
});

/** Some children can't lift their finger at once. */
async function touchSlowly(page: Page, name: string) {
  const touch = await prepareTouch(page, name);
  await touch('touchStart');
  await page.waitForTimeout(800);
  await touch('touchEnd');
}

/** Touches a button twice, as a trembling finger does. */
async function touchTwice(page: Page, name: string) {
  const touch = await prepareTouch(page, name);
  // Explicit timestamps keep the touches 100 ms apart, even if the page or the machine is busy
  const now = Date.now();
  const first = [touch('touchStart', 0, 0, now), touch('touchEnd', 0, 0, now + 20)];
  await page.waitForTimeout(100);
  const second = [touch('touchStart', 3, 2, now + 100), touch('touchEnd', 0, 0, now + 120)];
  await Promise.all([...first, ...second]);
  // Give the page time to handle the second touch
  await page.evaluate((pause) => new Promise((done) => setTimeout(done, pause)), TREMOR_MS);
}

test('treats touches that are shorter than the hold duration as taps', async () => {
  const page = await app.open({}, { signedIn: true, link: 'kavunifamily://app/aac' });
  const sentenceText = () => sentence(page).getAttribute('aria-label');
  await page.getByTestId('bar-square-grid').tap();
  await button(page, 'Settings').tap();
  await page.getByTestId('AccessMethod').tap();
  for (let step = 0; step < 17; step++) await button(page, 'Hold Duration +').tap();
  await expect.poll(() => page.getByTestId('holdDuration').textContent()).toBe('2.0');
  await button(page, 'Go Back').last().tap();
  await button(page, 'Done').tap();
  await page.getByTestId('AccessMethod').waitFor({ state: 'detached' });

  for (const word of ['I', 'want', 'more']) await touchSlowly(page, word);
  await expect.poll(sentenceText).toBe('I want more');
  await sentence(page).tap();
  await touchSlowly(page, 'Delete');
  await expect.poll(sentenceText).toBe('I want');

  await touchSlowly(page, 'all words');
  await page.getByRole('heading', { name: 'all words', exact: true }).waitFor();
  await touchSlowly(page, 'Home');
  await page.getByRole('heading', { name: 'home', exact: true }).waitFor();

  await touchSlowly(page, 'More');
  await touchSlowly(page, 'Recent Phrases');
  await touchSlowly(page, 'I want more');
  await expect.poll(sentenceText).toBe('I want I want more');
  expect(await page.getByText('Delete', { exact: true }).count()).toBe(0);
});

test('ignores the second touch of a trembling finger, but accepts quick touches elsewhere', async () => {
  const page = await app.open({ app: 'aac' });
  const sentenceText = () => sentence(page).getAttribute('aria-label');
  await button(page, 'want').waitFor();
  await touchTwice(page, 'More');
  await touchTwice(page, 'Close');
  expect(await sentenceText()).toBe('');
  await touchTwice(page, 'More');
  await touchTwice(page, 'More');
  await button(page, 'Recent Phrases').waitFor({ state: 'detached' });

  await longPress(page, 'like');
  await touchTwice(page, 'not');
  await touchTwice(page, 'did not like');
  await expect.poll(sentenceText).toBe('I did not like');
  await longPress(page, 'go');
  await touchTwice(page, 'past');
  await button(page, 'had been going').waitFor();
  expect(await sentenceText()).toBe('I did not like');
  await touchTwice(page, 'had been going');
  const phraseText = 'I did not like had been going';
  await expect.poll(sentenceText).toBe(phraseText);
  await speakSentence(page, phraseText);

  await touchTwice(page, 'More');
  await touchTwice(page, 'Recent Phrases');
  expect(await sentenceText()).toBe(phraseText);
  await touchTwice(page, 'Add to favorites');
  await button(page, 'Remove from favorites').first().waitFor();
  await touchTwice(page, phraseText);
  await expect.poll(sentenceText).toBe(`${phraseText} ${phraseText}`);

  // A long press opens the phrase's menu with "Delete" under the finger, which must not press it
  const touchPhrase = await prepareTouch(page, phraseText);
  await touchPhrase('touchStart');
  await page.getByTestId('menu-delete').waitFor();
  const now = Date.now();
  await touchPhrase('touchEnd', 0, 0, now);
  await page.waitForTimeout(100);
  await touchPhrase('touchStart', 3, 16, now + 100);
  await touchPhrase('touchEnd', 0, 0, now + 120);
  await page.waitForTimeout(TREMOR_MS);
  expect(await page.getByTestId('phrase').count()).toBeGreaterThan(0);
  await page.getByTestId('menu-delete').tap();
  await page.getByTestId('phrase').first().waitFor({ state: 'detached' });

  // A card at another spot accepts touches as soon as it is visible
  await goHome(page);
  const touchWant = await prepareTouch(page, 'want');
  await page.getByTestId('bar-square-grid').tap();
  await button(page, 'Close').last().tap();
  await button(page, 'Recent Phrases').waitFor({ state: 'detached' });
  await touchWant('touchStart');
  await touchWant('touchEnd');
  await expect.poll(sentenceText).toBe(`${phraseText} ${phraseText} want`);
});

test("shows the tools in the phone's language without an account, and copies the sentence", async () => {
  const page = await app.open({ app: 'aac', platform: 'ios', language: 'tr' });
  for (const word of ['help', 'You', 'more']) await button(page, word).tap();
  await page.getByTestId('bar-square-grid').tap();
  const copiedShown = waitForText(page, 'Kopyalandı: help you more');
  await button(page, 'Kopyala').tap();
  await copiedShown;
});

test('keeps a favourite phrase after a restart and for more than a week', async () => {
  const page = await app.open({ app: 'aac' }, { signedIn: true });
  await buildSentence(page, 'I', 'want', 'more');
  await speakSentence(page, 'I want more');
  const openPhrases = async () => {
    await page.getByTestId('bar-square-grid').tap();
    await button(page, 'Recent Phrases').tap();
  };
  await openPhrases();
  await page.getByTestId('star').first().tap();
  await page.getByRole('tab', { name: 'Favorites' }).tap();
  await page.getByText('Today (1)').waitFor();

  await page.reload();
  await openPhrases();
  await page.getByRole('tab', { name: 'Favorites' }).tap();
  await page.getByText('Today (1)').waitFor();

  moveClock(WEEK_MS + 3_600_000);
  await page.reload();
  await openPhrases();
  await page.getByText('No items here yet.').waitFor();
  await page.getByRole('tab', { name: 'Favorites' }).tap();
  await page.getByText('Earlier (1)').waitFor();
  await page.getByTestId('phrase').tap();
  await speakSentence(page, 'I want more');
});

test('adds typed words to the sentence only when they are inserted', async () => {
  const page = await app.open({ app: 'aac' });
  await button(page, 'I').tap();
  await button(page, 'Keyboard').tap();
  await page.getByTestId('typedText').fill("don't eat, zebras!");
  await button(page, 'Speak').tap();
  await expect.poll(async () => (await spokenTexts(page)).at(-1)).toBe("don't eat, zebras!");
  await page.getByTestId('typedText').focus();
  await pressBack(page);
  await page.getByTestId('cell-0').waitFor();
  expect(await sentence(page).getAttribute('aria-label')).toBe('I');
  await button(page, 'Keyboard').tap();
  // The keyboard page has opened under the finger, and ignores touches for a moment
  await page.waitForTimeout(TREMOR_MS);
  await button(page, 'Insert').tap();
  await expect.poll(async () => (await spokenTexts(page)).at(-1)).toBe("I don't eat zebras");
  expect(await sentence(page).getAttribute('aria-label')).toBe("I don't eat zebras");
});

/** Presses a card until its word forms open, with a finger that moves a little. */
async function longPress(page: Page, name: string) {
  const touch = await prepareTouch(page, name);
  await touch('touchStart');
  await touch('touchMove', 3, 3);
  await page.getByRole('button', { name: 'close', exact: true }).waitFor();
  await touch('touchMove', 5, 5);
  await touch('touchEnd');
  // Buttons that have just appeared ignore touches for a moment
  await page.waitForTimeout(TREMOR_MS);
}

test('shows the forms of a word on a long press, and inserts the chosen one', async () => {
  const page = await app.open({ app: 'aac' });
  await longPress(page, 'like');
  await button(page, 'not').tap();
  await button(page, 'did not like').tap();
  const sentenceText = () => sentence(page).getAttribute('aria-label');
  await expect.poll(sentenceText).toBe('I did not like');
  expect(await spokenTexts(page)).toEqual(['did not like']);
  await longPress(page, 'go');
  await button(page, 'close').tap();
  await button(page, 'close').waitFor({ state: 'detached' });
  expect(await sentenceText()).toBe('I did not like');

  await page.waitForTimeout(500);
  await longPress(page, 'go');
  await page.getByTestId('bar-house').tap();
  await button(page, 'close').waitFor({ state: 'detached' });
  await page.getByRole('heading', { name: 'home', exact: true }).waitFor();

  // A trembling finger taps the card just before it holds it
  await button(page, 'go').tap();
  await longPress(page, 'go');
});

/** Like a switch or a screen reader, finds buttons by the page's accessibility tree. */
async function createSwitchUser(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  async function focusableNodes() {
    const { nodes } = await devtools.send('Accessibility.getFullAXTree');
    return nodes.flatMap(({ ignored, role, name, properties, backendDOMNodeId }) =>
      !ignored && role?.value !== 'RootWebArea' && properties?.some((p) => p.name === 'focusable')
        ? [{ name: String(name?.value), backendNodeId: backendDOMNodeId }]
        : [],
    );
  }
  const focusableNames = async () => (await focusableNodes()).map(({ name }) => name);
  async function runOnNode(name: string, functionDeclaration: string) {
    await expect.poll(focusableNames).toContain(name);
    // Buttons that have just appeared ignore presses for a moment
    await page.waitForTimeout(TREMOR_MS);
    const backendNodeId = (await focusableNodes()).find((one) => one.name === name)?.backendNodeId;
    const { object } = await devtools.send('DOM.resolveNode', { backendNodeId });
    await devtools.send('Runtime.callFunctionOn', { ...object, functionDeclaration });
  }
  const press = (name: string) => runOnNode(name, 'function () { this.click(); }');
  return {
    focusableNames,
    press,
    async chooseAction(name: string, action: string) {
      const key = `new KeyboardEvent('keydown', { key: 'ContextMenu', bubbles: true })`;
      await runOnNode(name, `function () { this.dispatchEvent(${key}); }`);
      await press(action);
    },
  };
}

test('lets switch users choose word forms, open folders and use the tools', async () => {
  const page = await app.open({ app: 'aac' });
  const { focusableNames, press, chooseAction } = await createSwitchUser(page);
  await expect.poll(focusableNames).toContain('want');
  expect(await focusableNames()).not.toContain('');

  await chooseAction('like', 'Other forms');
  await expect.poll(focusableNames).toContain('liked');
  expect(await focusableNames()).not.toContain('want');
  await press('not');
  await press('did not like');
  await expect.poll(focusableNames).toContain('I did not like');

  await press('all words');
  await press('food');
  await press('Go Back');
  await press('places');
  await press('school');
  await press('Home');
  await press('I did not like school');
  await expect.poll(async () => (await spokenTexts(page)).at(-1)).toBe('I did not like school');

  await press('More');
  await expect.poll(focusableNames).toContain('Recent Phrases');
  expect(await focusableNames()).not.toContain('want');
  await press('Clear');
  await expect.poll(focusableNames).not.toContain('I did not like school');
  await press('Recent Phrases');
  await press('I did not like school');
  await expect.poll(() => sentence(page).getAttribute('aria-label')).toBe('I did not like school');
  await press('Go Back');
  await expect.poll(focusableNames).toContain('want');
});
