import type { Page } from 'playwright-core';

export const waitForTransition = (page: Page) =>
  page.locator('[data-testid="developmentalTest"]:not([aria-busy="true"])').waitFor();

/** During a transition, the app opens no other page. */
export async function press(page: Page, ...ids: string[]): Promise<void> {
  for (const id of ids) {
    await waitForTransition(page);
    await page.getByTestId(id).click();
  }
}
