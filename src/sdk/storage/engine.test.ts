import { beforeEach, describe, expect, it, vi } from 'vitest';
import { installTestHost } from '../../../shell/testing/host.ts';
import { TABLES_ON_PHONES } from '../../../shell/testing/tablesOnPhones.ts';
import { engine, prepareEngineWithMigrations } from './engine.ts';
import { Manager, type Migrations } from './manager.ts';
import { Sqlite } from './sqlite.ts';
import { migrations, Tables } from './tables.ts';

const host = installTestHost();

const error = vi.spyOn(console, 'error');
const warn = vi.spyOn(console, 'warn');
beforeEach(() => {
  error.mockReset().mockImplementation(() => {});
  warn.mockReset().mockImplementation(() => {});
});

const logged = () => error.mock.calls.map((words) => words[1]);
const column = (db: Sqlite, sql: string) => db.query(sql).map((row) => row[0]).value;

describe('the engine', () => {
  it('opens at the first use that finds a system database, with all tables', () => {
    const { systemdb } = host;
    Object.assign(host, { systemdb: undefined });
    expect(engine()).toBeUndefined();
    expect(logged()).toEqual(['failed to open system db']);
    expect(() => Sqlite.openSystem()).toThrow('systemdb not available');

    host.systemdb = systemdb;
    const db = engine()?.db as Sqlite;
    expect(prepareEngineWithMigrations({ tableName: 'other', list: [] })).toBe(engine());
    expect(column(db, 'SELECT num FROM kavuni_migrations ORDER BY num')).toEqual(
      migrations.list.map((_, i) => i + 1),
    );
    const tables = column(db, "SELECT name FROM sqlite_master WHERE type = 'table'");
    expect(tables?.sort()).toEqual([...Object.values(Tables), 'kavuni_migrations'].sort());
    const at = column(db, 'SELECT at FROM kavuni_migrations')?.[0];
    expect(Math.abs(Number(at) - Date.now() / 1000)).toBeLessThan(60);
  });
});

describe('migrations', () => {
  it('gives phones in use the same tables as new ones', () => {
    const columnsOf = (name: string, prepare?: (db: Sqlite) => void) => {
      const path = `${host.directories.documentDirectory}/${name}.db`;
      const before = Sqlite.open(path);
      prepare?.(before);
      before.close();
      const { db } = Manager.create(path, migrations) as Manager;
      return Object.values(Tables).map((table) => [
        table,
        db.query(`PRAGMA table_info(${table})`).map((row) => row.slice(1).join(' ')).value,
      ]);
    };
    const inUse = columnsOf('inUse', (db) => {
      db.execute_batch(TABLES_ON_PHONES);
    });
    expect(
      inUse,
      'Phones in use have run the steps of `migrations` and never will again. Leave those as they are, and put the change into a new one at the end: ALTER TABLE …',
    ).toEqual(columnsOf('new'));
  });

  const list = ['a', 'b', 'c'].map((name) => ({ stmt: `CREATE TABLE ${name} (x);` }));
  const numbers = (manager?: Manager) => manager && column(manager.db, 'SELECT num FROM steps');

  it('runs only the steps that a database lacks, and a failed one again at the next start', () => {
    const path = `${host.directories.documentDirectory}/steps.db`;
    const start = (steps: Migrations['list']) =>
      Manager.create(path, { tableName: 'steps', list: steps });
    const broken = { stmt: 'CREATE TABLE b (x); CREATE TABLE b (x);' };

    const first = start([list[0], broken, list[2]]);
    expect(numbers(first)).toEqual([1]);
    expect(logged()).toContain('Migration Failed');
    expect(first && column(first.db, 'SELECT name FROM sqlite_master')).toEqual(['steps', 'a']);
    first?.db.close();

    expect(numbers(start(list))).toEqual([1, 2, 3]);
  });

  it('gives no manager over a file that is no database', () => {
    const path = `${host.directories.documentDirectory}/text.db`;
    host.fs_createText(path, 'This is a text and no database. '.repeat(40));
    expect(Manager.create(path, migrations)).toBeUndefined();
    expect(logged()).toEqual(['failed to open db']);
  });
});

describe('transactions', () => {
  const manager = () => {
    const db = Sqlite.open();
    db.execute_batch(`
      PRAGMA foreign_keys = ON;
      CREATE TABLE t (x INTEGER PRIMARY KEY);
      CREATE TABLE child (x REFERENCES t DEFERRABLE INITIALLY DEFERRED);`);
    return new Manager(db, migrations);
  };
  const insert = (db: Sqlite) => {
    db.execute('INSERT INTO t VALUES ($1)', [1]);
    return undefined;
  };

  it.each([
    ['success', () => undefined, 'OK', [1]],
    ['a given error', () => 'no', 'Rollback', []],
    [
      'a raised error',
      () => {
        throw new Error('no');
      },
      'Rollback',
      [],
    ],
  ])('ends after %s', (_, end, outcome, rows) => {
    const subject = manager();
    expect(subject.transaction('DEFERRED', (db) => insert(db) ?? end())).toBe(outcome);
    expect(column(subject.db, 'SELECT x FROM t')).toEqual(rows);
  });

  it('stays usable after a commit that fails', () => {
    const subject = manager();
    const result = subject.transaction('DEFERRED', (db) => {
      db.execute('INSERT INTO child VALUES (5)');
      return undefined;
    });
    expect(result).toMatch(/FOREIGN KEY/);
    expect(subject.transaction('DEFERRED', insert)).toBe('OK');
    expect(column(subject.db, 'SELECT x FROM child')).toEqual([]);
  });

  it('does not nest', () => {
    const subject = manager();
    let inner = '';
    subject.transaction('DEFERRED', () => {
      inner = subject.transaction('DEFERRED', () => undefined);
      return undefined;
    });
    expect(inner).toMatch(/within a transaction/);
  });
});

describe('a connection', () => {
  it('tells an empty answer from a failed one', () => {
    const db = Sqlite.open();
    const none = db.query('SELECT 1 WHERE 0');
    expect(none.map((row) => row)).toEqual({ is_ok: true, value: [] });
    expect(none.one()).toEqual({ is_ok: false, error: 'no result' });
    const bad = db.query('SELECT x');
    for (const result of [bad.map(String), bad.one(), bad.mapOne(String), bad.forEach(String)])
      expect(result).toEqual({ is_ok: false, error: expect.stringContaining('no such column') });
  });

  it('answers after its end, too', () => {
    const db = Sqlite.open();
    const closed = { is_ok: false, error: 'connection closed' };
    expect(db.close()).toEqual({ is_ok: true });
    expect(db.close()).toEqual(closed);
    expect(db.execute('SELECT 1')).toEqual(closed);
    expect(db.query('SELECT 1').one()).toEqual(closed);
  });
});
