import type { Frame, Page } from 'playwright-core';

/** What the game would have touched next, and where that is to go. */
export const hintsOf = (frame: Frame) =>
  frame.evaluate(() =>
    ['touch', 'target'].map((hint) => {
      const box = document.querySelector(`[data-hint=${hint}]`)?.getBoundingClientRect();
      return box && { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    }),
  );

/** Plays like a child that always knows what to do: by the hints of the game itself. */
export async function playStep(frame: Frame) {
  const [from, to] = await hintsOf(frame);
  const { mouse } = frame.page();
  if (!from) return;
  await mouse.move(from.x, from.y);
  await mouse.down();
  if (to) await mouse.move(to.x, to.y, { steps: 8 });
  await mouse.up();
}

/** The game that is being played over the app. */
export const frameOf = (page: Page) => page.locator('.game-runner iframe').contentFrame();

/** The next game waits for the child's touch, however long a busy machine takes to it. */
export const waitForTouch = (page: Page) =>
  page.addStyleTag({
    content: '.game-card .ring circle { animation-play-state: paused !important }',
  });

export async function playToEnd(page: Page): Promise<void> {
  await waitForTouch(page);
  await frameOf(page).locator('[data-hint=touch]').first().waitFor();
  const game = page.frames().find((frame) => frame.parentFrame());
  while (game && !(await page.locator('.rest').isVisible())) await playStep(game);
}

/** How a grown-up stops a game. */
export async function holdCorner(page: Page): Promise<void> {
  await page.locator('.game-corner').hover();
  await page.mouse.down();
  await page.locator('.game-paused').waitFor();
  await page.mouse.up();
}
