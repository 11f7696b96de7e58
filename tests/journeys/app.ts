import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect } from 'vitest';
import { findChromium } from '../../scripts/chromium.mjs';
import { DEFAULT_DEVICE, type Device, deviceToQuery, SCREENS } from '../../shell/device.ts';
import { startShell } from '../../shell/start.ts';

type System = Awaited<ReturnType<typeof startShell>>;

export interface Journey {
  /** The running services; `system.backend.faults` makes calls fail. */
  readonly system: System;
  /** Opens the app alone, at the device's size, sounds and speech silent. */
  open(device?: Partial<Device>, more?: { link?: string }): Promise<Page>;
  /** What the app asked of the device in this page so far. */
  asked(page: Page): Promise<Array<{ kind: string; what: string; detail?: unknown }>>;
}

/** Gives the journeys of a file a running system and a browser; errors on a page fail the test. */
export function journey(): Journey {
  let system: System;
  let browser: Browser;
  let dataDir: string;
  const contexts: BrowserContext[] = [];
  const errors: string[] = [];

  beforeAll(async () => {
    dataDir = mkdtempSync(join(tmpdir(), 'journey-'));
    system = await startShell({ port: 0, dataDir });
    browser = await chromium.launch({ executablePath: findChromium() });
  });
  afterEach(async () => {
    for (const context of contexts.splice(0)) await context.close();
    expect(errors.splice(0)).toEqual([]);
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
    async open(chosen = {}, { link } = {}) {
      const device = { ...DEFAULT_DEVICE, ...chosen };
      const context = await browser.newContext({ viewport: SCREENS[device.form], hasTouch: true });
      contexts.push(context);
      const page = await context.newPage();
      page.on('pageerror', (error) => errors.push(String(error.stack ?? error)));
      const query = new URLSearchParams({ silent: '', ...(link && { link }) });
      await page.goto(`${system.address}/app?${deviceToQuery(device)}&${query}`);
      return page;
    },
    asked: (page) =>
      page.evaluate(
        () => (window as unknown as { kavuniApp: { shell: { asked: [] } } }).kavuniApp.shell.asked,
      ),
  };
}
