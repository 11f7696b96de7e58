import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import {
  Catalog,
  CatalogItemType,
  type Group,
  ViewStyle,
} from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import { LookupRes } from '#messages/generated/kavuni/file_store.ts';
import type { Init } from '#messages/message.ts';
import { pretend } from '../../../shell/testing/device.ts';
import type { GameRecord } from '../record.ts';

vi.mock('../path/levels.ts', () => ({ getLevelGames: () => [] }));

beforeEach(() => {
  pretend();
  vi.resetModules();
});

const release = (name: string, labels = {}) =>
  GameRelease.create({
    gameId: `id-${name}`,
    gameManifest: {
      uniqueName: name,
      languages: ['en'],
      labels: { categories: 'farm', ...labels },
      metadata: [{ language: 'en', visibleName: name, summary: `Play ${name}`, icon: 'i.png' }],
    },
  });

/** Draws a catalogue of these groups over three games of a farm. */
async function show(groups: Init<Group>[] | undefined, labels = {}, isActive = true) {
  const { store } = await import('#app/store/index.ts');
  const { createGame } = await import('../records.ts');
  const { CatalogParser } = await import('./cards/CatalogParser.tsx');
  const games = ['cow', 'duck', 'pig'].flatMap((name) => {
    const record = createGame(release(name, labels), 'en');
    return record ? [{ ...record, isActive }] : [];
  });
  store.dispatch({ type: 'GamesSetList', list: games, games: [] });
  const navigate = vi.fn();
  render(
    <Provider store={store}>
      <CatalogParser
        catalog={groups && Catalog.create({ groups })}
        language="en"
        games={games}
        navigation={{ navigate }}
      />
    </Provider>,
  );
  return { navigate, store };
}

const game = (id: string) => ({ id, type: CatalogItemType.GAME });
const searches = () => screen.queryAllByText('Search in games').length;

test('without a layout there is nothing to search; an empty one can be searched', async () => {
  await show(undefined);
  screen.getByText('Unable to fetch data');
  expect(searches()).toBe(0);
  const { navigate } = await show([]);
  expect(searches()).toBe(1);
  fireEvent.click(screen.getByText('Search in games'));
  expect(navigate).toHaveBeenCalledWith('Search', { type: 'game' });
});

test('a group shows the games that there are, by either name, and none of an unknown style', async () => {
  const annotations = { hasSearchBar: 'true' };
  const title = (text: string) => ({ text: { en: text } });
  await show([
    { index: 0, style: ViewStyle.SINGLE, title: title('Lost'), items: [game('x'), game('cow')] },
    { index: 1, style: ViewStyle.HUGE_VERTICAL_LIST, title: title('New style'), annotations },
    {
      index: 2,
      style: ViewStyle.VERTICAL_LIST,
      title: title('List'),
      items: [game('id-duck'), game('x'), game('pig')],
      annotations,
    },
    {
      index: 3,
      style: ViewStyle.CATEGORY_GROUP,
      title: title('Farm'),
      items: [{ id: 'farm', type: CatalogItemType.CATEGORY }, game('cow')],
    },
    { index: 4, style: ViewStyle.SCENE_GAME, title: title('By id'), items: [game('id-cow')] },
  ]);
  expect(screen.getAllByRole('heading').map((heading) => heading.textContent)).toEqual([
    'List',
    'Farm',
    '',
  ]);
  screen.getByText('3 GAMES');
  expect(searches()).toBe(2);
  expect(screen.getAllByLabelText(/^View (duck|pig)$/)).toHaveLength(4);
});

test('the game that watches the child is only added on its page, which asks the parent', async () => {
  pretend({ edition: 'corvanta' });
  const list = [{ style: ViewStyle.VERTICAL_LIST, items: [game('cow')] }];
  const { navigate } = await show(list, { 'corvanta-emotions-ai-game': 'yes' }, false);
  fireEvent.click(screen.getByLabelText('Add cow'));
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('Game', { id: 'id-cow' }));
});

test('a parent hears that a game could not be added', async () => {
  const { Alert } = await import('react-native');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  // Nobody can get it.
  await show([{ style: ViewStyle.VERTICAL_LIST, items: [game('cow')] }], {}, false);
  fireEvent.click(screen.getByLabelText('Add cow'));
  await waitFor(() => expect(alert).toHaveBeenCalledOnce());
});

test('of games that are added one right after the other none is forgotten', async () => {
  const { AccountApi } = await import('#sdk/accounts/index.ts');
  const add = vi.spyOn(AccountApi.prototype, 'activateGame').mockReturnValue(new Promise(() => {}));
  const items = [game('cow'), game('duck')];
  const { store } = await show([{ style: ViewStyle.VERTICAL_LIST, items }], {}, false);
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'bo', active: true }) });
  for (const name of ['cow', 'duck']) fireEvent.click(screen.getByLabelText(`Add ${name}`));
  await waitFor(() => expect(add.mock.calls.map(([, id]) => id)).toEqual(['id-cow', 'id-duck']));
});

test('of the drawings of a class, only those of the child are shown', async () => {
  const { File } = await import('#sdk/rpc/clients.ts');
  const files = [{ child: 'ada' }, { child: 'bo' }, {}].map((labels, at) => ({
    labels,
    url: `${at}.png`,
  }));
  vi.spyOn(File.prototype, 'lookup').mockResolvedValue(LookupRes.create({ metadata: files }));
  const { store } = await import('#app/store/index.ts');
  const { createGame } = await import('../records.ts');
  const { DrawingsGallery } = await import('./components/DrawingsGallery.tsx');
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'bo', active: true }) });
  const gallery = { gallery: 'true', 'gallery-query-v1': '{"kind":"drawing"}' };
  const { container } = render(
    <Provider store={store}>
      <DrawingsGallery game={createGame(release('paint', gallery), 'en') as GameRecord} />
    </Provider>,
  );
  await screen.findByText("Child's Drawings");
  const shown = [...container.querySelectorAll('img')].map((image) => image.getAttribute('src'));
  expect(shown).toEqual(['1.png', '2.png']);
});

test('of hundreds of drawings a phone holds only those that are near', async () => {
  const { Gallery } = await import('#common/widgets/index.ts');
  const images = Array.from({ length: 300 }, (_, at) => `${at}.png`);
  const { container } = render(<Gallery edge={16} images={images} />);
  expect(container.querySelectorAll('img').length).toBeLessThan(20);
});
