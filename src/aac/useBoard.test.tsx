import { act, render, renderHook, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { AACUser } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { AACUserService } from '#sdk/rpc/clients.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { BoardSettingsPage } from './settings/BoardSettingsPage.tsx';
import { useBoard } from './start.ts';

installTestHost();

const wrapper = ({ children }: { children: React.ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);
const open = () => renderHook(() => useBoard(), { wrapper });

test('an open page waits for the board of another language, and for a new one when the store is emptied', async () => {
  const locale = () => store.getState().aac.options.locale;
  const first = open();
  await waitFor(() => expect(first.result.current).toBe(true));
  first.unmount();

  act(() => void store.dispatch({ type: 'CommonLanguage', language: 'tr' }));
  const second = open();
  expect(second.result.current).toBe(false);
  await waitFor(() => expect(second.result.current).toBe(true));
  expect(locale()).toBe('tr-TR');

  act(() => void store.dispatch({ type: '__RESET__' }));
  expect(second.result.current).toBe(false);
  await waitFor(() => expect(second.result.current).toBe(true));
});

test('a board that never leaves the front follows what is changed on another device', async () => {
  const id = 'on a stand';
  store.dispatch({ type: 'CommonChildrenSelect', child: { id } as never });
  const answer = vi.spyOn(AACUserService.prototype, 'ensureUser');
  answer.mockResolvedValue(AACUser.create({ id, options: { cardColor: 'white' } }));
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const { result } = open();
  await vi.waitFor(() => expect(result.current).toBe(true));
  answer.mockResolvedValue(AACUser.create({ id, options: { cardColor: 'red' } }));
  act(() => void vi.advanceTimersByTime(3_600_000));
  await vi.waitFor(() => expect(store.getState().aac.options.cardColor).toBe('red'));
  vi.useRealTimers();
});

test('the settings of the last child can no longer be changed when the app is another one’s', async () => {
  const select = (id: string) =>
    act(() => void store.dispatch({ type: 'CommonChildrenSelect', child: { id } as never }));
  select('ada');
  render(<BoardSettingsPage />, { wrapper });
  const isOpen = () => !(screen.getByTestId('Appearance') as HTMLButtonElement).disabled;
  await waitFor(() => expect(isOpen()).toBe(true));
  select('bo');
  expect(isOpen()).toBe(false);
  await waitFor(() => expect(isOpen()).toBe(true));
  expect(store.getState().aac.user.id).toBe('bo');
});
