import { expect, test } from 'vitest';
import { ChildGameEntry } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { toUtf8 } from '#messages/text.ts';
import type { GameRecord } from './record.ts';
import { type GamesAction, games } from './slice.ts';

const taskAt = (tarballUrl: string) => ({ gameId: 'g1', version: '1.9.0', tarballUrl });

const record = (fields: Partial<GameRecord> = {}) =>
  ({
    gameId: 'g1',
    version: '1.9.0',
    downloadTask: taskAt('here'),
    isActive: true,
    language: 'en',
    currentSettings: { speed: 1 },
    revision: 1,
    ...fields,
  }) as GameRecord;

const release = (gameId: string, version = '1.9.0') =>
  GameRelease.create({ gameId, version, gameManifest: { metadata: [{}] } });

const setList = (list: GameRecord[], ignorePrev = false): GamesAction => ({
  type: 'GamesSetList',
  list,
  games: list.map(({ gameId, version }) => release(gameId, version)),
  ignorePrev,
});

const initial = games(undefined, setList([record(), record({ gameId: 'g2' })]));

test.each<[string, Partial<GameRecord>, boolean]>([
  ['keeps a record when the same one arrives', {}, false],
  ['replaces a record by a newer version', { version: '1.10.0' }, true],
  ['keeps a record when an older version arrives', { version: '1.8.10' }, false],
  ['keeps a record when an invalid version arrives', { version: 'new' }, false],
  ['replaces a record when the package URL changes', { downloadTask: taskAt('there') }, true],
  ['replaces a record when the language changes', { language: 'tr' }, true],
  ['replaces a record when the game is deactivated', { isActive: false }, true],
])('%s', (_case, fields, isReplaced) => {
  const state = games(initial, setList([record({ ...fields, currentSettings: { speed: 2 } })]));
  expect(state.list.map(({ gameId }) => gameId)).toEqual(['g1', 'g2']);
  expect(state.listKv.g1).toMatchObject(
    isReplaced ? { ...fields, revision: 2 } : { currentSettings: { speed: 1 }, revision: 1 },
  );
  // The release is replaced even if the record isn't: it defines which settings the game offers.
  expect(state._games).toEqual([release('g1', fields.version), release('g2')]);
});

test('replaces a record without a version by one with a version', () => {
  const state = games(undefined, setList([record({ version: '' })]));
  expect(games(state, setList([record()])).listKv.g1?.version).toBe('1.9.0');
});

test("keeps the current releases when new releases can't be shown or played", () => {
  const invalidReleases = [
    GameRelease.create({ gameId: 'g1', version: '2.0.0' }),
    GameRelease.create({ gameId: 'g3', gameManifest: {} }),
    release(''),
    release('g2', ''),
  ];
  const mergedState = games(initial, { type: 'GamesSetList', list: [], games: invalidReleases });
  expect(mergedState._games).toEqual([release('g1'), release('g2')]);
  const loadedState = games(initial, {
    type: 'GamesSuccess',
    games: [...invalidReleases, release('g4')],
  });
  expect(loadedState._games).toEqual([release('g1'), release('g2'), release('g4')]);
});

test('replaces all records when ignorePrev is set', () => {
  expect(games(initial, setList([], true))).toMatchObject({
    list: [],
    listKv: {},
    revision: 2,
  });
});

test.each([
  ['', { speed: 1 }],
  ['{"speed":3}', { speed: 3 }],
  ['{', {}],
])("after the saved settings '%s' arrive, a game's record has %o", (settings, currentSettings) => {
  const childGame = ChildGameEntry.create({ id: 'g1', settings: toUtf8(settings) });
  const state = games(initial, { type: 'UpdateChildGame', childGame });
  expect(state.listKv.g1).toMatchObject({ isActive: false, currentSettings, revision: 2 });
  expect(state.listKv.g2).toBe(initial.listKv.g2);
});
