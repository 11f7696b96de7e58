import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { startShell } from '../../shell/start.ts';
import { findChromium } from '../chromium.mjs';
import type { Bench } from './bench.ts';

interface Host {
  systemdb: unknown;
  sqlite: { query(db: unknown, sql: string, params: unknown[]): { is_ok: boolean } };
}

/** What a blocking host call costs in the browser; on a phone it costs next to nothing. */
const bench: Bench = async () => {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const shell = await startShell({ port: 0, dataDir });
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const page = await browser.newPage();
    await page.goto(`${shell.address}/app?silent`);
    const each = await page.evaluate(() => {
      const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
      const times: number[] = [];
      for (let i = 0; i < 300; i++) {
        const start = performance.now();
        if (!sqlite.query(systemdb, 'SELECT $1', [i]).is_ok) throw new Error('the query failed');
        times.push(performance.now() - start);
      }
      return times.sort((a, b) => a - b)[150];
    });
    return [
      { name: 'one host call from the page', measured: `${each.toFixed(2)} ms`, aim: 'about 2 ms' },
    ];
  } finally {
    await browser.close();
    await shell.stop();
    rmSync(dataDir, { recursive: true, force: true });
  }
};

export default bench;
