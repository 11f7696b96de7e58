import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { searchIndex } from '#sdk/search.ts';
import { mockDevice } from '../../shell/testing/device.ts';
import { fetchItems } from './service.ts';
import { useSearch } from './useSearch.ts';

vi.mock('#sdk/search.ts', () => ({ searchIndex: vi.fn() }));
vi.mock('./service.ts', () => ({ fetchItems: vi.fn() }));

const searchRequest = vi.mocked(searchIndex);
const respond: Record<string, (hits?: Record<string, string>[]) => void> = {};
const fail: Record<string, () => void> = {};

beforeEach(() => {
  vi.useFakeTimers();
  searchRequest.mockReset().mockImplementation(
    (_index, { query }) =>
      new Promise((resolve, reject) => {
        respond[query] = (hits = []) => resolve({ query, hits });
        fail[query] = () => reject(new Error('offline'));
      }),
  );
  store.dispatch({
    type: 'WikiFetchSuccess',
    contents: [Content.create({ slug: 'held', title: 'Held', language: 'en' })],
  });
});
afterEach(() => vi.useRealTimers());

const HIT = { objectID: '/en/held/', title: 'Held', image: '//pictures.example/held.png' };

test('searches at once for the first text, then after pauses, and shows only the latest results', async () => {
  const { result } = renderHook(() => useSearch('wiki'));
  const type = (text: string) => act(() => result.current.searchIfNeeded(text));
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  const queries = () => searchRequest.mock.calls.map(([, { query }]) => query);

  type('pl');
  type('pla');
  expect(queries()).toEqual(['pla']);
  type('play');
  await wait(200);
  type('playi');
  await wait(300);
  expect(queries()).toEqual(['pla', 'playi']);

  await act(async () => respond.playi?.([HIT, { ...HIT, objectID: '/en/unknown/' }]));
  await act(async () => respond.pla?.());
  expect(result.current).toMatchObject({
    outcome: 'found',
    isSearching: false,
    results: [{ slug: 'held', title: 'Held' }],
  });

  type('playin');
  type('pl');
  await wait(1000);
  expect(queries()).toHaveLength(2);
  expect(result.current.results).toHaveLength(1);
});

test('reports that nothing was found, or that the search failed', async () => {
  const { result } = renderHook(() => useSearch('wiki'));
  act(() => result.current.searchIfNeeded('zebra'));
  await act(async () => respond.zebra?.());
  expect(result.current.outcome).toBe('nothing');
  act(() => result.current.searchIfNeeded('zebras'));
  await act(() => vi.advanceTimersByTimeAsync(300));
  await act(async () => fail.zebras?.());
  expect(result.current).toMatchObject({ outcome: 'failed', isSearching: false });
});

test('finds articles before the blog was opened for the first time', async () => {
  store.dispatch({ type: '__RESET__' });
  vi.mocked(fetchItems).mockResolvedValue([Content.create({ slug: 'held' })]);
  const { result } = renderHook(() => useSearch('wiki'));
  act(() => result.current.searchIfNeeded('play'));
  await act(async () => respond.play?.([HIT]));
  expect(result.current.results).toMatchObject([{ slug: 'held' }]);
});

test.each([
  ['kavuni', undefined, 'website_blog'],
  ['kavuni', 'game', 'game_production'],
  ['school', undefined, 'game_production'],
  ['kid', undefined, 'game_production'],
] as const)(
  'in the edition "%s" with the search type "%s", searches the index "%s"',
  async (edition, type, index) => {
    vi.resetModules();
    mockDevice({ edition });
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
