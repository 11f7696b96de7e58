import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { store } from '#app/store/index.ts';
import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { useCards } from './useCards.ts';

installTestHost();

test('moves read posts out of the main list when the chosen category is pressed again', async () => {
  const contents = ['a', 'b', 'c', 'd', 'e'].map((slug) =>
    Content.create({ slug, language: 'en', category: slug === 'e' ? 'play' : 'talk' }),
  );
  store.dispatch({ type: 'WikiFetchSuccess', contents });
  const { result } = renderHook(useCards, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  const slugs = () => {
    const { main, read, isLoading } = result.current;
    return isLoading ? [] : [main, read].map((cards) => cards.map(({ slug }) => slug).join(''));
  };
  expect(slugs()).toEqual(['abcde', '']);
  for (const [category, readSlug, shown] of [
    ['', 'a', ['bcde', 'a']],
    ['talk', 'b', ['cd', 'ab']],
    ['talk', 'c', ['d', 'abc']],
  ] as const) {
    act(() => void store.dispatch({ type: 'WikiReadSet', slug: readSlug }));
    act(() => result.current.choose(category));
    await waitFor(() => expect(slugs()).toEqual(shown));
  }
});
