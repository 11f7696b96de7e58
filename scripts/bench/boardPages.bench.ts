import type { Page } from 'playwright-core';
import { services } from '#messages/generated/services.ts';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { login, saveSession } from '../../tests/journeys/session.ts';
import type { Bench } from './bench.ts';
import { withBrowser } from './browser.ts';
import { frameRows, framesDuring } from './frames.ts';

const PAGE_TURNS = 40;
/** The boards ignore quicker taps, which may come from a trembling finger. */
const PAUSE_MS = 400;
const LAST_CELL = 'cell-19';

/** Gives the parent and all children a board of 5 x 4 cards. */
async function selectBoard(address: string, tokens: Awaited<ReturnType<typeof login>>) {
  const caller = createCaller(address, tokens.access_token);
  const profileId = claimsOf(tokens).sub;
  const { children } = await caller.call(services['kavuni.v2.ApiService'].getChildren, {
    profileId,
  });
  const { ensureUser, updateUser } = services['kavuni.aac.v1.AACUserService'];
  for (const id of [profileId, ...children.map((child) => child.id)]) {
    const user = { id, options: { board: 'en-5x4' } };
    await caller.call(ensureUser, { id });
    await caller.call(updateUser, { fields: { paths: ['options.board'] }, user });
  }
  caller.close();
}

const turnPages = (page: Page, tap: (i: number) => Promise<void>) =>
  framesDuring(page, async () => {
    for (let i = 0; i < PAGE_TURNS; i++) {
      await tap(i);
      await page.waitForTimeout(PAUSE_MS);
    }
  });

/** Measures the frames while a user turns a board's pages. */
const bench: Bench = () =>
  withBrowser(async ({ shell, browser }) => {
    const context = await browser.newContext({
      viewport: { width: 768, height: 1024 },
      hasTouch: true,
    });
    const emptyPage = await context.newPage();
    const emptyPageFrames = await turnPages(emptyPage, () => emptyPage.touchscreen.tap(700, 1000));

    const tokens = await login(shell);
    await selectBoard(shell.backend.rpcAddress, tokens);
    const page = await context.newPage();
    await page.goto(`${shell.url}/app?silent&app=aac&form=tablet`);
    await saveSession(page, tokens);
    await page.reload();
    await page.getByTestId(LAST_CELL).waitFor();
    await page.waitForTimeout(1000);
    const readTitle = () => page.getByRole('heading').first().textContent();
    const firstTitle = await readTitle();
    const nextCell = await page.getByTestId(LAST_CELL).boundingBox();
    const homeButton = await page.getByTestId('bar-house').boundingBox();
    if (!nextCell || !homeButton) throw new Error('the board is not shown');
    const centreOf = ({ x, y, width, height }: typeof nextCell) =>
      [x + width / 2, y + height / 2] as const;
    // Taps the link to the next page twice, then the home button, and so on.
    const boardFrames = await turnPages(page, (i) =>
      page.touchscreen.tap(...(i % 3 < 2 ? centreOf(nextCell) : centreOf(homeButton))),
    );
    await page.touchscreen.tap(...centreOf(nextCell));
    if ((await readTitle()) === firstTitle) throw new Error('the page did not change');
    return frameRows('turning the pages of a 5 x 4 board', boardFrames, emptyPageFrames);
  });

export default bench;
