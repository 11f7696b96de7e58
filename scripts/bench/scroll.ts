import type { Page } from 'playwright-core';

/** A frame that a finger feels. */
export const LONG = 50;

/** Scrolls what scrolls on the page to its end, some points a frame, and times every frame. */
export async function scrollThrough(page: Page, step = 60) {
  // tsx names functions by a helper of its own, which the page lacks.
  await page.evaluate('globalThis.__name = (work) => work');
  return page.evaluate(async (points) => {
    const areas = [...document.querySelectorAll('*')].filter(
      (element) =>
        element === document.scrollingElement ||
        ['auto', 'scroll'].includes(getComputedStyle(element).overflowY),
    );
    const [area] = areas.sort(
      (a, b) => b.scrollHeight - b.clientHeight - (a.scrollHeight - a.clientHeight),
    );
    const frames: number[] = [];
    // The search for it has held up the frames until here.
    for (let i = 0; i < 3; i++) await new Promise(requestAnimationFrame);
    await new Promise<void>((resolve) => {
      let before = performance.now();
      const move = (now: number) => {
        frames.push(now - before);
        before = now;
        const at = area.scrollTop;
        area.scrollTop += points;
        if (area.scrollTop === at) resolve();
        else requestAnimationFrame(move);
      };
      requestAnimationFrame(move);
    });
    return { frames: frames.slice(1), height: area.scrollHeight };
  }, step);
}

export const tell = (frames: number[]) => {
  const late = frames.filter((length) => length > LONG).length;
  const share = ((100 * late) / frames.length).toFixed(1);
  return `longest frame ${Math.max(...frames).toFixed(0)} ms, ${share} % over ${LONG} ms`;
};
