import { expect, test, vi } from 'vitest';

test('shows a hand that rises with a bubble in "Bubbles" until the child touches the screen', async () => {
  vi.useFakeTimers();
  // All bubbles get the same size, and therefore the same speed.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  // jsdom has neither animations nor a layout
  Element.prototype.animate = () => ({ finished: Promise.resolve() }) as unknown as Animation;
  for (const side of ['clientWidth', 'clientHeight'])
    Object.defineProperty(document.documentElement, side, { value: 600 });
  const { run } = await import('../../games/engine/play.ts');
  const { default: game } = await import('../../games/bubbles/game.ts');
  void run(game);
  const child = { firstName: 'Ada', sound: false };
  const start = { type: 'start', language: 'en', settings: {}, localState: '', child };
  window.dispatchEvent(new MessageEvent('message', { source: window, data: start }));

  const findHand = () => document.querySelector('[d^="M-8 -34C"]')?.closest<HTMLElement>('.sprite');
  for (let time = 0; time < 60_000 && !findHand(); time += 100)
    await vi.advanceTimersByTimeAsync(100);
  const bubble = document.querySelector<HTMLElement>('[data-hint=touch]');
  const topOf = (sprite?: HTMLElement | null) =>
    Number(/, (.+?)px/.exec(sprite?.style.transform ?? '')?.[1]);
  const [handTop, bubbleTop] = [topOf(findHand()), topOf(bubble)];
  await vi.advanceTimersByTimeAsync(400);
  expect(topOf(bubble)).toBeLessThan(bubbleTop - 10);
  expect(topOf(findHand()) - topOf(bubble)).toBeCloseTo(handTop - bubbleTop);

  bubble?.dispatchEvent(new MouseEvent('pointerdown', { bubbles: true }));
  await vi.advanceTimersByTimeAsync(100);
  expect(findHand()).toBeUndefined();
});
