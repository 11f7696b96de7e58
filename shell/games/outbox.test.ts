import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { mockDevice } from '../testing/device.ts';
import { installTestHost } from '../testing/host.ts';

installTestHost();
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

async function start() {
  mockDevice();
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { Session } = await import('#sdk/session/index.ts');
  const { ListenerService } = await import('#sdk/rpc/clients.ts');
  return {
    ...(await import('#common/unsentData.ts')),
    ...(await import('./outbox.ts')),
    send: vi.spyOn(ListenerService.prototype, 'appEvent').mockReset(),
    signIn: (sub: string) =>
      store.dispatch(setSession(new Session(`h.${btoa(JSON.stringify({ sub }))}.s`, '', ''))),
    endSession: () => store.dispatch(setSession()),
  };
}

test('retries a report after a network error, but not after the service has rejected it', async () => {
  const { queueReport, send, signIn } = await start();
  signIn('ada');
  send.mockRejectedValueOnce(new Error('14 UNAVAILABLE'));
  send.mockRejectedValueOnce(new Error('5 NOT_FOUND'));
  queueReport('ada', 'game:played', { childId: 'gone' });
  await vi.advanceTimersByTimeAsync(180_000);
  expect(send).toHaveBeenCalledTimes(2);
});

test('sends a report once, and only when the account whose child played is signed in', async () => {
  const { queueReport, send, signIn, endSession, sendUnsent } = await start();
  send.mockResolvedValue({ eventId: '', success: true });
  endSession();
  queueReport('ada', 'game:played', { childId: 'can' });
  await vi.advanceTimersByTimeAsync(180_000);
  signIn('eve');
  await sendUnsent();
  expect(send).not.toHaveBeenCalled();
  signIn('ada');
  await sendUnsent();
  await sendUnsent();
  expect(send).toHaveBeenCalledOnce();
});
