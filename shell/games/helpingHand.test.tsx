import { expect, test, vi } from 'vitest';

test('shows the helping hand in "Bubbles" when the child touches nothing', async () => {
  vi.useFakeTimers();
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
  const isHandShown = () => document.querySelector('[d^="M-8 -34C"]') !== null;
  for (let time = 0; time < 60_000 && !isHandShown(); time += 500)
    await vi.advanceTimersByTimeAsync(500);
  expect(isHandShown()).toBe(true);
});
