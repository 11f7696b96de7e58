import type { Page } from 'playwright-core';
import { games } from '../../backend/seed/games.ts';
import { login, saveSession } from '../../tests/journeys/session.ts';
import type { Bench } from './bench.ts';
import { withBrowser } from './browser.ts';
import { frameRows, framesDuring } from './frames.ts';

const GAMES = 60;
const VIEWPORT = { width: 800, height: 390 };

function fillHome(): void {
  const [...samples] = games;
  for (let i = 0; i < GAMES; i++) {
    const sample = samples[i % samples.length] as (typeof samples)[number];
    const id = `${sample.id.slice(0, 20)}${(0x1000 + i).toString(16)}`;
    games.push({ ...sample, id, category: 'home' });
  }
}

/** Runs in the page. Downloads of games would slow down the frames. */
const disableDownloads = () => {
  let host: { game_download: () => void } | undefined;
  Object.defineProperty(globalThis, '$kavuni', {
    get: () => host,
    set(newHost) {
      host = { ...newHost, game_download() {} };
    },
  });
};

/** Swipes 30 times to the left and returns the times of all frames. */
async function swipe(page: Page): Promise<number[]> {
  const devTools = await page.context().newCDPSession(page);
  const sendTouch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y: 250 }],
    });
  return framesDuring(page, async () => {
    for (let swipe = 0; swipe < 30; swipe++) {
      await sendTouch('touchStart', 780);
      for (let x = 750; x >= 30; x -= 30) await sendTouch('touchMove', x);
      await sendTouch('touchEnd');
    }
  });
}

const bench: Bench = () => {
  fillHome();
  return withBrowser(async ({ shell, browser }) => {
    const context = await browser.newContext({ viewport: VIEWPORT, hasTouch: true });
    const emptyPage = await context.newPage();
    await emptyPage.setContent('<div style="width:20000px;height:300px">');
    const emptyPageFrames = await swipe(emptyPage);

    const page = await context.newPage();
    await page.addInitScript(disableDownloads);
    const link = encodeURIComponent('kavunifamily://app.kavuni.com/child?page=home');
    await page.goto(`${shell.url}/app?silent&link=${link}`);
    await saveSession(page, await login(shell));
    await page.reload();
    const cards = page.getByTestId('homeRow').getByTestId(/^game-/);
    await cards.nth(GAMES - 1).waitFor();
    const row = page.getByTestId('homeRow').locator(':scope > div').first();
    await page.waitForTimeout(2000);
    const homeFrames = await swipe(page);
    const remainingPixels = await row.evaluate(
      (list) => list.scrollWidth - list.clientWidth - list.scrollLeft,
    );
    if (remainingPixels > 1)
      throw new Error(`the row did not scroll to its end: ${remainingPixels} px left`);

    return frameRows(`dragging a home page of ${GAMES} games`, homeFrames, emptyPageFrames);
  });
};

export default bench;
