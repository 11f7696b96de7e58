import type { Page } from 'playwright-core';
import type { Row } from './bench.ts';

/** Users notice longer frames while they scroll. */
export const LONG_FRAME_MS = 50;

/** Returns the duration of each frame while `work` runs, in milliseconds. */
export async function framesDuring(page: Page, work: () => Promise<void>): Promise<number[]> {
  // tsx inserts calls of its helper `__name`, which the page does not have.
  await page.evaluate('globalThis.__name = (work) => work');
  const frames = page.evaluate(
    () =>
      new Promise<number[]>((resolve) => {
        const durations: number[] = [];
        let previousTime = performance.now();
        const recordFrame = (now: number) => {
          durations.push(now - previousTime);
          previousTime = now;
          if (document.title === 'over') resolve(durations);
          else requestAnimationFrame(recordFrame);
        };
        requestAnimationFrame(recordFrame);
      }),
  );
  await work();
  await page.evaluate(() => {
    document.title = 'over';
  });
  return frames;
}

const formatLongest = (durations: number[]) => `${Math.max(...durations).toFixed(0)} ms`;
const formatLongShare = (durations: number[]) =>
  `${((100 * durations.filter((ms) => ms > LONG_FRAME_MS).length) / durations.length).toFixed(1)} %`;

export const describeFrames = (durations: number[]) =>
  `longest frame ${formatLongest(durations)}, ${formatLongShare(durations)} over ${LONG_FRAME_MS} ms`;

/** Compares the frames with those of an empty page, whose durations depend only on the machine. */
export const frameRows = (name: string, frames: number[], emptyPageFrames: number[]): Row[] => [
  {
    name: `${name}: longest frame`,
    measured: formatLongest(frames),
    comparedWith: `an empty page, ${formatLongest(emptyPageFrames)}`,
    aim: `below ${LONG_FRAME_MS} ms`,
  },
  {
    name: `share of frames over ${LONG_FRAME_MS} ms`,
    measured: formatLongShare(frames),
    comparedWith: `an empty page, ${formatLongShare(emptyPageFrames)}`,
    aim: 'none',
  },
];
