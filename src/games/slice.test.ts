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

const first = games(undefined, setList([record(), record({ gameId: 'g2' })]));

test.each<[string, Partial<GameRecord>, boolean]>([
  ['the same', {}, false],
  ['a newer version', { version: '1.10.0' }, true],
  ['an older version', { version: '1.8.10' }, false],
  ['no version', { version: 'new' }, false],
  ['at another address', { downloadTask: taskAt('there') }, true],
  ['another language', { language: 'tr' }, true],
  ['inactive', { isActive: false }, true],
])('a record that is %s', (_case, fields, replaces) => {
  const state = games(first, setList([record({ ...fields, currentSettings: { speed: 2 } })]));
  expect(state.list.map(({ gameId }) => gameId)).toEqual(['g1', 'g2']);
  expect(state.listKv.g1).toMatchObject(
    replaces ? { ...fields, revision: 2 } : { currentSettings: { speed: 1 }, revision: 1 },
  );
  // What a game can be set to is always as the service told last
  expect(state._games).toEqual([release('g1', fields.version), release('g2')]);
});

test('a record without a version gives way to one that can be played', () => {
  const odd = games(undefined, setList([record({ version: '' })]));
  expect(games(odd, setList([record()])).listKv.g1?.version).toBe('1.9.0');
});

test('a release that cannot be played takes no place, least of all that of an older one', () => {
  const odd = [
    GameRelease.create({ gameId: 'g1', version: '2.0.0' }),
    GameRelease.create({ gameId: 'g3', gameManifest: {} }),
    release(''),
    release('g2', ''),
  ];
  const merged = games(first, { type: 'GamesSetList', list: [], games: odd });
  expect(merged._games).toEqual([release('g1'), release('g2')]);
  const loaded = games(first, { type: 'GamesSuccess', games: [...odd, release('g4')] });
  expect(loaded._games).toEqual([release('g1'), release('g2'), release('g4')]);
});

test('a list can take the place of all records before it', () => {
  expect(games(first, setList([], true))).toMatchObject({ list: [], listKv: {}, revision: 2 });
});

test.each([
  ['', { speed: 1 }],
  ['{"speed":3}', { speed: 3 }],
  ['{', {}],
])("a child's entry with the settings '%s'", (settings, currentSettings) => {
  const childGame = ChildGameEntry.create({ id: 'g1', settings: toUtf8(settings) });
  const state = games(first, { type: 'UpdateChildGame', childGame });
  expect(state.listKv.g1).toMatchObject({ isActive: false, currentSettings, revision: 2 });
  expect(state.listKv.g2).toBe(first.listKv.g2);
});
