import { expect, test, vi } from 'vitest';
import { mockDevice } from '../../../shell/testing/device.ts';

const game = (hexSeconds: string, uniqueName: string) => ({
  gameId: `${hexSeconds}aaaaaaaaaaaaaaaa`,
  uniqueName,
  visibleName: uniqueName,
  icon: '',
});
const post = (slug: string, seconds?: number, language = 'en') => ({
  slug,
  language,
  title: slug,
  thumbnail: '',
  date: seconds ? { seconds: BigInt(seconds), nanos: 0 } : undefined,
});

async function loadCards(
  games: object[],
  contents: object[],
  { edition = 'kavuni' as 'kavuni' | 'kid', isInstalled = false } = {},
): Promise<string[]> {
  vi.resetModules();
  mockDevice({ edition });
  const { Linking } = await import('react-native');
  vi.spyOn(Linking, 'canOpenURL').mockResolvedValue(isInstalled);
  const { store } = await import('#app/store/index.ts');
  store.dispatch({ type: 'GamesSetList', list: games as never, games: [] });
  store.dispatch({ type: 'WikiFetchSuccess', contents: contents as never });
  const { getNotifications } = await import('./notifications.ts');
  const gamesBefore = store.getState().games.list;
  const cards = await getNotifications();
  expect(store.getState().games.list).toEqual(gamesBefore);
  expect(gamesBefore.map(({ uniqueName }) => uniqueName)).toEqual(
    games.map((record) => (record as { uniqueName: string }).uniqueName),
  );
  return cards.map(({ url }) => url.replace('kavunifamily://app.kavuni.com/family/', ''));
}

test('shows a card for the speech app, then for the two newest games and blog posts in turn', async () => {
  const games = [game('5f000000', 'old'), game('61000000', 'new'), game('60000000', 'newer')];
  const posts = [post('undated'), post('first', 1), post('german', 9, 'de'), post('second', 2)];
  expect(await loadCards(games, posts)).toEqual([
    'speechAnnouncement',
    'catalog/game/new',
    'wiki/page/second',
    'catalog/game/newer',
    'wiki/page/first',
  ]);
});

test('shows no card for the speech app if it is installed, nor in the edition "kid"', async () => {
  const posts = [post('first', 1), post('second', 2)];
  const expected = ['wiki/page/second', 'wiki/page/first'];
  expect(await loadCards([], posts, { edition: 'kid' })).toEqual(expected);
  expect(await loadCards([], posts, { isInstalled: true })).toEqual(expected);
});
