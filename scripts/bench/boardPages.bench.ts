import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { services } from '#messages/generated/services.ts';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { startShell } from '../../shell/start.ts';
import { keepSession, login } from '../../tests/journeys/session.ts';
import { findChromium } from '../chromium.mjs';
import type { Bench } from './bench.ts';
import { frameRows, framesDuring } from './frames.ts';

const TURNS = 40;
/** A quicker touch counts as the same finger's trembling. */
const PAUSE = 400;
const LAST_CELL = 'cell-19';

/** Every board of the family has 5 x 4 cards. */
async function chooseBoard(address: string, tokens: Awaited<ReturnType<typeof login>>) {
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

const turnPages = (page: Page, turn: (i: number) => Promise<void>) =>
  framesDuring(page, async () => {
    for (let i = 0; i < TURNS; i++) {
      await turn(i);
      await page.waitForTimeout(PAUSE);
    }
  });

/** Pages of a board change one after the other. */
const bench: Bench = async () => {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const shell = await startShell({ port: 0, dataDir });
  const browser = await chromium.launch({ executablePath: findChromium() });
  const context = await browser.newContext({
    viewport: { width: 768, height: 1024 },
    hasTouch: true,
  });
  try {
    const empty = await context.newPage();
    const still = await turnPages(empty, () => empty.touchscreen.tap(700, 1000));

    const tokens = await login(shell);
    await chooseBoard(shell.backend.rpcAddress, tokens);
    const page = await context.newPage();
    await page.goto(`${shell.address}/app?silent&app=aac&form=tablet`);
    await keepSession(page, tokens);
    await page.reload();
    await page.getByTestId(LAST_CELL).waitFor();
    await page.waitForTimeout(1000);
    const title = () => page.getByRole('heading').first().textContent();
    const first = await title();
    const next = await page.getByTestId(LAST_CELL).boundingBox();
    const back = await page.getByTestId('bar-house').boundingBox();
    if (!next || !back) throw new Error('the board is not there');
    const centre = ({ x, y, width, height }: typeof next) =>
      [x + width / 2, y + height / 2] as const;
    // Through a few pages, then home again
    const turning = await turnPages(page, (i) =>
      page.touchscreen.tap(...(i % 3 < 2 ? centre(next) : centre(back))),
    );
    await page.touchscreen.tap(...centre(next));
    if ((await title()) === first) throw new Error('no page was turned');
    return frameRows('turning the pages of a 5 x 4 board', turning, still);
  } finally {
    await browser.close();
    await shell.stop();
    rmSync(dataDir, { recursive: true, force: true });
  }
};

export default bench;
