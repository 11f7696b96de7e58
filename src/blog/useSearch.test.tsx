import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { searchIndex } from '#sdk/search.ts';
import { pretend } from '../../shell/testing/device.ts';
import { fetchItems } from './service.ts';
import { useSearch } from './useSearch.ts';

vi.mock('#sdk/search.ts', () => ({ searchIndex: vi.fn() }));
vi.mock('./service.ts', () => ({ fetchItems: vi.fn() }));

const asked = vi.mocked(searchIndex);
const answers: Record<string, (hits?: Record<string, string>[]) => void> = {};
const failures: Record<string, () => void> = {};

beforeEach(() => {
  vi.useFakeTimers();
  asked.mockReset().mockImplementation(
    (_index, { query }) =>
      new Promise((resolve, reject) => {
        answers[query] = (hits = []) => resolve({ query, hits });
        failures[query] = () => reject(new Error('offline'));
      }),
  );
  store.dispatch({
    type: 'WikiFetchSuccess',
    contents: [Content.create({ slug: 'held', title: 'Held', language: 'en' })],
  });
});
afterEach(() => vi.useRealTimers());

const HIT = { objectID: '/en/held/', title: 'Held', image: '//pictures.example/held.png' };

test('asks at once for the first word, then after each pause, and shows the latest answer alone', async () => {
  const { result } = renderHook(() => useSearch('wiki'));
  const type = (text: string) => act(() => result.current.searchIfNeeded(text));
  const after = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const queries = () => asked.mock.calls.map(([, { query }]) => query);

  type('pl');
  type('pla');
  expect(queries()).toEqual(['pla']);
  type('play');
  await after(200);
  type('playi');
  await after(300);
  expect(queries()).toEqual(['pla', 'playi']);

  await act(async () => answers.playi?.([HIT, { ...HIT, objectID: '/en/unknown/' }]));
  await act(async () => answers.pla?.());
  expect(result.current).toMatchObject({
    outcome: 'found',
    isSearching: false,
    results: [{ slug: 'held', title: 'Held' }],
  });

  type('playin');
  type('pl');
  await after(1000);
  expect(queries()).toHaveLength(2);
  expect(result.current.results).toHaveLength(1);
});

test('tells of nothing found and of a failure', async () => {
  const { result } = renderHook(() => useSearch('wiki'));
  act(() => result.current.searchIfNeeded('zebra'));
  await act(async () => answers.zebra?.());
  expect(result.current.outcome).toBe('nothing');
  act(() => result.current.searchIfNeeded('zebras'));
  await act(() => vi.advanceTimersByTimeAsync(300));
  await act(async () => failures.zebras?.());
  expect(result.current).toMatchObject({ outcome: 'failed', isSearching: false });
});

test('finds articles though the blog was never opened', async () => {
  store.dispatch({ type: '__RESET__' });
  vi.mocked(fetchItems).mockResolvedValue([Content.create({ slug: 'held' })]);
  const { result } = renderHook(() => useSearch('wiki'));
  act(() => result.current.searchIfNeeded('play'));
  await act(async () => answers.play?.([HIT]));
  expect(result.current.results).toMatchObject([{ slug: 'held' }]);
});

test.each([
  ['kavuni', undefined, 'website_blog'],
  ['kavuni', 'game', 'game_production'],
  ['school', undefined, 'game_production'],
  ['kid', undefined, 'game_production'],
] as const)(
  'a link to the search in the edition %s with the type %s',
  async (edition, type, index) => {
    vi.resetModules();
    pretend({ edition });
    const { store } = await import('#app/store/index.ts');
    const { searchIndex } = await import('#sdk/search.ts');
    const { SearchPage } = await import('./screens/SearchPage.tsx');
    vi.mocked(searchIndex).mockReturnValue(new Promise(() => {}));
    render(
      <Provider store={store}>
        <SearchPage navigation={{} as never} params={{ type }} />
      </Provider>,
    );
    fireEvent.change(screen.getByRole('textbox'), { target: { value: 'pla' } });
    expect(vi.mocked(searchIndex).mock.lastCall?.[0]).toBe(index);
  },
);
