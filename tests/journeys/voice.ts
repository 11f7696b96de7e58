import type { Page } from 'playwright-core';
import { expect } from 'vitest';

/** Speaks in the child's place until it is called without a loudness. */
export const speak = (page: Page, power?: number) =>
  page.evaluate(
    (loudness) => window.kavuniApp.speak(loudness === undefined ? undefined : { power: loudness }),
    power,
  );

/** Whoever speaks before it is their turn is taken for the noise of the room. */
export async function speakInTurn(page: Page): Promise<void> {
  const stage = () =>
    page.evaluate(
      () =>
        window.kavuniApp.shell.asked.findLast(({ what }) => /^(microphone|listening)/.test(what))
          ?.detail,
    );
  await expect.poll(stage).toBe('record');
  await speak(page, -10);
}

/** The praise goes by itself, so the page watches for it: a busy machine may look too late. */
export const isPraised = (page: Page) =>
  page.waitForFunction(() => document.querySelector('[data-testid="congratsView"]'));

export async function earnPraise(page: Page): Promise<void> {
  const praise = isPraised(page);
  await speakInTurn(page);
  await praise;
}
