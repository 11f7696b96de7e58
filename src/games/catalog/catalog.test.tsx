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
import { mockDevice } from '../../../shell/testing/device.ts';
import type { GameRecord } from '../record.ts';

vi.mock('../path/levels.ts', () => ({ getLevelGames: () => [] }));

beforeEach(() => {
  mockDevice();
  vi.resetModules();
});

const createRelease = (name: string, labels = {}) =>
  GameRelease.create({
    gameId: `id-${name}`,
    gameManifest: {
      uniqueName: name,
      languages: ['en'],
      labels: { categories: 'farm', ...labels },
      metadata: [{ language: 'en', visibleName: name, summary: `Play ${name}`, icon: 'i.png' }],
    },
  });

/** Renders a catalogue with these groups and three games of the category "farm". */
async function renderCatalog(groups: Init<Group>[] | undefined, labels = {}, isActive = true) {
  const { store } = await import('#app/store/index.ts');
  const { createGame } = await import('../records.ts');
  const { CatalogParser } = await import('./cards/CatalogParser.tsx');
  const games = ['cow', 'duck', 'pig'].flatMap((name) => {
    const record = createGame(createRelease(name, labels), 'en');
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

const gameItem = (id: string) => ({ id, type: CatalogItemType.GAME });
const countSearchButtons = () => screen.queryAllByText('Search in games').length;

test('shows the search once the catalogue is loaded, even if it is empty', async () => {
  await renderCatalog(undefined);
  screen.getByText('Unable to fetch data');
  expect(countSearchButtons()).toBe(0);
  const { navigate } = await renderCatalog([]);
  expect(countSearchButtons()).toBe(1);
  fireEvent.click(screen.getByText('Search in games'));
  expect(navigate).toHaveBeenCalledWith('Search', { type: 'game' });
});

test('finds games by id or unique name, and skips unknown games and groups of an unknown style', async () => {
  const annotations = { hasSearchBar: 'true' };
  const inEnglish = (text: string) => ({ text: { en: text } });
  await renderCatalog([
    {
      index: 0,
      style: ViewStyle.SINGLE,
      title: inEnglish('Lost'),
      items: [gameItem('x'), gameItem('cow')],
    },
    { index: 1, style: ViewStyle.HUGE_VERTICAL_LIST, title: inEnglish('New style'), annotations },
    {
      index: 2,
      style: ViewStyle.VERTICAL_LIST,
      title: inEnglish('List'),
      items: [gameItem('id-duck'), gameItem('x'), gameItem('pig')],
      annotations,
    },
    {
      index: 3,
      style: ViewStyle.CATEGORY_GROUP,
      title: inEnglish('Farm'),
      items: [{ id: 'farm', type: CatalogItemType.CATEGORY }, gameItem('cow')],
    },
    {
      index: 4,
      style: ViewStyle.SCENE_GAME,
      title: inEnglish('By id'),
      items: [gameItem('id-cow')],
    },
  ]);
  expect(screen.getAllByRole('heading').map((heading) => heading.textContent)).toEqual([
    'List',
    'Farm',
    '',
  ]);
  screen.getByText('3 GAMES');
  expect(countSearchButtons()).toBe(2);
  expect(screen.getAllByLabelText(/^View (duck|pig)$/)).toHaveLength(4);
});

test('opens the page of a game that needs consent to the camera, instead of adding the game', async () => {
  mockDevice({ edition: 'corvanta' });
  const list = [{ style: ViewStyle.VERTICAL_LIST, items: [gameItem('cow')] }];
  const { navigate } = await renderCatalog(list, { 'corvanta-emotions-ai-game': 'yes' }, false);
  fireEvent.click(screen.getByLabelText('Add cow'));
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('Game', { id: 'id-cow' }));
});

test('shows an alert when a game could not be added', async () => {
  const { Alert } = await import('react-native');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  // No child is selected, so that the game can't be added.
  await renderCatalog([{ style: ViewStyle.VERTICAL_LIST, items: [gameItem('cow')] }], {}, false);
  fireEvent.click(screen.getByLabelText('Add cow'));
  await waitFor(() => expect(alert).toHaveBeenCalledOnce());
});

test('sends a request for each game when two are added in quick succession', async () => {
  const { AccountApi } = await import('#sdk/accounts/index.ts');
  const activateGame = vi
    .spyOn(AccountApi.prototype, 'activateGame')
    .mockReturnValue(new Promise(() => {}));
  const items = [gameItem('cow'), gameItem('duck')];
  const { store } = await renderCatalog([{ style: ViewStyle.VERTICAL_LIST, items }], {}, false);
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'bo', active: true }) });
  for (const name of ['cow', 'duck']) fireEvent.click(screen.getByLabelText(`Add ${name}`));
  await waitFor(() =>
    expect(activateGame.mock.calls.map(([, id]) => id)).toEqual(['id-cow', 'id-duck']),
  );
});

test('hides the drawings of other children in the class', async () => {
  const { File } = await import('#sdk/rpc/clients.ts');
  const files = [{ child: 'ada' }, { child: 'bo' }, {}].map((labels, index) => ({
    labels,
    url: `${index}.png`,
  }));
  vi.spyOn(File.prototype, 'lookup').mockResolvedValue(LookupRes.create({ metadata: files }));
  const { store } = await import('#app/store/index.ts');
  const { createGame } = await import('../records.ts');
  const { DrawingsGallery } = await import('./components/DrawingsGallery.tsx');
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'bo', active: true }) });
  const gallery = { gallery: 'true', 'gallery-query-v1': '{"kind":"drawing"}' };
  const { container } = render(
    <Provider store={store}>
      <DrawingsGallery game={createGame(createRelease('paint', gallery), 'en') as GameRecord} />
    </Provider>,
  );
  await screen.findByText("Child's Drawings");
  const shownImages = [...container.querySelectorAll('img')].map((image) =>
    image.getAttribute('src'),
  );
  expect(shownImages).toEqual(['1.png', '2.png']);
});

test('renders only the drawings near the visible ones', async () => {
  const { Gallery } = await import('#common/widgets/index.ts');
  const images = Array.from({ length: 300 }, (_, index) => `${index}.png`);
  const { container } = render(<Gallery edge={16} images={images} />);
  expect(container.querySelectorAll('img').length).toBeLessThan(20);
});
