import { expect, test, vi } from 'vitest';
import { setSession } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Session } from '#sdk/session/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { registerSender } from './unsentData.ts';

installTestHost();

test('retries failed data after a minute, even if other data fails more often', async () => {
  vi.useFakeTimers();
  store.dispatch(setSession(new Session('', '', '')));
  const createSender = () => {
    const send = vi.fn(() => Promise.reject(new Error('offline')));
    return { send, sendNow: registerSender({ owners: () => ['ada'], send }) };
  };
  const [stars, settings] = [createSender(), createSender()];
  await settings.sendNow();
  for (let seconds = 0; seconds < 60; seconds += 20) {
    await stars.sendNow();
    await vi.advanceTimersByTimeAsync(20_000);
  }
  expect(settings.send).toHaveBeenCalledTimes(2);
});
