import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { AACUser, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { setHomePressed } from '../../../shell/page/appState.ts';
import { DefaultOptions, handleOptions } from '../options.ts';
import { changeContentList, changeGrammarList } from '../user/changes.ts';
import { GrammarSettingsPage } from './GrammarSettingsPage.tsx';

vi.mock('../user/changes.ts', () => ({ changeGrammarList: vi.fn(), changeContentList: vi.fn() }));
const save = vi.mocked(changeGrammarList);
const { VERB, NOUN, PLACE } = WordType;

function openFor(id: string): void {
  const user = AACUser.create({ id });
  const options = { ...handleOptions(user, undefined), grammar: [VERB, NOUN] };
  store.dispatch({ type: 'AACUpdateUser', user, options });
}

const press = (name: string) => fireEvent.click(screen.getByRole('switch', { name }));
const after = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  save.mockClear();
  vi.useFakeTimers();
  openFor('mina');
});
afterEach(() => vi.useRealTimers());

const show = () =>
  render(
    <Provider store={store}>
      <GrammarSettingsPage />
    </Provider>,
  );

test('quick switches move at once and are saved together, at the latest when the page is left', async () => {
  const page = show();
  press('Verbs');
  await after(900);
  press('Nouns');
  press('Verbs');
  press('Places');
  expect(screen.getByRole('switch', { name: 'Verbs' }).getAttribute('aria-checked')).toBe('true');
  await after(900);
  expect(save).not.toHaveBeenCalled();
  page.unmount();
  expect(save.mock.calls).toEqual([[[VERB]]]);
  const topics = DefaultOptions.content.filter((type) => type !== PLACE);
  expect(vi.mocked(changeContentList).mock.calls).toEqual([[topics]]);
  await after(1000);
  expect(save).toHaveBeenCalledOnce();
});

test('what was switched is saved before the phone may end the app', () => {
  show();
  press('Verbs');
  act(() => setHomePressed(true));
  expect(save).toHaveBeenCalledOnce();
  act(() => setHomePressed(false));
});

test('what was switched for one child is never saved for the next', async () => {
  show();
  press('Verbs');
  act(() => openFor('leo'));
  await after(1000);
  expect(save).not.toHaveBeenCalled();
});
