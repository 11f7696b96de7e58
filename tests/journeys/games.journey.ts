import { type Browser, chromium, type Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Languages } from '#i18n/languages.ts';
import { createGamePackages } from '../../backend/games.ts';
import { createContent } from '../../backend/seed/content.ts';
import { letterOf } from '../../games/engine/glyphs.ts';
import type { GameStart } from '../../games/protocol.ts';
import { findChromium } from '../../scripts/chromium.mjs';
import { SCREENS } from '../../shell/device.ts';
import { openGame } from './gamePlayer.ts';
import { hintsOf } from './playStep.ts';

const { games } = createContent('http://backend.test');
const packages = createGamePackages(() => games);
const languages = Object.keys(Languages);

let browser: Browser;
beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium() });
});
afterAll(() => browser?.close());

const begin = (language: string): GameStart => ({
  language,
  settings: {},
  localState: '',
  child: { firstName: 'Ada', sound: true },
});

async function playThrough(
  zip: Uint8Array,
  start: GameStart,
  viewport?: { width: number; height: number },
) {
  const { page, heard, errors, step } = await openGame(browser, zip, start, viewport);
  const isOver = () => heard.some(({ type }) => type === 'end' || type === 'boards');
  while (!isOver() && !errors.length) await step();
  await page.close();
  expect(errors).toEqual([]);
  return heard;
}

const cases = games.map(({ gameId, version, gameManifest }, i) => ({
  name: gameManifest?.uniqueName ?? '',
  gameId,
  version,
  language: languages[i % languages.length],
  isUpright: i % 2 === 0,
}));

test.concurrent.each(cases)(
  '$name can be played to its end ($language)',
  {
    timeout: 180_000,
  },
  async ({ name, gameId, version, language, isUpright }) => {
    const zip = (await packages.zip(gameId, version)) as Uint8Array;
    const heard = await playThrough(
      zip,
      begin(language),
      isUpright ? undefined : { width: 800, height: 390 },
    );
    const types = heard.map(({ type }) => type);
    expect(types).toContain('speak');
    if (name === 'talking-board') return expect(types).toContain('boards');
    expect(types.filter((type) => type === 'stars').length).toBeGreaterThan(1);
    if (name === 'colours') expect(types).toContain('drawing');
    if (name === 'memory') expect(types).toContain('save');
  },
);

async function openByName(name: string, language = 'en', before = '', settings = {}) {
  const { gameId, version } = cases.find((game) => game.name === name) ?? cases[0];
  const game = await openGame(
    browser,
    (await packages.zip(gameId, version)) as Uint8Array,
    { ...begin(language), settings },
    undefined,
    before,
  );
  const stars = () => game.heard.filter(({ type }) => type === 'stars').length;
  return { ...game, stars };
}

test("in an iPhone's Lockdown Mode, which has no sounds for web pages, a game is played all the same", async () => {
  const { page, errors, stars, step } = await openByName(
    'bubbles',
    'en',
    'delete window.AudioContext',
  );
  while (!stars() && !errors.length) await step();
  expect(errors).toEqual([]);
  await page.close();
});

test('one finger that stays on the brush cleans all teeth', async () => {
  const { page, stars, step } = await openByName('tooth-brushing');
  while (stars() < 2) await step();
  const frame = page.frames()[1] as Frame;
  // Once the brush has come to rest
  await frame.locator('[data-hint=touch]').hover();
  await page.mouse.down();
  while (stars() < 3) {
    const [, target] = await hintsOf(frame);
    if (!target) await page.waitForTimeout(50);
    else
      for (const side of [-20, 20]) await page.mouse.move(target.x + side, target.y, { steps: 3 });
  }
  expect(stars()).toBe(3);
  await page.close();
});

test('a touch makes the dot on a letter', async () => {
  // With these dice the first letter is the one of "inek".
  const { page, heard, step } = await openByName('letters', 'tr', 'Math.random = () => 0.14');
  const frame = page.frames()[1] as Frame;
  const writtenLine = frame.locator('[d="M0 -18V40"][stroke="#ff7fa5"]');
  while (!(await writtenLine.count())) await step();
  const touchDot = async () => {
    const [dot] = await hintsOf(frame);
    if (dot) await page.mouse.click(dot.x, dot.y);
    return heard.find(({ type }) => type === 'answer');
  };
  await expect.poll(touchDot, { timeout: 20_000 }).toMatchObject({ item: 'İ', isRight: true });
  await page.close();
});

