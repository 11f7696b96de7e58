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

let now = 10_000;

/** Gives what presses an element after a while, and tells the page then shown. */
async function showBoard() {
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  await start();
  render(
    <Provider store={store}>
      <Dashboard navigation={{ isFocused: () => true } as never} params={{}} />
    </Provider>,
  );
  return (target: string, after = 1000) => {
    now += after;
    act(() => void fireEvent.click(screen.getByTestId(target)));
    return store.getState().aac.pageData?.uniqueName;
  };
}

const idOf = (name: string) => screen.getByRole('button', { name }).dataset.testid ?? '';
const BACK = 'bar-chevron-left';

test('the second touch of a trembling finger turns no second page, goes back by one, and closes no tools', async () => {
  const press = await showBoard();
  const next = idOf('Next Page');
  const pages = [press(next), press(next, 100), press(next, 400)];
  expect(pages).toEqual(['home 2', 'home 2', 'home 3']);
  expect([press(BACK), press(BACK, 100), press(BACK, 400)]).toEqual(['home 2', 'home 2', 'home']);

  const more = idOf('More');
  press(more);
  press(more, 60);
  expect(store.getState().aac.dashboardPopUp).toBe('morePopUp');
  press(more);
  expect(store.getState().aac.dashboardPopUp).toBe('none');
});

test("the bar's buttons close a word's forms first, whether a finger presses them or a switch", async () => {
  const press = await showBoard();
  const openForms = async (word: string) => {
    fireEvent.keyDown(screen.getByRole('button', { name: word }), { key: 'ContextMenu' });
    fireEvent.click(await screen.findByText('Other forms'));
    await screen.findByRole('button', { name: 'close' });
  };
  const areOpen = () => screen.queryByRole('button', { name: 'close' }) !== null;

  press(idOf('Next Page'));
  await openForms('eat');
  const back = screen.getByTestId(BACK);
  fireEvent.mouseDown(back, { buttons: 1 });
  fireEvent.mouseUp(back);
  expect([press(BACK), areOpen()]).toEqual(['home 2', false]);
  expect(press(BACK)).toBe('home');

  await openForms('like');
  expect([press('bar-house'), areOpen()]).toEqual(['home', false]);
  const isLeft = () =>
    globalThis.kavuniShell?.asked.some(({ detail }) => String(detail).includes('aac:quit'));
  expect(isLeft()).toBe(false);
  press('bar-house');
  expect(isLeft()).toBe(true);
});
