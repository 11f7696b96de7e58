import type { Page } from 'playwright-core';

/** Waits until the transition between two pages of the developmental test has ended. */
export const waitForTransition = (page: Page) =>
  page.locator('[data-testid="developmentalTest"]:not([aria-busy="true"])').waitFor();

/** Presses one button after the other. During a transition, the app opens no other page. */
export async function press(page: Page, ...ids: string[]): Promise<void> {
  for (const id of ids) {
    await waitForTransition(page);
    await page.getByTestId(id).click();
  }
}
