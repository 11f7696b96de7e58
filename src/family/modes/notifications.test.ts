import { expect, test, vi } from 'vitest';
import { pretend } from '../../../shell/testing/device.ts';

const game = (second: string, uniqueName: string) => ({
  gameId: `${second}aaaaaaaaaaaaaaaa`,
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

async function cards(
  games: object[],
  contents: object[],
  { edition = 'kavuni' as 'kavuni' | 'kid', isInstalled = false } = {},
): Promise<string[]> {
  vi.resetModules();
  pretend({ edition });
  const { Linking } = await import('react-native');
  vi.spyOn(Linking, 'canOpenURL').mockResolvedValue(isInstalled);
  const { store } = await import('#app/store/index.ts');
  store.dispatch({ type: 'GamesSetList', list: games as never, games: [] });
  store.dispatch({ type: 'WikiFetchSuccess', contents: contents as never });
  const { getNotifications } = await import('./notifications.ts');
  const before = store.getState().games.list;
  const found = await getNotifications();
  expect(store.getState().games.list).toEqual(before);
  expect(before.map(({ uniqueName }) => uniqueName)).toEqual(
    games.map((one) => (one as { uniqueName: string }).uniqueName),
  );
  return found.map(({ url }) => url.replace('kavunifamily://app.kavuni.com/family/', ''));
}

test('the two newest games and posts take turns behind the speech app', async () => {
  const games = [game('5f000000', 'old'), game('61000000', 'new'), game('60000000', 'newer')];
  const posts = [post('undated'), post('first', 1), post('german', 9, 'de'), post('second', 2)];
  expect(await cards(games, posts)).toEqual([
    'speechAnnouncement',
    'catalog/game/new',
    'wiki/page/second',
    'catalog/game/newer',
    'wiki/page/first',
  ]);
});

test('the speech app is not announced where it is installed, nor by other editions', async () => {
  const posts = [post('first', 1), post('second', 2)];
  const expected = ['wiki/page/second', 'wiki/page/first'];
  expect(await cards([], posts, { edition: 'kid' })).toEqual(expected);
  expect(await cards([], posts, { isInstalled: true })).toEqual(expected);
});
