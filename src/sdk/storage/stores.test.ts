import { readFileSync } from 'node:fs';
import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import {
  Category,
  Exercise,
  SpeechUser,
  Stage,
  TrackStages,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { toTimestamp } from '#messages/time.ts';
import type { HostSqlite } from '#sdk/native/host.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import * as store from './index.ts';

installTestHost();

const selectRows = (sql: string) =>
  store
    .engine()
    ?.db.query(sql)
    .map((row) => row).value;

beforeEach(() => {
  store.removeAll_DoNotCallOrYouWillBeFired();
  const contentTables =
    'games category speech_category speech_exercise speech_tracks speech_stages';
  for (const table of contentTables.split(' ')) store.engine()?.db.execute(`DELETE FROM ${table}`);
});

describe('the key-value store', () => {
  it('returns the last text stored, even an empty one, and null after its removal', () => {
    store.setItem('a', 'one');
    store.setItem('a', '');
    expect(store.getItem('a')).toBe('');
    store.removeItem('a');
    store.removeItem('a');
    expect(store.getItem('a')).toBeNull();
  });

  it.each([
    ['an ArrayBuffer', new Uint8Array([1, 255]).buffer],
    ['a view of a larger buffer', new DataView(new Uint8Array([0, 1, 255, 0]).buffer, 1, 2)],
  ])('reads a blob that the host returns as %s', (_, bytes) => {
    const query = vi.spyOn(globalThis.$kavuni?.sqlite as HostSqlite, 'query');
    query.mockReturnValueOnce({ is_ok: true, value: [[bytes]], error: null });
    expect(store.getBlob('bytes')).toEqual(new Uint8Array([1, 255]));
    query.mockRestore();
  });

  it('deletes several blobs for good, even if their writes had failed', () => {
    const { db } = store.storage();
    db.execute_batch('PRAGMA query_only = ON');
    const keys = ['a', 'b'];
    for (const key of keys) store.setBlob(key, new Uint8Array([1]));
    db.execute_batch('PRAGMA query_only = OFF');
    store.removeBlobs(keys);
    expect(keys.map(store.getBlob)).toEqual([undefined, undefined]);
  });

  it('reads preloaded keys without a query, and returns their later changes', () => {
    for (const key of ['kept', 'changed', 'removed']) store.setItem(key, 'old');
    store.setBlob('kept', new Uint8Array([1]));
    store.readAhead(['kept', 'changed', 'removed', 'added', 'none']);
    const query = vi.spyOn(globalThis.$kavuni?.sqlite as HostSqlite, 'query');
    expect([store.getItem('kept'), store.getItem('none')]).toEqual(['old', null]);
    expect(store.getBlob('kept')).toEqual(new Uint8Array([1]));
    expect(query).not.toHaveBeenCalled();
    query.mockRestore();
    store.setItem('changed', 'new');
    store.setItem('added', 'new');
    store.removeItem('removed');
    expect(['changed', 'added', 'removed'].map(store.getItem)).toEqual(['new', 'new', null]);
    store.readAhead(['kept']);
    store.removeAll_DoNotCallOrYouWillBeFired();
    expect(store.getItem('kept')).toBeNull();
  });

  it('returns the entries between two keys, with undefined for an unreadable message', () => {
    const keys = ['Recent:u:0:', 'Recent:u:0:x', 'Recent:u:1', 'Recent:u:1:x', 'Recent:t:0:x'];
    for (const key of keys) {
      store.setItem(key, 'text');
      store.setBlob(key, Profile.create({ id: key }), Profile);
    }
    store.setBlob('Recent:u:0:broken', new Uint8Array([255]));
    const entries = store.scanBlobsDecoded(Profile, 'Recent:u:0:', 'Recent:u:1');
    expect(Object.fromEntries(entries.map(({ key, value }) => [key, value?.id]))).toEqual({
      'Recent:u:0:': 'Recent:u:0:',
      'Recent:u:0:x': 'Recent:u:0:x',
      'Recent:u:0:broken': undefined,
    });
    expect(store.scanItems('Recent:u:1')).toHaveLength(2);
    expect(() => store.getBlobDecoded('Recent:u:0:broken', Profile)).toThrow();
  });

  it('stores bytes as they are, and ignores an object without its message type', () => {
    store.setBlob('bytes', new Uint8Array([1]));
    store.setBlob('bytes', new Uint8Array([7, 8]).buffer);
    store.setBlob('bytes', { id: 'x' } as unknown as Uint8Array);
    expect(store.getBlob('bytes')).toEqual(new Uint8Array([7, 8]));
    // A message that has only default values is encoded as zero bytes.
    store.setBlob('empty', Profile.create(), Profile);
    expect(store.getBlobDecoded('empty', Profile)).toEqual(Profile.create());
    expect(store.getBlobDecoded('none', Profile)).toBeUndefined();
  });
});

describe('the cached account', () => {
  const child = (id: string, active: boolean, parentId = '') =>
    Child.create({ id, active, parentId });

  it('ignores an empty list of children, and the selection of an inactive child', () => {
    store.cacheChildren([child('a', true), child('b', false)]);
    store.cacheChildren([]);
    expect(store.cachedChildren()).toHaveLength(2);
    store.saveSelectedChild(child('a', true));
    store.saveSelectedChild(child('b', false));
    expect(store.cachedChild()?.id).toBe('a');
    store.saveSelectedChild(child('stranger', true));
    expect(store.cachedChild()).toBeUndefined();
  });

  it('returns the single child stored by an earlier version until a child is selected', () => {
    store.setBlob('app-child', child('old', true), Child);
    expect(store.cachedChild()?.id).toBe('old');
    store.setItem(store.ChildIdKey, 'other');
    expect(store.cachedChild()).toBeUndefined();
  });

  it('restores the saved session, and erases the data of the account at sign-out', () => {
    const session = { email: 'e', jwt: 'j', refresh: 'r', tokentype: 'Bearer' };
    for (const profileid of ['2', '1']) store.saveSession({ ...session, profileid });
    store.saveSession({ ...session, profileid: '1', jwt: 'new' });
    expect(store.offlineSession()).toEqual({ ...session, profileid: '1', jwt: 'new' });
    store.cacheProfile(Profile.create({ id: '1' }));
    store.cacheFlowState('a', 'a state of this family');
    const { db } = store.storage();
    store.upsertRows(db, 'learning_path_levels', [['child', 1, 'game', 3, 1, 5, 1, '']]);
    store.upsertRows(db, 'speech_users', [['child', '1', 1, 1, 0, new Uint8Array()]]);

    expect(store.removeAll_DoNotCallOrYouWillBeFired().is_ok).toBe(true);
    expect([store.offlineSession(), store.cachedProfile(), store.getFlowState('a')]).toEqual([
      undefined,
      undefined,
      null,
    ]);
    expect(selectRows('SELECT child_id FROM learning_path_levels')).toEqual([]);
    expect(selectRows('SELECT id FROM speech_users')).toEqual([]);
    const [[file]] = selectRows('SELECT file FROM pragma_database_list') as [[string]];
    for (const path of [file, `${file}-wal`])
      expect(readFileSync(path).includes('a state of this family')).toBe(false);
  });

  it('empties every table at sign-out except those of pictures and shared content', () => {
    const { db } = store.storage();
    const sampleValues = (table: string) =>
      selectRows(`SELECT type FROM pragma_table_info('${table}')`)?.map(([type]) =>
        type === 'TEXT' ? "'x'" : '1',
      );
    const tables = Object.values(store.Tables);
    for (const table of tables)
      expect(db.execute(`INSERT INTO ${table} VALUES (${sampleValues(table)})`).is_ok).toBe(true);
    store.removeAll_DoNotCallOrYouWillBeFired();
    const keptTables = tables.filter((table) => selectRows(`SELECT 1 FROM ${table}`)?.length);
    expect(keptTables.sort()).toEqual([
      'category',
      'files',
      'games',
      'games_lite',
      'speech_category',
      'speech_exercise',
      'speech_stages',
      'speech_tracks',
      'wiki',
    ]);
    for (const table of keptTables) db.execute(`DELETE FROM ${table}`);
  });
});

describe('the cached catalogue', () => {
  const release = (gameId: string, intVersion: number, manifest: object = {}) =>
    GameRelease.create({
      gameId,
      intVersion,
      version: `1.${intVersion}.0`,
      packageUrl: `/${gameId}.zip`,
      gameManifest: { languages: ['en', 'tr'], metadata: [{ icon: 'icon.png' }], ...manifest },
    });
  const category = (name: string, revision: number, color: string) =>
    GameCategory.create({ name, revision, locales: [{ color }] });

  it('keeps the newest release of each game, with more games than fit into one statement', () => {
    const releases = Array.from({ length: 450 }, (_, i) => release(`g${i}`, 3));
    const now = vi.spyOn(Date, 'now');
    now.mockReturnValue(1e12);
    store.cacheGames(releases);
    now.mockReturnValue(2e12);
    store.cacheGames([release('g0', 2), release('g1', 3), release('g449', 4)]);
    now.mockRestore();

    expect(store.cachedGames()).toHaveLength(450);
    expect(
      selectRows(`SELECT gameId, version, date, languages FROM games
        WHERE gameId IN ('g0', 'g1', 'g449') ORDER BY gameId`),
    ).toEqual([
      ['g0', 3, 1e12, '["en","tr"]'],
      ['g1', 3, 1e12, '["en","tr"]'],
      ['g449', 4, 2e12, '["en","tr"]'],
    ]);
  });

  it('deletes an unreadable game, so that the same version can be stored again', () => {
    const games = [release('a', 1), release('b', 1)];
    store.cacheGames(games);
    store
      .storage()
      .db.execute("UPDATE games SET data = $1 WHERE gameId = 'a'", [new Uint8Array([255])]);
    expect(store.cachedGames()).toEqual([games[1]]);
    store.cacheGames(games);
    expect(store.cachedGames()).toHaveLength(2);
  });

  it('ignores a release without a manifest, and keeps the stored release of that game', () => {
    const withoutManifest = GameRelease.create({ gameId: 'a', intVersion: 2 });
    store.cacheGames([release('a', 1)]);
    store.cacheGames([withoutManifest, release('b', 1)]);
    expect(store.cachedGames()).toEqual([release('a', 1), release('b', 1)]);
  });

  it('keeps a playable release instead of a newer one that has no version', () => {
    const unplayable = { ...release('a', 2), version: '' };
    store.cacheGames([release('a', 1), { ...unplayable, gameId: 'b' }]);
    store.cacheGames([unplayable, release('b', 1)]);
    expect(store.cachedGames()).toEqual([release('a', 1), release('b', 1)]);
  });

  it('keeps the highest revision of a category that a list contains several times', () => {
    store.cacheCategories([
      category('a', 1, 'first'),
      category('a', 2, 'second'),
      category('a', 2, 'third'),
    ]);
    expect(store.cachedCategories()).toEqual([category('a', 2, 'second')]);
  });

  it("stores the colours and icons of the games' cards", () => {
    const releases = [
      release('a', 1, { labels: { categories: 'known' }, loadingColor: '#010101' }),
      release('b', 1, { labels: { categories: 'unknown' } }),
    ];
    const categories = [category('known', 1, '#111111'), category('known', 1, '#222222')];
    const toRemoteUrl = (url: string, file: string) => `https://host${url}/${file}`;
    store.prepGamesLite(releases, [], '/games', toRemoteUrl);
    expect(selectRows('SELECT * FROM games_lite')).toEqual([]);

    const withoutIcon = release('c', 1, { metadata: [] });
    store.prepGamesLite([withoutIcon, ...releases], categories, '/games', toRemoteUrl);
    expect(selectRows('SELECT * FROM games_lite ORDER BY game_id')).toEqual([
      ['a', '#222222', '/games/a/1.1.0/icon.png', 'https://host/a.zip/icon.png', '#010101'],
      ['b', '#ff00ff', '/games/b/1.1.0/icon.png', 'https://host/b.zip/icon.png', '#ffffff'],
    ]);
  });
});

test('stores speech content, except items without `updatedAt`', () => {
  const updatedAt = toTimestamp(1);
  const list = [{ id: 'a', updatedAt }, { id: 'odd' }, { id: 'b', updatedAt }];
  const stages = list.map((stage, index) => Stage.create({ ...stage, index, track: 'T' }));
  store.setSpeechCategories(list.map((category) => Category.create(category)));
  store.setSpeechExercises(list.map((exercise) => Exercise.create(exercise)));
  store.setSpeechTracks([TrackStages.create({ name: 'T', stages })]);
  const storedContent = [
    store.getSpeechCategories(),
    store.getSpeechExercises(),
    store.getStagesOfTrack('T'),
  ];
  expect(storedContent.map((items) => items.map(({ id }) => id))).toEqual(
    Array(3).fill(['a', 'b']),
  );
  expect(store.getCachedTrackNames()).toEqual([{ name: 'T', title: '' }]);
});

test.each([
  ['the parent of its first child', [{ parentId: 'ada' }], 'ada'],
  ['the parent that its first child got later', [{}, { parentId: 'ada' }], 'ada'],
  ['its first child, if that has no parent', [{}], 'can'],
])('identifies the first family on the device by %s', (_, records, family) => {
  for (const [time, record] of records.entries())
    store.cacheSpeechUser(
      SpeechUser.create({ userId: 'can', updatedAt: toTimestamp(time), ...record }),
    );
  store.cacheSpeechUser(SpeechUser.create({ userId: 'bo', parentId: 'next' }));
  expect(store.getFirstSpeechParentId()).toBe(family);
});

describe('local tables', () => {
  it('replace the game of a level until the level is completed', () => {
    const { db } = store.storage();
    const level = (game: string, completedAt: number | null) => [
      'child',
      1,
      game,
      0,
      0,
      completedAt,
      1,
      '',
    ];
    const { LearningPathLevelsTable: levels } = store.Tables;
    expect(store.upsertRows(db, levels, [level('a', null), level('b', 5)]).is_ok).toBe(true);
    expect(selectRows(`SELECT game_id, completed_at FROM ${levels}`)).toEqual([['b', null]]);
    db.execute(`UPDATE ${levels} SET completed_at = 5`);
    store.upsertRows(db, levels, [level('c', null)]);
    expect(selectRows(`SELECT game_id, completed_at FROM ${levels}`)).toEqual([['b', 5]]);
  });

  it.each([
    ['wiki', ['slug', 'en', 1, 1, 't', 'c', 1, 'i', 1.5, 'm', new Uint8Array()]],
    ['files', ['collection', 'name', 'path', null, 1]],
    ['speech_category', ['id', 1, new Uint8Array()]],
    ['speech_exercise', ['id', 1, new Uint8Array()]],
    ['speech_stages', ['id', 'track', 1, 1, new Uint8Array()]],
    ['speech_users', ['id', 'parent', 1, 1, 0, new Uint8Array()]],
    ['speech_tracks', ['name', 'title']],
  ] as const)('reads a row of the table %s as it was written', (table, row) => {
    for (let i = 0; i < 2; i++)
      expect(store.upsertRows(store.storage().db, table, [row])).toMatchObject({ is_ok: true });
    expect(selectRows(`SELECT * FROM ${table}`)).toEqual([row]);
  });
});
