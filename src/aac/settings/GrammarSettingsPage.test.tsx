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
const saveGrammar = vi.mocked(changeGrammarList);
const { VERB, NOUN, PLACE } = WordType;

function selectUser(id: string): void {
  const user = AACUser.create({ id });
  const options = { ...handleOptions(user, undefined), grammar: [VERB, NOUN] };
  store.dispatch({ type: 'AACUpdateUser', user, options });
}

const toggle = (name: string) => fireEvent.click(screen.getByRole('switch', { name }));
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  saveGrammar.mockClear();
  vi.useFakeTimers();
  selectUser('mina');
});
afterEach(() => vi.useRealTimers());

const renderPage = () =>
  render(
    <Provider store={store}>
      <GrammarSettingsPage />
    </Provider>,
  );

test('shows quick changes at once, and saves them together when the page is left', async () => {
  const page = renderPage();
  toggle('Verbs');
  await wait(900);
  toggle('Nouns');
  toggle('Verbs');
  toggle('Places');
  expect(screen.getByRole('switch', { name: 'Verbs' }).getAttribute('aria-checked')).toBe('true');
  await wait(900);
  expect(saveGrammar).not.toHaveBeenCalled();
  page.unmount();
  expect(saveGrammar.mock.calls).toEqual([[[VERB]]]);
  const topics = DefaultOptions.content.filter((type) => type !== PLACE);
  expect(vi.mocked(changeContentList).mock.calls).toEqual([[topics]]);
  await wait(1000);
  expect(saveGrammar).toHaveBeenCalledOnce();
});

test('saves a change as soon as the app goes to the background', () => {
  renderPage();
  toggle('Verbs');
  act(() => setHomePressed(true));
  expect(saveGrammar).toHaveBeenCalledOnce();
  act(() => setHomePressed(false));
});

test('drops an unsaved change when another child is selected', async () => {
  renderPage();
  toggle('Verbs');
  act(() => selectUser('leo'));
  await wait(1000);
  expect(saveGrammar).not.toHaveBeenCalled();
});
