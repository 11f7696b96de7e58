import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { TREMOR_MS } from '#common/pressGuard.ts';
import { moveClock } from '../../shell/clock.ts';
import { journey, pressBack, shows } from './app.ts';

const held = journey();
const WEEK = 7 * 24 * 3_600_000;

afterEach(() => moveClock(0));

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const sentence = (page: Page) => page.getByTestId('sentence');

async function spoken(page: Page) {
  return (await held.asked(page)).filter(({ kind }) => kind === 'speech').map(({ what }) => what);
}

/** The board and its voice belong together: what stands in the sentence was said. */
async function say(page: Page, text: string) {
  await sentence(page).tap();
  await expect.poll(async () => (await spoken(page)).at(-1)).toBe(text);
}

const isThere = (page: Page, name: string) => button(page, name).last().isVisible();

/** Turns the pages until the card is there, as a child does who knows where it lies. */
async function touch(page: Page, name: string) {
  for (let turns = 0; turns < 12 && !(await isThere(page, name)); turns++) {
    const title = await page.getByRole('heading').first().textContent();
    await button(page, 'Next Page').tap();
    await expect.poll(() => page.getByRole('heading').first().textContent()).not.toBe(title);
    // A card that has just come under the finger waits for the next touch
    await page.waitForTimeout(400);
  }
  await button(page, name).last().tap();
}

async function goHome(page: Page) {
  if ((await page.getByRole('heading').first().textContent()) === 'home') return;
  await page.getByTestId('bar-house').tap();
  await page.getByRole('heading', { name: 'home', exact: true }).waitFor();
}

/** Each word from the first page on; with the folders that it lies in. */
async function build(page: Page, ...words: string[]) {
  await page.getByTestId('undo').hover();
  await page.mouse.down();
  await expect.poll(() => sentence(page).getAttribute('aria-label')).toBe('');
  await page.mouse.up();
  for (const word of words) {
    await goHome(page);
    const [name, ...folders] = word.split(' < ');
    for (const folder of folders.reverse()) {
      await touch(page, folder);
      await page.getByRole('heading', { name: folder, exact: true }).waitFor();
    }
    await touch(page, name);
  }
}

test('a game leads a child to the boards, who talks there by touches alone, and back', async () => {
  const page = await held.open(
    {},
    { signedIn: true, link: 'kavunifamily://app.kavuni.com/child?page=home' },
  );
  await page.setViewportSize({ width: 800, height: 390 });
  await page.getByTestId('category-vocabulary').tap();
  await page.getByTestId('gameRow').getByText('Talking Board').tap();

  await build(page, 'I', 'want', 'to', 'eat', 'an < food < all words', 'apple < food < all words');
  await say(page, 'I want to eat an apple');
  await build(page, 'She', 'go', 'to', 'school < places < all words');
  await say(page, 'She goes to school');
  await build(page, 'do', 'You', 'want', 'more');
  await say(page, 'do You want more');

  // Two quick touches on the way home do not leave the boards
  await touch(page, 'all words');
  await page.getByTestId('bar-house').evaluate((house: HTMLElement) => {
    house.click();
    house.click();
  });
  await goHome(page);
  await pressBack(page);
  await page.getByTestId('gameRow').waitFor();
});

/** A finger for the middle of a card, or for so many points beside it. */
async function fingerOn(page: Page, name: string) {
  const box = await button(page, name).last().boundingBox();
  if (!box) throw new Error(`${name} is not there`);
  const device = await page.context().newCDPSession(page);
  const at = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0, time?: number) =>
    device.send('Input.dispatchTouchEvent', {
      type,
      timestamp: time && time / 1000,
      touchPoints: type === 'touchEnd' ? [] : [{ x: at.x + x, y: at.y + y }],
    });
}

test('fast touches lose no word and double none', async () => {
  const page = await held.open({ app: 'aac' });
  const words = ['I', 'want', 'more', 'help', 'like'];
  const fingers = await Promise.all(words.map((word) => fingerOn(page, word)));
  // The second touch of a card is on its way before the first is answered.
  for (const touch of fingers)
    await Promise.all([
      touch('touchStart'),
      touch('touchEnd'),
      touch('touchStart', 3, 2),
      touch('touchEnd'),
    ]);
  await expect
    .poll(() => sentence(page).getAttribute('aria-label'))
    .toMatch(/^I want more help \S+$/);
  expect(await spoken(page)).toHaveLength(5);
});

/** The finger of a child who can't let go at once. */
async function touchSlowly(page: Page, name: string) {
  const touch = await fingerOn(page, name);
  await touch('touchStart');
  await page.waitForTimeout(800);
  await touch('touchEnd');
}

/** A finger that touches twice, 100 ms apart. */
async function tremble(page: Page, name: string) {
  const touch = await fingerOn(page, name);
  // A finger doesn't wait for a busy page, nor does a busy machine slow it down
  const now = Date.now();
  const first = [touch('touchStart', 0, 0, now), touch('touchEnd', 0, 0, now + 20)];
  await page.waitForTimeout(100);
  const second = [touch('touchStart', 3, 2, now + 100), touch('touchEnd', 0, 0, now + 120)];
  await Promise.all([...first, ...second]);
  // Whatever the second touch does is done by then
  await page.evaluate((pause) => new Promise((done) => setTimeout(done, pause)), TREMOR_MS);
}

