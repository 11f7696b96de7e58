import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pretend } from '../testing/device.ts';
import { installTestHost } from '../testing/host.ts';

installTestHost();
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

async function start() {
  pretend();
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { Session } = await import('#sdk/session/index.ts');
  const { ListenerService } = await import('#sdk/rpc/clients.ts');
  return {
    ...(await import('#common/waiting.ts')),
    ...(await import('./outbox.ts')),
    send: vi.spyOn(ListenerService.prototype, 'appEvent').mockReset(),
    signIn: (sub: string) =>
      store.dispatch(setSession(new Session(`h.${btoa(JSON.stringify({ sub }))}.s`, '', ''))),
    endSession: () => store.dispatch(setSession()),
  };
}

test('a play that did not arrive is told again by itself, a refused one is not', async () => {
  const { report, send, signIn } = await start();
  signIn('ada');
  send.mockRejectedValueOnce(new Error('14 UNAVAILABLE'));
  send.mockRejectedValueOnce(new Error('5 NOT_FOUND'));
  report('ada', 'game:played', { childId: 'gone' });
  await vi.advanceTimersByTimeAsync(180_000);
  expect(send).toHaveBeenCalledTimes(2);
});

test('a play that ends after the session waits for the account whose child played', async () => {
  const { report, send, signIn, endSession, sendWaiting } = await start();
  send.mockResolvedValue({ eventId: '', success: true });
  endSession();
  report('ada', 'game:played', { childId: 'can' });
  await vi.advanceTimersByTimeAsync(180_000);
  signIn('eve');
  await sendWaiting();
  expect(send).not.toHaveBeenCalled();
  signIn('ada');
  await sendWaiting();
  await sendWaiting();
  expect(send).toHaveBeenCalledOnce();
});
