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
    // tsx names functions by a helper of its own, which the page lacks.
    await page.evaluate('globalThis.__name = (work) => work');
    const { call, plain } = await page.evaluate(() => {
      const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
      const query = (i: number) => sqlite.query(systemdb, 'SELECT $1', [i]);
      if (!query(0).is_ok) throw new Error('the query failed');
      const request = () => {
        const plainRequest = new XMLHttpRequest();
        plainRequest.open('GET', '/nothing', false);
        plainRequest.send();
      };
      const time = (work: () => void) => {
        const start = performance.now();
        work();
        return performance.now() - start;
      };
      const calls: number[] = [];
      const plains: number[] = [];
      for (let i = 0; i < 300; i++) {
        calls.push(time(() => query(i)));
        plains.push(time(request));
      }
      const median = (times: number[]) => times.sort((a, b) => a - b)[150] as number;
      return { call: median(calls), plain: median(plains) };
    });
    return [
      {
        name: 'one host call from the page',
        measured: `${call.toFixed(2)} ms`,
        comparedWith: `an empty request, ${plain.toFixed(2)} ms`,
        ratio: call / plain,
        aim: '1.3',
      },
    ];
  } finally {
    await browser.close();
    await shell.stop();
    rmSync(dataDir, { recursive: true, force: true });
  }
};

export default bench;
