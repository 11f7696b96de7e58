import { expect, test, vi } from 'vitest';
import { pretend } from '../testing/device.ts';
import { installTestHost } from '../testing/host.ts';

installTestHost();

test('a play that did not arrive is told again by itself, a refused one is not', async () => {
  pretend();
  vi.useFakeTimers();
  await import('#app/store/index.ts');
  const { ListenerService } = await import('#sdk/rpc/clients.ts');
  const { report } = await import('./outbox.ts');
  const send = vi.spyOn(ListenerService.prototype, 'appEvent');
  send.mockRejectedValueOnce(new Error('14 UNAVAILABLE'));
  send.mockRejectedValueOnce(new Error('5 NOT_FOUND'));
  report('game:played', { childId: 'gone' });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(send).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
