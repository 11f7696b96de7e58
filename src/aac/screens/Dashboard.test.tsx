import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { start } from '../start.ts';
import { Dashboard } from './Dashboard.tsx';

vi.mock('../useArea.ts', () => ({ useArea: () => [{ width: 800, height: 600 }, () => {}] }));

installTestHost();
afterEach(() => vi.restoreAllMocks());

test('the second touch of a trembling finger turns no second page, and goes back by one', async () => {
  let now = 10_000;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  await start();
  render(
    <Provider store={store}>
      <Dashboard navigation={{ isFocused: () => true } as never} params={{}} />
    </Provider>,
  );
  const title = () => store.getState().aac.pageData?.uniqueName;
  const touch = (target: string, after: number) => {
    now += after;
    act(() => void fireEvent.click(screen.getByTestId(target)));
    return title();
  };

  const next = screen.getByRole('button', { name: 'Next Page' }).dataset.testid ?? '';
  const pages = [touch(next, 1000), touch(next, 100), touch(next, 400)];
  expect(pages).toEqual(['home 2', 'home 2', 'home 3']);
  const back = 'bar-chevron-left';
  expect([touch(back, 1000), touch(back, 100), touch(back, 400)]).toEqual([
    'home 2',
    'home 2',
    'home',
  ]);
});