test.each([
  ['with a camera', true],
  ['without one', false],
])('%s "Make a Face" tells the child whether it sees itself', async (_case, hasCamera) => {
  const { page, heard, step } = await openByName('make-a-face');
  const isHeard = (type: string) => heard.some((message) => message.type === type);
  await expect.poll(() => isHeard('camera')).toBe(true);
  if (hasCamera)
    await page.evaluate(async () => {
      const image = await createImageBitmap(new ImageData(8, 8));
      window.frames[0]?.postMessage({ type: 'picture', image }, '*', [image]);
    });
  while (!isHeard('end')) await step();
  const spoken = heard.map((message) => message.type === 'speak' && message.text);
  expect(spoken.includes('Look, that is you!')).toBe(hasCamera);
  await page.close();
});

test.each([
  ['another one', { scene: 'breakfast', item_scene_wakeUp: true }, 'I wake up'],
  ['the whole day', { item_scene_bath: true, item_scene_sleep: true }, 'Good night'],
  [
    'the whole day without its evening',
    { item_scene_bath: true, item_scene_bedtimeStory: true, item_scene_sleep: true },
    'Good night',
  ],
])('a hidden scene of the day stays hidden when the child picks %s', async (_, settings, text) => {
  const { page, heard, stars, step } = await openByName('daily-routine', 'en', undefined, settings);
  while (!heard.some(({ type }) => type === 'end')) await step();
  expect(heard).not.toContainEqual(expect.objectContaining({ type: 'speak', text }));
  expect(stars()).toBe(2);
  await page.close();
});

test('on every device the bushes leave the loudspeaker free', async () => {
  const { page, stars, step } = await openByName('animal-sounds');
  const frame = page.frames()[1] as Frame;
  const sprites = frame.locator('.sprite:not(.quiet)');
  // From the third round on, three animals stand there.
  for (const [round, animals] of [
    [0, 2],
    [2, 3],
  ]) {
    while (stars() < round) await step();
    await expect.poll(() => sprites.count()).toBe(animals + 1);
    for (const { width, height } of Object.values(SCREENS))
      for (const viewport of [
        { width, height },
        { width: height, height: width },
      ]) {
        await page.setViewportSize(viewport);
        await frame.waitForFunction((wide) => innerWidth === wide, viewport.width);
        const covering = await frame.evaluate(() => {
          const boxOf = (art: Element | null) => art?.getBoundingClientRect() ?? new DOMRect();
          const speaker = boxOf(document.querySelector('.sprite:not(.quiet) circle'));
          return [...document.querySelectorAll('.sprite.quiet path')].filter((bush) => {
            const { left, right, top, bottom } = boxOf(bush);
            const isBeside = right <= speaker.left || left >= speaker.right;
            return !isBeside && bottom > speaker.top && top < speaker.bottom;
          }).length;
        });
        expect(covering, `${animals} animals on ${JSON.stringify(viewport)}`).toBe(0);
      }
  }
  await page.close();
});

test('an animation that is paused in its last frame ends after the pause', async () => {
  const { page, heard } = await openByName('bubbles');
  await expect.poll(() => heard.length).toBeGreaterThan(1);
  const tell = (type: string) =>
    page.evaluate(
      (message) => document.querySelector('iframe')?.contentWindow?.postMessage(message, '*'),
      { type },
    );
  const frame = page.frames()[1];
  await frame?.evaluate(async () => {
    const motion = document.body.animate([{ opacity: 1 }, { opacity: 0.9 }], 60_000);
    await motion.ready;
    motion.finished.then(() => document.body.classList.add('has-ended'));
    window.addEventListener('message', ({ data }) => {
      // Runs after the game's own listener, in the same frame.
      if (data.type === 'pause') motion.currentTime = 60_000;
    });
  });
  await tell('pause');
  await page.waitForTimeout(100);
  await tell('resume');
  await expect.poll(() => frame?.locator('.has-ended').count()).toBe(1);
  await page.close();
});

test('a word begins with the capital of its own language', () => {
  const words = [
    ['inek', 'tr'],
    ['ışık', 'tr'],
    ['ice', 'en'],
    ['étoile', 'fr'],
    ['ördek', 'tr'],
  ] as const;
  expect(words.map(([word, language]) => letterOf(word, language))).toEqual([
    'İ',
    'I',
    'I',
    'E',
    undefined,
  ]);
});
