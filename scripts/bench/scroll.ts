import type { Page } from 'playwright-core';

/** Scrolls the page's longest scroll area to its end. Returns its height and the frame times in ms. */
export async function scrollThrough(page: Page, pointsPerFrame = 60) {
  // tsx inserts calls of its helper `__name`, which the page does not have.
  await page.evaluate('globalThis.__name = (work) => work');
  return page.evaluate(async (pointsPerFrame) => {
    const areas = [...document.querySelectorAll('*')].filter(
      (element) =>
        element === document.scrollingElement ||
        ['auto', 'scroll'].includes(getComputedStyle(element).overflowY),
    );
    const [area] = areas.sort(
      (a, b) => b.scrollHeight - b.clientHeight - (a.scrollHeight - a.clientHeight),
    );
    const frames: number[] = [];
    // Wait until frames are regular again: the search for the area has delayed them.
    for (let i = 0; i < 3; i++) await new Promise(requestAnimationFrame);
    await new Promise<void>((resolve) => {
      let previousTime = performance.now();
      const scrollOn = (now: number) => {
        frames.push(now - previousTime);
        previousTime = now;
        const previousTop = area.scrollTop;
        area.scrollTop += pointsPerFrame;
        if (area.scrollTop === previousTop) resolve();
        else requestAnimationFrame(scrollOn);
      };
      requestAnimationFrame(scrollOn);
    });
    return { frames: frames.slice(1), height: area.scrollHeight };
  }, pointsPerFrame);
}
