import type { Frame, Page } from 'playwright-core';

/** Returns the middles of the element to touch next and of its drag target. */
export const readHints = (frame: Frame) =>
  frame.evaluate(() =>
    ['touch', 'target'].map((hint) => {
      const box = document.querySelector(`[data-hint=${hint}]`)?.getBoundingClientRect();
      return box && { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    }),
  );

/** Makes the correct move, which the game marks with `data-hint`. */
export async function playStep(frame: Frame) {
  const [from, to] = await readHints(frame);
  const { mouse } = frame.page();
  if (!from) return;
  await mouse.move(from.x, from.y);
  await mouse.down();
  if (to) await mouse.move(to.x, to.y, { steps: 8 });
  await mouse.up();
}

export const gameFrameOf = (page: Page) => page.locator('.game-runner iframe').contentFrame();

/** Stops the countdown that starts the next game, which may end too early for a busy machine. */
export const stopAutoStart = (page: Page) =>
  page.addStyleTag({
    content: '.game-card .ring circle { animation-play-state: paused !important }',
  });

export async function playToEnd(page: Page): Promise<void> {
  await stopAutoStart(page);
  await gameFrameOf(page).locator('[data-hint=touch]').first().waitFor();
  const game = page.frames().find((frame) => frame.parentFrame());
  while (game && !(await page.locator('.rest').isVisible())) await playStep(game);
}

/** Holds the button in the corner, as adults do. */
export async function pauseGame(page: Page): Promise<void> {
  await page.locator('.game-corner').hover();
  await page.mouse.down();
  await page.locator('.game-paused').waitFor();
  await page.mouse.up();
}
