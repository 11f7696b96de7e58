import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';
import { startShell } from '../../shell/start.ts';
import { findChromium } from '../chromium.mjs';

interface System {
  shell: Awaited<ReturnType<typeof startShell>>;
  browser: Browser;
  dataDir: string;
}

/** Runs `work` with a browser and a new pretend phone, and stops both afterwards. */
export async function withBrowser<T>(work: (system: System) => Promise<T>): Promise<T> {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const shell = await startShell({ port: 0, dataDir });
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    return await work({ shell, browser, dataDir });
  } finally {
    await browser.close();
    await shell.stop();
    rmSync(dataDir, { recursive: true, force: true });
  }
}
