import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { store } from '#app/store/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { useBoard } from './start.ts';

installTestHost();

test('an open page waits for the board of another language, and for a new one when the store is emptied', async () => {
  const wrapper = ({ children }: { children: React.ReactNode }) => (
    <Provider store={store}>{children}</Provider>
  );
  const open = () => renderHook(() => useBoard(), { wrapper });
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
