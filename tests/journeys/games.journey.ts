import { type Browser, chromium, type Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Languages } from '#i18n/languages.ts';
import { createGamePackages } from '../../backend/games.ts';
import { createContent } from '../../backend/seed/content.ts';
import { letterOf } from '../../games/engine/glyphs.ts';
import type { GameStart } from '../../games/protocol.ts';
import { findChromium } from '../../scripts/chromium.mjs';
import { SCREEN_SIZES } from '../../shell/device.ts';
import { openGame } from './gamePlayer.ts';
import { readHints } from './playStep.ts';

const { games } = createContent('http://backend.test');
const packages = createGamePackages(() => games);
const languages = Object.keys(Languages);

let browser: Browser;
beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium() });
});
afterAll(() => browser?.close());

const createStart = (language: string): GameStart => ({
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
  const { page, messages, errors, step } = await openGame(browser, zip, start, viewport);
  const hasEnded = () => messages.some(({ type }) => type === 'end' || type === 'boards');
  while (!hasEnded() && !errors.length) await step();
  await page.close();
  expect(errors).toEqual([]);
  return messages;
}

const gameCases = games.map(({ gameId, version, gameManifest }, i) => ({
  name: gameManifest?.uniqueName ?? '',
  gameId,
  version,
  language: languages[i % languages.length],
  isPortrait: i % 2 === 0,
}));

test.concurrent.each(gameCases)(
  '$name can be played to its end ($language)',
  {
    timeout: 180_000,
  },
  async ({ name, gameId, version, language, isPortrait }) => {
    const zip = (await packages.zip(gameId, version)) as Uint8Array;
    const messages = await playThrough(
      zip,
      createStart(language),
      isPortrait ? undefined : { width: 800, height: 390 },
    );
    const types = messages.map(({ type }) => type);
    expect(types).toContain('speak');
    if (name === 'talking-board') return expect(types).toContain('boards');
    expect(types.filter((type) => type === 'stars').length).toBeGreaterThan(1);
    if (name === 'colours') expect(types).toContain('drawing');
    if (name === 'memory') expect(types).toContain('save');
  },
);

async function openByName(name: string, language = 'en', setupScript = '', settings = {}) {
  const { gameId, version } = gameCases.find((game) => game.name === name) ?? gameCases[0];
  const game = await openGame(
    browser,
    (await packages.zip(gameId, version)) as Uint8Array,
    { ...createStart(language), settings },
    undefined,
    setupScript,
  );
  const stars = () => game.messages.filter(({ type }) => type === 'stars').length;
  return { ...game, stars };
}

test("plays a game without `AudioContext`, as in an iPhone's Lockdown Mode", async () => {
  const { page, errors, stars, step } = await openByName(
    'bubbles',
    'en',
    'delete window.AudioContext',
  );
  while (!stars() && !errors.length) await step();
  expect(errors).toEqual([]);
  await page.close();
});

test('cleans all teeth while one finger stays on the brush', async () => {
  const { page, stars, step } = await openByName('tooth-brushing');
  while (stars() < 2) await step();
  const frame = page.frames()[1] as Frame;
  // `hover` waits until the brush has stopped moving
  await frame.locator('[data-hint=touch]').hover();
  await page.mouse.down();
  while (stars() < 3) {
    const [, target] = await readHints(frame);
    if (!target) await page.waitForTimeout(50);
    else
      for (const side of [-20, 20]) await page.mouse.move(target.x + side, target.y, { steps: 3 });
  }
  expect(stars()).toBe(3);
  await page.close();
});

test('draws the dot of a letter at a single touch', async () => {
  // With this random number, the first word is "inek", which begins with İ
  const { page, messages, step } = await openByName('letters', 'tr', 'Math.random = () => 0.14');
  const frame = page.frames()[1] as Frame;
  const firstStroke = frame.locator('[d="M0 -18V40"][stroke="#ff7fa5"]');
  while (!(await firstStroke.count())) await step();
  const touchDot = async () => {
    const [dot] = await readHints(frame);
    if (dot) await page.mouse.click(dot.x, dot.y);
    return messages.find(({ type }) => type === 'answer');
  };
  await expect.poll(touchDot, { timeout: 20_000 }).toMatchObject({ item: 'İ', isRight: true });
  await page.close();
});

test.each([
  ['says that the child sees itself when there is a camera', true],
  ['does not say that the child sees itself without a camera', false],
])('"Make a Face" %s', async (_case, hasCamera) => {
  const { page, messages, step } = await openByName('make-a-face');
  const hasSent = (type: string) => messages.some((message) => message.type === type);
  await expect.poll(() => hasSent('camera')).toBe(true);
  if (hasCamera)
    await page.evaluate(async () => {
      const image = await createImageBitmap(new ImageData(8, 8));
      window.frames[0]?.postMessage({ type: 'picture', image }, '*', [image]);
    });
  while (!hasSent('end')) await step();
  const spokenTexts = messages.map((message) => message.type === 'speak' && message.text);
  expect(spokenTexts.includes('Look, that is you!')).toBe(hasCamera);
  await page.close();
});

test.each([
  ['another scene', { scene: 'breakfast', item_scene_wakeUp: true }, 'I wake up'],
  ['the whole day', { item_scene_bath: true, item_scene_sleep: true }, 'Good night'],
  [
    'the whole day without its evening',
    { item_scene_bath: true, item_scene_bedtimeStory: true, item_scene_sleep: true },
    'Good night',
  ],
])('skips a hidden scene of the day when the child picks %s', async (_, settings, text) => {
  const { page, messages, stars, step } = await openByName(
    'daily-routine',
    'en',
    undefined,
    settings,
  );
  while (!messages.some(({ type }) => type === 'end')) await step();
  expect(messages).not.toContainEqual(expect.objectContaining({ type: 'speak', text }));
  expect(stars()).toBe(2);
  await page.close();
});

test('does not cover the loudspeaker with bushes on any device', async () => {
  const { page, stars, step } = await openByName('animal-sounds');
  const frame = page.frames()[1] as Frame;
  const sprites = frame.locator('.sprite:not(.quiet)');
  // From the third round on, there are three animals
  for (const [round, animals] of [
    [0, 2],
    [2, 3],
  ]) {
    while (stars() < round) await step();
    await expect.poll(() => sprites.count()).toBe(animals + 1);
    for (const { width, height } of Object.values(SCREEN_SIZES))
      for (const viewport of [
        { width, height },
        { width: height, height: width },
      ]) {
        await page.setViewportSize(viewport);
        await frame.waitForFunction((width) => innerWidth === width, viewport.width);
        const coveringBushes = await frame.evaluate(() => {
          const boxOf = (element: Element | null) =>
            element?.getBoundingClientRect() ?? new DOMRect();
          const speaker = boxOf(document.querySelector('.sprite:not(.quiet) circle'));
          return [...document.querySelectorAll('.sprite.quiet path')].filter((bush) => {
            const { left, right, top, bottom } = boxOf(bush);
            const isBeside = right <= speaker.left || left >= speaker.right;
            return !isBeside && bottom > speaker.top && top < speaker.bottom;
          }).length;
        });
        expect(coveringBushes, `${animals} animals on ${JSON.stringify(viewport)}`).toBe(0);
      }
  }
  await page.close();
});

test('finishes an animation after a pause in its last frame', async () => {
  const { page, messages } = await openByName('bubbles');
  await expect.poll(() => messages.length).toBeGreaterThan(1);
  const sendToGame = (type: string) =>
    page.evaluate(
      (message) => document.querySelector('iframe')?.contentWindow?.postMessage(message, '*'),
      { type },
    );
  const frame = page.frames()[1];
  await frame?.evaluate(async () => {
    const animation = document.body.animate([{ opacity: 1 }, { opacity: 0.9 }], 60_000);
    await animation.ready;
    animation.finished.then(() => document.body.classList.add('has-ended'));
    window.addEventListener('message', ({ data }) => {
      // Runs after the game's own listener, which has just paused all animations
      if (data.type === 'pause') animation.currentTime = 60_000;
    });
  });
  await sendToGame('pause');
  await page.waitForTimeout(100);
  await sendToGame('resume');
  await expect.poll(() => frame?.locator('.has-ended').count()).toBe(1);
  await page.close();
});

test('finds the letter to trace for a word, if there is one, by the rules of its language', () => {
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
