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
const renderUseBoard = () => renderHook(() => useBoard(), { wrapper });

test('loads the board again when the language changes and when the store is reset', async () => {
  const locale = () => store.getState().aac.options.locale;
  const firstBoard = renderUseBoard();
  await waitFor(() => expect(firstBoard.result.current).toBe(true));
  firstBoard.unmount();

  act(() => void store.dispatch({ type: 'CommonLanguage', language: 'tr' }));
  const secondBoard = renderUseBoard();
  expect(secondBoard.result.current).toBe(false);
  await waitFor(() => expect(secondBoard.result.current).toBe(true));
  expect(locale()).toBe('tr-TR');

  act(() => void store.dispatch({ type: '__RESET__' }));
  expect(secondBoard.result.current).toBe(false);
  await waitFor(() => expect(secondBoard.result.current).toBe(true));
});

test('loads changes made on another device every hour while the board stays open', async () => {
  const id = 'on a stand';
  store.dispatch({ type: 'CommonChildrenSelect', child: { id } as never });
  const ensureUser = vi.spyOn(AACUserService.prototype, 'ensureUser');
  ensureUser.mockResolvedValue(AACUser.create({ id, options: { cardColor: 'white' } }));
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const { result } = renderUseBoard();
  await vi.waitFor(() => expect(result.current).toBe(true));
  ensureUser.mockResolvedValue(AACUser.create({ id, options: { cardColor: 'red' } }));
  act(() => void vi.advanceTimersByTime(3_600_000));
  await vi.waitFor(() => expect(store.getState().aac.options.cardColor).toBe('red'));
  vi.useRealTimers();
});

test("disables the board's settings until the board of a newly selected child is loaded", async () => {
  const select = (id: string) =>
    act(() => void store.dispatch({ type: 'CommonChildrenSelect', child: { id } as never }));
  select('ada');
  render(<BoardSettingsPage />, { wrapper });
  const isEnabled = () => !(screen.getByTestId('Appearance') as HTMLButtonElement).disabled;
  await waitFor(() => expect(isEnabled()).toBe(true));
  select('bo');
  expect(isEnabled()).toBe(false);
  await waitFor(() => expect(isEnabled()).toBe(true));
  expect(store.getState().aac.user.id).toBe('bo');
});
