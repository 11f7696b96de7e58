import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Database from 'better-sqlite3';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { cachedGames, cacheGames, storage } from '#sdk/storage/index.ts';
import { createHost } from '../../shell/host/index.ts';
import { type Bench, compare } from './bench.ts';
import { sampleGames } from './sample.ts';

const ROWS = 10_000;
const CREATE = 'CREATE TABLE bench (id INTEGER PRIMARY KEY, name TEXT, data BLOB);';
const CLEAR = 'DELETE FROM bench';
const INSERT = 'INSERT INTO bench VALUES ($1, $2, $3)';
const SELECT = 'SELECT id, name, data FROM bench';

function prepareRows(bare: Database.Database) {
  const { db } = storage();
  const data = new Uint8Array(64).fill(7);
  db.execute_batch(CREATE);
  bare.exec(CREATE);
  const insert = bare.prepare(INSERT.replace(/\$\d/g, '?'));
  const select = bare.prepare(SELECT).raw();
  const bareWrite = bare.transaction(() => {
    bare.exec(CLEAR);
    for (let i = 0; i < ROWS; i++) insert.run(i, `row ${i}`, data);
  });
  const write = () =>
    storage().transaction('DEFERRED', () => {
      db.execute(CLEAR);
      for (let i = 0; i < ROWS; i++) db.execute(INSERT, [i, `row ${i}`, data]);
      return undefined;
    });
  return {
    write,
    bareWrite,
    read: () => db.query(SELECT).map((row) => row),
    bareRead: () => select.all(),
  };
}

/**
 * Each way of writing needs its own database. With two writes a round, SQLite would clear its
 * write-ahead log only during every other write.
 */
function prepareGames([bare, encodedBefore]: [Database.Database, Database.Database]) {
  const games = sampleGames(500).map((game) => GameRelease.create(game));
  const table = storage().db.query<[string]>("SELECT sql FROM sqlite_master WHERE name = 'games'");
  for (const db of [bare, encodedBefore]) db.exec(table.one().value?.[0] ?? '');
  const insert = `INSERT INTO games VALUES (?, ?, ?, ?, ?)
    ON CONFLICT (gameId) DO UPDATE SET languages = excluded.languages, date = excluded.date,
    version = excluded.version, data = excluded.data WHERE excluded.version > games.version`;
  const bareWrite = (
    db: Database.Database,
    encode: (game: GameRelease, i: number) => Uint8Array,
  ) => {
    const statement = db.prepare(insert);
    return db.transaction(() => {
      games.forEach((game, i) => {
        game.intVersion++;
        const languages = JSON.stringify(game.gameManifest?.languages);
        statement.run(game.gameId, languages, Date.now(), game.intVersion, encode(game, i));
      });
    });
  };
  const encoded = games.map((game) => GameRelease.encode(game));
  const select = bare.prepare('SELECT data FROM games').raw();
  return {
    write() {
      for (const game of games) game.intVersion++;
      cacheGames(games);
    },
    read: cachedGames,
    bareWrite: bareWrite(encodedBefore, (_, i) => encoded[i] as Uint8Array),
    bareWriteEncoding: bareWrite(bare, (game) => GameRelease.encode(game)),
    bareRead: () => select.all(),
    bareReadDecoding: () =>
      (select.all() as [Uint8Array][]).map(([data]) => GameRelease.decode(data)),
  };
}

const bench: Bench = async () => {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const host = createHost({ dataDir, device: 'bench' });
  const openDatabase = (name: string) => {
    const db = new Database(join(dataDir, name));
    db.pragma('journal_mode = WAL');
    return db;
  };
  const bare = openDatabase('bare.db');
  const encodedBefore = openDatabase('encoded.db');
  const { log } = console;
  globalThis.$kavuni = host;
  console.log = () => {};
  try {
    const rows = prepareRows(bare);
    const games = prepareGames([bare, encodedBefore]);
    return [
      ...(await compare("write 10,000 rows with the app's storage", rows.write, [
        { name: 'better-sqlite3', work: rows.bareWrite, aim: '1.5' },
      ])),
      ...(await compare("read 10,000 rows with the app's storage", rows.read, [
        { name: 'better-sqlite3', work: rows.bareRead, aim: '1.5' },
      ])),
      ...(await compare('write 500 games to the cache', games.write, [
        { name: 'better-sqlite3', work: games.bareWriteEncoding, aim: '1.2' },
        { name: 'the same, encoded before', work: games.bareWrite },
      ])),
      ...(await compare('read 500 games from the cache', games.read, [
        { name: 'better-sqlite3', work: games.bareReadDecoding, aim: '1.2' },
        { name: 'the same, not decoded', work: games.bareRead },
      ])),
    ];
  } finally {
    console.log = log;
    globalThis.$kavuni = undefined;
    host.close();
    bare.close();
    encodedBefore.close();
    rmSync(dataDir, { recursive: true });
  }
};

export default bench;