test('a slow finger takes one word back, goes home and says a phrase', async () => {
  const page = await held.open({}, { signedIn: true, link: 'kavunifamily://app/aac' });
  const text = () => sentence(page).getAttribute('aria-label');
  await page.getByTestId('bar-square-grid').tap();
  await button(page, 'Settings').tap();
  await page.getByTestId('AccessMethod').tap();
  for (let step = 0; step < 17; step++) await button(page, 'Hold Duration +').tap();
  await expect.poll(() => page.getByTestId('holdDuration').textContent()).toBe('2.0');
  await button(page, 'Go Back').last().tap();
  await button(page, 'Done').tap();
  await page.getByTestId('AccessMethod').waitFor({ state: 'detached' });

  for (const word of ['I', 'want', 'more']) await touchSlowly(page, word);
  await expect.poll(text).toBe('I want more');
  await sentence(page).tap();
  await touchSlowly(page, 'Delete');
  await expect.poll(text).toBe('I want');

  await touchSlowly(page, 'all words');
  await page.getByRole('heading', { name: 'all words', exact: true }).waitFor();
  await touchSlowly(page, 'Home');
  await page.getByRole('heading', { name: 'home', exact: true }).waitFor();

  await touchSlowly(page, 'More');
  await touchSlowly(page, 'Recent Phrases');
  await touchSlowly(page, 'I want more');
  await expect.poll(text).toBe('I want I want more');
  expect(await page.getByText('Delete', { exact: true }).count()).toBe(0);
});

test('a trembling finger does what it meant, once; a fast one is never held up', async () => {
  const page = await held.open({ app: 'aac' });
  const text = () => sentence(page).getAttribute('aria-label');
  await button(page, 'want').waitFor();
  await tremble(page, 'More');
  await tremble(page, 'Close');
  expect(await text()).toBe('');
  await tremble(page, 'More');
  await tremble(page, 'More');
  await button(page, 'Recent Phrases').waitFor({ state: 'detached' });

  await hold(page, 'like');
  await tremble(page, 'not');
  await tremble(page, 'did not like');
  await expect.poll(text).toBe('I did not like');
  await hold(page, 'go');
  await tremble(page, 'past');
  await button(page, 'had been going').waitFor();
  expect(await text()).toBe('I did not like');
  await tremble(page, 'had been going');
  const said = 'I did not like had been going';
  await expect.poll(text).toBe(said);
  await say(page, said);

  await tremble(page, 'More');
  await tremble(page, 'Recent Phrases');
  expect(await text()).toBe(said);
  await tremble(page, 'Add to favorites');
  await button(page, 'Remove from favorites').first().waitFor();
  await tremble(page, said);
  await expect.poll(text).toBe(`${said} ${said}`);

  // A phrase that is held has its menu come up under the finger, "Delete" first
  const phrase = await fingerOn(page, said);
  await phrase('touchStart');
  await page.getByTestId('menu-delete').waitFor();
  const now = Date.now();
  await phrase('touchEnd', 0, 0, now);
  await page.waitForTimeout(100);
  await phrase('touchStart', 3, 16, now + 100);
  await phrase('touchEnd', 0, 0, now + 120);
  await page.waitForTimeout(TREMOR_MS);
  expect(await page.getByTestId('phrase').count()).toBeGreaterThan(0);
  await page.getByTestId('menu-delete').tap();
  await page.getByTestId('phrase').first().waitFor({ state: 'detached' });

  // What lies elsewhere may be touched as soon as it is seen
  await goHome(page);
  const want = await fingerOn(page, 'want');
  await page.getByTestId('bar-square-grid').tap();
  await button(page, 'Close').last().tap();
  await button(page, 'Recent Phrases').waitFor({ state: 'detached' });
  await want('touchStart');
  await want('touchEnd');
  await expect.poll(text).toBe(`${said} ${said} want`);
});

test("without an account the tools speak the phone's language, and a copy reads like a sentence", async () => {
  const page = await held.open({ app: 'aac', platform: 'ios', language: 'tr' });
  for (const word of ['help', 'You', 'more']) await button(page, word).tap();
  await page.getByTestId('bar-square-grid').tap();
  const isCopied = shows(page, 'Kopyalandı: help you more');
  await button(page, 'Kopyala').tap();
  await isCopied;
});

test('a favourite is there after a restart and a week later', async () => {
  const page = await held.open({ app: 'aac' }, { signedIn: true });
  await build(page, 'I', 'want', 'more');
  await say(page, 'I want more');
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

  moveClock(WEEK + 3_600_000);
  await page.reload();
  await openPhrases();
  await page.getByText('No items here yet.').waitFor();
  await page.getByRole('tab', { name: 'Favorites' }).tap();
  await page.getByText('Earlier (1)').waitFor();
  await page.getByTestId('phrase').tap();
  await say(page, 'I want more');
});

