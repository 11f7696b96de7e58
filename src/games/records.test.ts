import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameOption, GameRelease } from '#messages/generated/apipb/game.ts';
import { LabelSelectorOperator as Operator } from '#messages/generated/apipb/label_selector.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import type { Init } from '#messages/message.ts';
import { toUtf8 } from '#messages/text.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { filterGamesForCategoryChild, indexOfCategory } from './categories.ts';
import { gameExportDir, installedVersionsOfGame } from './packages.ts';
import { gameImageUrls } from './pictures.ts';
import type { GameRecord } from './record.ts';
import { createGalleryQueryFromJSON, createGame, prepareGamesForChild } from './records.ts';
import { sceneTitle } from './scenes.ts';

installTestHost();
vi.mock('./path/levels.ts', () => ({ getLevelGames: () => ['onpath'] }));

const release = (gameId: string, manifest: Init<GameRelease>['gameManifest'] = {}) =>
  GameRelease.create({
    gameId,
    version: '2.10.0',
    packageUrl: 'https://games/a/package.zip',
    gameManifest: {
      languages: ['en'],
      defaultLanguage: 'en',
      metadata: [
        { language: 'tr', visibleName: 'Şekil' },
        { language: 'en', visibleName: gameId },
      ],
      ...manifest,
    },
  });

const profile = Profile.create({ id: 'p1' });
const maths = GameCategory.create({
  name: 'maths',
  locales: [{ language: 'en', title: 'Maths', color: '#123456', image: 'https://maths.png' }],
});

test("returns the games in the child's language and on its learning path, with the child's settings", () => {
  const releases = [
    release('5f000000a', {
      labels: { categories: ' maths, music', analytics: 'score , duration' },
    }),
    release('off', { labels: { gallery: 'true', 'gallery-query-v1': '[1' } }),
    release('german', { languages: ['de'] }),
    release('onpath', { languages: ['de'] }),
    release('empty', { metadata: [] }),
    GameRelease.create({ gameId: 'bare' }),
  ];
  const games = [
    { id: '5f000000a', active: true, settings: toUtf8('{"name":"Işık"}') },
    { id: 'off', active: false, settings: toUtf8('[1]') },
  ];
  const child = Child.create({ id: 'c1', language: 'en', games });
  const list = prepareGamesForChild(child, profile, releases, [maths]);
  expect(list.map((game) => [game.gameId, game.isActive, game.currentSettings])).toEqual([
    ['5f000000a', true, { name: 'Işık' }],
    ['off', false, {}],
    ['onpath', true, {}],
  ]);
  expect(list[0]).toMatchObject({
    categoryName: 'maths',
    categoryTitle: 'Maths',
    backgroundColor: '#123456',
    analytics: ['score', 'duration'],
    createdAt: 1_593_835_520_000,
    urlRoot: 'https://games/a/',
  });
  expect(list[1]?.galleryQuery).toBeUndefined();
  expect(prepareGamesForChild(child, undefined, releases, [maths])).toEqual([]);
});

test("shows scene titles in the game's own language if the game lacks the child's", () => {
  const texts = { 'settings/bed/title': 'Bett' };
  const metadata = [{ language: 'de', visibleName: 'Tag', annotations: texts }];
  const game = createGame(release('day', { defaultLanguage: 'de', metadata }), 'en') as GameRecord;
  const titles = ['bed', 'bath'].map((id) => sceneTitle(game, GameOption.create({ id })));
  expect([game.visibleName, ...titles]).toEqual(['Tag', 'Bett', 'bath']);
});

test('loads images from the storage that the configuration names for a release', () => {
  const state = store.getState();
  const cloud = {
    ...state.common.cloud,
    gameStorageProviders: { new: 'https://store/{{.id}}/{{.version}}' },
  };
  const stateWithStorage = { ...state, common: { ...state.common, cloud } };
  const game = release('g1');
  expect(createGame({ ...game, storage: 'new' }, 'en', stateWithStorage)?.urlRoot).toBe(
    'https://store/g1/2_10_0/',
  );
  expect(createGame(game, 'en', stateWithStorage)?.urlRoot).toBe('https://games/a/');
});

test.each([
  ['g1', '2.10.0', 3],
  ['g1', '', 2],
  ['g1', '2026/07', 2],
  ['../g1', '2.10.0', 2],
])('for the game "%s" of version "%s", returns %i image URLs', (gameId, version, urlCount) => {
  const [game] = prepareGamesForChild(
    Child.create({ language: 'en' }),
    profile,
    [{ ...release(gameId, { labels: { categories: 'maths' } }), version }],
    [maths],
  ) as [GameRecord];
  const urls = gameImageUrls(game, game.logo);
  expect(urls).toHaveLength(urlCount);
  expect([urls[0], urls.at(-1)]).toEqual([game.logo, 'https://maths.png']);
  expect(installedVersionsOfGame(gameId)).toEqual([]);
  if (urlCount < 3) expect(() => gameExportDir(game.downloadTask)).toThrow();
});

test("converts a gallery's JSON query to a label selector for its files", () => {
  const query = { drawing: true, draft: false, kind: 'a', tags: ['b', 'c'], size: 3 };
  expect(createGalleryQueryFromJSON(query).expressions).toEqual([
    { key: 'drawing', operator: Operator.Exists, values: [] },
    { key: 'draft', operator: Operator.DoesNotExist, values: [] },
    { key: 'kind', operator: Operator.In, values: ['a'] },
    { key: 'tags', operator: Operator.In, values: ['b', 'c'] },
  ]);
});

test('sorts games and categories by their labels', () => {
  const games = [
    ['b', {}],
    ['a', {}],
    ['last', { 'category-order': '2' }],
    ['first', { 'category-order': '-1' }],
  ] as const;
  const list = prepareGamesForChild(
    Child.create({ language: 'en' }),
    profile,
    games.map(([id, labels]) => release(id, { labels: { categories: 'maths', ...labels } })),
    [],
  );
  expect(filterGamesForCategoryChild('maths', list, 'en').map(({ gameId }) => gameId)).toEqual([
    'first',
    'a',
    'b',
    'last',
  ]);
  const category = (labels: Record<string, string>) => GameCategory.create({ labels });
  expect(indexOfCategory(category({}))).toBe(100);
  expect(indexOfCategory(category({ index: '3', kidIndex: '7' }))).toBe(3);
  expect(indexOfCategory(category({ index: '3', tutorialCategory: 'yes' }), true)).toBe(-1);
});
