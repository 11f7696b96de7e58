import type { Page } from 'playwright-core';
import { expect } from 'vitest';

/** Simulates a voice of this loudness in dB. Without a loudness, ends the simulation. */
export const speak = (page: Page, power?: number) =>
  page.evaluate(
    (loudness) => window.kavuniApp.speak(loudness === undefined ? undefined : { power: loudness }),
    power,
  );

/** Speaks once the exercise records: earlier sounds are measured as the noise of the room. */
export async function speakWhenRecording(page: Page): Promise<void> {
  const stage = () =>
    page.evaluate(
      () =>
        window.kavuniApp.shell.deviceCalls.findLast(({ what }) =>
          /^(microphone|listening)/.test(what),
        )?.detail,
    );
  await expect.poll(stage).toBe('record');
  await speak(page, -10);
}

/** Waits for the praise. Call it before speaking, since the praise disappears by itself. */
export const waitForPraise = (page: Page) =>
  page.waitForFunction(() => document.querySelector('[data-testid="congratsView"]'));

export async function earnPraise(page: Page): Promise<void> {
  const praise = waitForPraise(page);
  await speakWhenRecording(page);
  await praise;
}
