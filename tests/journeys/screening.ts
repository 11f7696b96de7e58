import type { Page } from 'playwright-core';

/** Until the first test's page no longer turns. */
export const settled = (page: Page) =>
  page.locator('[data-testid="developmentalTest"]:not([aria-busy="true"])').waitFor();

/** Presses while a page turns lead nowhere, so each waits until it has. */
export async function press(page: Page, ...ids: string[]): Promise<void> {
  for (const id of ids) {
    await settled(page);
    await page.getByTestId(id).click();
  }
}
