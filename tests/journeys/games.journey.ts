import { strFromU8, unzipSync } from 'fflate';
import { type Browser, chromium } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { createGamePackages } from '../../backend/games.ts';
import { createContent } from '../../backend/seed/content.ts';
import type { FromGame, GameStart } from '../../games/protocol.ts';
import { findChromium } from '../../scripts/chromium.mjs';
import { playStep } from './playStep.ts';

const { games } = createContent('http://backend.test');
const packages = createGamePackages(() => games);
const languages = ['en', 'tr', 'fr', 'de', 'es'];

let browser: Browser;
beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium() });
});
afterAll(() => browser?.close());

async function playThrough(html: string, start: GameStart, viewport = { width: 390, height: 800 }) {
  const page = await browser.newPage({ viewport });
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  const heard: FromGame[] = [];
  await page.exposeFunction('hear', (message: FromGame) => heard.push(message));
  await page.setContent(
    '<body style="margin:0"><iframe sandbox="allow-scripts" style="border:0;width:100vw;height:100vh">',
  );
  await page.evaluate(
    ([source, begin]) => {
      const frame = document.querySelector('iframe') as HTMLIFrameElement;
      window.addEventListener('message', ({ data }) => {
        (window as unknown as { hear(message: unknown): void }).hear(data);
        const answer = (message: object) => frame.contentWindow?.postMessage(message, '*');
        if (data.type === 'ready') answer({ type: 'start', ...begin });
        if (data.type === 'speak') answer({ type: 'spoken', id: data.id });
      });
      frame.srcdoc = source;
    },
    [html, start] as const,
  );
  const isOver = () => heard.some(({ type }) => type === 'end' || type === 'boards');
  while (!isOver() && !errors.length) {
    const frame = page.frames()[1];
    if (frame && heard.length) await playStep(frame);
    await page.waitForTimeout(50);
  }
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
    const files = unzipSync((await packages.zip(gameId, version)) as Uint8Array);
    const script = strFromU8(files['game.js']).replaceAll('</script', '<\\/script');
    const html = `<!doctype html><meta charset="utf-8"><body><script>${script}</script>`;
    const start: GameStart = {
      language,
      settings: {},
      localState: '',
      child: { firstName: 'Ada', sound: true },
    };
    const heard = await playThrough(
      html,
      start,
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