test('typed words join the sentence when they are inserted, and only then', async () => {
  const page = await held.open({ app: 'aac' });
  await button(page, 'I').tap();
  await button(page, 'Keyboard').tap();
  await page.getByTestId('typedText').fill("don't eat, zebras!");
  await button(page, 'Speak').tap();
  await expect.poll(async () => (await spoken(page)).at(-1)).toBe("don't eat, zebras!");
  await page.getByTestId('typedText').focus();
  await pressBack(page);
  await page.getByTestId('cell-0').waitFor();
  expect(await sentence(page).getAttribute('aria-label')).toBe('I');
  await button(page, 'Keyboard').tap();
  // It has come up where the finger was
  await page.waitForTimeout(TREMOR_MS);
  await button(page, 'Insert').tap();
  await expect.poll(async () => (await spoken(page)).at(-1)).toBe("I don't eat zebras");
  expect(await sentence(page).getAttribute('aria-label')).toBe("I don't eat zebras");
});

/** A finger that stays, and trembles a little. */
async function hold(page: Page, name: string) {
  const touch = await fingerOn(page, name);
  await touch('touchStart');
  await touch('touchMove', 3, 3);
  await page.getByRole('button', { name: 'close', exact: true }).waitFor();
  await touch('touchMove', 5, 5);
  await touch('touchEnd');
  // What has just come up takes no touch yet.
  await page.waitForTimeout(TREMOR_MS);
}

test('a word that is held offers its forms, with a subject and with "not"', async () => {
  const page = await held.open({ app: 'aac' });
  await hold(page, 'like');
  await button(page, 'not').tap();
  await button(page, 'did not like').tap();
  const text = () => sentence(page).getAttribute('aria-label');
  await expect.poll(text).toBe('I did not like');
  expect(await spoken(page)).toEqual(['did not like']);
  await hold(page, 'go');
  await button(page, 'close').tap();
  await button(page, 'close').waitFor({ state: 'detached' });
  expect(await text()).toBe('I did not like');

  await page.waitForTimeout(500);
  await hold(page, 'go');
  await page.getByTestId('bar-house').tap();
  await button(page, 'close').waitFor({ state: 'detached' });
  await page.getByRole('heading', { name: 'home', exact: true }).waitFor();

  // A trembling finger taps the card before it holds it
  await button(page, 'go').tap();
  await hold(page, 'go');
});

/** A child's switch, or a screen reader: it knows the page by what its accessibility tree names. */
async function switchFor(page: Page) {
  const device = await page.context().newCDPSession(page);
  async function reached() {
    const { nodes } = await device.send('Accessibility.getFullAXTree');
    return nodes.flatMap(({ ignored, role, name, properties, backendDOMNodeId }) =>
      !ignored && role?.value !== 'RootWebArea' && properties?.some((p) => p.name === 'focusable')
        ? [{ name: String(name?.value), backendNodeId: backendDOMNodeId }]
        : [],
    );
  }
  const names = async () => (await reached()).map(({ name }) => name);
  async function call(name: string, functionDeclaration: string) {
    await expect.poll(names).toContain(name);
    // What has just come up takes no press yet
    await page.waitForTimeout(TREMOR_MS);
    const backendNodeId = (await reached()).find((one) => one.name === name)?.backendNodeId;
    const { object } = await device.send('DOM.resolveNode', { backendNodeId });
    await device.send('Runtime.callFunctionOn', { ...object, functionDeclaration });
  }
  const press = (name: string) => call(name, 'function () { this.click(); }');
  return {
    names,
    press,
    async choose(name: string, action: string) {
      const key = `new KeyboardEvent('keydown', { key: 'ContextMenu', bubbles: true })`;
      await call(name, `function () { this.dispatchEvent(${key}); }`);
      await press(action);
    },
  };
}

test('with a switch alone a child says a changed word, finds one in a folder, and uses the tools', async () => {
  const page = await held.open({ app: 'aac' });
  const { names, press, choose } = await switchFor(page);
  await expect.poll(names).toContain('want');
  expect(await names()).not.toContain('');

  await choose('like', 'Other forms');
  await expect.poll(names).toContain('liked');
  expect(await names()).not.toContain('want');
  await press('not');
  await press('did not like');
  await expect.poll(names).toContain('I did not like');

  await press('all words');
  await press('food');
  await press('Go Back');
  await press('places');
  await press('school');
  await press('Home');
  await press('I did not like school');
  await expect.poll(async () => (await spoken(page)).at(-1)).toBe('I did not like school');

  await press('More');
  await expect.poll(names).toContain('Recent Phrases');
  expect(await names()).not.toContain('want');
  await press('Clear');
  await expect.poll(names).not.toContain('I did not like school');
  await press('Recent Phrases');
  await press('I did not like school');
  await expect.poll(() => sentence(page).getAttribute('aria-label')).toBe('I did not like school');
  await press('Go Back');
  await expect.poll(names).toContain('want');
});
