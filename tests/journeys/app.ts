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
import { DEFAULT_DEVICE, type Device, deviceToQuery, SCREENS } from '../../shell/device.ts';
import { startShell } from '../../shell/start.ts';
import { keysFor } from './gate.ts';
import { pressOnlyWhatIsInReach } from './reach.ts';
import { keepSession, login } from './session.ts';

type System = Awaited<ReturnType<typeof startShell>>;

interface Start {
  /** The link that launched the app. */
  link?: string;
  /** As the sample family, on a device that knows it. */
  signedIn?: boolean;
  /** Warnings and errors in the console fail the test too. */
  quiet?: boolean;
}

export interface Journey {
  /** The running services; `system.backend.faults` makes calls fail. */
  readonly system: System;
  /** Opens the app alone, at the device's size, sounds and speech silent. */
  open(device?: Partial<Device>, more?: Start): Promise<Page>;
  /** What the app asked of the device in this page so far. */
  asked(page: Page): Promise<Array<{ kind: string; what: string; detail?: unknown }>>;
}

/** What a new family sees first. */
export const FIRST_PAGE = 'Start Your Child Development Test';

export const pressBack = (page: Page) => page.evaluate(() => window.kavuniApp.pressBack());

/** The device was put aside, and somebody takes it up again. */
export const takeUp = (page: Page) =>
  page.evaluate(() => {
    window.kavuniApp.setHomePressed(true);
    window.kavuniApp.setHomePressed(false);
  });

/** A link that reaches the running app from outside. */
export const receiveLink = (page: Page, link: string) =>
  page.evaluate((url) => window.kavuniApp.receiveLink(url), link);

/** Android has closed the window that was left with Back, and opens another one, for a link or for none. */
export const openAnew = (page: Page, link?: string) =>
  page.evaluate((url) => window.kavuniApp.openAnew(url), link);

/** Also what is there for a moment only: the page itself watches, from now on. */
export const shows = (page: Page, text: string) =>
  page.waitForFunction((wanted) => document.body.textContent.includes(wanted), text);

/** Touches a setting of a game, and waits while it is saved. */
export async function changeSetting(page: Page, setting: Locator): Promise<void> {
  const isUpdating = shows(page, 'Updating');
  await setting.click();
  await isUpdating;
  await page.getByText('Updating').waitFor({ state: 'detached' });
}

/** Touches it, and once more as soon as there is something else to press in its place. */
export async function pressTwice(page: Page, button: Locator, share = 0.5): Promise<void> {
  // The page before may still lie over it, or slide away.
  await button.tap({ trial: true });
  const box = await button.boundingBox();
  if (!box) throw new Error(`${button} is not in sight`);
  const [pageX, pageY] = [box.x + share * box.width, box.y + box.height / 2];
  const spot = { pageX, pageY, clientX: pageX, clientY: pageY };
  // The page watches before the finger comes: a busy one may hear of that first.
  const second = await page.evaluateHandle((place) => {
    const look = () => {
      const target = document
        .elementFromPoint(place.clientX, place.clientY)
        ?.closest('[role], [tabindex]');
      return { target, says: target?.getAttribute('aria-label') ?? target?.textContent };
    };
    const press = new Promise<void>((resolve) => {
      const pressedFirst = ({ changedTouches: [touch], timeStamp }: TouchEvent) => {
        const first = look();
        const screen = { screenX: touch?.screenX, screenY: touch?.screenY };
        // A quick second press comes then, however late a busy page hears of it.
        const cameAt = timeStamp + 300;
        const pressNext = () => {
          const { target, says } = look();
          if (!target || (target === first.target && says === first.says))
            return requestAnimationFrame(pressNext);
          const changedTouches = [new Touch({ identifier: 1, target, ...place, ...screen })];
          for (const type of ['touchstart', 'touchend']) {
            const touch = new TouchEvent(type, { bubbles: true, changedTouches });
            const timeStamp = Math.min(cameAt, touch.timeStamp);
            Object.defineProperty(touch, 'timeStamp', { value: timeStamp });
            target.dispatchEvent(touch);
          }
          target.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1, ...place }));
          resolve();
        };
        pressNext();
      };
      addEventListener('touchstart', pressedFirst, { capture: true, once: true });
    });
    return { press };
  }, spot);
  await page.touchscreen.tap(pageX, pageY);
  await second.evaluate(({ press }) => press);
}

const PATIENCE = 90_000;

/** Types the number that the parental gate spells out in English. */
export async function passGate(page: Page): Promise<void> {
  const number = await page.getByTestId('gateLockCorrectValueText').textContent();
  for (const key of keysFor(number ?? '')) await page.getByTestId(key).click();
}

/**
 * Gives the journeys of a file a running system and a browser, with switches of its own; errors on
 * a page fail the test, and so does an e-mail address in its log.
 */
export function journey({ args }: { args?: string[] } = {}): Journey {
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
    const found = errors.splice(0);
    for (const context of contexts.splice(0)) await context.close();
    // A page that is being closed has lost its phone already, and may say so.
    errors.splice(0);
    expect(found).toEqual([]);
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
    async open(chosen = {}, { link, signedIn, quiet } = {}) {
      const device = { ...DEFAULT_DEVICE, ...chosen };
      const context = await browser.newContext({ viewport: SCREENS[device.form], hasTouch: true });
      contexts.push(context);
      // A busy machine is slow, not wrong.
      context.setDefaultTimeout(PATIENCE);
      const page = await context.newPage();
      pressOnlyWhatIsInReach(page.locator('html'));
      page.on('pageerror', (error) => errors.push(String(error.stack ?? error)));
      page.on('console', (line) => {
        const tellsAddress = line.text().includes('@example.com');
        if (tellsAddress || (quiet && /error|warning/.test(line.type()))) errors.push(line.text());
      });
      const query = new URLSearchParams({ silent: '', ...(link && { link }) });
      const address = `${system.address}/app?${deviceToQuery(device)}&${query}`;
      await page.goto(address);
      if (signedIn) {
        await keepSession(page, await login(system));
        await page.reload();
      }
      return page;
    },
    asked: (page) => page.evaluate(() => window.kavuniApp.shell.asked),
  };
}
