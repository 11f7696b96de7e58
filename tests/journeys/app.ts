import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import {
  type Browser,
  type BrowserContext,
  chromium,
  type Locator,
  type Page,
} from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect } from 'vitest';
import { findChromium } from '../../scripts/chromium.mjs';
import { DEFAULT_DEVICE, type Device, deviceToQuery, SCREEN_SIZES } from '../../shell/device.ts';
import { startShell } from '../../shell/start.ts';
import { keysFor } from './gate.ts';
import { patchPresses } from './reach.ts';
import { login, saveSession } from './session.ts';

type System = Awaited<ReturnType<typeof startShell>>;

interface OpenOptions {
  /** The link that launched the app. */
  link?: string;
  /** Signs the sample family in. Without it, an earlier session on the device stays. */
  signedIn?: boolean;
  /** Whether warnings and errors in the console fail the test, too. */
  failOnWarnings?: boolean;
}

export interface TestApp {
  /** The running services; `system.backend.faults` makes calls fail. */
  readonly system: System;
  /** Opens the app without sound or the pretend phone around it. */
  open(device?: Partial<Device>, options?: OpenOptions): Promise<Page>;
  /** Sounds, speech, analytics events and other device calls. */
  deviceCalls(page: Page): Promise<Array<{ kind: string; what: string; detail?: unknown }>>;
}

/** The heading of the first page of a new account. */
export const FIRST_PAGE = 'Start Your Child Development Test';

export const pressBack = (page: Page) => page.evaluate(() => window.kavuniApp.pressBack());

export const resumeApp = (page: Page) =>
  page.evaluate(() => {
    window.kavuniApp.setHomePressed(true);
    window.kavuniApp.setHomePressed(false);
  });

export const receiveLink = (page: Page, link: string) =>
  page.evaluate((url) => window.kavuniApp.receiveLink(url), link);

/** As on Android, the script has kept running after the back key closed the window. */
export const reopenAfterBack = (page: Page, link?: string) =>
  page.evaluate((url) => window.kavuniApp.openAnew(url), link);

/** Waits for a text. If it may disappear quickly, call this before the action that shows it. */
export const waitForText = (page: Page, text: string) =>
  page.waitForFunction((wanted) => document.body.textContent.includes(wanted), text);

/** Clicks a setting of a game and waits until the message "Updating" has disappeared. */
export async function changeSetting(page: Page, setting: Locator): Promise<void> {
  const updatingShown = waitForText(page, 'Updating');
  await setting.click();
  await updatingShown;
  await page.getByText('Updating').waitFor({ state: 'detached' });
}

/** Taps again as soon as another button or label appears at the same spot. */
export async function pressTwice(page: Page, button: Locator, xRatio = 0.5): Promise<void> {
  // Wait until the previous page no longer covers the button
  await button.tap({ trial: true });
  const box = await button.boundingBox();
  if (!box) throw new Error(`${button} is not visible`);
  const [pageX, pageY] = [box.x + xRatio * box.width, box.y + box.height / 2];
  const position = { pageX, pageY, clientX: pageX, clientY: pageY };
  // Listen before the tap: a busy page might handle the tap before a later listener is added
  const secondPress = await page.evaluateHandle((point) => {
    const findTarget = () => {
      const target = document
        .elementFromPoint(point.clientX, point.clientY)
        ?.closest('[role], [tabindex]');
      return { target, label: target?.getAttribute('aria-label') ?? target?.textContent };
    };
    const press = new Promise<void>((resolve) => {
      const onFirstTouch = ({ changedTouches: [touch], timeStamp }: TouchEvent) => {
        const previousTarget = findTarget();
        const screen = { screenX: touch?.screenX, screenY: touch?.screenY };
        // The app takes the second press for a quick one, even if a busy page shows the new button late
        const secondTouchAt = timeStamp + 300;
        const pressNewTarget = () => {
          const { target, label } = findTarget();
          if (!target || (target === previousTarget.target && label === previousTarget.label))
            return requestAnimationFrame(pressNewTarget);
          const changedTouches = [new Touch({ identifier: 1, target, ...point, ...screen })];
          for (const type of ['touchstart', 'touchend']) {
            const touch = new TouchEvent(type, { bubbles: true, changedTouches });
            const timeStamp = Math.min(secondTouchAt, touch.timeStamp);
            Object.defineProperty(touch, 'timeStamp', { value: timeStamp });
            target.dispatchEvent(touch);
          }
          target.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1, ...point }));
          resolve();
        };
        pressNewTarget();
      };
      addEventListener('touchstart', onFirstTouch, { capture: true, once: true });
    });
    return { press };
  }, position);
  await page.touchscreen.tap(pageX, pageY);
  await secondPress.evaluate(({ press }) => press);
}

const TIMEOUT_MS = 90_000;

/** The parental gate spells out a number in English. */
export async function passGate(page: Page): Promise<void> {
  const number = await page.getByTestId('gateLockCorrectValueText').textContent();
  for (const key of keysFor(number ?? '')) await page.getByTestId(key).click();
}

/**
 * `args` are the browser's command-line switches. Uncaught errors on a page and logged e-mail addresses fail
 * the test.
 */
export function withApp({ args }: { args?: string[] } = {}): TestApp {
  let system: System;
  let browser: Browser;
  let dataDir: string;
  const contexts: BrowserContext[] = [];
  const errors: string[] = [];

  beforeAll(async () => {
    dataDir = mkdtempSync(join(tmpdir(), 'journey-'));
    system = await startShell({ port: 0, dataDir });
    browser = await chromium.launch({ executablePath: findChromium(), args });
  });
  afterEach(async () => {
    const reportedErrors = errors.splice(0);
    for (const context of contexts.splice(0)) await context.close();
    // Ignore errors about the lost connection while a page closes
    errors.splice(0);
    expect(reportedErrors).toEqual([]);
  });
  afterAll(async () => {
    await browser?.close();
    await system?.stop();
    rmSync(dataDir, { recursive: true, force: true });
  });

  return {
    get system() {
      return system;
    },
    async open(chosen = {}, { link, signedIn, failOnWarnings } = {}) {
      const device = { ...DEFAULT_DEVICE, ...chosen };
      const context = await browser.newContext({
        viewport: SCREEN_SIZES[device.form],
        hasTouch: true,
      });
      contexts.push(context);
      // Playwright's default timeout is too short on a busy machine
      context.setDefaultTimeout(TIMEOUT_MS);
      const page = await context.newPage();
      patchPresses(page.locator('html'));
      page.on('pageerror', (error) => errors.push(String(error.stack ?? error)));
      page.on('console', (message) => {
        const hasEmail = message.text().includes('@example.com');
        if (hasEmail || (failOnWarnings && /error|warning/.test(message.type())))
          errors.push(message.text());
      });
      const query = new URLSearchParams({ silent: '', ...(link && { link }) });
      const url = `${system.url}/app?${deviceToQuery(device)}&${query}`;
      await page.goto(url);
      if (signedIn) {
        await saveSession(page, await login(system));
        await page.reload();
      }
      return page;
    },
    deviceCalls: (page) => page.evaluate(() => window.kavuniApp.shell.deviceCalls),
  };
}
