import type { Frame } from 'playwright-core';

/** Plays like a child that always knows what to do: by the hints of the game itself. */
export async function playStep(frame: Frame) {
  const [from, to] = await frame.evaluate(() =>
    ['touch', 'target'].map((hint) => {
      const box = document.querySelector(`[data-hint=${hint}]`)?.getBoundingClientRect();
      return box && { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    }),
  );
  const { mouse } = frame.page();
  if (!from) return;
  await mouse.move(from.x, from.y);
  await mouse.down();
  if (to) await mouse.move(to.x, to.y, { steps: 8 });
  await mouse.up();
}
