import type { Page } from 'playwright-core';
import type { Row } from './bench.ts';

const SLOW = 50;

/** The times of all frames that a page draws during the work. */
export async function framesDuring(page: Page, work: () => Promise<void>): Promise<number[]> {
  // tsx names functions by a helper of its own, which the page lacks.
  await page.evaluate('globalThis.__name = (work) => work');
  const frames = page.evaluate(
    () =>
      new Promise<number[]>((resolve) => {
        const times: number[] = [];
        let last = performance.now();
        const count = (now: number) => {
          times.push(now - last);
          last = now;
          if (document.title === 'over') resolve(times);
          else requestAnimationFrame(count);
        };
        requestAnimationFrame(count);
      }),
  );
  await work();
  await page.evaluate(() => {
    document.title = 'over';
  });
  return frames;
}

const longest = (times: number[]) => `${Math.max(...times).toFixed(0)} ms`;
const slow = (times: number[]) =>
  `${((100 * times.filter((time) => time > SLOW).length) / times.length).toFixed(1)} %`;

/** Beside an empty page, which shows what the machine itself costs. */
export const frameRows = (name: string, frames: number[], empty: number[]): Row[] => [
  {
    name: `${name}: longest frame`,
    measured: longest(frames),
    comparedWith: `an empty page, ${longest(empty)}`,
    aim: `below ${SLOW} ms`,
  },
  {
    name: `its frames over ${SLOW} ms`,
    measured: slow(frames),
    comparedWith: `an empty page, ${slow(empty)}`,
    aim: 'none',
  },
];
