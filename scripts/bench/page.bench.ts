import type { Bench } from './bench.ts';
import { withBrowser } from './browser.ts';

interface Host {
  systemdb: unknown;
  sqlite: { query(db: unknown, sql: string, params: unknown[]): { is_ok: boolean } };
}

/** Measures a synchronous host call in the browser. On a phone it takes almost no time. */
const bench: Bench = () =>
  withBrowser(async ({ shell, browser }) => {
    const page = await browser.newPage();
    await page.goto(`${shell.url}/app?silent`);
    // tsx inserts calls of its helper `__name`, which the page does not have.
    await page.evaluate('globalThis.__name = (work) => work');
    const { call: callTime, plain: requestTime } = await page.evaluate(() => {
      const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
      const query = (i: number) => sqlite.query(systemdb, 'SELECT $1', [i]);
      if (!query(0).is_ok) throw new Error('the query failed');
      const sendRequest = () => {
        const plainRequest = new XMLHttpRequest();
        plainRequest.open('GET', '/nothing', false);
        plainRequest.send();
      };
      const measure = (work: () => void) => {
        const start = performance.now();
        work();
        return performance.now() - start;
      };
      const callTimes: number[] = [];
      const requestTimes: number[] = [];
      for (let i = 0; i < 300; i++) {
        callTimes.push(measure(() => query(i)));
        requestTimes.push(measure(sendRequest));
      }
      const median = (durations: number[]) => durations.sort((a, b) => a - b)[150] as number;
      return { call: median(callTimes), plain: median(requestTimes) };
    });
    return [
      {
        name: 'one host call from the page',
        measured: `${callTime.toFixed(2)} ms`,
        comparedWith: `an empty request, ${requestTime.toFixed(2)} ms`,
        ratio: callTime / requestTime,
        aim: '1.3',
      },
    ];
  });

export default bench;
